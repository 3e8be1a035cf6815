namespace Game.Save;

/// <summary>Videos that the player can watch for a reward. None is offered yet.</summary>
public sealed partial class LocalSave
{
    // LATER: in which week each video is offered, its pause, and who may skip it

    public bool IsShowIpadVideo() => false;

    public bool ViewVideoZhouMuLimit(int VideoID) => false;

    /// <summary>How often the player can still watch a video today, and how often in all; nothing when it is not offered.</summary>
    public (int Left, int Times) GetVideosLeft(int VideoID) =>
        IsShowIpadVideo() && ViewVideoZhouMuLimit(VideoID) && GetTableRowData("ViewVideo", VideoID) is { } row && row.GetInt("IsOpen", 0) == 1 && row.GetInt("Times", 0) is > 0 and var times
            ? (Math.Max(0, times - RunData.ViewVideoListFinish[VideoID] % byte.MaxValue), times)
            : default;

    public string GetVideoSkipTipsText() => "";

    public bool IsSeasonVideoRebornOpen() => false;

    public bool IsSeasonVideoSelectSkillOpen() => false;

    public void LoadViewVideo(int VideoID)
    {
    }

    /// <summary>Tells the page of the host that stamina has changed.</summary>
    public void SendTiLiChange(int pushType, int param1, int param2, int param3, int param4, int param5)
    {
    }
}
