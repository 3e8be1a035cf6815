namespace Qel.Util;

/// <summary>The tweens of one window or one thing in battle, so that none runs on after its owner has gone.</summary>
public sealed class SequencePool
{
    private readonly List<Sequence> mList = [];

    public Sequence Get()
    {
        var sequence = Tweens.New();
        Add(sequence);
        return sequence;
    }

    public void Add(Sequence sequence) => mList.Add(sequence);

    /// <summary>Stops them all where they are.</summary>
    public void Clear()
    {
        foreach (var sequence in mList)
            sequence.Kill();
        mList.Clear();
    }
}
