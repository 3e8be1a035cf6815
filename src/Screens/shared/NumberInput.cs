namespace Screens.Shared;

/// <summary>
/// A number that the player types, or changes with two buttons. A button is grey when the number can go no further in its direction.
/// </summary>
public sealed class NumberInput
{
    private const float PauseSeconds = 0.2f;

    private readonly InputField input;
    private readonly ButtonCtrl moreButton, lessButton;
    private readonly int minimum, maxTyped;
    private readonly bool mayBeEmpty;
    private readonly Func<int> getMaximum;

    /// <param name="getMaximum">The largest number that makes sense now.</param>
    /// <param name="onChanged">Called with each new number.</param>
    /// <param name="onTooMany">Called with the largest number when the player types a larger one.</param>
    /// <param name="minimum">The smallest number.</param>
    /// <param name="repeats">Whether a button goes on counting while it is held.</param>
    /// <param name="maxTyped">The largest number that can be typed, if that is more than the buttons reach; else 0.</param>
    /// <param name="mayBeEmpty">Whether the field may stay empty. If not, it shows 1 again.</param>
    public NumberInput(InputField input, ButtonCtrl moreButton, ButtonCtrl lessButton, Func<int> getMaximum, Action<int>? onChanged = null,
        Action<int>? onTooMany = null, int minimum = 1, bool repeats = true, bool mayBeEmpty = false, int maxTyped = 0)
    {
        this.input = input;
        this.moreButton = moreButton;
        this.lessButton = lessButton;
        this.minimum = minimum;
        this.maxTyped = maxTyped;
        this.mayBeEmpty = mayBeEmpty;
        this.getMaximum = getMaximum;
        Step(moreButton, () =>
        {
            Value++;
            return Value < getMaximum();
        });
        Step(lessButton, () =>
        {
            Value--;
            return Value > minimum;
        });
        input.ValueChanged = text =>
        {
            if (long.TryParse(text, out var typed) && typed > getMaximum())
                onTooMany?.Invoke(getMaximum());
            // A corrected text changes the field, which calls this once more.
            var corrected = mayBeEmpty && Value == 0 ? "" : Value.ToString();
            if (text != corrected)
                input.Text = corrected;
            else
                Show();
        };

        void Step(ButtonCtrl button, Func<bool> step)
        {
            if (repeats)
                HoldRepeat.Bind(button, PauseSeconds, step);
            else
                button.onClick = () => step();
        }

        void Show()
        {
            UpdateButtons();
            onChanged?.Invoke(Value);
        }
    }

    /// <summary>The number in the field. While it holds none, that is 0 if the field may stay empty, else 1.</summary>
    public int Value
    {
        get
        {
            if (long.TryParse(input.Text, out var number))
                return (int)Math.Clamp(number, minimum, HighestTyped);
            return mayBeEmpty ? 0 : Math.Min(1, HighestTyped);
        }
        set
        {
            input.Text = Math.Clamp(value, minimum, HighestTyped).ToString();
            UpdateButtons();
        }
    }

    private int HighestTyped => Math.Max(Math.Max(minimum, maxTyped), getMaximum());

    private void UpdateButtons()
    {
        lessButton.SetEnable(Value > minimum);
        moreButton.SetEnable(Value < getMaximum());
    }
}
