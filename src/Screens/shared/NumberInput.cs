namespace Screens.Shared;

/// <summary>
/// A number between its least and what there is: typed, or stepped by two buttons, which can be held and rest at its ends.
/// </summary>
public sealed class NumberInput
{
    private const float Pause = 0.2f;

    private readonly InputField input;
    private readonly ButtonCtrl more, less;
    private readonly int least, typed;

    /// <param name="most">The largest number that makes sense now.</param>
    /// <param name="changed">Called with each new number.</param>
    /// <param name="cut">Somebody asked for more than there is.</param>
    /// <param name="least">The smallest number.</param>
    /// <param name="repeats">Unset: each press of a button is one step, however long it lasts.</param>
    /// <param name="typed">As much can be typed, even where the buttons end before.</param>
    /// <param name="mayBeEmpty">A field that was emptied, or holds no number, waits for one. Else that is 1.</param>
    public NumberInput(InputField input, ButtonCtrl more, ButtonCtrl less, Func<int> most, Action<int>? changed = null,
        Action<int>? cut = null, int least = 1, bool repeats = true, bool mayBeEmpty = false, int typed = 0)
    {
        this.input = input;
        this.more = more;
        this.less = less;
        this.least = least;
        this.typed = typed;
        Most = most;
        Step(more, () => ++Value < Most());
        Step(less, () => --Value > least);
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
                HoldRepeat.On(button, Pause, act);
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

    /// <summary>Unset while the field is empty.</summary>
    public bool HasNumber => long.TryParse(input.Text, out _);

    /// <summary>What is no number counts as 1.</summary>
    public int Value
    {
        get => long.TryParse(input.Text, out var number) ? (int)Math.Clamp(number, least, Highest) : Math.Min(1, Highest);
        set
        {
            input.Text = Math.Clamp(value, least, Highest).ToString();
            ShowEnds();
        }
    }

    private int Highest => Math.Max(Math.Max(least, typed), Most());

    private void ShowEnds()
    {
        less.SetEnable(Value > least);
        more.SetEnable(Value < Most());
    }
}
