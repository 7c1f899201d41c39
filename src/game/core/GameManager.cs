using System.Collections;
using Engine;

namespace Tessin;

/// <summary>First among the managers: brings up the others, sets speed and size of the picture, and frames every scene.</summary>
public sealed class GameManager : ApplicationVeskaBehaviour<GameManager>
{
    const int defaultTargetResolution = 720;

    /// <summary>Seconds between two rounds of freeing what nobody uses any more.</summary>
    const float cleaningInterval = 10;

    /// <summary>What the game may be as wide as at most.</summary>
    public int DefaultTargetResolution => defaultTargetResolution;

    /// <summary>The width before the picture was made smaller.</summary>
    public float NativeScreenWidth { get; private set; }

    /// <summary>The battle's speed step: 1, 2 or 3.</summary>
    public int GameSpeed { get; private set; } = 1;
    public float CutsceneSpeed { get; private set; } = 1;

    public float AbsoluteGameSpeed => GameSpeed switch { 2 => 1.5f, 3 => 2, var step => step };

    /// <summary>The server's time, or the device's until the server has said something.</summary>
    public static DateTime Now => ServerClock.Now;

    /// <summary>To be called once, as soon as the first scene stands.</summary>
    public static void OnApplicationAwake()
    {
        Log.Info("[GameManager] OnApplicationAwake");
        // First of all the one that reports what goes wrong with the others.
        GlobalErrorHandleManager.CreateInstance();
        CreateInstance();
        AssetBundleResourceManager.CreateInstance();
        FileStorageManager.CreateInstance();
        ApplicationMemoryStorageManager.CreateInstance();
        DBStorageManager.CreateInstance();
        ApplicationComponentManager.CreateInstance();
        Instance.Initialize();
        GameManagerSceneMaker.CreateInstance();
    }

    void Initialize()
    {
        Log.Info("[GameManager] Initialize");
        ApplyFrameRate();
        ApplyResolution();
        Resources.Register(OverlayUIManager.TemplatePath, () => OverlayUI.Template);
        OverlayUIManager.CreateInstance();
        ApplicationComponentManager.Get<NewCharacters>().CreateTable(false);
        ApplicationComponentManager.Get<NewCharacterParts>().CreateTable(false);
    }

    public void ApplyFrameRate() => Time.TargetFrameRate = ApplicationComponentManager.Get<UserOptions>().Get().GetFrameRate();

    internal void ApplyResolution()
    {
        NativeScreenWidth = Screen.Width;
        var scale = Math.Min(defaultTargetResolution / (float)Screen.Width, 1);
        Screen.SetResolution((int)(Screen.Width * scale), (int)(Screen.Height * scale));
    }

    public void ChangeGameSpeed(int speed)
    {
        GameSpeed = speed;
        ApplyTimeScale();
    }

    public void ChangeCutsceneSpeed(float speed)
    {
        CutsceneSpeed = speed;
        ApplyTimeScale();
    }

    void ApplyTimeScale() => Time.Scale = AbsoluteGameSpeed * CutsceneSpeed;

    protected override void Awake() => Scenes.Loaded.Add(OnSceneLoaded);
    protected override void OnDestroy() => Scenes.Loaded.Remove(OnSceneLoaded);

    protected override void Start()
    {
        StartTask(Clean());

        static IEnumerator Clean()
        {
            while (true)
            {
                // Pictures free their memory on the graphics card when they are collected.
                GC.Collect(GC.MaxGeneration, GCCollectionMode.Optimized, blocking: false);
                yield return Wait.Seconds(cleaningInterval);
            }
        }
    }

    // A scene that comes in addition finds both there.
    static void OnSceneLoaded(Scene scene, LoadMode mode)
    {
        SceneComponentManager.CreateInstance();
        GameManagerSceneMaker.CreateInstance();
    }

    internal void OnEnterScene()
    {
        SingleIntervalButton.UpdateThresholdFrameCountAtSceneStart();
        var layout = Overlay.Layout;
        var scene = SceneTransitionManager.GetActiveScene();
        if (scene.IsDefined) layout.SetByScene(scene.Get());
        else layout.SetOff();
        SceneMemoryStorageManager.CreateInstance();
    }

    /// <summary>Touches only managers that exist: the program may be ending.</summary>
    internal void OnExitScene()
    {
        var audio = AudioManager.LastInstance;
        if (audio != null) audio.StopVoice();
        var overlay = OverlayUIManager.LastInstance;
        if (overlay != null)
        {
            overlay.F.Popup.CloseAll();
            overlay.F.Loading.Stop();
            overlay.F.Navigator.Clean();
        }
        var bundles = AssetBundleResourceManager.LastInstance;
        if (bundles != null) bundles.CleanStack();
        ChangeGameSpeed(1);
        ChangeCutsceneSpeed(1);
    }
}

/// <summary>Comes and goes with each scene, and tells the game manager.</summary>
public sealed class GameManagerSceneMaker : SceneVeskaBehaviour<GameManagerSceneMaker>
{
    protected override void Awake()
    {
        var manager = GameManager.LastInstance;
        if (manager != null) manager.OnEnterScene();
    }

    protected override void OnDestroy()
    {
        var manager = GameManager.LastInstance;
        if (manager != null) manager.OnExitScene();
    }
}
