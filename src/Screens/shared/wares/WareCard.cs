using Game.App;

namespace Screens.Shared;

/// <summary>
/// Shows something on sale: what it is and what is in it, for how long and how often it can
/// be had, and the button with its price. A view shows of that what it has room for.
/// </summary>
public partial class WareCard : Component
{
    /// <summary>The constant that holds how long the button rests after an order.</summary>
    internal const int RestSecondsRow = 9053;

    /// <summary>From how many seconds on a ware no longer says how long it is there.</summary>
    private const int Always = 366 * TimeAPI.Day;

    [View] private ButtonCtrl mBuyBtn = null!;
    [View] private Label PriceText = null!;
    [View(Optional = true)] protected Label? MultipleText;
    [View(Optional = true)] private Label? GiftNameText, GiftDescText, LimitText, LeftTimeText, OldPriceText, Discount_Text;
    [View(Optional = true)] private Image? GiftIcon, BgImg;
    [View(Optional = true)] private SceneObject? RewardTran, MultipleObj, EffectTran, EnergyParent, DiscountTran, LeftTimeObj;
    [View(Optional = true)] private RewardZhanShiOne? RewardCopyItem;
    [View(Optional = true)] private RewardModel? mModel;

    private readonly EffectLoader light = new();
    private readonly EnergyTag energy = new();
    private RewardCells? cells;
    private Sequence? clock, restTimer;
    private Action? leave;

    protected Ware? Ware { get; private set; }

    /// <summary>What the button says, and whether it can be pressed.</summary>
    protected virtual (string Text, bool IsOn) Face => Ware switch
    {
        { IsOwned: true } => (Text("已拥有"), false),
        { Left: 0 } ware => (ware.SoldOut, false),
        { } ware => (ware.Price.Now, ware.CanBuy),
        null => ("", false),
    };

    /// <summary>Whether it is paid for: only then it brings glow cubes.</summary>
    protected virtual bool IsPaid => Ware is { CanBuy: true };

    /// <param name="leave">Closes the window when the player goes to buy diamonds.</param>
    public void Show(Ware ware, Action? leave = null)
    {
        Ware = ware;
        this.leave = leave;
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
        MultipleText?.Text = Text("%s1倍超值", ware.Multiple);
        cells?.Show([.. Contents(ware)]);
        Refresh();
    }

    /// <summary>Shows what changes with a purchase, and with time.</summary>
    public virtual void Refresh()
    {
        if (Ware is not { } ware)
            return;
        var canBuy = ware.CanBuy;
        var face = Face;
        var price = ware.Price;
        PriceText.Text = face.Text;
        OldPriceText?.Text = price.Old;
        OldPriceText?.SceneObject.SetActive(canBuy && price.Old.Length > 0);
        DiscountTran?.SetActive(price.Discount < PriceTag.WholePrice);
        Discount_Text?.Text = LanguageManager.Instance.GetDisCountStr(price.Discount);
        mBuyBtn.SetEnable(face.IsOn && restTimer is null);
        energy.Show(EnergyParent, IsPaid ? ware.Other : null);
        ShowTime();
    }

    protected override void Awake()
    {
        if (RewardTran is not null && RewardCopyItem is not null)
            cells = new(RewardTran, RewardCopyItem);
        mBuyBtn.onClick = Buy;
    }

    protected override void OnEnable() => clock = Tweens.New().RealTime().Wait(1).Call(Tick).Loop();

    protected override void OnDisable()
    {
        clock?.Kill();
        restTimer?.Kill();
        restTimer = null;
    }

    /// <summary>The rewards that have a cell on the card.</summary>
    protected virtual IEnumerable<LocalSave.RewardData> Contents(Ware ware) => ware.Rewards;

    protected virtual void Buy() => Ware?.Buy(leave, OnOrdered);

    private void Tick()
    {
        if (Ware is { SecondsLeft: < 1 })
            Refresh();
        else
            ShowTime();
    }

    private void ShowTime()
    {
        LimitText?.Text = Ware?.LimitText ?? "";
        LeftTimeText?.Text = Ware?.SecondsLeft switch
        {
            > Always => "",
            > 0 and var seconds => Ware.TimeText(seconds),
            _ => Text("活动已结束"),
        };
        LeftTimeObj?.SetActive(LeftTimeText?.Text.Length > 0);
    }

    private void OnOrdered()
    {
        if (Ware is { Flies: true } ware)
            Save.Purse.Await(ware.Rewards, Transform.Position);
        DisableForMoment();
    }

    /// <summary>Disables the button for a moment after an order: a second tap would buy again.</summary>
    private void DisableForMoment()
    {
        var seconds = GameConfig.GetValue<float>(RestSecondsRow);
        if (seconds <= 0)
            return;
        mBuyBtn.SetEnable(false);
        restTimer = Tweens.After(seconds, () =>
        {
            restTimer = null;
            Refresh();
        }).RealTime();
    }
}
