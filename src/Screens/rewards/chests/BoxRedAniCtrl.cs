using Screens.Shared;

namespace Screens.Rewards;

/// <summary>A button beside the map that leads to both chests. It beats while one of them can be opened for free.</summary>
public sealed partial class BoxRedAniCtrl : Component
{
    [View] private ButtonCtrl Button_Box = null!;
    [View] private MotionPlayer Picture = null!;
    [View] private RedNodeCtrl Image_RedNode = null!;

    public void UpdateBox() => UpdateCanOpen(new[] { ChestKind.Wicker, ChestKind.Oak }.Count(static chest => chest.IsDue));

    /// <param name="count">How many chests can be opened for free.</param>
    public void UpdateCanOpen(int count)
    {
        Image_RedNode.ShowWarning(count > 0);
        BoxAniPlay(count > 0);
    }

    public void BoxAniPlay(bool isPlaying)
    {
        if (!isPlaying)
            Picture.Stop();
        else if (Picture.PlayingMotion.Length == 0)
            Picture.Play("Beat");
    }

    protected override void Awake() => Button_Box.onClick = static () => WindowUI.ShowWindow(WindowID.WindowID_BoxChoose);

    protected override void OnEnable() => UpdateBox();
}
