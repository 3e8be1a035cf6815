using ClientLogic.NetPacket;

namespace Screens.Home;

/// <summary>A place in the ranking of the season, with a button that shows its reward.</summary>
public sealed partial class RankItemOne : Component
{
    private const int LastRankWithCup = 3;

    private static readonly Color brown = new(58 / 255f, 43 / 255f, 35 / 255f);

    [View] private SceneObject RankObj = null!;
    [View] private List<Image> mRankIconList = null!;
    [View] private Label m_Rank_Text = null!, m_Name_Text = null!, m_Mission_Text = null!, Reward_Text = null!;
    [View] private ButtonCtrl RewardBtn = null!;

    private int row;

    /// <param name="row">The position in the list, from 0.</param>
    public void Init(int row, PlayerRankClientDataBase entry)
    {
        this.row = row;
        var rank = entry.GetRanking();
        m_Rank_Text.Text = rank.ToString();
        m_Name_Text.Text = LanguageManager.Instance.GetPersonName(entry.CharName.GetString());
        m_Mission_Text.Text = RankUICtrl.GetMissionText(entry.RankData.SortData);
        RankObj.SetActive(rank <= LastRankWithCup);
        m_Rank_Text.Color = rank <= LastRankWithCup ? Color.White : brown;
        foreach (var (index, cup) in mRankIconList.Index())
            cup.SceneObject.SetActive(index + 1 == rank);
        Reward_Text.Text = Text("查看奖励");
    }

    /// <summary>The rewards for the place that this row shows.</summary>
    public List<LocalSave.RewardData> GetRewardList() =>
        RankSeason.At(TimeAPI.GetTime(), Save.GetServerOpenTime()).RewardsOf(row + 1, Tables);

    protected override void Awake() =>
        RewardBtn.onClick = () =>
            WindowUI.ShowWindow(WindowID.WindowID_BoxReward, new BoxRewardModuleProxy(new() { RewardDataList = GetRewardList() }));
}

public sealed class RankItemInfinity : InfinityBase<RankItemOne>;
