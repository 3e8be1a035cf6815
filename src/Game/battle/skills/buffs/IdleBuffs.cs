namespace Game.Battle;

/// <summary>
/// Buffs for their next use, by the script of their rows: thunder, frost and poison come with every arrow. One that has just ended may
/// still be at work further up in the call, so it rests until the next frame.
/// </summary>
internal sealed class IdleBuffs
{
    private readonly Dictionary<int, Queue<(BuffAloneBase Buff, long Ended)>> idle = [];

    /// <summary>The class of the script, or the base when it has none.</summary>
    public BuffAloneBase Take(int script)
    {
        if (idle.TryGetValue(script, out var queue) && queue.TryPeek(out var oldest) && oldest.Ended < GameTime.FrameCount)
            return queue.Dequeue().Buff;
        Span<char> name = stackalloc char[32];
        name.TryWrite($"BuffAlone{script}", out var length);
        return BuffAloneBase.Create(name[..length]) ?? new();
    }

    public void Keep(int script, BuffAloneBase buff)
    {
        if (!idle.TryGetValue(script, out var queue))
            idle[script] = queue = [];
        queue.Enqueue((buff, GameTime.FrameCount));
    }
}
