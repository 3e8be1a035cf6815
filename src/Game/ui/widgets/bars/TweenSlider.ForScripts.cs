using Engine.Ui;

namespace Game.Ui;

public sealed partial class TweenSlider
{
    private Image? image;
    private Slider? bar;
    private float round;

    /// <summary>The value that was last set, or noted by <see cref="SetStartToCurrentValue"/>.</summary>
    public float from { get; set; } = 1;

    /// <summary>The value at the beginning of the movement.</summary>
    public float origin_from { get; set; } = 1;

    /// <summary>The value at its end.</summary>
    public float to { get; set; } = 1;

    public float value
    {
        get
        {
            Find();
            if (bar is not null)
                return bar.Value + round;
            return image is not null ? image.FillAmount + round : 0;
        }

        set
        {
            Find();
            from = value;
            round = MathF.Floor(value);
            if (bar is not null)
                bar.Value = value - round;
            else
                image?.FillAmount = value - round;
        }
    }

    public float fillAmount { get => value; set => this.value = value; }

    /// <summary>Starts on an object from the value that it shows.</summary>
    public static TweenSlider Begin(SceneObject go, float duration, float value)
    {
        var slider = go.GetOrAddComponent<TweenSlider>();
        slider.SetStartToCurrentValue();
        slider.origin_from = slider.from;
        slider.to = value;
        slider.tween?.Kill();
        if (duration <= 0)
            slider.OnUpdate(1, isFinished: true);
        else
            slider.tween = Tweens.New().Change(duration, progress => slider.OnUpdate(progress, progress >= 1), Ease.Linear);
        return slider;
    }

    /// <summary>Shows a part of the movement.</summary>
    /// <param name="factor">How much of it is done, from 0 to 1.</param>
    /// <param name="isFinished">Not used: the end looks like any other part.</param>
    public void OnUpdate(float factor, bool isFinished) => value = float.Lerp(origin_from, to, Math.Clamp(factor, 0, 1));

    public void SetStartToCurrentValue() => from = value;

    public void SetEndToCurrentValue() => to = value;

    private void Find()
    {
        if (bar is not null || image is not null)
            return;
        bar = SceneObject.GetComponent<Slider>();
        if (bar is null)
            image = SceneObject.GetComponent<Image>();
    }
}
