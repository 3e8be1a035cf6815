using Game.Battle;

namespace Screens.Home;

/// <summary>Makes a scenery look deep: when the player moves it sideways, near layers move faster than far ones.</summary>
public sealed partial class TribeMoveCtrl : Component, ILateUpdate
{
    /// <summary>Extra width on each side, on screens that are wider than the design.</summary>
    public const float offset = 195;

    [View(Optional = true)] public RectTransform? move_00, move_01, move_02, move_03, move_04, move_05, move_06;

    private RectTransform? scenery;
    private float reportedX = float.NaN;

    /// <summary>Called with the new horizontal position.</summary>
    public Action<float>? PositionChanged { get; set; }

    public void UpdateMove()
    {
        if (!scenery.Exists())
            return;
        var x = scenery.AnchoredPosition.X;
        if (x != reportedX && PositionChanged is not null)
        {
            reportedX = x;
            PositionChanged(x);
        }

        SetX(move_00, 2 * x);
        SetX(move_01, 1.5f * x);
        SetX(move_02, 0.8f * x);
        SetX(move_03, 0.6f * x);
        SetX(move_04, 0.4f * x);
        SetX(move_05, 0.2f * x);
        SetX(move_06, 0.05f * x);
    }

    public void LateUpdate() => UpdateMove();

    protected override void Awake()
    {
        scenery = Transform as RectTransform;
        var designRatio = (float)GameLogic.DesignWidth / GameLogic.DesignHeight;
        var screenRatio = (float)GameLogic.Width / GameLogic.Height;
        var widthFactor = designRatio / screenRatio;
        if (widthFactor < 1)
            scenery?.SizeDelta = new(widthFactor * GameLogic.DesignWidth + 2 * offset, 0);
    }

    private static void SetX(RectTransform? layer, float x)
    {
        if (layer.Exists())
            layer.AnchoredPosition = layer.AnchoredPosition with { X = x };
    }
}
