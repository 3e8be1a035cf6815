using Engine.Ui;
using Presses;

namespace Far;

/// <summary>Chooses among what can be pressed, and prefers what is new.</summary>
public sealed class Curiosity(ulong seed)
{
    /// <summary>How much less a control appeals after each press, and by how much whims differ.</summary>
    private const int Novelty = 1000, Whim = 2500;

    private readonly Luck luck = new(seed);
    private readonly Dictionary<string, int> timesPressed = [];

    /// <summary>Null when there is nothing to press.</summary>
    public Control? Choose(IEnumerable<Control> controls)
    {
        var choice = controls.MinBy(control => TimesPressed(control) * Novelty + luck.Draw(Whim));
        if (choice is not null)
            timesPressed[Presser.PathOf(choice)] = TimesPressed(choice) + 1;
        return choice;
    }

    private int TimesPressed(Control control) => timesPressed.GetValueOrDefault(Presser.PathOf(control));
}
