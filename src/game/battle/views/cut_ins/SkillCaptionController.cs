/*
 * Tells a skill's name on a strip of film, at the lower left for a player's member and at the
 * lower right for an enemy's. Build hangs the controller on the battle's object and gives it the
 * container and both templates, which must be there before the first Show. Show picks the side by
 * the actor's type. Each side keeps one caption, so a later skill there overwrites the name and
 * the strip and fires the same trigger again.
 */
using Engine;

namespace Tessin;

/// <summary>Tells the name of a skill while it is played, on the side of whoever uses it.</summary>
public sealed class SkillCaptionController : VeskaBehaviour
{
    internal Transform container = null!;
    internal Template playersCaptionTemplate = null!, enemysCaptionTemplate = null!;

    SkillCaption? playerSkillCaption, enemySkillCaption;

    public void Show(BattleMember actor, BattleSkill skill)
    {
        // A type other than these two throws, so a new kind of member needs a branch and a caption
        // of its own.
        if (actor.MemberType == BattleMember.Type.Enemy) ShowEnemySkill(actor, skill);
        else if (actor.MemberType == BattleMember.Type.Player) ShowPlayerSkill(actor, skill);
        else throw new InvalidOperationException($"unsupported character type: {actor.MemberType}");
    }

    // Made when first needed, and kept.

    public void ShowPlayerSkill(BattleMember member, BattleSkill skill) =>
        (playerSkillCaption ??= playersCaptionTemplate.Instantiate(container).GetComponent<SkillCaption>()!).Show(member, skill);

    public void ShowEnemySkill(BattleMember member, BattleSkill skill) =>
        (enemySkillCaption ??= enemysCaptionTemplate.Instantiate(container).GetComponent<SkillCaption>()!).Show(member, skill);

    public static SkillCaptionController Build(SceneObject battle)
    {
        var captions = battle.AddComponent<SkillCaptionController>();
        captions.container = Ui.Screen("SkillCaptions", order: 4).Transform;
        (captions.playersCaptionTemplate, captions.enemysCaptionTemplate) = (SkillCaption.Ours, SkillCaption.Theirs);
        return captions;
    }
}

/// <summary>A strip of film in the colours of the user's element, with the skill's name on it.</summary>
public sealed class SkillCaption : VeskaBehaviour
{
    /// <summary>
    /// The number is the side, -1 for left and 1 for right. It picks the movement, the strip and
    /// the wider text margin, so change it together with the anchor.
    /// </summary>
    public static readonly Template Ours = Make("SkillCaption", Anchor.BottomLeft, -1), Theirs = Make("EnemySkillCaption", Anchor.BottomRight, 1);

    internal Label nameText = null!;
    internal Image panelImage = null!;
    internal Sprite fireSprite = null!, waterSprite = null!, airSprite = null!, darkSprite = null!, lightSprite = null!;

    Animator animator = null!;

    protected override void Awake() => animator = GetComponent<Animator>()!;

    public void Show(BattleMember member, BattleSkill skill)
    {
        nameText.Text = skill.Name;
        // A member of another element, such as None, keeps the strip that is there: at first the
        // light one from Make, later that of the same side's previous user.
        panelImage.Sprite = member.ElementType switch
        {
            Elements.Type.Fire => fireSprite,
            Elements.Type.Water => waterSprite,
            Elements.Type.Air => airSprite,
            Elements.Type.Light => lightSprite,
            Elements.Type.Dark => darkSprite,
            _ => panelImage.Sprite,
        };
        animator.SetTrigger("Show");
    }

    static Template Make(string name, Anchor side, int way) => new(name, parent =>
    {
        var ui = new SceneObject(name, parent, rect: true).AddComponent<Area>().Sized(860, 132).At(side, 0, 300);
        var caption = ui.SceneObject.AddComponent<SkillCaption>();
        ui.SceneObject.AddComponent<Animator>().Controller = Movements.Caption(way);
        Sprite Strip(Elements.Type element) => Skins.CaptionStrip(element, way > 0);
        (caption.fireSprite, caption.waterSprite, caption.airSprite) = (Strip(Elements.Type.Fire), Strip(Elements.Type.Water), Strip(Elements.Type.Air));
        (caption.lightSprite, caption.darkSprite) = (Strip(Elements.Type.Light), Strip(Elements.Type.Dark));
        // Its end lies well outside, whatever it does.
        caption.panelImage = ui.Picture(caption.lightSprite).At(side, -Skins.CaptionEnd).Named("Strip");
        // The strip is pushed outwards by CaptionEnd, so the margin on that side adds it back and
        // the name starts 50 inside the caption's area.
        var (near, far) = (Skins.CaptionEnd + 50, 130);
        caption.nameText = caption.panelImage.Text(Look.Heading.Sized(52).OnDark(Palette.Plum, 12)).Cover(way < 0 ? near : far, 0, way < 0 ? far : near, 0).Named("Name");
        return ui.SceneObject;
    });
}
