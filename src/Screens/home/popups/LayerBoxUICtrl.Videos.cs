using Screens.Shared;

namespace Screens.Home;

/// <summary>Watching a video doubles what the player gets from a box.</summary>
public sealed partial class LayerBoxUICtrl
{
    [View] private ButtonCtrl AdvButton = null!;
    [View] private Label AdvButtonText = null!, SkipTipsText = null!;

    private static int VideosLeft => Save.Videos.DailyCounts(VideoFor.ChapterBox).Left;

    private void InitVideo() => AdvButton.onClick = () =>
    {
        if (VideosLeft < 1 || shownBox != NextIndex || !BagRoom.CheckFor(DropsOfBox(times: 2)))
            return;
        FlyRewards(times: 2);
        Save.base_lg.ViewVideoStart(VideoFor.ChapterBox, boxes[shownBox].ID);
    };

    private void ShowVideo(bool canOpen)
    {
        var isOffered = canOpen && VideosLeft > 0;
        AdvButton.SceneObject.SetActive(isOffered);
        SkipTipsText.Text = isOffered ? Save.Videos.SkipText() : "";
    }
}
