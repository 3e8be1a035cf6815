using Engine.Ui;
using Game.Ui;

namespace Game.Services;

/// <summary>A quest of the season that is done: its name, what it asked for and what it gives.</summary>
public sealed partial class SaiJiChengJiuOne : FadingTip
{
    private const float StayTime = 3.6f;
    private const int Light = 10008542;

    [View] private CanvasGroup canvasgroup = null!;
    [View] private Label TitleText = null!, DescText = null!, PointNumText = null!;
    [View] private SceneObject PointParent = null!;
    [View] private SceneObject[] Rewards = null!;
    [View] private Image BgImg1 = null!;
    [View] private Transform EffectTran = null!;

    private readonly EffectLoader light = new();

    public int Quest { get; private set; }

    protected override CanvasGroup Look => canvasgroup;

    /// <param name="quest">Its number.</param>
    /// <param name="row">Its row in the season's table.</param>
    /// <param name="text">How the ids of its texts begin.</param>
    public void InitData(int quest, RowData row, string text)
    {
        Quest = quest;
        var (words, target, points) = (LanguageManager.Instance, GetQuestNeedNum(row), row.GetInt("HotSpotCount", -1));
        (TitleText.Text, DescText.Text) = (words.GetLanguageByTID(text + "名称"), words.GetLanguageByTID(text + "描述", $"{target}/{target}"));
        PointParent.SetActive(points > 0);
        PointNumText.Text = points.ToString();
        SpriteManager.GetBattle(FrameOf(row.GetInt("Quality", -1)), BgImg1);
        ShowRewards(row);
        Play(new(0, -450, 0), StayTime);
        light.PlayUIEffect(Light, EffectTran);
    }

    /// <summary>The great ones have a golden frame.</summary>
    public static string FrameOf(int quality) => quality > 0 ? "XinSai27" : "bg12";

    /// <summary>How much of it was to be done.</summary>
    public static int GetQuestNeedNum(RowData row)
    {
        if (row.GetSubFirstDBC("CompleteSet") is not { } condition)
            return 0;
        return condition.StrValue switch
        {
            "[指定采集物]" => LogicClientConfig.Instance.GetTable("Collection")?.AllData.Where(thing => thing.GetInt("GroupID", -1) == condition.GetArg(1, 0))
                .Select(static thing => thing.GetInt("ID", -1)).Distinct().Count() ?? 0,
            "[通关章节次数]" or "[祈祷次数]" => condition.GetArg(1, 0),
            _ => condition.GetArg(0, 0),
        };
    }

    /// <summary>Of the rewards only the season's own currencies are shown.</summary>
    private void ShowRewards(RowData row)
    {
        var rewards = (row.GetDBCList("RewardList") ?? []).Where(static reward => reward.StrValue == "[奖励货币]" && reward.GetArg(0, 0) is 28 or 29).ToList();
        for (var i = 0; i < Rewards.Length; i++)
        {
            Rewards[i].SetActive(i < rewards.Count);
            if (i >= rewards.Count)
                continue;
            Rewards[i].Find("Text")!.GetComponent<Label>()!.Text = rewards[i].GetArg(1, 0).ToString();
            if (LocalModelManager.Instance.Currency_Info.GetBeanById(rewards[i].GetArg(0, 0))?.Icon is { Length: > 0 } icon)
                SpriteManager.GetUICommon(icon, Rewards[i].Find("Image")!.GetComponent<Image>());
        }
    }
}
