using ClientLogic.Common;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.Battle;

namespace ClientLogic.Logic;

/// <summary>
/// The first module. It logs in, keeps the connection alive, sends the player's requests and applies their results. The folders
/// "requests" and "results" hold these by topic.
/// </summary>
public sealed partial class BaseLogic : ClientLogicBase
{
    private readonly PlayerDBVipBox vipBox = new();
    private readonly DPlayerOtherBox otherBox = new();
    private readonly PlayerDBSignData signData = new();
    private readonly PlayerDBWelfare welfare = new();
    private readonly PDSceneLineNumList sceneLineNumList = new();
    private readonly LockStepLogic lockStepLogic = new();
    private uint loginTime;
    private int offlineTime;
    private int firstOpenTime = -1;
    private byte refundFlag;

    private DPlayerGameRunData Run => GetMainPlayer().GetGameRunData();

    /// <summary>All that the player has paid for.</summary>
    public PlayerDBVipBox GetVipBox() => vipBox;

    public PlayerDBSignData GetPlayerDBSignData() => signData;

    public PlayerDBWelfare GetPlayerDBWelfare() => welfare;

    public uint GetLoginTime() => loginTime;

    /// <summary>When the player's server opened.</summary>
    public int GetFirstOpenTime() => firstOpenTime;

    /// <summary>Seconds that the player was away.</summary>
    public float GetOfflineTime() => offlineTime;

    public byte GetRefundFlag() => refundFlag;

    /// <summary>Seconds online on this day.</summary>
    public uint GetAllLoginTime()
    {
        var now = TimeAPI.GetTime();
        var since = Math.Max(loginTime, TimeAPI.GetDailyTime(now, offset: 0));
        return Run.MusicData.OneDayTime + (now > since ? now - since : 0); // clocks can be set back
    }

    public override void Init()
    {
        var events = GetMainPlayer().GetEventBox();
        events.AddEventHandler((uint)MAX_PLAYER_EVENT.ON_ENTER_SCENE_FIRST, (_, _, _, _) => OnEnterSceneFirst());
    }

    public override void CleanUp()
    {
        CleanUpLogin();
        CleanUpPing();
        sceneLineNumList.CleanUp();
        vipBox.CleanUp();
        otherBox.CleanUp();
        loginTime = 0;
        lastUpdateTime = 0;
        UpStarCount = 0;
        levelUpCount = 0;
        changedTables.Clear();
        lastCellTime = 0;
    }

    public override void OnLeaveScene(int flag)
    {
        sceneLineNumList.CleanUp();
        charNameToCharGUID.Clear();
        charGUIDToCharName.Clear();
        nameRequests.Clear();
    }

    public override void HeartBeat(uint tick)
    {
        PingOnRequest();
        lockStepLogic.updateLogic();
        ReloadTables();
        foreach (var refresh in refreshes)
            refresh.Step();
    }
}
