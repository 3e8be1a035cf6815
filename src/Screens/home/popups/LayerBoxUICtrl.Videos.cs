using Engine.Ui;
using Game.Ui;

namespace Screens.Home;

/// <summary>Twice as much for a video.</summary>
public sealed partial class LayerBoxUICtrl
{
    private const int Video = 12;

    [View] private ButtonCtrl AdvButton = null!;
    [View] private Label AdvButtonText = null!, SkipTipsText = null!;

    private static int VideosLeft => Save.GetTableRowData("ViewVideo", Video) is { } row && row.GetInt("IsOpen", 0) == 1
        ? row.GetInt("Times", 0) - Save.RunData.ViewVideoListFinish[Video] % byte.MaxValue : 0;

    private void InitVideo() => AdvButton.onClick = () =>
    {
        if (VideosLeft < 1 || current != Next)
            return;
        FlyRewards(times: 2);
        Save.base_lg.ViewVideoStart(Video, mDataList[current].ID);
    };

    private void ShowVideo(bool canOpen)
    {
        var isOffered = canOpen && Save.IsShowIpadVideo() && Save.ViewVideoZhouMuLimit(Video) && VideosLeft > 0;
        AdvButton.SceneObject.SetActive(isOffered);
        SkipTipsText.Text = isOffered ? Save.GetVideoSkipTipsText() : "";
    }
}
