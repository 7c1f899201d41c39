/*
 * Registers the test scenes and the template of the debug window, then listens for loaded scenes,
 * so that the window's manager is created when the Boot scene arrives.
 */
using Engine;

namespace Tessin;

/// <summary>The one place where the game meets its developers' tools.</summary>
public static partial class GameScenes
{
    static partial void AddDeveloperTools()
    {
        Scenes.Register<CharacterTestScene>("CharacterTest");
        Scenes.Register<CutsceneTestScene>("CutsceneTest");
        Scenes.Register<ModelTestScene>("ModelTest");
        Scenes.Register<ShaderTestScene>("ShaderTest");
        // `DebugWindowManager` loads this path in `Start`, so it must be known before the manager
        // is created.
        Resources.Register(DebugWindowManager.TemplatePath, () => VeskaDebug.Template);
        Scenes.Loaded.Add(KeepDebugWindow);
    }

    static void KeepDebugWindow(Scene scene, LoadMode mode)
    {
        if (scene.Name == nameof(Screens.Boot)) DebugWindowManager.CreateInstance();
    }
}
