namespace Engine;

/// <summary>
/// Passes on the answers of loaders, usually at once. A test that wants to see a half-loaded window can hold some of them back.
/// </summary>
public sealed class Loads
{
    private readonly List<(string Path, Action Answer)> heldAnswers = [];

    /// <summary>Set by a test: the answer for a path waits as long as this returns true for the path.</summary>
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
