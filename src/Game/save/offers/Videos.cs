using ClientLogic.GameCommon;
using Com.Config;
using Game.App;
using Game.Services;

namespace Game.Save;

/// <summary>Videos that the player can watch for a reward.</summary>
public sealed class Videos(LocalSave save)
{
    private const int VideosOnTabletsRow = 9029; // a row of Config_config

    public bool AreShown() => !Sdk.SdkManager.Instance.CheckIsiPad() || LocalSave.GameConfigValue(VideosOnTabletsRow) == 1;

    /// <summary>Whether the player has come to the journey and chapter from which a video is offered.</summary>
    public bool IsReached(int videoID) =>
        ServerConfig.IsSwitchedOn(AppMask.GateRewardVideos)
            && LocalModelManager.Instance.ViewVideo.GetBeanById(videoID)?.IsReached(save.RunData.GetWeeksMaxInfo(Station.Story)) == true;

    /// <summary>How often the player can still watch a video today, and how often in all; nothing when it is not offered.</summary>
    public (int Left, int Times) DailyCounts(int videoID)
    {
        if (OfferedVideo(videoID) is not { Times: > 0 } video)
            return default;
        var watched = save.RunData.ViewVideoListFinish[videoID] % byte.MaxValue; // 255 stands for a video that was never watched
        return (Math.Max(0, video.Times - watched), video.Times);
    }

    /// <summary>Seconds until a video can be watched again, at most until the day ends; -1 when none is left today.</summary>
    public int SecondsUntilNext(int videoID)
    {
        var pause = OfferedVideo(videoID)?.CD ?? 0;
        var isForbidden = videoID == VideoFor.Draw && GameConfig.ForbidShowPearlLottery();
        if (isForbidden || DailyCounts(videoID).Left < 1 || pause <= 0)
            return -1;
        var now = (long)TimeAPI.GetTime();
        var lastTime = save.CustomData[(int)CUSTOM_DATA_LIST_DEFINE.ViewVideo_13_LastTime];
        if (lastTime < 1)
            return 0;
        var secondsLeft = Math.Max(0, (long)lastTime + pause - now);
        return (int)Math.Min(secondsLeft, TimeAPI.Day - now % TimeAPI.Day);
    }

    /// <summary>Lets the host load a video before the player asks for it.</summary>
    public void Load(int videoID)
    {
        if (OfferedVideo(videoID) is not null)
            save.base_lg.LoadRewardVideoAD(videoID, -1);
    }

    /// <summary>
    /// The text for players who get the reward without watching, since they have the small month card; empty for all others.
    /// </summary>
    public string SkipText() =>
        LocalSave.GameConfigValue(Tuning.HasLittleCard) == 1 && save.Cards.IsValid(PaidCard.Little)
            ? LanguageManager.Instance.GetLanguageByTID("小额月卡说明1")
            : "";

    /// <summary>The row of a video that is offered to the player; null for any other.</summary>
    private ViewVideo? OfferedVideo(int videoID)
    {
        if (videoID < 0 || !AreShown() || !IsReached(videoID))
            return null;
        return LocalModelManager.Instance.ViewVideo.GetBeanById(videoID) is { IsOpen: 1 } row ? row : null;
    }
}
