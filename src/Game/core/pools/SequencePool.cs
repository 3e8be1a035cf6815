using System.Diagnostics.CodeAnalysis;

namespace Qel.Util;

/// <summary>
/// Keeps the delayed calls and gradual changes of one owner, such as a window or a monster, so that they end with it. Game code waits with
/// <see cref="After"/>.
/// </summary>
public sealed class SequencePool
{
    private readonly List<Sequence> sequences = [];

    /// <summary>Calls once after some seconds of game time, unless the owner has ended by then.</summary>
    public Sequence After(float seconds, Action call) => Get().Wait(seconds).Call(call);

    /// <summary>Calls now and after each second of real time, until the owner ends.</summary>
    public void EachSecond(Action call)
    {
        call();
        Get().InRealTime().Wait(1).Call(call).Loop();
    }

    public Sequence Get()
    {
        sequences.RemoveAll(static kept => !kept.IsAlive);
        var sequence = Tweens.New();
        sequences.Add(sequence);
        return sequence;
    }

    /// <summary>
    /// Runs a sequence again that its owner has kept, which allocates nothing. Returns false when there is none.
    /// </summary>
    public bool TryRestart([NotNullWhen(true)] Sequence? kept)
    {
        if (kept is null)
            return false;
        kept.Restart();
        Add(kept);
        return true;
    }

    /// <summary>Takes in a sequence that runs again.</summary>
    public void Add(Sequence sequence)
    {
        if (!sequences.Contains(sequence))
            sequences.Add(sequence);
    }

    /// <summary>Stops all sequences where they are.</summary>
    public void Clear()
    {
        foreach (var sequence in sequences)
            sequence.Kill();
        sequences.Clear();
    }
}
