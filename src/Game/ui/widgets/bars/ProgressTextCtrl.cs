using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>A bar that also says how much of how much: "3/10".</summary>
public sealed class ProgressTextCtrl : ProgressCtrl
{
    private Label? label;
    private int cur;
    private int _max = 10;

    /// <summary>Told the current and the greatest value.</summary>
    public Action<int, int>? OnValueChanged { get; set; }

    public Label? text => label.Exists() ? label : label = SceneObject.Find("Slider/Text")?.GetComponent<Label>();

    public int current
    {
        get => cur;
        set
        {
            cur = value;
            UpdateValue();
            OnValueChanged?.Invoke(cur, _max);
        }
    }

    /// <summary>Nothing has a greatest value of 0: such a one is passed over.</summary>
    public int max
    {
        get => _max;
        set
        {
            if (value <= 0)
                return;
            _max = value;
            UpdateValue();
        }
    }

    /// <summary>Counts in the text only; the bar follows later.</summary>
    [ForScripts]
    public int currentcount
    {
        get => cur;
        set
        {
            if (value < 0)
                return;
            cur = value;
            ShowCount();
        }
    }

    /// <summary>Says something in place of the count.</summary>
    public void SetText(string value) => text?.Text = value;

    [ForScripts]
    public void PlayTextScale(float scale, float time)
    {
        if (text is not { } shown)
            return;
        var from = shown.Transform.LocalScale;
        Tweens.New().RealTime().Change(time, part => shown.Transform.LocalScale = Vector3.Lerp(from, new(scale), part));
    }

    private void UpdateValue()
    {
        Value = Math.Max(0, cur) / (float)_max;
        ShowCount();
    }

    private void ShowCount() => SetText($"{cur}/{_max}");
}
