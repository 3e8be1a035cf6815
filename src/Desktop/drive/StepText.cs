using Engine;

namespace Desktop.Drive;

/// <summary>A line with a step, and where it was read.</summary>
public readonly record struct StepLine(string File, int Number, string Name, string ArgumentText)
{
    public override string ToString() => $"{File}({Number}): {Name} {ArgumentText}".TrimEnd();
}

/// <summary>The steps of a run, read line by line, so that another program can decide on the next one when it has seen the last.</summary>
/// <param name="waitsForInput">Whether the game stands still while the next line is being typed; else it goes on.</param>
public sealed class StepText(string file, TextReader reader, bool waitsForInput)
{
    /// <summary>How often a wait for the next line checks whether the game has been told to end.</summary>
    private static readonly TimeSpan lookInterval = TimeSpan.FromMilliseconds(100);

    private Task<string?>? nextLine;
    private int lineNumber;

    /// <summary>Whether no further line follows.</summary>
    public bool IsOver { get; private set; }

    public static StepText Open(string file, bool waitsForInput)
    {
        try
        {
            return file == "-"
                ? new("input", Console.In, waitsForInput)
                : new(file, new StringReader(File.ReadAllText(file)), waitsForInput: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new FatalException($"The steps cannot be read: {e.Message}");
        }
    }

    /// <summary>The next step; null when there is none, or none yet.</summary>
    public StepLine? TakeLine()
    {
        while (!IsOver)
        {
            nextLine ??= Task.Run(reader.ReadLine);
            while (waitsForInput && !nextLine.Wait(lookInterval) && !Singletons.Get<Device>().IsQuitting)
            {
            }

            if (!nextLine.IsCompleted)
                return null;
            var text = nextLine.Result;
            nextLine = null;
            lineNumber++;
            if (text is null)
                IsOver = true;
            else if (text.Trim() is { Length: > 0 } line && line[0] != '#')
                return Parse(line);
        }

        return null;
    }

    private StepLine Parse(string line)
    {
        var words = line.Split(' ', 2, StringSplitOptions.TrimEntries);
        return new(file, lineNumber, words[0], words.Length > 1 ? words[1] : "");
    }
}
