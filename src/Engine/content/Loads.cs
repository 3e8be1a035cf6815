namespace Engine;

/// <summary>
/// Answers of loaders. They come at once; a test that wants to see a half-loaded window holds paths back and releases them.
/// </summary>
public sealed class Loads
{
    private readonly List<(string Path, Action Answer)> waiting = [];

    /// <summary>Set by a test: loads of a path for which it answers true wait until it no longer does.</summary>
    public Predicate<string>? HoldBack { get; set; }

    public void Answer(string path, Action answer)
    {
        if (HoldBack?.Invoke(path) == true)
            waiting.Add((path, answer));
        else
            answer();
    }

    internal void Update()
    {
        var i = 0;
        while (i < waiting.Count)
        {
            var (path, answer) = waiting[i];
            if (HoldBack?.Invoke(path) == true)
            {
                i++;
                continue;
            }

            waiting.RemoveAt(i);
            Guard.Call(answer, static a => a());
        }
    }
}
