using Engine.Ui;

namespace Game.Ui;

public sealed partial class TweenSlider
{
    private Image? image;
    private Slider? bar;
    private float round;

    public float from { get; set; } = 1;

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
        slider.to = value;
        slider.tween?.Kill();
        if (duration <= 0)
            slider.value = value;
        else
            slider.tween = Tweens.New()
                .Change(duration, progress => slider.value = slider.from + (slider.to - slider.from) * progress, Ease.Linear);
        return slider;
    }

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
