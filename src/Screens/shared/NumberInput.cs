namespace Screens.Shared;

/// <summary>A number between 1 and what there is: typed, or stepped by two buttons, which can be held and rest at its ends.</summary>
public sealed class NumberInput
{
    private const float Pause = 0.2f;

    private readonly InputField input;
    private readonly ButtonCtrl more, less;

    /// <param name="most">The largest number that makes sense now.</param>
    /// <param name="changed">Told each new number.</param>
    /// <param name="cut">Somebody asked for more than there is.</param>
    public NumberInput(InputField input, ButtonCtrl more, ButtonCtrl less, Func<int> most, Action<int>? changed = null, Action<int>? cut = null)
    {
        (this.input, this.more, this.less, Most) = (input, more, less, most);
        HoldRepeat.On(more, Pause, () => ++Value < Most());
        HoldRepeat.On(less, Pause, () => --Value > 1);
        input.ValueChanged = text =>
        {
            if (long.TryParse(text, out var asked) && asked > Most())
                cut?.Invoke(Most());
            // What was corrected comes here once more.
            if (text != Value.ToString())
                input.Text = Value.ToString();
            else
                Show();
        };
        void Show()
        {
            ShowEnds();
            changed?.Invoke(Value);
        }
    }

    public Func<int> Most { get; }

    /// <summary>What is no number counts as 1.</summary>
    public int Value
    {
        get => long.TryParse(input.Text, out var number) ? (int)Math.Clamp(number, 1, Math.Max(1, Most())) : 1;
        set
        {
            input.Text = Math.Clamp(value, 1, Math.Max(1, Most())).ToString();
            ShowEnds();
        }
    }

    private void ShowEnds()
    {
        less.SetEnable(Value > 1);
        more.SetEnable(Value < Most());
    }
}
