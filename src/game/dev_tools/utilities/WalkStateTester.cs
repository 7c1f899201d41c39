/*
 * Plays four walking states in turn on one animator, and swaps its controller between two. Both
 * controllers need states with the names in directions.
 */
using Engine;

namespace Tessin;

/// <summary>Lets somebody walk round in a square, in one of two manners.</summary>
public sealed class WalkStateTester : Behaviour
{
    static readonly string[] directions = ["WalkDown", "WalkLeft", "WalkUp", "WalkRight"];

    internal Animator animator = null!;
    internal AnimationController[] moveController2 = [];

    int currentCharaIndex;

    protected override void Start() => animator.Play(directions[0]);

    public void OnClickButton()
    {
        var state = animator.CurrentState();
        Log.Info("animator.GetCurrentAnimatorStateInfo(0).shortNameHash:" + state);
        // From WalkRight, (3 + 1) % 4 leads back to WalkDown. An unknown state gives -1 and plays
        // on.
        if (Array.IndexOf(directions, state) is >= 0 and var now) animator.Play(directions[(now + 1) % directions.Length]);
    }

    public void OnClickChange()
    {
        // Flips between 0 and 1, so two controllers are needed.
        currentCharaIndex = 1 - currentCharaIndex;
        animator.Controller = moveController2[currentCharaIndex];
    }
}
