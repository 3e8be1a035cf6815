using System.Numerics;
using Game.Battle;
using Game.Core;

namespace Screens.Home;

/// <summary>Keeps a bar above the rounded edge of a screen. The line below the bar still reaches down to the edge.</summary>
public sealed partial class MainBottomUICtrl : Component
{
    [View(Optional = true)] private RectTransform? bottomline;

    internal static void RaiseAboveSystemBar(RectTransform bar, RectTransform? line)
    {
        var height = PlatformHelper.GetBottomHeight();
        bar.AnchoredPosition = new(0, height);
        if (line.Exists())
            line.OffsetMin -= new Vector2(0, height / GameLogic.WidthScaleAll);
    }

    protected override void Start() => RaiseAboveSystemBar((RectTransform)Transform, bottomline);
}
