using System.Collections;
using Engine;

namespace Tessin;

/// <summary>
/// The only road from one screen to the next: covers the picture, changes the scene, waits for the new one to get ready,
/// and uncovers it.
/// </summary>
public sealed class SceneTransitionManager : ApplicationVeskaBehaviour<SceneTransitionManager>
{
    public static class Scenes
    {
        /// <summary>The screens. Each one's scene bears its name.</summary>
        public enum Type
        {
            Boot = 1, Title, Home, Communication, Battle, ChangeCloth, Contact, Story, Profile, QuestTop, QuestSelect, QuestStageSelect,
            QuestTeamSupporterSelect, Arbeit, TeamEdit, Growth, StorySelect, Gacha, Friend, LoginBonus, GameOption, ItemList, GachaDirection,
            PVP, Mission, PVPRanking, Shop, UserProfile, EventShop, QuestEventDescription, PastEventQuest, Notice,
        }

        public static Type GetType(string name) => Enum<Type>.Parse(name, true);
    }

    public static class LoadType
    {
        /// <summary>`Normal` shows the loading screen meanwhile, `Simple` only fades, unless it takes long.</summary>
        public enum Type { Normal, Simple }
    }

    const float defaultSeconds = 0.3f;

    /// <summary>So long the picture may stay black before the loading screen comes in any case.</summary>
    const double longestBlack = 0.8;

    float fadeOutSeconds = defaultSeconds, fadeInSeconds = defaultSeconds;
    bool addedLoading, inTransition;
    Option<Scenes.Type> prevSceneType = new None<Scenes.Type>();
    FrameTask? transition;

    /// <summary>Runs once when the picture is uncovered.</summary>
    public Action? OnFadeInHandler { get; set; }

    protected override void Awake() => Engine.Scenes.Loaded.Add(OnSceneLoaded);
    protected override void OnDestroy() => Engine.Scenes.Loaded.Remove(OnSceneLoaded);

    /// <summary>What the last screen has asked for ends with it, also what it asked for on its way out.</summary>
    void OnSceneLoaded(Scene scene, LoadMode mode)
    {
        if (mode == LoadMode.Replace) (addedLoading, OnFadeInHandler) = (false, null);
    }

    /// <summary>Nothing for a scene that is no screen.</summary>
    public static Option<Scenes.Type> GetActiveScene() => Enum<Scenes.Type>.ParseOption(Engine.Scenes.Current.Name, true);

    /// <summary>A newer call puts an end to a transition under way.</summary>
    public void LoadAsync(Scenes.Type scene, LoadType.Type type = LoadType.Type.Normal, float fadeOutSeconds = defaultSeconds, float fadeInSeconds = defaultSeconds)
    {
        (this.fadeOutSeconds, this.fadeInSeconds) = (fadeOutSeconds, fadeInSeconds);
        prevSceneType = GetActiveScene();
        if (transition != null)
        {
            Log.Info("[SceneTransitionManager] stop before coroutine");
            transition.Stop();
        }
        transition = StartTask(ChangeScene(scene, type));
    }

    public void LoadAsyncReturnScene() => LoadAsync(prevSceneType.Map(ReturnFrom).GetOrElse(Scenes.Type.Home));

    static Scenes.Type ReturnFrom(Scenes.Type previous) => previous switch
    {
        Scenes.Type.Contact or Scenes.Type.Profile => Scenes.Type.Contact,
        Scenes.Type.QuestTop or Scenes.Type.QuestSelect or Scenes.Type.QuestStageSelect => Scenes.Type.QuestTop,
        _ => Scenes.Type.Home,
    };

    /// <summary>Keeps the picture covered until `ApplyEndLoading`; covers it first when no transition is under way. Not counted.</summary>
    public void ApplyBeginLoading(LoadType.Type type, float seconds)
    {
        OnFadeInHandler = null;
        addedLoading = true;
        if (inTransition) return;
        fadeOutSeconds = seconds;
        transition = StartTask(Reload(type));
    }

    public void ApplyEndLoading(float seconds, Action? callback = null)
    {
        addedLoading = false;
        OnFadeInHandler = callback;
        fadeInSeconds = seconds;
    }

    public void ApplyEndLoading(Action callback) => ApplyEndLoading(defaultSeconds, callback);

    IEnumerator ChangeScene(Scenes.Type scene, LoadType.Type type)
    {
        Log.Info("[SceneTransitionManager] load async scene: " + scene);
        inTransition = true;
        Log.Info("[SceneTransitionManager] fadeout overlay");
        yield return FadeOut();
        if (type == LoadType.Type.Normal) Overlay.Loading.PlaySceneLoading();
        Log.Info("[SceneTransitionManager] load scene async");
        var load = Engine.Scenes.LoadAsync(scene.ToString());
        yield return Wait.NextFrame;
        while (!load.Done)
        {
            Log.Info("[SceneTransitionManager] next scene loading..." + scene);
            yield return Wait.NextFrame;
        }
        Log.Info("[SceneTransitionManager] wait addedloading");
        yield return Finish();
    }

    /// <summary>A screen that covers itself while it gets something ready.</summary>
    IEnumerator Reload(LoadType.Type type)
    {
        inTransition = true;
        yield return FadeOut();
        if (type == LoadType.Type.Normal) Overlay.Loading.PlaySceneLoading();
        yield return Finish();
    }

    IEnumerator Finish()
    {
        for (var since = Time.RealNow; addedLoading;)
        {
            if (Time.RealNow - since > longestBlack && !Overlay.Loading.sceneLoading.Active) Overlay.Loading.PlaySceneLoading();
            yield return Wait.NextFrame;
        }
        Log.Info("[SceneTransitionManager] all loading finish.");
        Overlay.Loading.StopSceneLoading();
        Log.Info("[SceneTransitionManager] fadein overlay");
        yield return FadeIn();
        inTransition = false;
        var handler = OnFadeInHandler;
        OnFadeInHandler = null;
        handler?.Invoke();
    }

    // A fade that is asked for while another one runs would only call back, and that other one might leave the picture black.
    IEnumerator FadeOut()
    {
        while (Overlay.Fade.IsInFade) yield return Wait.NextFrame;
        if (Overlay.Fade.IsFadeOut) yield break;
        if (fadeOutSeconds <= 0)
        {
            Overlay.Fade.FadeOut();
            yield break;
        }
        var covered = false;
        Overlay.Fade.FadeOut(fadeOutSeconds, () => covered = true);
        while (!covered) yield return Wait.NextFrame;
    }

    IEnumerator FadeIn()
    {
        while (Overlay.Fade.IsInFade) yield return Wait.NextFrame;
        var uncovered = false;
        // Whoever taps on hasn't chosen what comes up under her finger, however long she does.
        Taps.Change(asks: true);
        Overlay.Fade.FadeIn(fadeInSeconds, () => uncovered = true);
        while (!uncovered) yield return Wait.NextFrame;
    }
}
