using Engine;

namespace Tessin;

/// <summary>Counts quick taps in a row, for each character.</summary>
public sealed class CharacterTapCounter : VeskaBehaviour
{
    /// <summary>A longer pause in all tapping begins a new row.</summary>
    internal float resetInterval = 2;

    readonly Dictionary<int, int> countMap = [];
    double prevTime;

    public void Initialize() => countMap.Clear();

    /// <summary>The tap's place in its row.</summary>
    public int CountUp(AbstractCharacterController controller)
    {
        var goesOn = Time.RealNow - prevTime <= resetInterval;
        prevTime = Time.RealNow;
        return countMap[controller.InstanceId] = goesOn ? countMap.Find(controller.InstanceId) + 1 : 1;
    }

    public void Reset(AbstractCharacterController controller) => countMap.TryAdd(controller.InstanceId, 0);
}
