using System.Numerics;
using Engine.Ui;

namespace Game.Ui;

/// <summary>A bar with a text such as "3/10".</summary>
public sealed class ProgressTextCtrl : ProgressCtrl
{
    private Label? label;
    private int count;
    private int maxCount = 10;

    /// <summary>Called with the current and the highest value.</summary>
    public Action<int, int>? OnValueChanged { get; set; }

    public Label? text
    {
        get => label.Exists() ? label : label = SceneObject.Find("Slider/Text")?.GetComponent<Label>();
        set => label = value;
    }

    public int current
    {
        get => count;
        set
        {
            count = value;
            UpdateValue();
            OnValueChanged?.Invoke(count, maxCount);
        }
    }

    /// <summary>The highest value. Numbers below 1 are passed over.</summary>
    public int max
    {
        get => maxCount;
        set
        {
            if (value <= 0)
                return;
            maxCount = value;
            UpdateValue();
        }
    }

    /// <summary>The current value in the text only. The bar does not change.</summary>
    [ForScripts]
    public int currentcount
    {
        get => count;
        set
        {
            if (value < 0)
                return;
            count = value;
            ShowCount();
        }
    }

    /// <summary>Shows another text in place of the numbers.</summary>
    public void SetText(string value) => text?.Text = value;

    [ForScripts]
    public void PlayTextScale(float scale, float seconds)
    {
        if (text is not { } label)
            return;
        var from = label.Transform.LocalScale;
        Tweens.New().InRealTime().Change(seconds, progress => label.Transform.LocalScale = Vector3.Lerp(from, new(scale), progress));
    }

    private void UpdateValue()
    {
        Value = Math.Max(0, count) / (float)maxCount;
        ShowCount();
    }

    private void ShowCount() => SetText($"{count}/{maxCount}");
}
