using System.Collections;
using Engine;
using Parts = Tessin.CharacterTouch.Parts.Type;

namespace Tessin;

/// <summary>
/// When the player has left her alone for a while, the heroine asks for a touch. She gets it by some taps in a row where she
/// wants them, and is glad.
/// </summary>
public sealed class CommunicationRequestController : VeskaBehaviour
{
    const int enoughTaps = 3;

    internal CommunicationAutoEventObserver autoEventObserver = null!;
    internal CommunicationCharacterTapCounter tapCounter = null!;
    internal CommunicationEffectController effectController = null!;
    internal CommunicationUIHideByTimeController hint = null!;
    internal Label hintText = null!;
    internal float quietSeconds = 14, gladSeconds = 3;

    readonly FreshDraw<RequestOsawariCommand> asked = new();
    readonly FreshDraw<OsawariAction> thanked = new();
    RequestOsawariCommand? wish;
    double lastTouch;

    public void Play(UserCharacter userCharacter)
    {
        CharacterResourcesManager.Instance.LoadCommunicationRequestJson(userCharacter.CharacterId, text =>
        {
            if (!IsDestroyed) StartTask(Ask(userCharacter.CharacterId, JsonRecords.Read<RequestOsawari>(text)!));
        });
    }

    IEnumerator Ask(long characterId, RequestOsawari requests)
    {
        while (true)
        {
            lastTouch = Time.Now;
            while (Time.Now - lastTouch < quietSeconds) yield return Wait.NextFrame;
            if (asked.Draw(requests.commands, command => command) is not { } drawn) yield break;
            autoEventObserver.Initialize(new() { commands = [drawn] });
            autoEventObserver.Play();
            effectController.ShowRequestTouchTitle(characterId);
            hintText.Text = $"頭を{enoughTaps}回、ぽんぽんとタッチ！";
            hint.Display();
            tapCounter.AllReset();
            wish = drawn;
            while (wish != null) yield return Wait.NextFrame;
            effectController.HideTitle();
            effectController.ShowRequestTouchAchieveTitle();
            yield return Wait.Seconds(gladSeconds);
            effectController.HideTitle();
        }
    }

    /// <summary>To a touch that grants her wish; null for any other.</summary>
    public OsawariAction? Answer(Parts parts)
    {
        lastTouch = Time.Now;
        if (wish == null || parts != wish.reaction.PartsName || tapCounter.CountUp(parts) < enoughTaps) return null;
        var thanks = thanked.Draw(wish.reaction.actions, action => action);
        wish = null;
        return thanks;
    }
}

/// <summary>Lets her say what she would like.</summary>
public sealed class CommunicationAutoEventObserver : CommunicationEventObserver
{
    const float delaySeconds = 0.5f;

    RequestOsawariCommand requestOsawariCommand = null!;

    public void Initialize(RequestOsawari requestOsawari) => requestOsawariCommand = requestOsawari.commands[0];

    public override void Play() => WaitAction(delaySeconds, () => OnOsawariActionHandler?.Invoke(requestOsawariCommand.action));
}

/// <summary>Counts taps in a row on each part of her.</summary>
public sealed class CommunicationCharacterTapCounter : VeskaBehaviour
{
    /// <summary>A longer pause in all tapping begins the next part's count anew.</summary>
    internal float resetInterval = 2;

    readonly Dictionary<Parts, int> countMap = [];
    double prevTime;

    public int CountUp(Parts parts)
    {
        var goesOn = Time.RealNow - prevTime <= resetInterval;
        prevTime = Time.RealNow;
        return countMap[parts] = goesOn ? countMap.GetValueOrDefault(parts) + 1 : 1;
    }

    public void AllReset() => countMap.Clear();
}

/// <summary>Shows what she wishes for, and that she got it.</summary>
public sealed class CommunicationEffectController : VeskaBehaviour
{
    internal Transform titleObject = null!;
    /// <summary>The first one carries an image for the words.</summary>
    internal Template requestTouchTitleTemplate = null!, requestTouchAchieveTitleTemplate = null!;

    public void ShowRequestTouchTitle(long characterId)
    {
        var title = requestTouchTitleTemplate.Instantiate(titleObject).Transform.FindDeep("Words")!.GetComponent<Image>()!;
        title.Enabled = false;
        ResourcesManager.Instance.LoadAsync<Sprite>($"Textures/Communications/{characterId:D10}/type_scrounge", words =>
        {
            if (title != null) (title.Sprite, title.Enabled) = (words, true);
        });
    }

    public void ShowRequestTouchAchieveTitle() => requestTouchAchieveTitleTemplate.Instantiate(titleObject);
    public void HideTitle() => DestroyChilds(titleObject);
}
