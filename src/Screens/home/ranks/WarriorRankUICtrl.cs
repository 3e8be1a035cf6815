using ClientLogic.NetPacket;
using Mvc.Interfaces;
using Screens.Shared;

namespace Screens.Home;

/// <summary>Who came how far: on the adventure, on the hero road and in the realm of the gods.</summary>
public sealed partial class WarriorRankUICtrl : MediatorCtrlBase
{
    private const int Realm = 3;

    [View] private Toggle NormalBtn = null!, EliteBtn = null!, SeasonBtn = null!;
    [View] private Label NormalText = null!, EliteText = null!, SeasonText = null!, TitleText = null!, SnailText = null!;
    [View] private Label RankText = null!, NameText = null!, ProgressText = null!, UseTimeText = null!, mRankTitleText = null!;
    [View] private ButtonCtrl CloseBtn = null!;
    [View] private SceneObject mRankTran = null!, RankCopyItem = null!;
    [View] private RankItemNewInfinity mInfinity = null!;

    private PlayerRankClientDataBase[] entries = [];
    private SceneObject row = null!;
    private RankItemNew? mRankItemView;
    private int mRankType = 1;

    private static LocalSave Save => LocalSave.Instance;

    public override void OnLanguageChange()
    {
        (NormalText.Text, EliteText.Text, SeasonText.Text) = (Text("冒险"), Text("英雄模式"), Text("神灵秘境"));
        (RankText.Text, NameText.Text, UseTimeText.Text, mRankTitleText.Text) = (Text("排名"), Text("名字"), Text("通关时间"), Text("我的排名"));
        (TitleText.Text, SnailText.Text) = (Text("排行榜"), Text("蜗牛参赛感言"));
        UpdateRankList(resetpos: false);
    }

    public override void OnHandleNotification(INotification notification) => UpdateRankList(resetpos: false);

    /// <param name="resetpos">The list begins at its top again.</param>
    public void UpdateRankList(bool resetpos)
    {
        ProgressText.Text = Text(mRankType == Realm ? "神罚值" : "进度");
        if (Save.Rank_lg.GetRank((byte)mRankType) is { } list)
            entries = list.RankData.AsSpan().ToArray();
        mRankItemView ??= Copy();
        mRankItemView.InitMyRank(RankPanel.OwnOf(entries), mRankType);
        mInfinity.Show(row, [.. entries.Take(RankPanel.Most)], (one, entry) => one.Init(entry, mRankType), resetpos);
    }

    protected override void OnInit()
    {
        ClosePanelAction = CloseBtn.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_WarriorRank);
        foreach (var (index, tab) in new[] { NormalBtn, EliteBtn, SeasonBtn }.Index())
            tab.ValueChanged = on =>
            {
                if (!on || mRankType == index + 1)
                    return;
                mRankType = index + 1;
                UpdateRankList(resetpos: true);
            };

        row = RankCopyItem.GetComponentInChildren<RankItemNew>(alsoInactive: true)!.SceneObject;
        RankCopyItem.SetActive(false);
    }

    protected override void OnOpen()
    {
        Save.Rank_Request();
        NormalBtn.IsOn = true;
        UpdateRankList(resetpos: true);
    }

    private RankItemNew Copy()
    {
        var own = RankCopyItem.Copy(mRankTran);
        own.SetActive(true);
        return own.GetComponentInChildren<RankItemNew>(alsoInactive: true)!;
    }
}
