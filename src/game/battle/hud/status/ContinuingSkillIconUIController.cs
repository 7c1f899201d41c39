using Engine;

namespace Tessin;

/// <summary>A buff or debuff and the turns that it still lasts.</summary>
public sealed class ContinuingSkillIconUIController : VeskaBehaviour
{
    internal Image iconImage = null!;
    internal Label turnText = null!;

    BattleContinuingSkill continuingSkill = null!;
    int currentTurn;

    public void Set(BattleBuff buff) => Set(buff, use => CommonTextureResourcesManager.Instance.LoadBuffIcon(buff.Type, use));
    public void Set(BattleDebuff debuff) => Set(debuff, use => CommonTextureResourcesManager.Instance.LoadDebuffIcon(debuff.Type, use));

    void Set(BattleContinuingSkill skill, Action<Action<Sprite?>> load)
    {
        iconImage.Enabled = false;
        load(icon =>
        {
            if (!IsDestroyed) (iconImage.Sprite, iconImage.Enabled) = (icon, icon != null);
        });
        Follow(skill);
    }

    /// <summary>Somebody may be given a buff again while she still has it.</summary>
    public void Follow(BattleContinuingSkill skill)
    {
        continuingSkill = skill;
        UpdateDuration();
    }

    public void UpdateDuration() => ShowTurn(continuingSkill.CurrentDuration);

    /// <summary>What is shown runs ahead of the rules, whose hits are already over.</summary>
    public void ReduceDuration(int count) => ShowTurn(Math.Max(currentTurn - count, 0));

    void ShowTurn(int turns)
    {
        currentTurn = turns;
        turnText.Text = $"{turns}";
    }

    public static readonly Template Template = Ui.Template<ContinuingSkillIconUIController>("ContinuingSkill", 44, 44, (icon, ui) =>
    {
        icon.iconImage = ui.Picture().Cover();
        icon.turnText = ui.Text(Look.CardLevel(150)).At(Anchor.BottomRight, -8, -10);
    });
}
