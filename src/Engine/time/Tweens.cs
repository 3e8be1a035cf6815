namespace Engine;

/// <summary>All running sequences. They move once a game frame, after the updates, and allocate nothing on the way.</summary>
public sealed class Tweens
{
    private readonly List<Sequence> runningSequences = [];

    /// <summary>How many sequences run. After a battle there are as many as before, unless something was left behind.</summary>
    [ForScripts]
    public int Count => runningSequences.Count(s => s.IsAlive);

    public static Sequence New()
    {
        var tweens = Singletons.Get<Tweens>();
        var sequence = new Sequence(tweens);
        tweens.Add(sequence);
        return sequence;
    }

    /// <summary>Calls once after some seconds of game time.</summary>
    public static Sequence After(float seconds, Action call) => New().Wait(seconds).Call(call);

    /// <summary>Calls again and again, the first time after the first wait.</summary>
    public static Sequence Every(float seconds, Action call) => New().Wait(seconds).Call(call).Loop();

    internal void Add(Sequence sequence)
    {
        if (sequence.IsListed)
            return;
        sequence.IsListed = true;
        runningSequences.Add(sequence);
    }

    internal void Update()
    {
        // Sequences that are made meanwhile move for the first time in the next frame.
        var end = runningSequences.Count;
        for (var i = 0; i < end; i++)
        {
            var sequence = runningSequences[i];
            if (sequence.IsOrphan)
                sequence.Kill();
            try
            {
                sequence.Advance(sequence.UsesRealTime ? GameTime.RealDelta : GameTime.Delta);
            }
            catch (Exception e)
            {
                sequence.Kill();
                Guard.Report(sequence, e);
            }
        }

        var keptCount = 0;
        for (var i = 0; i < runningSequences.Count; i++)
        {
            var sequence = runningSequences[i];
            sequence.IsListed = sequence.IsAlive;
            if (sequence.IsAlive)
                runningSequences[keptCount++] = sequence;
        }

        runningSequences.RemoveRange(keptCount, runningSequences.Count - keptCount);
    }
}
