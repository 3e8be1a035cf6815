using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Defence;

/// <summary>The window of the tribe's defence, with pages for the battle and for the rewards of merit and renown.</summary>
[Window(WindowID.WindowID_BuLuoUI, "BaoWeiBuLuo/BuLuoUIPanel", Layer = eFront)]
[Listens(On_GuardTribeRenown_GetReward_OnCall, Equip_Decompose_OnCall, Update_RankUI_Info, Update_IsGet_Rank_Reward,
    On_GuardTribeLogistics_TimesReward_OnCall, On_GuardTribeLogistics_Unlock_OnCall, On_GuardTribeGameStart_Reward_OnCall,
    On_Festival_DuiHuan_OnCall, Precise_Gift_Buy_OnCall, Precise_Gift_Active_OnCall, Quick_Raid_OnCall, Change_ZhouMu_OnCall,
    On_GuardTribe_ProcessType_Change_OnCall)]
public sealed partial class BuLuoUICtrl() : EventHub(WindowID.WindowID_BuLuoUI)
{
    /// <summary>The pages of the window. Tasks name them by these numbers.</summary>
    public enum CHILD_TYPE
    {
        Battle, MingWang, Support, Recycle, GongXun, Capture, Rank, Gift,
    }

    [View]
    private Toggle mBattleBtn = null!, mMingWangBtn = null!, mSupportBtn = null!,
        mRecycleBtn = null!, mGiftBtn = null!, mPackBtn = null!, mCaptureBtn = null!, mRankBtn = null!;
    [View] private SceneObject mPageParent = null!;

    protected override IReadOnlyList<Tab> Tabs =>
    [
        MakeTab(CHILD_TYPE.Battle, mBattleBtn, "战场", "BuLuoZhanChangPanel", Save.Badges.HasDefenceBattle, IsBattleOpen),
        MakeTab(CHILD_TYPE.MingWang, mMingWangBtn, "名望", "BuLuoMingWangPanel", Save.Badges.HasRenownGift),
        MakeTab(CHILD_TYPE.Support, mSupportBtn, "后勤支援", "BuLuoHouQinPanel", Save.Badges.HasSupplyGift, IsBattleOpen),
        MakeTab(CHILD_TYPE.Recycle, mRecycleBtn, "回收战功", "BuLuoHuiShouZhanGongPanel", isDue: null, IsBattleOpen),
        MakeTab(CHILD_TYPE.GongXun, mGiftBtn, "战功豪礼", "BuLuoGongXunHaoLiPanel1", Save.Badges.HasMeritBox, IsBattleOpen),
        MakeTab(CHILD_TYPE.Capture, mCaptureBtn, "战功兑换", "BuLuoZhanLiPinPanel", isDue: null),
        MakeTab(CHILD_TYPE.Rank, mRankBtn, "排行榜", "BuLuoPaiHangPanel", Save.Badges.HasDefenceRank),
        MakeTab(CHILD_TYPE.Gift, mPackBtn, "守卫部落礼包", "BuLuoGongXunHaoLiPanel", isDue: null,
            static () => IsBattleOpen() && BuLuoGiftCode.CurrentOffer is not null),
    ];

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayUI(Sounds.SeasonEve);
        if (DefenceEdition.Now is { IsBattleOpen: true } defence)
            defence.MarkAttackKnown();
        base.OnOpen();
    }

    private static bool IsBattleOpen() => DefenceEdition.Now?.IsBattleOpen == true;

    private Tab MakeTab(
        CHILD_TYPE type, Toggle button, string name, string view, Predicate<DefenceEdition>? isDue, Func<bool>? isShown = null)
    {
        var page = new TabPage("BaoWeiBuLuo/" + view, mPageParent);
        return new((int)type, button, () => DefenceEdition.Now is not { IsOpen: true } || isShown?.Invoke() == false ? null : page)
        {
            Name = name,
            IsDue = isDue is null ? null : () => DefenceEdition.Now is { } edition && isDue(edition),
        };
    }
}
