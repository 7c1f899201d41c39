namespace Tessin;

/// <summary>
/// The one battle that a device can hold. All kinds share the file of the situation, so whoever begins a battle clears what
/// the other kinds have left: their transactions would make it look like theirs.
/// </summary>
static class HeldBattle
{
    public static void Clear()
    {
        SceneComponentManager.Get<UnheardSorties>().Delete();
        SceneComponentManager.Get<UnheardMatches>().Delete();
        SceneComponentManager.Get<PublishedQuestStageTransactions>().Delete();
        SceneComponentManager.Get<PublishedPvpTransactions>().Delete();
        SceneComponentManager.Get<BattleSituations>().Delete();
    }
}
