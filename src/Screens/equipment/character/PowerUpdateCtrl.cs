namespace Screens.Equipment;

/// <summary>A banner that tells how the hero's strength has changed. It counts to the new value, folds away and is gone.</summary>
public sealed partial class PowerUpdateCtrl : Component
{
    private const float Room = 300, Gap = 10;

    private static readonly Color color_add = new(0, 1, 0), color_reduce = new(1, 0, 0);

    [View] private RectTransform child = null!, image_bg = null!;
    [View] private Label Text_Value = null!, Text_Change = null!;

    private int m_before, m_after, m_current;
}
