/*
 * Shows a ticket count as a row of images, the first ones enabled. Update compares the user's
 * count with the shown one in each frame, once a first count has been set. RecoveryTicketDirection
 * instead counts up step by step in a task, and IsDirectionRunning keeps Update away until it is
 * done.
 */
using System.Collections;
using Engine;

namespace Tessin;

/// <summary>The player's tickets for battles against other players, side by side.</summary>
public sealed class ArenaTicketController : VeskaBehaviour
{
    internal Image[] ticketImages = [];

    /// <summary>
    /// The number now shown, or -1 before the first display, which also holds Update back.
    /// </summary>
    int lastUpdateTicket = -1;

    /// <summary>While tickets that have come back light up.</summary>
    public bool IsDirectionRunning { get; private set; }

    public void Initialize() => UpdateDisplay();

    /// <summary>Time brings them back, too.</summary>
    protected override void Update()
    {
        if (lastUpdateTicket >= 0 && !IsDirectionRunning) UpdateDisplay();
    }

    public void UpdateDisplay() => ApplyArenaTicket(UserDataManager.Instance.CurrentUser.ArenaTicket);

    public void ApplyArenaTicket(int ticket)
    {
        if (ticket == lastUpdateTicket) return;
        for (var i = 0; i < ticketImages.Length; i++) ticketImages[i].Enabled = i < ticket;
        lastUpdateTicket = ticket;
    }

    /// <summary>One by one.</summary>
    public void RecoveryTicketDirection(int afterArenaTicket, Action callback)
    {
        StartTask(Lighting());

        IEnumerator Lighting()
        {
            IsDirectionRunning = true;
            // From 1 to 3 it lights the second ticket, then the third, 0.1 seconds apart. If the
            // target isn't above the shown number, the callback comes without any wait.
            while (lastUpdateTicket < afterArenaTicket)
            {
                ApplyRecoveryArenaTicket(++lastUpdateTicket);
                yield return Wait.Seconds(0.1f);
            }
            IsDirectionRunning = false;
            callback();
        }
    }

    void ApplyRecoveryArenaTicket(int ticket)
    {
        // The ticket is a count from 1 up to the number of images, so ticket 1 is image 0.
        var image = ticketImages[ticket - 1];
        image.Enabled = true;
        Motion.Pop(image);
    }

    public static ArenaTicketController Build(Widget on, float size = 66)
    {
        var row = on.Row(0).Named("ArenaTickets");
        var tickets = row.SceneObject.AddComponent<ArenaTicketController>();
        tickets.ticketImages = row.Tickets(size, User.MaxArenaTicket);
        return tickets;
    }
}
