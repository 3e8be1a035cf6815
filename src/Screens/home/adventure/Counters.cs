using System.Numerics;

namespace Screens.Home;

/// <summary>The player's level, with the progress to the next one.</summary>
public sealed partial class MainUIBattleLevelCtrl : Component
{
    [View] private Label Text_Level = null!;
    [View] private ProgressCtrl mProgress = null!;
}

/// <summary>A label for gold that the player has got. It rises and fades.</summary>
public sealed partial class MainUIGoldAddCtrl : Component
{
    private const float FlightSeconds = 1, FlightHeight = 100;

    [View] private Label text = null!;
    [View] private RectTransform imageRect = null!, child = null!;

    private Sequence? flight;

    /// <summary>Called when the label has faded, so that its owner can use it again. If this is not set, the label is destroyed.</summary>
    public Action<MainUIGoldAddCtrl>? OnFinish { get; set; }

    [ForScripts]
    public void SetGold(long amount)
    {
        var group = SceneObject.GetOrAddComponent<CanvasGroup>();
        KillSequence();
        text.Text = $"+{amount}";
        var leftX = -(imageRect.Size.X + text.PreferredWidth) / 2;
        SetX(imageRect, leftX);
        SetX(text.Rect, leftX + imageRect.Size.X);
        child.LocalPosition = Vector3.Zero;
        group.Alpha = 1;
        flight = Tweens.New()
            .Change(FlightSeconds, progress => child.LocalPosition = new(0, FlightHeight * progress, 0))
            // The label only fades in the second half of its flight.
            .AlsoChange(FlightSeconds, progress => group.Alpha = Math.Min(1, 2 - 2 * progress), Ease.Linear)
            .Call(End);
    }

    public void KillSequence() => flight?.Kill();

    protected override void OnDestroy() => KillSequence();

    private static void SetX(RectTransform part, float x) => part.LocalPosition = part.LocalPosition with { X = x };

    private void End()
    {
        if (OnFinish is not null)
            OnFinish(this);
        else
            SceneObject.Destroy();
    }
}
