namespace Game.Battle;

/// <summary>
/// Keeps ended buffs for their next use, because some come with every arrow. A buff that has just ended may
/// still be running further up in the call stack, so it is used again only in a later frame.
/// </summary>
internal sealed class IdleBuffs
{
    private readonly Dictionary<int, Queue<(BuffAloneBase Buff, long Ended)>> idle = [];

    /// <summary>A buff of the script's class, or of the base class when the script has none.</summary>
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
