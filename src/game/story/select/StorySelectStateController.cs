namespace Tessin;

/// The screen on which the player chooses one of a heroine's stories.
public sealed class StorySelectStateController : VeskaBehaviour
{
    /// Opens it for a heroine, on one of its tabs, from a covered screen.
    internal static void Open(long characterId, StorySelectUIController.Tab tab)
    {
        var memory = ApplicationMemoryStorageManager.Instance;
        memory.Save(Keys.StorySelect.CHARACTER_ID, characterId);
        memory.Save(Keys.StorySelect.TAB, tab);
        SceneTransitionManager.Instance.LoadAsync(SceneTransitionManager.Scenes.Type.StorySelect, SceneTransitionManager.LoadType.Type.Normal, 0, 0.3f);
    }
}
