namespace ClientLogic.Logic;

/// <summary>Videos that are rewarded: the scripts show them, the server counts them.</summary>
public sealed partial class BaseLogic
{
    public void ViewVideoStart(int video_id, int param1) => throw new NotImplementedException(); // SOON

    public void ViewVideoEnd(int video_id, int param1) => throw new NotImplementedException(); // SOON

    public void ViewVideoUseMasters(int video_id, int param, bool is_view_video) => throw new NotImplementedException(); // SOON

    public void LoadRewardVideoAD(int video_id, int param1) => throw new NotImplementedException(); // SOON

    public string GetCodeId(int video_id) => throw new NotImplementedException(); // SOON
}
