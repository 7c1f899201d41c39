using Engine;

namespace Tessin;

/// <summary>Tries whether a text can be read as an enemy's habits.</summary>
public sealed class JsonTester : VeskaBehaviour
{
    internal string json = "";

    protected override void Start() => Log.Info($"parsed: {JsonRecords.Read<DirectionalAITrend>(json)}");
}
