namespace Game.Battle;

/// <summary>A speed that changes evenly in each of several phases.</summary>
public sealed partial class KeySpeedAnimation
{
    private readonly List<KeyInfo> keyList;
    private readonly Action<int, float, float>? onUpdate;
    private int phaseIndex;
    private float timeCount;

    /// <param name="onUpdate">Called with the phase, the speed and the seconds that have passed.</param>
    public KeySpeedAnimation(List<KeyInfo> keyList, Action<int, float, float>? onUpdate)
    {
        this.keyList = keyList;
        this.onUpdate = onUpdate;
        Reset();
    }

    public readonly record struct KeyInfo(float spdFrom, float spdTo, float time);

    public void Reset()
    {
        speed = 0;
        phaseIndex = 0;
        timeCount = 0;
    }
}
