namespace Engine;

/// <summary>
/// Answers of loaders. They come at once; a test that wants to see a half-loaded window holds paths back and releases them.
/// </summary>
public sealed class Loads
{
    private readonly List<(string Path, Action Answer)> heldAnswers = [];

    /// <summary>Set by a test: loads of a path for which it answers true wait until it no longer does.</summary>
    public Predicate<string>? IsHeldBack { get; set; }

    public void Answer(string path, Action answer)
    {
        if (IsHeldBack?.Invoke(path) == true)
            heldAnswers.Add((path, answer));
        else
            answer();
    }

    internal void Update()
    {
        var i = 0;
        while (i < heldAnswers.Count)
        {
            var (path, answer) = heldAnswers[i];
            if (IsHeldBack?.Invoke(path) == true)
            {
                i++;
                continue;
            }

            heldAnswers.RemoveAt(i);
            Guard.Call(answer, static a => a());
        }
    }
}
