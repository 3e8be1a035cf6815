namespace Screens.Shared;

/// <summary>
/// A number between its least and what there is: typed, or stepped by two buttons, which can be held and rest at its ends.
/// </summary>
public sealed class NumberInput
{
    private const float PauseSeconds = 0.2f;

    private readonly InputField input;
    private readonly ButtonCtrl moreButton, lessButton;
    private readonly int least, maxTyped;

    /// <param name="most">The largest number that makes sense now.</param>
    /// <param name="changed">Called with each new number.</param>
    /// <param name="cut">Called when more was typed than there is.</param>
    /// <param name="least">The smallest number.</param>
    /// <param name="repeats">Whether a button makes further steps while the finger stays on it.</param>
    /// <param name="maxTyped">The largest number that can be typed, where that is more than the buttons reach.</param>
    /// <param name="mayBeEmpty">Whether the field may stay empty; else it shows 1 again.</param>
    public NumberInput(InputField input, ButtonCtrl moreButton, ButtonCtrl lessButton, Func<int> most, Action<int>? changed = null,
        Action<int>? cut = null, int least = 1, bool repeats = true, bool mayBeEmpty = false, int maxTyped = 0)
    {
        this.input = input;
        this.moreButton = moreButton;
        this.lessButton = lessButton;
        this.least = least;
        this.maxTyped = maxTyped;
        Most = most;
        Step(moreButton, () =>
        {
            Value++;
            return Value < Most();
        });
        Step(lessButton, () =>
        {
            Value--;
            return Value > least;
        });
        input.ValueChanged = text =>
        {
            if (long.TryParse(text, out var asked) && asked > Most())
                cut?.Invoke(Most());
            // What was corrected comes here once more.
            var wanted = mayBeEmpty && !HasNumber ? "" : Value.ToString();
            if (text != wanted)
                input.Text = wanted;
            else
                Show();
        };

        void Step(ButtonCtrl button, Func<bool> act)
        {
            if (repeats)
                HoldRepeat.On(button, PauseSeconds, act);
            else
                button.onClick = () => act();
        }

        void Show()
        {
            ShowEnds();
            changed?.Invoke(Value);
        }
    }

    public Func<int> Most { get; }

    /// <summary>Whether the field holds a number.</summary>
    public bool HasNumber => long.TryParse(input.Text, out _);

    /// <summary>The number in the field; 1 while it holds none.</summary>
    public int Value
    {
        get => long.TryParse(input.Text, out var number) ? (int)Math.Clamp(number, least, Highest) : Math.Min(1, Highest);
        set
        {
            input.Text = Math.Clamp(value, least, Highest).ToString();
            ShowEnds();
        }
    }

    private int Highest => Math.Max(Math.Max(least, maxTyped), Most());

    private void ShowEnds()
    {
        lessButton.SetEnable(Value > least);
        moreButton.SetEnable(Value < Most());
    }
}
