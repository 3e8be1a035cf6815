namespace Screens.Home;

/// <summary>Gives a few keys for watching a video, a limited number of times a day.</summary>
public sealed partial class KeyBuyUICtrl
{
    [View] private SceneObject VideoParent = null!;
    [View] private Label VideoTiLiCount = null!, VideoBuyCount = null!, VideoGoldText = null!, SkipTipsText = null!;
    [View] private ButtonCtrl VideoBuyBtn = null!;

    /// <summary>How many keys a video brings.</summary>
    private static int KeysForVideo => Math.Max(0, Tables.ViewVideo.GetBeanById(VideoFor.Stamina)?.RewardValue ?? 0);

    private void ShowVideo()
    {
        var (videosLeft, dailyLimit) = Save.Videos.DailyCounts(VideoFor.Stamina);
        VideoParent.SetActive(dailyLimit > 0);
        SkipTipsText.Text = dailyLimit > 0 ? Save.Videos.SkipText() : "";
        VideoTiLiCount.Text = $"x{KeysForVideo}";
        VideoBuyCount.Text = videosLeft < 1 ? Text("今日广告次数已用完") : Text("今日剩余购买次数", videosLeft);
        VideoBuyBtn.SetEnable(videosLeft > 0);
    }

    private static void WatchVideo()
    {
        if (Save.Videos.DailyCounts(VideoFor.Stamina).Left < 1)
        {
            TipsUIManager.Instance.ShowByTID("今日广告次数已使用完");
            return;
        }

        FlyKeys(KeysForVideo);
        Save.base_lg.ViewVideoStart(VideoFor.Stamina, NoParameter);
    }
}
