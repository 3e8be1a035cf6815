namespace Game.Battle;

/// <summary>
/// Buffs without a class of their own, for their next use: thunder and frost come with every arrow. One that has just ended may still be at
/// work further up in the call, so it rests until the next frame.
/// </summary>
internal sealed class PlainBuffs
{
    private readonly Queue<(BuffAloneBase Buff, long Ended)> idle = [];

    public BuffAloneBase Take() => idle.TryPeek(out var oldest) && oldest.Ended < GameTime.FrameCount ? idle.Dequeue().Buff : new();

    public void Keep(BuffAloneBase buff) => idle.Enqueue((buff, GameTime.FrameCount));
}
