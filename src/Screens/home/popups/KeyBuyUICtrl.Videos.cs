using ClientLogic.Common.ConfigBase;
using Engine;
using Engine.Ui;
using Game.Services;
using Game.Ui;

namespace Screens.Home;

/// <summary>A few keys for a video, some times a day.</summary>
public sealed partial class KeyBuyUICtrl
{
    private const int Video = 3;

    [View] private SceneObject VideoParent = null!;
    [View] private Label VideoTiLiCount = null!, VideoBuyCount = null!, VideoGoldText = null!, SkipTipsText = null!;
    [View] private ButtonCtrl VideoBuyBtn = null!;

    /// <summary>The offer, while there is one.</summary>
    private static RowData? VideoRow => Save.GetTableRowData("ViewVideo", Video) is { } row && row.GetInt("IsOpen", 0) == 1 ? row : null;

    private static int VideosLeft => (VideoRow?.GetInt("Times", 0) ?? 0) - Save.RunData.ViewVideoListFinish[Video] % byte.MaxValue;

    private void ShowVideo()
    {
        var row = Save.IsShowIpadVideo() && Save.ViewVideoZhouMuLimit(Video) ? VideoRow : null;
        VideoParent.SetActive(row is not null);
        SkipTipsText.Text = row is null ? "" : Save.GetVideoSkipTipsText();
        if (row is null)
            return;
        VideoTiLiCount.Text = $"x{row.GetInt("RewardValue", 0)}";
        VideoBuyCount.Text = VideosLeft < 1 ? Texts.GetLanguageByTID("今日广告次数已用完") : Texts.GetLanguageByTID("今日剩余购买次数", VideosLeft);
        VideoBuyBtn.SetEnable(VideosLeft > 0);
    }

    private static void WatchVideo()
    {
        if (VideoRow is not { } row)
            return;
        if (VideosLeft < 1)
        {
            TipsUIManager.Instance.ShowByTID("今日广告次数已使用完");
            return;
        }

        FlyKeys(row.GetInt("RewardValue", 0));
        Save.base_lg.ViewVideoStart(Video, -1);
    }
}
