using System.Numerics;
using Screens.Home;
using Screens.Shared;

namespace Screens.Events;

/// <summary>An offer of bait.</summary>
public sealed class FishBuyCustomOne : ShopRow
{
    protected override bool SellsSeveral => true;
}

/// <summary>
/// The page of the bay where the player fishes. A cast costs bait, and the server decides what he catches. Casts also open boxes.
/// </summary>
public sealed partial class FishActivityCode : EventTab
{
    private const int BaitShop = 15;
    private const int TideEffect = 10008565;
    private const string SkipSetting = "IsSkip_FishAnim";

    [View] private Image PondImage = null!, PointsIcon = null!, CostIcon = null!, BaitIcon = null!;
    [View]
    private Label PondName = null!, CastsText = null!, PointsText = null!, StartText = null!,
        CostText = null!, BaitText = null!, ExchangeText = null!, SkipText = null!, BaitTitle = null!;
    [View]
    private ButtonCtrl StartBtn = null!, BaitBtn = null!, ExchangeBtn = null!,
        SkipBtn = null!, PreviewClose = null!, BaitClose = null!;
    [View]
    private SceneObject SkipMark = null!, BoxRow = null!, BoxCopy = null!, PreviewParent = null!,
        PreviewCopy = null!, BaitPanel = null!, BaitRows = null!, InputMask = null!;
    [View] private ScrollView PreviewScroll = null!;
    [View] private ProgressTextCtrl ScoreBar = null!;
    [View] private FishBuyCustomOne BaitCopy = null!;
    [View] private Pier Pier = null!;

    private readonly EffectLoader waterEffect = new();
    private ScoreBoxStrip boxes = null!;
    private RewardTips rewardTips = null!;
    private CopiedCells<FishBuyCustomOne> baits = null!;
    private Sheet baitSheet = null!;

    /// <summary>The rewards that will fly to the player's points, and where they start.</summary>
    private (List<LocalSave.RewardData> Things, Vector3 From) pendingGains = ([], default);

    /// <summary>Whether the page shows the golden water, which some casts bring for a while.</summary>
    private bool wasGolden;

    protected override EventPage PageInfo { get; } = new(GameEvent.Bay, RuleText: "黄金海岸规则说明", Effect: 10008559);

    private static bool IsSkipping => Singletons.Get<SettingsStore>().GetInt(SkipSetting) != 0;

    private static bool IsGolden => Save.RunData.FishData.AdvanceTimes > 0;

    private static List<LocalSave.RewardData> Cost => (Tables.Fish.GetBeanById(1)?.ConsumeList).Costs();

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        StartText.Text = Text("开始");
        SkipText.Text = Text("跳过动画");
        BaitText.Text = Text("鱼饵");
        ExchangeText.Text = Text("兑换");
        BaitTitle.Text = Text("鱼饵购买");
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification is { Name: NotifyConst.On_FishTimes_Update_OnCall, Body: List<int[]> caught })
        {
            var rewards = caught.Select(static gain => new LocalSave.RewardData((int)PropType.eCurrency, gain[0], gain[1]));
            pendingGains.Things = [.. rewards];
            if (Pier.Play(fishSize: notification.SkillLevel, IsSkipping, LandFish))
                InputMask.SetActive(true);
            else
                LandFish();
        }
        else if (notification.Name == NotifyConst.On_FishCurrency_Update_OnCall)
            ShowPoints();
        else
            Refresh();
    }

    protected override void OnInit()
    {
        base.OnInit();
        rewardTips = new(PreviewParent, PreviewClose, PreviewScroll.Content!.SceneObject, PreviewCopy);
        boxes = new(BoxRow, BoxCopy, ScoreBar, rewardTips, "积分：%s1")
        {
            TipOffset = new(-18, -230),
            Claimed = (rewards, box) => pendingGains = ([.. pendingGains.Things, .. rewards], box.Position),
        };
        baits = new(BaitCopy, BaitRows);
        baitSheet = AddSheet(BaitPanel, BaitClose);
        baitSheet.Opened = Refresh;
        BaitBtn.onClick = baitSheet.Open;
        ExchangeBtn.onClick = () =>
            SceneObject.GetComponentInParent<EventHub>()?.UpdatePageByIndex((int)BlessingUICtrl.CHILD_TYPE.FishDuiHuan);
        StartBtn.onClick = static () =>
        {
            if (Cost.TrueForAll(Save.IsCovered))
                Save.base_lg.Fish_Option(IsGolden ? 1 : 0);
        };
        SkipBtn.onClick = () =>
        {
            Singletons.Get<SettingsStore>().Set(SkipSetting, IsSkipping ? 0 : 1);
            Refresh();
        };
    }

    protected override void OnOpen()
    {
        pendingGains = ([], default);
        wasGolden = IsGolden;
        InputMask.SetActive(false);
        Pier.EndCast();
        base.OnOpen();
    }

    protected override void OnClose()
    {
        base.OnClose();
        if (Pier.IsBusy) // who leaves early still sees what he has caught
            pendingGains.Things.ForEach(static gain => GainTips.TellOfCurrency(gain.id, gain.count));
        Pier.EndCast();
        rewardTips.Hide();
        waterEffect.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        // The page must not show what was caught before the fish has landed.
        if (Pier.IsBusy)
            return;
        if (isOpening)
            ShowPoints();
        FlyGains();
        boxes.Show(ScoreBoxes.Bay);
        ShowWater();
        SkipMark.SetActive(IsSkipping);
        if (Cost is [var price, ..])
        {
            CostText.Text = $"{Save.OwnedCount(price)}/{price.count}";
            price.TryShowIcon(frame: null, CostIcon);
            price.TryShowIcon(frame: null, BaitIcon);
        }

        StartBtn.SetEnable(Cost.TrueForAll(Save.IsCovered), Cost);
        if (baitSheet.IsOpen)
            baits.Show([.. ShopRow.Offers(BaitShop, GameEvent.Bay).OrderBy(static offer => offer.IdSort)],
                static (row, offer) => row.Show(offer));
    }

    private void LandFish()
    {
        InputMask.SetActive(false);
        pendingGains.From = Pier.FishPosition;
        if (IsGolden != wasGolden)
        {
            waterEffect.PlayUIEffect(TideEffect, Transform);
            SoundManager.Instance?.PlayUI(Sounds.Tide);
        }

        if (pendingGains.Things.Exists(static gain => gain.id == Currency.ShellCoins))
        {
            SoundManager.Instance?.PlayUI(Sounds.FishCoin);
            TipsUIManager.Instance.Show(Text("发现古币提示"));
        }

        Refresh();
    }

    private void ShowPoints() => PointsText.Text = Text("钓鱼积分：%s1", Save.CurrencyData[Currency.FishScales]);

    /// <summary>Lets the rewards fly to the points, which rise when they arrive.</summary>
    private void FlyGains()
    {
        var (rewards, from) = pendingGains;
        pendingGains = ([], default);
        var flying = rewards.FindAll(static reward =>
            reward is { type: (int)PropType.eCurrency, id: Currency.FishScales or Currency.ShellCoins });
        foreach (var gain in flying)
            CurrencyFlyCtrl.PlayGet(gain.id == Currency.FishScales ? CurrencyType.FishJiFen : CurrencyType.FishGuBi,
                gain.count, isReward: false, from, PointsIcon.Transform.Position);
    }

    private void ShowWater()
    {
        if (IsGolden != wasGolden)
            TipsUIManager.Instance.Show(Text(IsGolden ? "进入黄金海岸说明" : "离开黄金海岸说明"));
        wasGolden = IsGolden;
        SpriteManager.GetMain(IsGolden ? "HuangJinHaiAn_Bg01" : "HuangJinHaiAn_Bg", PondImage);
        PondName.Text = Text(IsGolden ? "高级渔场" : "普通渔场");
        CastsText.Text = IsGolden ? Text("剩余次数：%s1", Save.RunData.FishData.AdvanceTimes) : "";
    }
}
