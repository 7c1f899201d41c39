/*
 * Builds the cutscene that leads up to a draw's results and returns its player, with the root
 * still inactive. Make sets up two track groups, a stage for sounds, effects and pacing and one
 * for the mascot's voice and moves, and its local helpers add timed items to them. All the items
 * share one GachaEventObserver. Where a normal and a rare variant exist, both are stored in the
 * item, so nothing here needs to know how the draw turned out.
 */
using Engine;

namespace Tessin;

/// <summary>The opening: the shop's mascot winds the film on, says a word, and the flash goes off.</summary>
static class GachaFilm
{
    /// <summary>
    /// The later items are placed relative to flash, so changing it moves them together: glow at
    /// 1.15, second move at 1.2, slowing at 1.3, voice at 1.7, results at 2.02, end at 2.1. The
    /// opening items at 0.05, 0.1 and 0.5 stay where they are.
    /// </summary>
    const float flash = 1.9f, slow = 0.6f;

    public static MultiCharactersCutscenePlayer Make(Transform mascot, bool single)
    {
        var root = new SceneObject(single ? "FilmForSingle" : "FilmForMulti");
        var scene = root.AddComponent<Cutscene>();
        (scene.Duration, scene.IsSkippable) = (flash + 0.2f, true);
        var observer = root.AddComponent<GachaEventObserver>();
        var stage = new SceneObject("Stage", root.Transform).AddComponent<GlobalTrackGroup>();
        var she = new SceneObject("Mascot", root.Transform).AddComponent<CharacterTrackGroup>();
        var player = root.AddComponent<MultiCharactersCutscenePlayer>();
        player.characterTrackGroupSets = [new() { characterTrack = she }];

        // Without a track the item lands on the stage; the mascot's items have to name hers.
        T At<T>(float time, TrackGroup? track = null) where T : TimelineItem, new()
        {
            var item = (track ?? stage).SceneObject.AddComponent<T>();
            item.FireTime = time;
            return item;
        }
        void Say<T>(float time) where T : GachaVoiceItem, new() => At<T>(time, she).gachaEventObserver = observer;
        void Move(float time, string normal, string rare)
        {
            var move = At<SetTriggerByRarityEvent>(time, she);
            (move.gachaEventObserver, move.nameAtNormal, move.nameAtRare) = (observer, normal, rare);
        }
        void Sound(float time, SEKey normal, SEKey rare)
        {
            var sound = At<PlaySEByRarityEvent>(time);
            (sound.gachaEventObserver, sound.keyAtNormal, sound.keyAtRarity) = (observer, normal, rare);
        }
        void Pace(float time, float scale)
        {
            var pace = At<SetTimeScaleByRarityEvent>(time);
            (pace.gachaEventObserver, pace.TimeScale, pace.RuntimeRevertMode) = (observer, scale, RevertMode.Finalize);
        }

        if (single) Say<PlayGachaStartVoiceForSingleEvent>(0.05f);
        else Say<PlayGachaStartVoiceForMultiEvent>(0.05f);
        Move(0.1f, "Happy", "BattleStart");
        // Both rarities get the same key, so this sound gives nothing away; only the one at the
        // flash differs.
        Sound(0.5f, SEKey.SE_scene004, SEKey.SE_scene004);
        var light = At<RarityParticleEvent>(flash - 0.75f);
        (light.gachaEventObserver, light.parent) = (observer, mascot);
        (light.templateAtNormal, light.templateAtRare) = (Resources.Load<Template>("Effects/RevealGlow2"), Resources.Load<Template>("Effects/RevealGlow3"));
        (light.localPosition, light.localScale) = (new(0, 0.3f, -0.3f), new(0.55f));
        Move(flash - 0.7f, "Support", "Special");
        // Something rare is worth holding one's breath for.
        Pace(flash - 0.6f, slow);
        if (single) Say<PlayGachaShotVoiceForSingleEvent>(flash - 0.2f);
        else Say<PlayGachaShotVoiceForMultiEvent>(flash - 0.2f);
        Sound(flash, SEKey.SE_scene010, SEKey.SE_scene012);
        var white = At<CameraFlashEvent>(flash);
        white.gachaEventObserver = observer;
        white.fadeOutSeconds = 0.1f;
        white.fadeInSeconds = 0.5f;
        white.fadeOutEase = EasingKind.OutQuad;
        white.fadeInEase = EasingKind.InQuad;
        // Ends the slow stretch begun at 1.3. Without it the slower scale would still hold when
        // the results come.
        Pace(flash + 0.02f, 1);
        At<ShowResultsEvent>(flash + 0.12f).gachaEventObserver = observer;
        root.Active = false;
        return player;
    }
}
