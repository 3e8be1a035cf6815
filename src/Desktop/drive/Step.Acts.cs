/*
 * Carries out the steps of a driven run as iterators: each yielded number is how many seconds the
 * driver waits before it resumes the step, and 0 means the next frame. Steps that touch the screen
 * look a node up through the driver's Nodes and hand it to its Hands. A step that fails throws
 * StepException, which the driver retries only if the exception allows it and the step has not yet
 * yielded.
 */
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Ui;
using LocalServer;

namespace Desktop.Drive;

public sealed partial class Step
{
    private const float SwipeSeconds = 0.2f;

    private static IEnumerable<float> Wait(Driver driver, string name, float seconds)
    {
        // A name that fits a window waits for that window, even if a notification has the same
        // name.
        var isWindow = WindowNames.TryFind(name, out var id);
        var endTime = GameTime.RealNow + seconds;
        // A notification sent during the step before this one counts too, so the wait may end
        // without yielding.
        while (isWindow ? !WindowUI.IsWindowOpenComplete(id) : !driver.Notifications.WasSent(name))
        {
            if (GameTime.RealNow > endTime)
                throw new StepException($"it did not come within {seconds} s.");
            yield return 0;
        }
    }

    private static IEnumerable<float> Click(Driver driver, string path) =>
        driver.Hands.Tap(driver.Nodes.FindTouchable(path));

    private static IEnumerable<float> Drag(Driver driver, string path, float x, float y) =>
        driver.Hands.Drag(Nodes.Centre(driver.Nodes.FindTouchable(path)), new(x, y), SwipeSeconds, holdSeconds: 0);

    /// <summary>Drags quickly and stays there. It takes two frames: some sticks begin only where a moving finger sets off.</summary>
    private static IEnumerable<float> Hold(Driver driver, string path, float x, float y, float seconds) =>
        driver.Hands.Drag(Nodes.Centre(driver.Nodes.FindTouchable(path)), new(x, y), 2 * GameTime.FrameSeconds, seconds);

    private static IEnumerable<float> Type(Driver driver, string path, string text)
    {
        foreach (var wait in Click(driver, path))
            yield return wait;
        // Tap has already waited some frames after letting go, so the focus is settled here. The
        // step has yielded by now, so this failure is final.
        if (Singletons.Get<Pointers>().Focus is null)
            throw new StepException($"'{path}' takes no text.");
        // Selects what the field holds, so that the typed text replaces it.
        foreach (var wait in driver.Hands.Press(Key.SelectAll, 0))
            yield return wait;
        driver.Hands.Type(text);
        yield return 0;
    }

    private static IEnumerable<float> ExpectText(Driver driver, string path, string text)
    {
        var shownText = string.Join(' ', TextsIn(driver.Nodes.FindUncovered(path)).Select(t => t.Text));
        // Nothing has been yielded yet, so the driver can read the text again until it fits or its
        // patience ends.
        if (shownText != text)
            throw new StepException($"it shows '{shownText}'.", canRetry: true);
        yield break;
    }

    private static IEnumerable<float> ExpectGrowth(Driver driver, string figure, float minGrowth)
    {
        // TakeGrowth moves the baseline even if the check below fails: after 10, a value of 14
        // gives 4, and a second try would give 0.
        var growth = driver.Statistics.TakeGrowth(figure);
        Console.WriteLine($"{figure} {growth:+0.##;-0.##;0}");
        if (growth < minGrowth)
            throw new StepException($"it has grown by {growth}.");
        yield break;
    }

    private static IEnumerable<float> Print(Driver driver, string path)
    {
        foreach (var (node, text) in TextsIn(driver.Nodes.Find(path)))
            Console.WriteLine($"{node.Path}: {text}");
        yield break;
    }

    private static IEnumerable<(SceneObject Node, string Text)> TextsIn(SceneObject node)
    {
        // An input field gives its own text only, even when empty; elsewhere empty labels are left
        // out.
        if (node.GetComponent<InputField>() is { } field)
            return [(node, field.Text)];
        var labels = new List<Label>();
        node.GetComponentsInChildren(labels);
        return labels.Where(l => l.Text.Length > 0).Select(l => (l.SceneObject, l.Text));
    }

    /// <summary>
    /// TryParse also accepts digits such as "5", so the first character must be a letter.
    /// </summary>
    private static Key ReadKey(string name) =>
        Enum.TryParse<Key>(name, ignoreCase: true, out var key) && char.IsLetter(name[0]) ? key
            : throw new StepException($"there is no key '{name}'; there are {string.Join(", ", Enum.GetNames<Key>().Skip(1))}.");

    /// <summary>Goes on to a day, and gives servers and client a moment to begin it.</summary>
    private static IEnumerable<float> GoToDay(string number)
    {
        if (Singletons.Get<DayChanger>().GoTo is not { } goTo)
            throw new StepException("the day cannot be changed over the network.");
        try
        {
            goTo((int)ParseNumber(number));
        }
        catch (ArgumentOutOfRangeException e)
        {
            // The driver catches only StepException and FatalException, so a day out of range must
            // be turned into one of them.
            throw new StepException(e.Message);
        }

        yield return 0.5f;
    }

    private static void Seed(ulong seed)
    {
        GameRandom.Seed(seed);
        GameLogic.nRandom.setSeed((long)seed);
    }
}
