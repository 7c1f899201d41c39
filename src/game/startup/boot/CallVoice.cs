using Engine;

namespace Tessin;

/// <summary>The heroine who calls out when the game begins, chosen anew each time.</summary>
public sealed class CallVoice
{
    public const string CorporationCallId = "H0093", TitleCallId = "H0094";

    readonly long[] characterIds = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12];
    readonly Random random = new();

    AudioClip? corporationCall, titleCall;

    /// <summary>Null where her voice hasn't been downloaded.</summary>
    public AudioClip? CorporationCall => corporationCall;
    public AudioClip? TitleCall => titleCall;

    public long CharacterId { get; private set; }

    public void InitializeVoice()
    {
        CharacterId = characterIds[random.Next(characterIds.Length)];
        corporationCall = CharacterVoiceResourcesManager.Instance.LoadExtra(CharacterId, CorporationCallId);
        titleCall = CharacterVoiceResourcesManager.Instance.LoadExtra(CharacterId, TitleCallId);
    }
}
