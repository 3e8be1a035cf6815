using Engine;
using Game.Ui;

namespace Desktop.Drive;

/// <summary>
/// A word that a driven run understands. Its function acts and yields the seconds of the game until it goes on; it throws a
/// <see cref="StepException"/> when it cannot. A new step is one line in the table and its function.
/// </summary>
public sealed partial class Step
{
    private static readonly Step[] allSteps =
    [
        new("click PATH", static (d, a) => Click(d, a[0])),
        new("wait NAME [SECONDS]", static (d, a) => Wait(d, a[0], a.Length > 1 ? ParseNumber(a[1]) : 10)),
        new("open WINDOW", static (_, a) => Do(() => WindowUI.ShowWindow(WindowNames.Find(a[0])))),
        new("close WINDOW", static (_, a) => Do(() => WindowUI.CloseWindow(WindowNames.Find(a[0])))),
        new("drag PATH DX DY", static (d, a) => Drag(d, a[0], ParseNumber(a[1]), ParseNumber(a[2]))),
        new("hold PATH DX DY SECONDS", static (d, a) => Hold(d, a[0], ParseNumber(a[1]), ParseNumber(a[2]), ParseNumber(a[3]))),
        new("type PATH TEXT", static (d, a) => Type(d, a[0], a[1])),
        new("back", static (d, _) => d.Hands.Press(Key.Escape, 0)),
        new("key NAME SECONDS", static (d, a) => d.Hands.Press(ReadKey(a[0]), ParseNumber(a[1]))),
        new("expect PATH TEXT", static (d, a) => ExpectText(d, a[0], a[1])),
        new("expect-visible PATH", static (d, a) => Do(() => d.Nodes.FindUncovered(a[0]))),
        new("print PATH", static (d, a) => Print(d, a[0])),
        new("shot FILE", static (d, a) => Do(() => d.SavePicture(a[0]))),
        new("bot SECONDS [GLANCE]", static (d, a) => d.GetBot(a.Length > 1 ? ParseNumber(a[1]) : 0).Play(ParseNumber(a[0]))),
        new("grows FIGURE LEAST", static (d, a) => ExpectGrowth(d, a[0], ParseNumber(a[1]))),
        new("stat", static (d, _) => Do(() => Console.WriteLine(d.Statistics.TakeAllAsJson()))),
        new("speed N", static (_, a) => Do(() => Singletons.Get<GameLoop>().Speed = Math.Max(0, ParseNumber(a[0])))),
        new("seed N", static (_, a) => Do(() => Seed((ulong)ParseNumber(a[0])))),
        new("day N", static (_, a) => GoToDay(a[0])),
        new("run SECONDS", static (_, a) => [ParseNumber(a[0])]),
        new("quit", static (d, _) => Do(d.Quit)),
    ];

    private readonly string usage;
    private readonly string[] usageWords;
    private readonly Func<Driver, string[], IEnumerable<float>> action;

    private Step(string usage, Func<Driver, string[], IEnumerable<float>> action)
    {
        this.usage = usage;
        this.action = action;
        usageWords = usage.Split(' ');
    }

    /// <summary>Does what a line says. Nothing happens before the caller asks for the first wait.</summary>
    public static IEnumerable<float> Run(Driver driver, StepLine line)
    {
        var step = Array.Find(allSteps, s => s.usageWords[0] == line.Name)
            ?? throw new StepException($"there is no such step; there are {string.Join(", ", allSteps.Select(s => s.usageWords[0]))}.");
        foreach (var wait in step.action(driver, step.SplitArguments(line.ArgumentText)))
            yield return wait;
    }

    /// <summary>The last word takes the rest of the line, with its blanks; words in [] may be missing.</summary>
    private string[] SplitArguments(string argumentText)
    {
        var arguments = usageWords.Length == 1
            ? []
            : argumentText.Split(' ', usageWords.Length - 1, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var isTooShort = arguments.Length < usageWords.Skip(1).Count(static word => word[0] != '[');
        var isTooLong = usageWords.Length == 1 && argumentText.Length > 0;
        if (isTooShort || isTooLong)
            throw new StepException($"it is written '{usage}'.");
        return arguments;
    }

    /// <summary>Makes a step of an action that takes no time.</summary>
    private static IEnumerable<float> Do(Action action)
    {
        action();
        yield break;
    }

    private static float ParseNumber(string word) =>
        float.TryParse(word, out var number) && float.IsFinite(number) ? number : throw new StepException($"'{word}' is no number.");
}
