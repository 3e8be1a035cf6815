using ClientLogic.NetPacket;
using Mvc.Patterns;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Home;

/// <summary>
/// The rankings of the adventure, of the hero road and of the realm of the gods, and the season's ranking, in which a good place is
/// rewarded.
/// </summary>
[Window(WindowID.WindowID_WarriorRank, "WarriorRankPanel", Layer = eFront)]
[Listens(Update_RankUI_Info, Update_IsGet_Rank_Reward, Get_Rank_Reward)]
public sealed partial class WarriorRankUICtrl : MediatorCtrlBase
{
    /// <summary>The tab of the season's ranking, in which a good place is rewarded.</summary>
    public const int RaceTab = 4;

    [View] private Toggle NormalBtn = null!, EliteBtn = null!, SeasonBtn = null!, RaceBtn = null!;
    [View] private Label NormalText = null!, EliteText = null!, SeasonText = null!, RaceText = null!, TitleText = null!, SnailText = null!;
    [View] private Label RankText = null!, NameText = null!, ProgressText = null!, UseTimeText = null!, mRankTitleText = null!;
    [View] private ButtonCtrl CloseBtn = null!;
    [View] private SceneObject mRankTran = null!, RankCopyItem = null!, mListParent = null!, mRaceParent = null!;
    [View] private RankItemNewInfinity mInfinity = null!;

    private PlayerRankClientDataBase[] entries = [];
    private TabHub hub = null!;
    private SceneObject rowTemplate = null!;
    private RankItemNew? ownRow;
    private int rankType = RankList.Adventure;

    public override void OnLanguageChange()
    {
        NormalText.Text = Text("冒险");
        EliteText.Text = Text("英雄模式");
        SeasonText.Text = Text("神灵秘境");
        RaceText.Text = Text("赛季排行");
        RankText.Text = Text("排名");
        NameText.Text = Text("名字");
        UseTimeText.Text = Text("通关时间");
        mRankTitleText.Text = Text("我的排名");
        TitleText.Text = Text("排行榜");
        SnailText.Text = Text("蜗牛参赛感言");
        UpdateRankList(scrollsToTop: false);
        hub.Page?.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name == Update_RankUI_Info)
            UpdateRankList(scrollsToTop: false);
        hub.HandleNotification(notification);
    }

    /// <param name="scrollsToTop">Whether the list goes back to its top.</param>
    public void UpdateRankList(bool scrollsToTop)
    {
        if (rankType == RaceTab)
            return;
        ProgressText.Text = Text(rankType == RankList.Realm ? "神罚值" : "进度");
        if (Save.Rank_lg.GetRank((byte)rankType) is { } rankData)
            entries = rankData.RankData.AsSpan().ToArray();
        ownRow ??= MakeOwnRow();
        ownRow.InitMyRank(RankPanel.OwnEntry(entries), rankType);
        mInfinity.Show(rowTemplate, [.. entries.Take(RankPanel.MaxRows)], (cell, entry) => cell.Init(entry, rankType), scrollsToTop);
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_WarriorRank);
        TabPage page = new(View: null, mListParent);
        hub = new(
            new(RankList.Adventure, NormalBtn, () => page),
            new(RankList.HeroRoad, EliteBtn, () => page),
            new(RankList.Realm, SeasonBtn, () => page),
            new(RaceTab, RaceBtn, () => new("MainUI/newseason/RankPanel", mRaceParent)))
        {
            Changed = type =>
            {
                rankType = type;
                UpdateRankList(scrollsToTop: true);
            },
        };
        rowTemplate = RankCopyItem.GetComponentInChildren<RankItemNew>(alsoInactive: true)!.SceneObject;
        RankCopyItem.SetActive(false);
    }

    protected override void OnOpen()
    {
        SinkBelowNotch();
        Save.Rank_Request();
        hub.Open(QuestGotoProxy.Arguments?.ChildIndex ?? RankList.Adventure);
    }

    protected override void OnClose()
    {
        hub.Leave();
        Facade.Instance.RemoveProxy(QuestGotoProxy.NAME);
    }

    private RankItemNew MakeOwnRow()
    {
        var copy = RankCopyItem.Copy(mRankTran);
        copy.SetActive(true);
        return copy.GetComponentInChildren<RankItemNew>(alsoInactive: true)!;
    }
}
