using Engine.Ui;
using Game.Save;
using Game.Ui;

namespace Game.Services;

/// <summary>The message that a task of the season is done: its name, what it asked for and what it brings.</summary>
public sealed partial class SaiJiChengJiuOne : FadingTip
{
    private const float StaySeconds = 3.6f;
    private const float UsualY = -450;
    private const int LightEffect = 10008542;

    [View] private CanvasGroup canvasgroup = null!;
    [View] private Label TitleText = null!, DescText = null!, PointNumText = null!;
    [View] private SceneObject PointParent = null!;
    [View] private SceneObject[] Rewards = null!;
    [View] private Image BgImg1 = null!;
    [View] private Transform EffectTran = null!;

    private readonly EffectLoader lightEffect = new();

    public int Quest { get; private set; }

    protected override CanvasGroup FadingGroup => canvasgroup;

    public void InitData(EventQuest quest, QuestSource source)
    {
        Quest = quest.ID;
        var language = LanguageManager.Instance;
        var target = QuestSource.GetQuestNeedNum(quest);
        TitleText.Text = language.GetLanguageByTID(source.NameIdOf(quest.ID));
        DescText.Text = language.GetLanguageByTID(string.Format(source.Words, quest.ID), $"{target}/{target}");
        PointParent.SetActive(quest.HotSpotCount > 0);
        PointNumText.Text = quest.HotSpotCount.ToString();
        ShowIcon(source.PointCurrency, PointParent);
        SpriteManager.GetBattle(FrameOf(quest.Quality), BgImg1);
        ShowRewards(quest.RewardList.Rewards()
            .FindAll(static reward => reward is { type: (int)PropType.eCurrency, id: Currency.CourageMedals or Currency.ChiefMedals }));
        Play(new(0, UsualY + Lift, 0), StaySeconds);
        lightEffect.PlayUIEffect(LightEffect, EffectTran);
    }

    /// <summary>The picture of the frame. Tasks of a higher quality have a golden one.</summary>
    public static string FrameOf(int quality) => quality > 0 ? "XinSai27" : "bg12";

    /// <summary>Shows the medals that the task brings. Its other rewards are not shown.</summary>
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
