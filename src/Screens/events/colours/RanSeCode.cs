using Screens.Shared;

namespace Screens.Events;

/// <summary>The page with a white picture that the player paints stroke by stroke. A second tab sells colours.</summary>
public sealed partial class RanSeCode : EventTab
{
    private const int OfferKind = 10; // a kind of offers in the store
    private const int StrokeEffect = 10008513, MasterStrokeEffect = 10008514, PatchEffect = 10008515;
    private const int LaneEffect = 10008518, RewardEffect = 10008528;
    private const float StrokeSeconds = 0.2f;

    [View] private Toggle RanSeParentBtn = null!, BuyParentBtn = null!;
    [View]
    private SceneObject RanSeParent = null!, BuyColourParent = null!, PingTuTran = null!, ExpEffectTran = null!,
        RanSeRewardParent = null!, UnLockEffectTran = null!, PassportCopyItem = null!, GiftParent = null!;
    [View] private Image PingTuCopyImg = null!, PaintIcon = null!;
    [View]
    private Label RanSeParentText = null!, BuyParentText = null!, LevelText = null!, ExpCritText = null!,
        OpenRewardBtnText = null!, RanSeDescText = null!, RanSeBtnText = null!, RanSeCostText = null!, BuyDescText = null!,
        RewardTitleText = null!, ChargeBtnText = null!, ChargeDescText = null!;
    [View] private ButtonCtrl AddButton = null!, OpenRewardBtn = null!, RanSeBtn = null!, RewardCloseBtn = null!, ChargeBtn = null!;
    [View] private RedNodeCtrl RanSeParentRed = null!, OpenRewardBtnRed = null!;
    [View] private MotionPlayer ExpCritTween = null!;
    [View] private ProgressTextCtrl mProgress = null!;
    [View] private ShiLianPassportInfinity mPassportInfinity = null!;
    [View] private WareCard GiftCopyItem = null!;

    private readonly EffectLoader strokeEffect = new(), patchEffect = new(), laneEffect = new(), rewardEffect = new();
    private CopiedCells<Image> patches = null!;
    private CopiedCells<WareCard> packs = null!;
    private Sheet rewardSheet = null!;

    protected override EventPage PageInfo { get; } = new(GameEvent.Colours, "染色活动", "染色活动广告语", RuleText: "染色活动规则文字描述");

    private static ClientLogic.Data.PlayerDBDyingPassport Passport => Save.base_lg.GetVipBox().DyingPassport;

    private static PassLevel? FirstLevel => Tables.DyinglPassport.GetBeanById(0);

    /// <summary>What a stroke costs.</summary>
    private static List<LocalSave.RewardData> Cost => (FirstLevel?.ConsumeSet).Costs();

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        RanSeParentText.Text = Text("染色");
        BuyParentText.Text = Text("购买颜料");
        OpenRewardBtnText.Text = Text("奖励");
        RanSeBtnText.Text = Text("染色");
        BuyDescText.Text = Text("购买颜料广告语");
        RewardTitleText.Text = Text("染色奖励");
        ChargeDescText.Text = Text("解锁高级染色奖励");
        RanSeDescText.Text = Text("长按可自动染色");
    }

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        switch (notification.Name)
        {
            case NotifyConst.On_RanSeExpUpdate_OnCall when notification.Body is int strokes:
                PlayStroke(strokes);
                break;
            case NotifyConst.On_AprilPassportUpdate_OnCall when notification.Body is int level:
                PlayPaintedPatch(level);
                break;
            case NotifyConst.On_RanSeChargeUpdate_OnCall:
                PlayLaneEffect();
                break;
        }
    }

    protected override void OnInit()
    {
        base.OnInit();
        patches = new(PingTuCopyImg, PingTuTran);
        packs = new(GiftCopyItem, GiftParent);
        rewardSheet = AddSheet(RanSeRewardParent, RewardCloseBtn);
        rewardSheet.Opened = () =>
        {
            rewardEffect.PlayUIEffect(RewardEffect, UnLockEffectTran.Transform);
            ShowRewards(scrollsToTop: true);
        };
        OpenRewardBtn.onClick = rewardSheet.Open;
        AddButton.onClick = () => BuyParentBtn.IsOn = true;
        ChargeBtn.onClick = () =>
        {
            if (FirstLevel is { CurIsOpen: 1, CurMoneyNum: var price } && !PassKind.Colours.HasPaidLane)
                ShopWay.AskToPay([new((int)PropType.eCurrency, Currency.Diamonds, price)],
                    "是否花费%s1，解锁高级染色奖励？", Save.base_lg.SmallFestivalPassport_CurBuy, CloseWindow);
        };
        HoldRepeat.Bind(RanSeBtn, StrokeSeconds, TryPaint, speedsUp: true);
        RanSeParentBtn.ValueChanged = BuyParentBtn.ValueChanged = isOn =>
        {
            if (isOn && bOpened)
                Fill(isOpening: true);
        };
    }

    protected override void OnOpen()
    {
        RanSeParentBtn.IsOn = true;
        base.OnOpen();
    }

    protected override void OnClose()
    {
        base.OnClose();
        foreach (var light in (ReadOnlySpan<EffectLoader>)[strokeEffect, patchEffect, laneEffect, rewardEffect])
            light.StopLoad();
    }

    protected override void Fill(bool isOpening)
    {
        RanSeParent.SetActive(RanSeParentBtn.IsOn);
        BuyColourParent.SetActive(!RanSeParentBtn.IsOn);
        if (isOpening)
            ExpCritTween.SceneObject.SetActive(false); // it would stand still if the player has left the picture before it faded out
        UpdateRedNode(RanSeParentRed, Save.Badges.HasColoursGift(), RedNodeType.eWarning);
        UpdateRedNode(OpenRewardBtnRed, Save.Badges.HasColoursGift(), RedNodeType.eWarning);
        ShowShopButtons();
        ShowPacks();
        ShowPicture();
        ShowProgress();
        if (rewardSheet.IsOpen)
            ShowRewards(scrollsToTop: false);
    }

    /// <summary>Whether the picture is not finished yet. At its last level, there are no more strokes.</summary>
    private static bool CanPaint() => Tables.DyinglPassport.GetBeanById(Passport.Level) is { Exp_2: > 0 };

    private static bool TryPaint()
    {
        if (!CanPaint() || !Cost.TrueForAll(Save.IsCovered))
            return false;
        Save.base_lg.DyingPassport_FeedFood();
        return true;
    }

    /// <summary>Shows the buttons that lead to the colours, while some are on sale and there is something to paint.</summary>
    private void ShowShopButtons()
    {
        var isSold = CanPaint() && Offer.Open(OfferKind).Count > 0;
        BuyParentBtn.SceneObject.SetActive(isSold);
        AddButton.SceneObject.SetActive(isSold);
    }

    private void ShowPacks() => packs.Show(Offer.Open(OfferKind), (cell, offer) => cell.Show(offer, CloseWindow));

    private void ShowPicture()
    {
        var painted = Tables.DyinglPassport.GetAllBeans().FindAll(static level => level.RanSeImg is { Length: > 0 });
        patches.Show(painted, static (image, level) =>
        {
            SpriteManager.GetCard(level.RanSeImg!, image);
            image.PaintMode = Passport.Level < level.ID ? PaintMode.Gray : PaintMode.Normal;
        });
    }

    /// <summary>Shows what a stroke costs, and the progress to the next level.</summary>
    private void ShowProgress()
    {
        if (Cost is [var price, ..])
        {
            price.TryShowIcon(frame: null, PaintIcon);
            RanSeCostText.Text = $"{Save.OwnedCount(price)}/{price.count}";
            RanSeCostText.Color = Save.IsCovered(price) ? Color.White : new(1, 0, 0);
        }

        LevelText.Text = Text("LV.") + Passport.Level;
        var neededStrokes = Tables.DyinglPassport.GetBeanById(Passport.Level)?.Exp_2 ?? 0;
        mProgress.Value = neededStrokes > 0 ? Passport.Exp / (float)neededStrokes : 1;
        mProgress.SetText(neededStrokes > 0 ? $"{Passport.Exp}/{neededStrokes}" : "Max");
        RanSeBtn.SceneObject.SetActive(CanPaint());
        RanSeDescText.SceneObject.SetActive(CanPaint());
    }

    private void ShowRewards(bool scrollsToTop)
    {
        var pass = PassKind.Colours;
        ChargeBtnText.Text = pass.HasPaidLane
            ? Text("已激活")
            : Prices.Write([new((int)PropType.eCurrency, Currency.Diamonds, FirstLevel?.CurMoneyNum ?? 0)]);
        ChargeBtn.SetEnable(!pass.HasPaidLane);
        mPassportInfinity.Show(PassportCopyItem, pass, Tables.DyinglPassport.GetAllBeans(),
            static level => Text("%s1级", level.ID), scrollsToTop);
    }

    /// <summary>Plays the effect of a stroke.</summary>
    /// <param name="strokes">How many strokes this one counts as.</param>
    private void PlayStroke(int strokes)
    {
        strokeEffect.PlayUIEffect(strokes > 1 ? MasterStrokeEffect : StrokeEffect, ExpEffectTran.Transform);
        ExpCritTween.SceneObject.SetActive(strokes > 1);
        ExpCritText.Text = $"{Text("暴击！")} x{strokes}";
        if (strokes > 1)
            ExpCritTween.Play("RoomClear");
    }

    private void PlayPaintedPatch(int level)
    {
        // The first patch is painted from the start, so the index of a patch is the level that paints it.
        if (patches.Shown.ElementAtOrDefault(level) is { } levelPatch)
            patchEffect.PlayUIEffect(PatchEffect, levelPatch.Transform);
    }

    private void PlayLaneEffect()
    {
        if (rewardSheet.IsOpen)
            laneEffect.PlayUIEffect(LaneEffect, ChargeBtnText.Transform);
    }
}
