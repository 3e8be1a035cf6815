using Game.App;

namespace Screens.Shared;

/// <summary>
/// Shows something on sale: what it is and what is in it, how long and how often it can be bought, and the button with its price. A view
/// can leave out most of these parts.
/// </summary>
public partial class WareCard : Component
{
    /// <summary>The row of the configuration that says for how many seconds the button is disabled after an order.</summary>
    internal const int RestSecondsRow = 9053;

    /// <summary>If a ware is on sale for longer than this, the card does not say how long.</summary>
    private const int AlwaysSeconds = 366 * TimeAPI.Day;

    [View] private ButtonCtrl mBuyBtn = null!;
    [View] private Label PriceText = null!;
    [View(Optional = true)] protected Label? MultipleText;
    [View(Optional = true)] private Label? GiftNameText, GiftDescText, LimitText, LeftTimeText, OldPriceText, Discount_Text, DisCountText;
    [View(Optional = true)] private Image? GiftIcon, BgImg;
    [View(Optional = true)] private SceneObject? RewardTran, MultipleObj, EffectTran, EnergyParent, DiscountTran, DisCountObj, LeftTimeObj;
    [View(Optional = true)] private RewardZhanShiOne? RewardCopyItem;
    [View(Optional = true)] private RewardModel? mModel;

    private readonly EffectLoader light = new();
    private readonly EnergyTag energy = new();
    private RewardCells? cells;
    private Sequence? timeUpdates, restTimer;
    private Action? closeWindow;

    protected Ware? Ware { get; private set; }

    /// <summary>What the button says, and whether it can be pressed.</summary>
    protected virtual (string Text, bool IsOn) ButtonFace => Ware switch
    {
        { IsOwned: true } => (Text("已拥有"), false),
        { PurchasesLeft: 0 } ware => (ware.SoldOutText, false),
        { } ware => (ware.Price.CurrentText, ware.CanBuy),
        null => ("", false),
    };

    /// <summary>Whether the card shows what the player gets for the payment itself.</summary>
    protected virtual bool ShowsExtraRewards => Ware is { CanBuy: true };

    /// <summary>What the card says about how often the ware can be bought.</summary>
    protected virtual string LimitWords => Ware?.LimitText ?? "";

    /// <param name="closeWindow">Closes the window when the player goes to buy diamonds.</param>
    public void Show(Ware ware, Action? closeWindow = null)
    {
        Ware = ware;
        this.closeWindow = closeWindow;
        GiftNameText?.Text = ware.Name;
        GiftDescText?.Text = ware.Tip;
        if (GiftIcon is not null)
            SpriteManager.GetMain(ware.Icon ?? "", GiftIcon);
        GiftIcon?.SceneObject.SetActive(mModel?.Show(ware.Rewards.FirstOrDefault()) != true);
        BgImg?.SceneObject.SetActive(ware.Background is { Length: > 0 });
        if (BgImg is not null && ware.Background is { Length: > 0 } background)
            SpriteManager.GetBattle(background, BgImg);
        if (ware.Effect > 0 && (EffectTran?.Transform ?? BgImg?.Transform) is { } node)
            light.PlayUIEffect(ware.Effect, node);
        else
            light.StopLoad();
        MultipleObj?.SetActive(ware.Multiple > 1);
        MultipleText?.Text = ware.MultipleText;
        cells?.Show([.. ShownRewards(ware)]);
        Refresh();
    }

    /// <summary>Shows what changes with a purchase, and with time.</summary>
    public virtual void Refresh()
    {
        if (Ware is not { } ware)
            return;
        var canBuy = ware.CanBuy;
        var face = ButtonFace;
        var price = ware.Price;
        PriceText.Text = face.Text;
        OldPriceText?.Text = price.OldText;
        OldPriceText?.SceneObject.SetActive(canBuy && price.OldText.Length > 0);
        DiscountTran?.SetActive(price.Discount < PriceTag.WholePrice);
        Discount_Text?.Text = LanguageManager.Instance.GetDisCountStr(price.Discount);
        DisCountObj?.SetActive(canBuy && ware.HasFallenPrice);
        DisCountText?.Text = Text("折后");
        mBuyBtn.SetEnable(face.IsOn && restTimer is null);
        energy.Show(EnergyParent, ShowsExtraRewards ? ware.ExtraRewards : null);
        ShowTime();
    }

    protected override void Awake()
    {
        if (RewardTran is not null && RewardCopyItem is not null)
            cells = new(RewardTran, RewardCopyItem);
        mBuyBtn.onClick = Buy;
    }

    protected override void OnEnable() => timeUpdates = Tweens.New().InRealTime().Wait(1).Call(Tick).Loop();

    protected override void OnDisable()
    {
        timeUpdates?.Kill();
        restTimer?.Kill();
        restTimer = null;
    }

    /// <summary>The rewards that have a cell on the card.</summary>
    protected virtual IEnumerable<LocalSave.RewardData> ShownRewards(Ware ware) => ware.Rewards;

    protected virtual void Buy() => Ware?.Buy(closeWindow, OnOrdered);

    private void OnOrdered()
    {
        DisableForMoment();
        if (Ware is { ExcludesOthers: true })
            ServerWait.HoldWindowOf(this);
    }

    private void Tick()
    {
        if (Ware is { SecondsLeft: < 1 })
            Refresh();
        else
            ShowTime();
    }

    private void ShowTime()
    {
        LimitText?.Text = LimitWords;
        LimitText?.SceneObject.SetActive(LimitWords.Length > 0); // in a row, an empty text would leave a gap
        LeftTimeText?.Text = Ware?.SecondsLeft switch
        {
            > AlwaysSeconds => "",
            > 0 and var seconds => Ware.TimeText(seconds),
            _ => Text("活动已结束"),
        };
        LeftTimeObj?.SetActive(LeftTimeText?.Text.Length > 0);
    }

    /// <summary>Disables the button for a moment after an order, since a second tap would buy again.</summary>
    protected void DisableForMoment()
    {
        var seconds = GameConfig.GetValue<float>(RestSecondsRow);
        if (seconds <= 0)
            return;
        mBuyBtn.SetEnable(false);
        restTimer = Tweens.After(seconds, () =>
        {
            restTimer = null;
            Refresh();
        }).InRealTime();
    }
}
