using ClientLogic.GameCommon;
using Com.Config;
using Com.Define;
using Game.App;
using Game.Services;
using LuaInterfaces;

namespace Game.Save;

/// <summary>Videos that the player can watch for a reward.</summary>
public sealed partial class LocalSave
{
    private const int PearlVideo = 13, VideosOnTablets = 9029, SkipCard = 2;

    public bool IsShowIpadVideo() => !Sdk.SdkManager.Instance.CheckIsiPad() || GameConfigValue(VideosOnTablets) == 1;

    /// <summary>Whether the player's furthest week has reached the one from which a video is offered.</summary>
    public bool ViewVideoZhouMuLimit(int VideoID)
    {
        if (!ServerConfig.Has(AppMask.GateRewardVideos) || LocalModelManager.Instance.ViewVideo.GetBeanById(VideoID) is not { } row)
            return false;
        if (row.OpenSet.At(0) is not { } opens)
            return true;
        var (best, week, stage) = (RunData.GetWeeksMaxInfo(0), opens.IntValue - 1, opens.IntArray is [var first, ..] ? first : 0);
        return best.WeeksID > week || best.WeeksID == week && (stage < 1 || best.CurStage >= stage);
    }

    /// <summary>How often the player can still watch a video today, and how often in all; nothing when it is not offered.</summary>
    public (int Left, int Times) GetVideosLeft(int VideoID) =>
        OfferedVideo(VideoID) is { Times: > 0 and var times }
            ? (Math.Max(0, times - RunData.ViewVideoListFinish[VideoID] % byte.MaxValue), times)
            : default;

    /// <summary>Seconds until a video can be watched again, at most until the day ends; -1 when there is none.</summary>
    public int GetVideoCDNum(int VideoID)
    {
        if (VideoID == PearlVideo && GameConfig.ForbidShowPearlLottery() || GetVideosLeft(VideoID).Left < 1 || OfferedVideo(VideoID)?.CD is not (> 0 and var pause))
            return -1;
        var (now, last) = ((long)TimeAPI.GetTime(), CustomData[(int)CUSTOM_DATA_LIST_DEFINE.ViewVideo_13_LastTime]);
        return last < 1 ? 0 : (int)Math.Min(Math.Max(0, (long)last + pause - now), TimeAPI.Day - now % TimeAPI.Day);
    }

    /// <summary>Lets the host fetch a video before it is asked for.</summary>
    public void LoadViewVideo(int VideoID)
    {
        if (OfferedVideo(VideoID) is not null)
            base_lg.LoadRewardVideoAD(VideoID, -1);
    }

    /// <summary>Owners of the small monthly card need not watch.</summary>
    public string GetVideoSkipTipsText() =>
        GameConfigValue(Tuning.HasLittleCard) == 1 && IsWelfareCardEnable(SkipCard) ? LanguageManager.Instance.GetLanguageByTID("小额月卡说明1") : "";

    /// <summary>Seconds until a diamond box can be opened free again.</summary>
    public int GetNextPrayTime(int type) =>
        GetLotteryMinutes(type) is { } minutes ? (int)Math.Max(0, GetLotteryTimeByType(type) + minutes * 60L - TimeAPI.GetTime()) : 0;

    /// <summary>Tells the web service whether stamina is full, so that it can call the player back.</summary>
    public void SendTiLiChange(int pushType, int param1, int param2, int param3, int param4, int param5)
    {
        (string Name, object Value)[] query =
        [
            ("gi", BaseInterface.GetPlatformID()), ("pi", BaseInterface.GetRunPlatform()), ("code", BaseInterface.GetDeviceUniqueID()),
            ("acc", AccountInterface.GetUserName()), ("si", AccountInterface.GetServerID()), ("app", BaseInterface.GetAppVersion()),
            ("res", BaseInterface.GetResVersion()), ("lang", LanguageManager.Instance.GetLanguageID()), ("pack", GameConst.BundleIdentifier),
            ("char_id", Player.GetCharGUID()), ("pushType", pushType),
            ("param1", param1), ("param2", param2), ("param3", param3), ("param4", param4), ("param5", param5),
        ];
        WebTexts.Ask($"{BaseInterface.GetMainUrl()}?p=I&c=Resource&a=getPlayerPushInfo&{string.Join('&', query.Select(static part => $"{part.Name}={Uri.EscapeDataString($"{part.Value}")}"))}",
            static _ => { });
    }

    private ViewVideo? OfferedVideo(int video) =>
        video >= 0 && IsShowIpadVideo() && ViewVideoZhouMuLimit(video) && LocalModelManager.Instance.ViewVideo.GetBeanById(video) is { IsOpen: 1 } row ? row : null;
}
