namespace Game.Battle;

public sealed partial class KeySpeedAnimation
{
    public float speed { get; private set; }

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
