namespace Tessin.World;

/// <summary>All cut-scenes of battles, as parts of the bundles of those who play them.</summary>
static class FilmSteps
{
    public static IEnumerable<Step> All => [Shared, .. Cast.Ids.Select(Heroine), .. Bestiary.All.Select(Monster)];

    static Step Heroine(int id) => new($"films of heroine {id}", output => output.OnMainThread(() => output.Bundle(StorySteps.HeroineBundle(id), b => new HeroineFilms(Cast.Get(id)).AddTo(b))))
    { Code = ["films", "figures/heroines/He", .. Cast.Code(id)[^3..]] };

    /// <summary>The camera comes back to where the game has it.</summary>
    static Step Shared => new("films of all", output => output.OnMainThread(() => output.Bundle("common/effects/0001", SharedFilms.AddTo)))
    { Code = ["films"], Cells = BattleFormations.CloseView.ToString() };

    static Step Monster(Monster monster) =>
        new($"films of monster {monster.Id}", output => output.OnMainThread(() => output.Bundle($"personal/monster_parts/{monster.Id:D10}", new MonsterFilms(monster).AddTo))) { Code = ["films"] };
}
