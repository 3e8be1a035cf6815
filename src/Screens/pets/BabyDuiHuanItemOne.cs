namespace Screens.Pets;

/// <summary>Something that is traded in the pet house.</summary>
/// <param name="Cost">What is given for it, where that is a thing.</param>
/// <param name="Price">As it is written on the button.</param>
/// <param name="Left">How often it can still be had; empty for always.</param>
/// <param name="CanPress">Off once it is sold out.</param>
/// <param name="IsLocked">A press says what is missing.</param>
public sealed record PetTrade(int Id, LocalSave.RewardData Thing, LocalSave.RewardData? Cost,
    string Price, string Left, bool CanPress, bool IsLocked, Action Press);

/// <summary>A trade: a pet's footprints, or something else that pets like.</summary>
public sealed partial class BabyDuiHuanItemOne : Component
{
    [View] private Label NameText = null!, PriceText = null!, LimitCountText = null!, NumText = null!;
    [View] private Image BgImg = null!, IconImg = null!, MatBgImg = null!, MatIcon = null!;
    [View] private ButtonCtrl BuyBtn = null!, IconBtn = null!, MatBtn = null!;
    [View] private SceneObject LockObj = null!;

    private PetTrade? trade;

    public void Show(PetTrade trade)
    {
        this.trade = trade;
        SceneObject.Name = $"Trade{trade.Id}";
        trade.Thing.Draw(BgImg, IconImg);
        NameText.Text = trade.Thing.Name();
        PriceText.Text = trade.IsLocked ? Text("未解锁") : trade.Price;
        LimitCountText.Text = trade.Left;
        NumText.Text = trade.Thing.count.ToString();
        LockObj.SetActive(trade.IsLocked);
        MatBtn.SceneObject.SetActive(trade is { Cost: not null, IsLocked: false });
        trade.Cost?.Draw(MatBgImg, MatIcon);
        BgImg.Paint = IconImg.Paint = trade.IsLocked ? Paint.Gray : Paint.Normal;
        BuyBtn.SetEnable(trade.CanPress);
    }

    protected override void Awake()
    {
        BuyBtn.onClick = () => trade?.Press();
        MatBtn.onClick = () => trade?.Cost?.Tell();
        IconBtn.onClick = () => trade?.Thing.Tell();
    }
}

public sealed class BabyDuiHuanItemInfinity : InfinityBase<BabyDuiHuanItemOne>;
