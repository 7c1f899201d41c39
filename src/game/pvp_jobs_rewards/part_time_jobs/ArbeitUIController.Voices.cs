/*
 * Plays single lines for start, cheer and finish through Say, and a loop of random work lines
 * through StartPlayJobVoice. Both share pausePlayJobVoiceSecond: Say stores the length of its
 * voice there, and the loop waits that long before it speaks.
 */
using System.Collections;
using Engine;

namespace Tessin;

// What the heroines say at work.
public sealed partial class ArbeitUIController
{
    const float jobVoiceSeconds = 10;
    static readonly string[] jobVoices = ["H0105", "H0106", "H0107"];

    FrameTask? playJobVoice;
    float pausePlayJobVoiceSecond;

    void PlayStartVoice(UserCharacter heroine)
    {
        Say(heroine, "H0104");
        StartPlayJobVoice();
    }

    void PlayCheerVoice(UserCharacter heroine, int itemIndex) => Say(heroine, itemIndex < 3 ? "H0109" : "H0110");

    void PlayFinishVoice(List<UserCharacter> heroines)
    {
        if (heroines.Count > 0) Say(Any(heroines), "H0108");
    }

    /// <summary>
    /// Needs at least one entry, as an empty list has no valid index; callers with lists that vary
    /// check the count first.
    /// </summary>
    static T Any<T>(IReadOnlyList<T> some) => some[RandomUtils.Range(some.Count - 1)];

    void Say(UserCharacter heroine, string file)
    {
        var voice = new AudioManager.VoiceSetting(CharacterModelLoadProfiles.Category.Character, heroine.CharacterId, file, -1);
        AudioManager.Instance.PlayExtraVoice(voice);
        pausePlayJobVoiceSecond = AudioManager.Instance.GetExtraVoiceLength(voice);
    }

    void StartPlayJobVoice()
    {
        // True for null and for a finished task, so only one loop runs. It ends when nobody is at
        // work, and SetDisplay starts it again.
        if (playJobVoice is not { Done: false }) playJobVoice = StartTask(Speaking());

        IEnumerator Speaking()
        {
            // Lets the caller finish: PlayStartVoice runs before SetDisplay has renewed the list.
            yield return Wait.EndOfFrame;
            while (true)
            {
                if (pausePlayJobVoiceSecond > 0) yield return Wait.Seconds(pausePlayJobVoiceSecond);
                pausePlayJobVoiceSecond = 0;
                var atWork = UserShopJobSpaceList.FindAll(space => space.UserCharacterId != 0);
                if (atWork.Count == 0) yield break;
                if (!isFinish && Any(atWork).UserCharacter.OrNull() is { } heroine)
                    AudioManager.Instance.PlayExtraVoice(new(CharacterModelLoadProfiles.Category.Character, heroine.CharacterId, Any(jobVoices), -1));
                yield return Wait.Seconds(jobVoiceSeconds);
            }
        }
    }
}
