using ClientLogic.Common;
using ClientLogic.Data;
using ClientLogic.NetPacket;
using Game.Battle;

namespace ClientLogic.Logic;

/// <summary>
/// The first module. It logs in, keeps the connection alive, sends the player's operations and applies what comes of them:
/// operations stand in requests, results by their numbers in results, each by topic.
/// </summary>
public sealed partial class BaseLogic : ClientLogicBase
{
    private readonly PlayerDBVipBox m_VipBox = new();
    private readonly DPlayerOtherBox m_OtherBox = new();
    private readonly PlayerDBSignData m_SignData = new();
    private readonly PlayerDBWelfare m_Welfare = new();
    private readonly PDSceneLineNumList m_SceneLineNumList = new();
    private readonly LockStepLogic m_LockStepLogic = new();
    private uint m_LoginTime;
    private int m_OfflineTime;
    private int m_FristOpenTime = -1;
    private byte m_RefundFlag;

    private DPlayerGameRunData Run => GetMainPlayer().GetGameRunData();

    /// <summary>All that the player has paid for.</summary>
    public PlayerDBVipBox GetVipBox() => m_VipBox;

    public PlayerDBSignData GetPlayerDBSignData() => m_SignData;

    public PlayerDBWelfare GetPlayerDBWelfare() => m_Welfare;

    public uint GetLoginTime() => m_LoginTime;

    /// <summary>When the player's server opened.</summary>
    public int GetFirstOpenTime() => m_FristOpenTime;

    /// <summary>Seconds that the player was away.</summary>
    public float GetOfflineTime() => m_OfflineTime;

    public byte GetRefundFlag() => m_RefundFlag;

    /// <summary>Seconds online on this day.</summary>
    public uint GetAllLoginTime()
    {
        var now = TimeAPI.GetTime();
        var since = Math.Max(m_LoginTime, TimeAPI.GetDailyTime(now, 0));
        return Run.MusicData.OneDayTime + (now > since ? now - since : 0); // clocks can be set back
    }

    public override void Init() => GetMainPlayer().GetEventBox().AddEventHandler((uint)MAX_PLAYER_EVENT.ON_ENTER_SCENE_FIRST, (_, _, _, _) => OnEnterSceneFirst());

    public override void CleanUp()
    {
        CleanUpLogin();
        CleanUpPing();
        m_SceneLineNumList.CleanUp();
        m_VipBox.CleanUp();
        m_OtherBox.CleanUp();
        m_LoginTime = m_LastUpdateTime = 0;
        UpStarCount = levelUpCount = 0;
        m_ReloadConfig.Clear();
        m_ReloadUpdateTime = 0;
    }

    public override void OnLeaveScene(int flag)
    {
        m_SceneLineNumList.CleanUp();
        m_CharNameToCharGUID.Clear();
        m_CharGUIDToCharName.Clear();
        m_CharInfoReqList.Clear();
    }

    public override void HeartBeat(uint tick)
    {
        Ping_OnRequest();
        m_LockStepLogic.updateLogic();
        ReloadTables();
        foreach (var refresh in refreshes)
            refresh.Step();
    }
}
