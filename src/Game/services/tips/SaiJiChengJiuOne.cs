using Engine.Ui;
using Game.Save;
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

    public void InitData(EventQuest quest, QuestSource source)
    {
        Quest = quest.ID;
        var words = LanguageManager.Instance;
        var target = QuestSource.GetQuestNeedNum(quest);
        TitleText.Text = words.GetLanguageByTID(source.NameOf(quest.ID));
        DescText.Text = words.GetLanguageByTID(string.Format(source.Words, quest.ID), $"{target}/{target}");
        PointParent.SetActive(quest.HotSpotCount > 0);
        PointNumText.Text = quest.HotSpotCount.ToString();
        ShowIcon(source.Points, PointParent);
        SpriteManager.GetBattle(FrameOf(quest.Quality), BgImg1);
        ShowRewards(quest.RewardList.Rewards()
            .FindAll(static reward => reward is { type: (int)PropType.eCurrency, id: Currency.CourageMedals or Currency.ChiefMedals }));
        Play(new(0, -450, 0), StayTime);
        light.PlayUIEffect(Light, EffectTran);
    }

    /// <summary>The great ones have a golden frame.</summary>
    public static string FrameOf(int quality) => quality > 0 ? "XinSai27" : "bg12";

    /// <summary>Of the rewards only the season's own currencies are shown.</summary>
    private void ShowRewards(List<LocalSave.RewardData> medals)
    {
        for (var i = 0; i < Rewards.Length; i++)
        {
            Rewards[i].SetActive(i < medals.Count);
            if (i >= medals.Count)
                continue;
            Rewards[i].Find("Text")!.GetComponent<Label>()!.Text = medals[i].count.ToString();
            ShowIcon(medals[i].id, Rewards[i]);
        }
    }

    private static void ShowIcon(int currency, SceneObject row)
    {
        if (LocalModelManager.Instance.Currency_Info.GetBeanById(currency)?.Icon is { Length: > 0 } icon)
            SpriteManager.GetUICommon(icon, row.Find("Image")!.GetComponent<Image>());
    }
}
