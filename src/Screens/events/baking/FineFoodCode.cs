using Screens.Shared;

namespace Screens.Events;

/// <summary>An offer for cookies. Some offers ask for a level in baking.</summary>
public sealed class ShopFineFoodItem : ShopRow
{
    protected override string DontAskKey => "Ingore_FoodDuiHuan_Tips";

    public override void Show(FestivalShop offer)
    {
        base.Show(offer);
        var isLocked = Save.base_lg.GetVipBox().PassportFineFood.Level < offer.NeededBakingLevel;
        if (isLocked)
        {
            DuiHuanNumText.Text = Text("美食%s1级解锁", offer.NeededBakingLevel);
            DuiHuanBtn.SetEnable(false);
            DuiHuanRed.SetValue(false);
        }

        if (isLocked || new FestivalWare(offer).PurchasesLeft == 0)
            DuiHuanNumText.Text = $"<color=#FF0009>{DuiHuanNumText.Text}</color>";
    }
}

public sealed class ShopFineFoodItemInfinity : InfinityBase<ShopFineFoodItem>;

/// <summary>The page of the bake-off, whose levels open day by day. A second tab sells things for cookies.</summary>
public sealed partial class FineFoodCode : EventTab
{
    private const int CookieShop = 25;

    [View] private Toggle foodBtn = null!, shareBtn = null!;
    [View] private SceneObject foodParent = null!, shareParent = null!, mItemCopy = null!;
    [View]
    private Label foodBtnText = null!, shareBtnText = null!, tiredText = null!,
        Des02 = null!, levelText = null!, rankBtnText = null!, rewardText = null!, foodNum = null!;
    [View] private ButtonCtrl rankBtn = null!, rewardBtn = null!;
    [View] private RedNodeCtrl rankBtnRed = null!, rewardBtnRed = null!;
    [View] private ProgressTextCtrl progressTextCtrl = null!;
    [View] private ShopFineFoodItemInfinity mItemInfinity = null!;

    protected override EventPage PageInfo => new(GameEvent.Baking, "美食大师", "美食大师广告语",
        ClaimsEvent: GameEvent.BakeOff, RuleText: foodBtn.IsOn ? "美食大师规则文字描述" : "美食分享规则文字描述")
    { ClaimingText = "剩余领奖时间：%s1" };

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        foodBtnText.Text = Text("美食大师");
        shareBtnText.Text = Text("美食分享");
        tiredText.Text = Text("已达到烘焙上限，明天再来！");
        Des02.Text = Text("烘焙值在活动结束时清空，请及时使用");
        rankBtnText.Text = Text("烘焙排行");
        rewardText.Text = Text("奖励");
    }

    protected override void OnInit()
    {
        base.OnInit();
        rankBtn.onClick = static () => WindowUI.ShowWindow(WindowID.WindowID_FineFoodRank);
        rewardBtn.onClick = static () => WindowUI.ShowWindow(WindowID.WindowID_FineFoodReward);
        foodBtn.ValueChanged = shareBtn.ValueChanged = isOn =>
        {
            if (!isOn || !bOpened)
                return;
            Fill(isOpening: true);
            OnLanguageChange();
        };
    }

    protected override void OnOpen()
    {
        foodBtn.IsOn = true;
        Save.Rank_lg.Rank_Request(RankList.BakeOff);
        Save.Rank_lg.RankReward_Request(RankList.BakeOff);
        base.OnOpen();
    }

    protected override void Fill(bool isOpening)
    {
        foodParent.SetActive(foodBtn.IsOn);
        shareParent.SetActive(!foodBtn.IsOn);
        ShowBakingProgress();
        foodNum.Text = Save.CurrencyData[Currency.Cookies].ToString();
        if (shareBtn.IsOn)
            ShowShop(isOpening);
    }

    private void ShowShop(bool scrollsToTop) =>
        mItemInfinity.Show(mItemCopy,
            Tables.FestivalShop.GetAllBeans().FindAll(static offer => offer is { ShopType: CookieShop, CarnivalID: GameEvent.BakeOff }),
            static (row, offer) => row.Show(offer), scrollsToTop);

    private void ShowBakingProgress()
    {
        var oven = Save.base_lg.GetVipBox().PassportFineFood;
        var levels = Tables.PassportFood;
        var level = levels.GetBeanById(oven.Level);
        // The next level may open only on a later day. Until then, the finished level is shown.
        var isNextLevelShut = level is not null && Save.Events.DaysOpen(GameEvent.BakeOff) + 1 < level.NeedDayNum;
        var shownLevel = isNextLevelShut ? levels.GetBeanById(oven.Level - 1) ?? level : level;
        var neededExp = shownLevel?.Exp_2 ?? 0;
        var currentExp = isNextLevelShut ? neededExp : oven.Exp;
        levelText.Text = Text("%s1级", level is null || isNextLevelShut ? oven.Level : oven.Level + 1);
        progressTextCtrl.Value = level is null ? 1 : currentExp / (float)neededExp;
        progressTextCtrl.SetText(level is null ? "Max" : $"{currentExp}/{neededExp}");
        tiredText.SceneObject.SetActive(level is not null && currentExp == neededExp);
        UpdateRedNode(rewardBtnRed, Save.Badges.HasBakingGift(), RedNodeType.eWarning);
        UpdateRedNode(rankBtnRed, Save.Badges.HasEventRank(GameEvent.BakeOff), RedNodeType.eWarning);
    }
}
