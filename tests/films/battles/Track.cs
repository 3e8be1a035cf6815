namespace Films;

/// <summary>
/// What something was like in the last frames. A state in which it rested for a moment only, between two that stayed, is a blink: on its way
/// from one to the other a thing never rests.
/// </summary>
/// <param name="first">What it was like for long before it is looked at.</param>
public sealed class Track<T>(T first)
{
    /// <summary>Frames after which everybody has seen what it is like.</summary>
    private const int Settled = 16;

    /// <summary>Nobody sees what is gone in the next frame.</summary>
    private const int Shortest = 2;

    private int framesBefore = Settled, frames = Settled;

    public T Before { get; private set; } = first;

    public T Between { get; private set; } = first;

    public T Now { get; private set; } = first;

    /// <summary>For how many frames it was like <see cref="Between"/>.</summary>
    public int Frames { get; private set; }

    /// <summary>How many frames ago that began.</summary>
    public int Age => Frames + frames - 1;

    /// <summary>Notes what it is like in this frame.</summary>
    /// <returns>Whether it is certain now that <see cref="Between"/> was there for a moment only.</returns>
    public bool Add(T state)
    {
        if (!EqualityComparer<T>.Default.Equals(Now, state))
        {
            (Before, Between, Now) = (Between, Now, state);
            (framesBefore, Frames, frames) = (Frames, frames, 0);
        }

        frames++;
        return frames == Settled && framesBefore >= Settled && Frames is >= Shortest and < Settled;
    }
}
