using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Tribe;

/// <summary>Sells quick hunts, which bring the finds of some hours at once. They cost keys or diamonds; a few a day are free.</summary>
public sealed partial class TribeView3Ctrl : TribeBaseCtrl
{
    private const int HuntDropsType = 2; // a kind of previews
    private const int NoParameter = -1; // this video needs none

    private static readonly Color affordableColor = new(100 / 255f, 72 / 255f, 59 / 255f),
        missingColor = new(174 / 255f, 44 / 255f, 46 / 255f);

    [View] private Image BuildIcon = null!;
    [View] private Label BuildName = null!, BuildLevel = null!, Desc_Text = null!, RuleTitleText = null!, RuleDescText = null!,
        QuickTitleText = null!, KeyQuickText = null!, NeedKeyNum = null!, GoldQuickText = null!, NeedGoldNum = null!;
    [View] private ButtonCtrl TipsBtn = null!, TipsCloseBtn = null!, KeyQuickBtn = null!, GoldQuickBtn = null!;
    [View] private RedNodeCtrl KeyRedNode = null!, GoldRedNode = null!;
    [View] private SceneObject RuleParent = null!;
    [View] private ScrollView mItemScroll = null!;
    [View] private SceneObject VideoTipsParent = null!;
    [View] private ButtonCtrl VideoTipsBgClose = null!, VideoTipsSureBtn = null!, VideoTipsAdBtn = null!;
    [View] private Label VideoTipsTitle = null!, VideoTipsDesc = null!,
        VideoTipsSureText = null!, VideoTipsAdText = null!, SkipTipsText = null!;

    private Sheet videoSheet = null!, ruleSheet = null!;
    private PropCells preview = null!;

    private static BuildBuyTimeClass QuickHuntOffer => Tables.BuildList.Hunting!.QuickHunts!;

    private static int FreeHuntsLeft => Save.Hunters.FreeHunts() - Save.RunData.HuntingFreeTimes;

    private static int PaidHuntsLeft => QuickHuntOffer.DiamondCount - Save.RunData.HuntingTimes;

    /// <summary>The price of the next quick hunt in diamonds; that of the last one when none is left.</summary>
    private static int Price => QuickHuntOffer.NeedPriceList[Math.Min((int)Save.RunData.HuntingTimes, QuickHuntOffer.DiamondCount - 1)];

    /// <summary>How many quick hunts are free each day.</summary>
    public static int GetFreeCount() => Save.Hunters.FreeHunts();

    public void UpdateBtnState()
    {
        videoSheet.Close();
        Show(NeedKeyNum, KeyQuickBtn, Currency.Stamina, QuickHuntOffer.UseKeyNum, countText: "", canBuy: true);
        if (FreeHuntsLeft > 0)
        {
            var freeText = Text("免费狩猎");
            var countText = $"({FreeHuntsLeft}/{GetFreeCount()})";
            NeedGoldNum.Text = LanguageManager.Instance.IsNeedRightToLeft ? countText + freeText : freeText + countText;
            NeedGoldNum.Color = affordableColor;
            GoldQuickBtn.SetEnable(true);
        }
        else
        {
            var countText = $"({Math.Max(0, PaidHuntsLeft)}/{QuickHuntOffer.DiamondCount})";
            Show(NeedGoldNum, GoldQuickBtn, Currency.Diamonds, Price, countText, canBuy: PaidHuntsLeft > 0);
        }

        UpdateRedNode(KeyRedNode, false, RedNodeType.eWarning);
        UpdateRedNode(GoldRedNode, FreeHuntsLeft > 0, RedNodeType.eWarning);
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RuleTitleText.Text = GoldQuickText.Text = VideoTipsTitle.Text = Text("快速狩猎");
        RuleDescText.Text = Text("快速狩猎规则描述");
        KeyQuickText.Text = Text("体力加速");
        QuickTitleText.Text = Text("快速狩猎收益描述");
        VideoTipsDesc.Text = Text("是否观看广告文字描述");
        VideoTipsSureText.Text = Text("我不看");
        VideoTipsAdText.Text = Text("双倍奖励");
        BuildName.Text = Text($"Tribe_{Building.HuntingGround}");
        Desc_Text.Text = Text($"部落{Building.HuntingGround}_总览");
        SkipTipsText.Text = Save.Videos.SkipText();
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification is { Name: ShouLie_GetReward_OnCall or OnReset_Daily_OnCall }
            or { Name: CurrencyNum_Change_OnCall, Body: Currency.Stamina or Currency.Diamonds })
            UpdateBtnState();
    }

    protected override void Refresh() => UpdateBtnState();

    protected override void OnInit()
    {
        preview = new(mItemScroll.Content!.SceneObject);
        ruleSheet = new(RuleParent, TipsCloseBtn);
        videoSheet = new(VideoTipsParent, VideoTipsBgClose);
        TipsBtn.onClick = ruleSheet.Open;
        KeyQuickBtn.onClick = static () => Save.base_lg.Hunting_GetReward(isConsumeVigor: true, isViewVideo: false);
        GoldQuickBtn.onClick = () =>
        {
            if (FreeHuntsLeft > 0 && Save.Videos.DailyCounts(VideoFor.Hunt).Left > 0)
                videoSheet.Open();
            else
                StartQuickHunt();
        };
        VideoTipsSureBtn.onClick = StartQuickHunt;
        VideoTipsAdBtn.onClick = static () => Save.base_lg.ViewVideoStart(VideoFor.Hunt, NoParameter);
    }

    protected override void OnOpen()
    {
        SpriteManager.GetTribeIcon(Building.HuntingGround, BuildIcon);
        BuildLevel.Text = BuildingStore.LevelOf(Building.HuntingGround).ToString();
        var journey = Save.RunData.GetMaxWeeks(Station.Story);
        var chapter = HuntRules.ChapterOf(Tables, Save.RunData);
        var finds = Tables.DropRewardShow.GetConf(HuntDropsType, journey, chapter, type: 0)?.Reward1 ?? [];
        preview.Show([.. finds.Select(static find => new LocalSave.RewardData(find.KeyInt, find.IntValue))]);
        UpdateBtnState();
        Save.base_lg.LoadRewardVideoAD(VideoFor.Hunt, NoParameter);
    }

    protected override void OnClose()
    {
        ruleSheet.Close();
        videoSheet.Close();
    }

    private static void StartQuickHunt() => Save.base_lg.Hunting_GetReward(isConsumeVigor: false, isViewVideo: false);

    private static void Show(Label price, ButtonCtrl button, int currency, int amount, string countText, bool canBuy)
    {
        var isCovered = Save.CurrencyData[currency] >= amount;
        price.Text = Text("需求货币数量", currency, amount) + countText;
        price.Color = isCovered ? affordableColor : missingColor;
        button.SetEnable(isCovered && canBuy);
    }
}
