/*
 * Describes one team member by four card ids and works out the strength it brings to a fight. Find
 * turns an id into a card at first read and holds it until the id is set again. GetPerformance
 * sends the main card through MainPerformance and the sub cards through SubPerformance, then adds
 * the accessories. Both draw on PassiveStats for percentage bonuses and PassiveTolerances for
 * resistances, which see only the abilities that Effective lets through. The leader's card has to
 * be passed in, as a member does not look up its own team.
 */
namespace Tessin;

/// <summary>One frame of one of the player's teams: a main card and up to three sub cards.</summary>
public sealed class UserTeamMember : KeyedEntity
{
    // They travel with the team members of other players, whose cards lie in no table here.
    internal UserCharacterCard? mainUserCharacterCard, subUserCharacterCard1, subUserCharacterCard2, subUserCharacterCard3;

    public long UserId { get; set; }
    public int TeamNo { get; set; }
    /// <summary>1 to 4; member 1 leads the team.</summary>
    public int MemberNo { get; set; }

    // A changed id drops the card held for the frame. 0 = empty.
    public long MainUserCharacterCardId { get; set { field = value; mainUserCharacterCard = null; } }
    /// <summary>
    /// The setter clears the held card even when the id stays the same, so a card supplied from
    /// outside must be assigned after its id.
    /// </summary>
    public long SubUserCharacterCardId1 { get; set { field = value; subUserCharacterCard1 = null; } }
    public long SubUserCharacterCardId2 { get; set { field = value; subUserCharacterCard2 = null; } }
    public long SubUserCharacterCardId3 { get; set { field = value; subUserCharacterCard3 = null; } }

    public Option<UserCharacterCard> MainUserCharacterCard => Find(ref mainUserCharacterCard, MainUserCharacterCardId);
    public Option<UserCharacterCard> SubUserCharacterCard1 => Find(ref subUserCharacterCard1, SubUserCharacterCardId1);
    public Option<UserCharacterCard> SubUserCharacterCard2 => Find(ref subUserCharacterCard2, SubUserCharacterCardId2);
    public Option<UserCharacterCard> SubUserCharacterCard3 => Find(ref subUserCharacterCard3, SubUserCharacterCardId3);

    /// <summary>
    /// Empty frames are left out, so a position here is not a frame index: with a main card and sub
    /// card 1 empty, sub card 2 stands second.
    /// </summary>
    public List<UserCharacterCard> AllUserCharacterCard =>
        [.. Enumerable.Range(0, 4).Select(GetUserCharacterCard).Where(card => card.IsDefined).Select(card => card.Get())];

    /// <summary>Main card first, 0 for an empty frame.</summary>
    public List<long> UserCharacterCardIds =>
        [MainUserCharacterCardId, SubUserCharacterCardId1, SubUserCharacterCardId2, SubUserCharacterCardId3];

    public int AverageLevel
    {
        get
        {
            var cards = AllUserCharacterCard;
            if (cards.Count == 0) throw new InvalidOperationException("not exists card in this team.");
            // Whole-number division drops the remainder: levels 50 and 41 give 45.
            return cards.Sum(card => card.Level) / cards.Count;
        }
    }

    public List<FixedSkill> FixedSkills => MainUserCharacterCard.GetOrException().FixedSkills;

    /// <summary>Index 0 is the main card, 1 to 3 the sub cards.</summary>
    public Option<UserCharacterCard> GetUserCharacterCard(int index) => index switch
    {
        0 => MainUserCharacterCard,
        1 => SubUserCharacterCard1,
        2 => SubUserCharacterCard2,
        3 => SubUserCharacterCard3,
        _ => throw new InvalidOperationException("out of index." + index),
    };

    public void SetUserCharacterCardId(int index, long id)
    {
        // Goes through the properties, not the fields, so that the held card is dropped along with
        // the old id.
        switch (index)
        {
            case 0: MainUserCharacterCardId = id; break;
            case 1: SubUserCharacterCardId1 = id; break;
            case 2: SubUserCharacterCardId2 = id; break;
            case 3: SubUserCharacterCardId3 = id; break;
            default: throw new InvalidOperationException("out of index." + index);
        }
    }

    public Performance GetPerformance() => GetPerformance(new None<UserCharacterCard>());

    public Performance GetPerformance(UserCharacterCard leaderUserCharacterCard) =>
        GetPerformance(Option.Some(leaderUserCharacterCard));

    /// <summary>
    /// What the member fights with: its cards, their passive skills, the team's leader skill, the heroine's growth and
    /// her accessories.
    /// </summary>
    public Performance GetPerformance(Option<UserCharacterCard> leaderUserCharacterCard)
    {
        // Without a main card the sub cards count for nothing. The check also ensures that the
        // first entry of AllUserCharacterCard is the main card, which Skip(1) below relies on.
        if (!MainUserCharacterCard.IsDefined) return Performance.Zero;
        var main = MainUserCharacterCard.Get();
        // Null means that no leader was given, an empty list that the leader has no leader skill.
        // Neither adds a bonus.
        List<PassiveSkill>? leaderSkills = leaderUserCharacterCard.IsDefined
            ? leaderUserCharacterCard.Get().LeaderPassiveSkill.Map<List<PassiveSkill>>(skill => [skill]).GetOrElse([])
            : null;

        var result = MainPerformance(main, leaderSkills);
        foreach (var sub in AllUserCharacterCard.Skip(1)) result = result.Plus(SubPerformance(sub, main, leaderSkills));
        return result.Plus(main.UserCharacter.AccessoriesPerformance);
    }

    static Performance MainPerformance(UserCharacterCard card, List<PassiveSkill>? leaderSkills)
    {
        var (basic, element) = (card.Performance, card.CharacterCard.ElementType);
        var heroine = card.UserCharacter;
        var leader = leaderSkills is null
            ? Performance.Zero
            : PassiveStats(leaderSkills, element, basic).Plus(PassiveTolerances(leaderSkills, element));
        // The Plus values are ten-thousandths. Growth, passives and leader bonus are each taken
        // from the basic values and then added, so they do not compound: basic HP 1000 with 10%
        // from passives and HpPlus 500 gives 1000 + 100 + 50 = 1150.
        var growth = basic.Multi(heroine.HpPlus / 10000f, heroine.AtkPlus / 10000f, heroine.DefPlus / 10000f, 0, 0);
        return basic.Plus(Passive(card, element, basic)).Plus(leader).Plus(growth);
    }

    /// <summary>
    /// A third of the card's strength, a fifth more when both heroines fight with the same kind of weapon. Speed, luck and
    /// the leader's tolerances count for main cards only.
    /// </summary>
    static Performance SubPerformance(UserCharacterCard card, UserCharacterCard main, List<PassiveSkill>? leaderSkills)
    {
        var (basic, element) = (card.Performance, card.CharacterCard.ElementType);
        var leader = leaderSkills is null ? Performance.Zero : PassiveStats(leaderSkills, element, basic);
        var affinity = WeaponCategory(card) == WeaponCategory(main) ? 1.2f : 1f;
        // Bonuses are added before the division and shrink with it: an attack of 3000 becomes
        // 1000, or 1200 with matching weapons. The two zeros remove speed and luck.
        return basic.Plus(Passive(card, element, basic)).Plus(leader).Div(3).Multi(affinity, affinity, affinity, 0, 0);
    }

    static Weapons.Category WeaponCategory(UserCharacterCard card) => card.CharacterCard.Character.Weapon.CategoryEnum;

    static Performance Passive(UserCharacterCard card, Elements.Type element, Performance basic)
    {
        var skills = card.ReleasedPassiveSkills;
        return PassiveStats(skills, element, basic).Plus(PassiveTolerances(skills, element));
    }

    /// <summary>
    /// Gives only the bonus, not the raised total, so callers add it to the basic values. Powers
    /// for the same stat are summed first: 500 and 300 make 800, which is 8%.
    /// </summary>
    static Performance PassiveStats(List<PassiveSkill> skills, Elements.Type element, Performance basic)
    {
        var (hp, atk, def) = (0, 0, 0);
        foreach (var ability in Effective(skills, element))
            switch (ability.AbilityType)
            {
                case PassiveSkills.Abilities.Type.HpUp:
                    hp += ability.Power;
                    break;
                // The range takes in the attack boosts of single elements, so the enum members
                // from FireAtkUp to DarkAtkUp must stay together with nothing else between them.
                // The defence range below needs the same.
                case PassiveSkills.Abilities.Type.AtkUp or (>= PassiveSkills.Abilities.Type.FireAtkUp and <= PassiveSkills.Abilities.Type.DarkAtkUp):
                    atk += ability.Power;
                    break;
                case PassiveSkills.Abilities.Type.DefUp or (>= PassiveSkills.Abilities.Type.FireDefUp and <= PassiveSkills.Abilities.Type.DarkDefUp):
                    def += ability.Power;
                    break;
            }
        return basic.Multi(hp / 10000f, atk / 10000f, def / 10000f, 0, 0);
    }

    static List<Tolerance> PassiveTolerances(List<PassiveSkill> skills, Elements.Type element)
    {
        var tolerances = new List<Tolerance>();
        foreach (var ability in Effective(skills, element))
        {
            SkillAbilities.Abilities.Type? resisted = ability.AbilityType switch
            {
                PassiveSkills.Abilities.Type.ToleranceParalysis => SkillAbilities.Abilities.Type.DebuffParalysis,
                PassiveSkills.Abilities.Type.ToleranceSleep => SkillAbilities.Abilities.Type.DebuffSleep,
                PassiveSkills.Abilities.Type.ToleranceSealed => SkillAbilities.Abilities.Type.DebuffSealed,
                PassiveSkills.Abilities.Type.TolerancePoison => SkillAbilities.Abilities.Type.DebuffPoison,
                _ => null,
            };
            // Abilities that map to null are skipped. Two against the same ailment stay two
            // entries; they are not summed here.
            if (resisted is { } type) tolerances.Add(new(type, ability.Power));
        }
        return tolerances;
    }

    static IEnumerable<FixedPassiveSkillAbility> Effective(List<PassiveSkill> skills, Elements.Type element) =>
        skills.SelectMany(skill => skill.Abilities).Where(ability => ability.CanEffect(element));

    static Option<UserCharacterCard> Find(ref UserCharacterCard? held, long id)
    {
        // A held card wins and spares the lookup, which is how cards of other players get through.
        // With nothing held, id 0 gives none, while another id without a row throws.
        if (held is null && id != 0) held = ApplicationComponentManager.Get<UserCharacterCards>().FindById(id).GetOrException();
        return Option.Of(held);
    }
}

public sealed class UserTeamMembers : DBDaoBase<UserTeamMember>
{
    public List<UserTeamMember> FindByTeamNo(int teamNo) => FindBy("TeamNo == ?", teamNo);

    public Option<UserTeamMember> FindLeaderByTeamNo(int teamNo) => SelectFirst("WHERE TeamNo == ? AND MemberNo = 1", teamNo);

    /// <summary>
    /// For callers that cannot go on without a leader: a team with no member 1 throws.
    /// </summary>
    public UserTeamMember GetLeaderByTeamNo(int teamNo) => FindLeaderByTeamNo(teamNo).GetOrException();
}
