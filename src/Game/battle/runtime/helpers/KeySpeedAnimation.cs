namespace Game.Battle;

/// <summary>A speed that changes evenly in each of several phases.</summary>
public sealed class KeySpeedAnimation
{
    private readonly List<KeyInfo> keyList;
    private readonly Action<int, float, float>? onUpdate;
    private int phaseIndex;
    private float timeCount;

    /// <param name="onUpdate">Called with the phase, the speed and the seconds that have passed.</param>
    public KeySpeedAnimation(List<KeyInfo> keyList, Action<int, float, float>? onUpdate)
    {
        (this.keyList, this.onUpdate) = (keyList, onUpdate);
        Reset();
    }

    public readonly record struct KeyInfo(float spdFrom, float spdTo, float time);

    public float speed { get; private set; }

    public void Reset() => (speed, phaseIndex, timeCount) = (0, 0, 0);

    /// <summary>True when all phases are over. The frame in which one ends only leads to the next.</summary>
    public bool Advance(float deltaTime)
    {
        if (phaseIndex >= keyList.Count)
            return true;
        timeCount += deltaTime;
        var phase = keyList[phaseIndex];
        if (timeCount < phase.time)
        {
            speed = float.Lerp(phase.spdFrom, phase.spdTo, timeCount / phase.time);
            onUpdate?.Invoke(phaseIndex, speed, deltaTime);
        }
        else
        {
            timeCount -= phase.time;
            phaseIndex++;
        }

        return false;
    }

    /// <summary>The way that is covered in all.</summary>
    public float GetTotalLength()
    {
        var length = 0f;
        foreach (var phase in keyList)
            length += phase.time * (phase.spdFrom + phase.spdTo) / 2;
        return length;
    }
}
