using Engine;

namespace Tessin;

/// <summary>The role of a team's frame: leader, member, supporter.</summary>
public sealed record TeamRole(string Name, Color Color)
{
    public static readonly TeamRole Leader = new("リーダー", Color.Hex(0xDC4460)), Member = new("メンバー", Color.Hex(0x17897C)), Supporter = new("サポーター", Color.Hex(0x7656DE));

    /// <summary>In the order of a team's frames.</summary>
    public static readonly IReadOnlyList<TeamRole> All = [Leader, Member, Member, Supporter];
}

/// <summary>Teams, their members, and other players with theirs.</summary>
public static class TeamParts
{
    static readonly string[] stats = ["HP", "攻撃", "防御", "速度", "幸運"], goods = ["HP", "攻撃", "防御"];

    extension(Widget on)
    {
        /// <summary>A place for a card: dashed while it is empty, with a lock while it isn't open yet.</summary>
        public SnapFrameSet Slot(float size)
        {
            var button = on.Tappable<SingleIntervalButton>().Sized(size, size).Named("Slot");
            var empty = button.Picture(Skins.Vacancy(size - 8, size - 8)).At(Anchor.Center).Named("Empty");
            var plus = empty.Icon(Glyph.Plus, size * 0.34f, Color.Hex(0xD9B98C)).At(Anchor.Center);
            var place = button.Area().Cover().Named("Place");
            var ring = button.Ring(size * 0.13f + 4).Hidden();
            var bonus = button.Picture(Skins.WeaponMark(Weapons.Category.Sword, size * 0.36f)).At(Anchor.BottomRight, -4, 6).Hidden().Named("Bonus");
            var locked = button.Surface(Color.Hex(0xEADCC8), size * 0.14f).Cover(4, 4, 4, 4).Hidden().Named("Locked");
            locked.TakesTouches = false;
            locked.Icon(Icon.Lock, size * 0.4f).At(Anchor.Center);
            return new() { Button = button, Empty = empty, Plus = plus, SnapIconParent = place, BlankSelectObject = ring.SceneObject, RevisionWeaponIcon = bonus, Locked = locked };
        }

        /// <summary>One of a team's four frames: a main card, three that help her, and what they make together.</summary>
        public TeamFrameParts TeamFrame(TeamRole role)
        {
            var frame = on.Panel().Sized(1024, 276).Named("TeamFrame");
            var button = frame.Tappable().Cover().Named("Plate");
            var edge = frame.Put<Mask>("Role").Cover(3, 3, 3, 3);
            edge.Radius = 27;
            var strip = edge.Strip("", role.Color).Box(0, 0, 52, 270);
            var main = frame.Slot(216);
            main.Button.At(72, 28);
            var area = frame.Area(458, 244).At(314, 16).Named("Main");
            var (members, skills, goods) = (area.Area().Cover().Named("Members"), area.Area().Cover().Hidden().Named("Skills"), area.Area().Cover().Hidden().Named("Goods"));
            var lead = members.Well(18).Box(0, 152, 458, 92).Named("LeaderSkill");
            lead.TakesTouches = false;
            var parts = new TeamFrameParts
            {
                Root = frame, Button = button, Strip = strip, SnapFrameSets = [main, .. Enumerable.Range(0, 3).Select(_ => members.Slot(138))],
                SubMemberAreaObject = members.SceneObject, MainSkillAreaObject = skills.SceneObject, AccessoryAreaObject = goods.SceneObject,
                LeaderSkill = lead, LeaderSkillPlace = lead.Area(76, 76).At(8, 12), SkillNameText = lead.Text(Look.Name.Sized(26), "", Anchor.Left).Box(92, 2, 362, 34),
                SkillDescriptionText = lead.Text(Look.Note.Sized(23) with { LineHeight = 1.15f }, "", Anchor.TopLeft).Box(92, 35, 362, 54),
                Stats = frame.StatWell(), SkillPlaces = [.. Enumerable.Range(0, 3).Select(i => skills.Area(138, 138).At(i * 160, 53))], AccessoryIconParents = goods.GoodsPlaces(),
            };
            parts.SkillDescriptionText.Overflow = Overflow.Wrap;
            return parts.Play(role);
        }

        /// <summary>A heroine with the six things that she wears.</summary>
        public GoodsRowParts GoodsRow()
        {
            var row = on.Panel().Sized(1024, 276).Named("GoodsRow");
            var window = row.HeroineWindow(Color.White, 27).Box(3, 3, 250, 270);
            return new()
            {
                Root = row, Window = window, CharacterImage = window.Picture().Named("Standing"), NameText = window.Text(Look.Name.Sized(26).OnDark(Palette.Plum, 8), "").At(Anchor.Bottom, -18, 10),
                AccessoryIconParents = row.Area(458, 244).At(290, 16).Named("Goods").GoodsPlaces(), Stats = row.StatWell(),
                AutoButton = row.RoundButton(Look.Secondary, Icon.Star, 76).At(Anchor.BottomLeft, 206, -8).Named("AutoButton"),
            };
        }

        Label[] StatWell()
        {
            var well = on.Well().Box(786, 16, 224, 244);
            // Frames can be chosen by a tap on anything.
            well.TakesTouches = false;
            return [.. stats.Select((name, i) => well.WellRow(name, 4 + i * 47))];
        }

        /// <summary>Two places each for what strengthens HP, attack and defence, side by side.</summary>
        Area[] GoodsPlaces()
        {
            for (var i = 0; i < 3; i++) on.Text(Look.Label.Sized(22), goods[i]).Box(i * 160, -4, 138, 30);
            return [.. Enumerable.Range(0, 6).Select(i =>
            {
                var place = on.Area(100, 100).At(i / 2 * 160 + 19, 38 + i % 2 * 106);
                place.Picture(Skins.Vacancy(96, 96)).At(Anchor.Center);
                return place;
            })];
        }

        /// <summary>Another player and a member of her team. On the band's right there is room for what can be done with her.</summary>
        public NeighbourParts Neighbour()
        {
            var root = on.Area(1024, 388).Named("Neighbour");
            var band = root.Picture(Skins.NameBar(134)).Sized(1024, 134).At(0, 0).Named("Player");
            var rank = band.Surface(Palette.CoralDark, 20).Box(20, 12, 140, 48);
            rank.TakesTouches = false;
            rank.Text(Look.Tiny.Sized(20).In(Color.White), "ランク", Anchor.Left).Cover(12, 2, 0, 2);
            var frame = root.TeamFrame(TeamRole.Supporter);
            frame.Root.At(0, 112);
            return new()
            {
                Root = root, Band = band, Frame = frame, Rank = rank.Text(Look.Number.Sized(32).In(Color.White), "", Anchor.Right).Cover(0, 0, 12, 3),
                Name = band.Text(Look.Name.Sized(34), "", Anchor.Left).Box(174, 10, 330, 50).Plain(),
                LastSeen = band.Text(Look.Note.Sized(24), "", Anchor.Right).Box(500, 14, 160, 42), Greeting = band.Text(Look.Note.Sized(25), "", Anchor.Left).Box(24, 62, 640, 40).Plain(),
            };
        }
    }
}

public sealed class SnapFrameSet
{
    public required Button Button;
    /// <summary>The weapon that a helping card shares with the main one.</summary>
    public required Image RevisionWeaponIcon;
    public required Image Empty, Locked;
    /// <summary>Round an empty place that is chosen.</summary>
    public required SceneObject BlankSelectObject;
    /// <summary>Asks for a card.</summary>
    public required Image Plus;
    /// <summary>Where the card's icon goes.</summary>
    public required Area SnapIconParent;
}

public sealed class TeamFrameParts
{
    public required Image Root, Strip, LeaderSkill;
    public required Button Button;
    /// <summary>Main, and the three that help.</summary>
    public required SnapFrameSet[] SnapFrameSets;
    /// <summary>One of these is shown at a time.</summary>
    public required SceneObject SubMemberAreaObject, MainSkillAreaObject, AccessoryAreaObject;
    public required Area LeaderSkillPlace;
    public required Label SkillNameText, SkillDescriptionText;
    /// <summary>HP, attack, defence, speed, luck.</summary>
    public required Label[] Stats;
    public required Area[] SkillPlaces, AccessoryIconParents;

    public TeamFrameParts Play(TeamRole role)
    {
        (Strip.Color, Strip.Words().Text) = (role.Color, role.Name);
        return ShowLeaderSkill(role == TeamRole.Leader);
    }

    /// <summary>A name alone stands in the middle.</summary>
    public void TellLeaderSkill(string name, string description)
    {
        (SkillNameText.Text, SkillDescriptionText.Text) = (name, description);
        SkillNameText.Box(92, description == "" ? 27 : 2, 362, 34);
    }

    public TeamFrameParts ShowLeaderSkill(bool shown)
    {
        LeaderSkill.SceneObject.Active = shown;
        for (var i = 1; i < 4; i++) SnapFrameSets[i].Button.At((i - 1) * 160, shown ? 0 : 53);
        return this;
    }
}

public sealed class GoodsRowParts
{
    public required Mask Window;
    public required Image Root, CharacterImage;
    public required Label NameText;
    /// <summary>HP, HP, attack, attack, defence, defence.</summary>
    public required Area[] AccessoryIconParents;
    public required Label[] Stats;
    public required Button AutoButton;

    /// <summary>Her standing picture, from the head to the knees.</summary>
    public void Show(Sprite standing)
    {
        (CharacterImage.Sprite, CharacterImage.Enabled) = (standing, true);
        CharacterImage.Sized(300, 620).At(Anchor.Top, 0, 10);
    }
}

public sealed class NeighbourParts
{
    public required Area Root;
    public required Image Band;
    public required TeamFrameParts Frame;
    public required Label Rank, Name, LastSeen, Greeting;
}
