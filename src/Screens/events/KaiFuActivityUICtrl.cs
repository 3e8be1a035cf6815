using Screens.Shared;

namespace Screens.Events;

/// <summary>The opening days of a server: who has gathered the most stamps.</summary>
public sealed partial class KaiFuActivityUICtrl() : EventHub(WindowID.WindowID_KaiFuActivityUI)
{
    private const int IsOffered = 10050, First = 60, Second = 62, FirstBoxes = 61, SecondBoxes = 63, FirstRank = 12, SecondRank = 13;

    [View] private Toggle JiFenRankBtn = null!, JiFenBtn = null!;
    [View] private SceneObject JiFenRankParent = null!;

    protected override IReadOnlyList<Tab> Tabs
    {
        get
        {
            var page = new TabPage("KaiFu/KaiFuJiFenBangPanel", JiFenRankParent, static page => ((KaiFuJiFenRankCode)page).RankType = IsOpen(First) ? FirstRank : SecondRank);
            var boxes = new TabPage("KaiFu/KaiFuBaoXiangPanel", JiFenRankParent, static page => ((KaiFuJiFenCode)page).Edition = IsOpen(FirstBoxes) ? FirstBoxes : SecondBoxes);
            return
            [
                new(3, JiFenBtn, () => LocalModelManager.Instance.Config_config.GetValue<int>(IsOffered) == 1 && (IsOpen(FirstBoxes) || IsOpen(SecondBoxes)) ? boxes : null)
                {
                    Name = "积分宝箱活动", IsDue = static () => Save.HasFreeOpeningBox,
                },
                new(4, JiFenRankBtn, () => LocalModelManager.Instance.Config_config.GetValue<int>(IsOffered) == 1 && (IsOpen(First) || IsOpen(Second)) ? page : null)
                {
                    Name = "积分榜活动", IsDue = static () => RankKind.CanClaim(IsOpen(First) ? FirstRank : SecondRank),
                },
            ];
        }
    }
}

/// <summary>The list of those days.</summary>
public sealed partial class KaiFuJiFenRankCode : EventTab
{
    [View] private Label RankText = null!, NameText = null!, JiFenText = null!, RewardText = null!, mRankTitleText = null!;
    [View] private FestivalRankItemInfinity mRankInfinity = null!;
    [View] private SceneObject RankCopyItem = null!, mRankTran = null!;

    private RankPanel list = null!;

    public int RankType { get; set; } = 12;

    protected override EventPage About => new(RankType == 12 ? 60 : 62, "积分榜活动");

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        (RankText.Text, NameText.Text, JiFenText.Text, RewardText.Text, mRankTitleText.Text) = (Text("排名"), Text("名字"), Text("积分"), Text("奖励"), Text("我的排名"));
    }

    protected override void OnInit()
    {
        base.OnInit();
        list = new(mRankInfinity, RankCopyItem, mRankTran);
    }

    protected override void Fill(bool isOpening)
    {
        if (isOpening)
            list.Open(RankType);
        else
            list.Show(RankType, toTop: true);
    }
}
