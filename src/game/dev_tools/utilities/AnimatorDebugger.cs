/*
 * Sends the same controller, trigger or number to the animators of all targets through ForAll.
 * Start chooses the basic mode, and Change keeps controller, weapons and panels in step, so that
 * just one of the two panels is active afterwards.
 */
using Engine;

namespace Tessin;

/// <summary>Calls the movements of several models at once.</summary>
public sealed class AnimatorDebugger : Behaviour
{
    internal AnimationController? basicAnimator, battleAnimator;
    internal SceneObject basicPanel = null!, battlePanel = null!;
    internal Transform[] targets = [], weapons = [];

    protected override void Start() => ChangeAnimatorBasic();

    public void ChangeAnimatorBasic() => Change(basicAnimator, false);
    public void ChangeAnimatorBattle() => Change(battleAnimator, true);

    void Change(AnimationController? controller, bool isBattle)
    {
        ForAll(animator => animator.Controller = controller);
        foreach (var weapon in weapons) weapon.SceneObject.Active = isBattle;
        (basicPanel.Active, battlePanel.Active) = (!isBattle, isBattle);
    }

    public void SetTrigger(string name) => ForAll(animator =>
    {
        // Takes back the 1 that StartWalk leaves in Speed.
        animator.SetFloat("Speed", 0);
        animator.SetTrigger(name);
    });

    public void ChangeIdle(int kind) => ForAll(animator =>
    {
        animator.SetFloat("Speed", 0);
        // Goes in before the trigger, so that the kind is already there when the trigger takes
        // effect.
        animator.SetInt("IdleKind", kind);
        animator.SetTrigger("Idle");
    });

    public void StartWalk() => ForAll(animator => animator.SetFloat("Speed", 1));

    /// <summary>
    /// This scale holds for the whole game, not just for the targets.
    /// </summary>
    public void ChangeTimeScale(float scale) => Time.Scale = scale;

    void ForAll(Action<Animator> change)
    {
        foreach (var target in targets) change(target.GetComponent<Animator>()!);
    }
}
