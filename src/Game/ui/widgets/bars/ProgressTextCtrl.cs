using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>A bar that also says how much of how much: "3/10".</summary>
public sealed class ProgressTextCtrl : ProgressCtrl
{
    private Label? label;
    private int shown;
    private int greatest = 10;

    /// <summary>Called with the current and the greatest value.</summary>
    public Action<int, int>? OnValueChanged { get; set; }

    public Label? text => label.Exists() ? label : label = SceneObject.Find("Slider/Text")?.GetComponent<Label>();

    public int current
    {
        get => shown;
        set
        {
            shown = value;
            UpdateValue();
            OnValueChanged?.Invoke(shown, greatest);
        }
    }

    /// <summary>Nothing has a greatest value of 0: such a one is passed over.</summary>
    public int max
    {
        get => greatest;
        set
        {
            if (value <= 0)
                return;
            greatest = value;
            UpdateValue();
        }
    }

    /// <summary>Counts in the text only; the bar follows later.</summary>
    [ForScripts]
    public int currentcount
    {
        get => shown;
        set
        {
            if (value < 0)
                return;
            shown = value;
            ShowCount();
        }
    }

    /// <summary>Says something in place of the count.</summary>
    public void SetText(string value) => text?.Text = value;

    [ForScripts]
    public void PlayTextScale(float scale, float time)
    {
        if (text is not { } label)
            return;
        var from = label.Transform.LocalScale;
        Tweens.New().RealTime().Change(time, part => label.Transform.LocalScale = Vector3.Lerp(from, new(scale), part));
    }

    private void UpdateValue()
    {
        Value = Math.Max(0, shown) / (float)greatest;
        ShowCount();
    }

    private void ShowCount() => SetText($"{shown}/{greatest}");
}
