using ClientLogic.GameCommon;
using Com.Config;
using Game.App;
using Game.Services;

namespace Game.Save;

/// <summary>Videos that the player can watch for a reward.</summary>
public sealed class Videos(LocalSave save)
{
    private const int VideosOnTablets = 9029;

    public bool AreShown() => !Sdk.SdkManager.Instance.CheckIsiPad() || LocalSave.GameConfigValue(VideosOnTablets) == 1;

    /// <summary>Whether the player's furthest week has reached the one from which a video is offered.</summary>
    public bool IsReached(int videoID)
    {
        if (!ServerConfig.Has(AppMask.GateRewardVideos) || LocalModelManager.Instance.ViewVideo.GetBeanById(videoID) is not { } row)
            return false;
        if (row.OpenSet.At(0) is not { } opens)
            return true;
        var best = save.RunData.GetWeeksMaxInfo(Station.Story);
        var week = opens.IntValue - 1;
        var stage = opens.IntArray is [var first, ..] ? first : 0;
        return best.WeeksID > week || best.WeeksID == week && (stage < 1 || best.CurStage >= stage);
    }

    /// <summary>How often the player can still watch a video today, and how often in all; nothing when it is not offered.</summary>
    public (int Left, int Times) LeftOf(int videoID) =>
        OfferedVideo(videoID) is { Times: > 0 and var times }
            ? (Math.Max(0, times - save.RunData.ViewVideoListFinish[videoID] % byte.MaxValue), times)
            : default;

    /// <summary>Seconds until a video can be watched again, at most until the day ends; -1 when there is none.</summary>
    public int SecondsTo(int videoID)
    {
        var pause = OfferedVideo(videoID)?.CD ?? 0;
        if (videoID == VideoFor.Draw && GameConfig.ForbidShowPearlLottery() || LeftOf(videoID).Left < 1 || pause <= 0)
            return -1;
        var now = (long)TimeAPI.GetTime();
        var last = save.CustomData[(int)CUSTOM_DATA_LIST_DEFINE.ViewVideo_13_LastTime];
        return last < 1 ? 0 : (int)Math.Min(Math.Max(0, (long)last + pause - now), TimeAPI.Day - now % TimeAPI.Day);
    }

    /// <summary>Lets the host fetch a video before it is asked for.</summary>
    public void Load(int videoID)
    {
        if (OfferedVideo(videoID) is not null)
            save.base_lg.LoadRewardVideoAD(videoID, -1);
    }

    /// <summary>Owners of the small monthly card need not watch.</summary>
    public string SkipText() =>
        LocalSave.GameConfigValue(Tuning.HasLittleCard) == 1 && save.Cards.IsValid(PaidCard.Little)
            ? LanguageManager.Instance.GetLanguageByTID("小额月卡说明1")
            : "";

    private ViewVideo? OfferedVideo(int video) =>
        video >= 0 && AreShown() && IsReached(video) && LocalModelManager.Instance.ViewVideo.GetBeanById(video) is { IsOpen: 1 } row
            ? row
            : null;
}
