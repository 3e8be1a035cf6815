using Engine;
using Game.Battle;

namespace Films;

/// <summary>Looks at each frame of the battles that are played, and writes down what was there for a moment only.</summary>
public sealed class BattleWatch : IDisposable
{
    private readonly GameLoop loop = Singletons.Get<GameLoop>();
    private readonly ScreenWatch screen;
    private readonly FighterWatch fighters;
    private readonly List<Glimpse> glimpses = [];
    private int frame;

    public BattleWatch()
    {
        screen = new(glimpses.Add);
        fighters = new(glimpses.Add);
        loop.AfterFrame += LookAround;
    }

    public BattleDiary Diary { get; } = new();

    /// <summary>In the order in which they were certain.</summary>
    public List<BattleFault> Faults { get; } = [];

    public void Dispose() => loop.AfterFrame -= LookAround;

    private void LookAround()
    {
        frame++;
        Diary.LookAround(frame);
        screen.LookAround();
        if (GameLogic.InGame && !screen.IsWorldHidden)
            fighters.LookAround();
        else
            fighters.Forget();
        // The parts of one thing come and go together.
        foreach (var parts in glimpses.GroupBy(static glimpse => (glimpse.Age, glimpse.Frames)))
            Note(frame - parts.Key.Age, parts.Key.Frames, [.. parts]);
        glimpses.Clear();
    }

    private void Note(int first, int frames, Glimpse[] parts)
    {
        var more = parts.Length > 1 ? $", with {parts.Length - 1} more" : "";
        Faults.Add(new(first, $"room {Diary.Room}: {parts[0].Thing} {parts[0].What} for {frames} frames{more}, after {Diary.TellUntil(first)}"));
    }
}

/// <summary>What a player may have seen for a moment only.</summary>
public sealed record BattleFault(int Frame, string What);
