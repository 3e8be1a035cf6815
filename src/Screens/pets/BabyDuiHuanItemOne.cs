namespace Screens.Pets;

/// <summary>Something that can be traded in the pet house.</summary>
/// <param name="Item">What the player gets.</param>
/// <param name="Cost">The item that he gives for it; null when the price is money.</param>
/// <param name="Price">The price as it is written on the button.</param>
/// <param name="LeftText">Says how often he can still make this trade; empty if there is no limit.</param>
/// <param name="CanPress">Whether the button works; it does not once the item is sold out.</param>
/// <param name="Pet">The pet that is shown in place of the item, because the player wishes for it; null for other items.</param>
/// <param name="IsLocked">Whether the player has not unlocked the trade yet. A press then says what is missing.</param>
public sealed record PetTrade(int Id, LocalSave.RewardData Item, LocalSave.RewardData? Cost,
    string Price, string LeftText, bool CanPress, Character_Baby? Pet, bool IsLocked, Action OnPress);

/// <summary>The cell of a trade.</summary>
public sealed partial class BabyDuiHuanItemOne : Component
{
    [View] private Label NameText = null!, PriceText = null!, LimitCountText = null!, NumText = null!;
    [View] private Image BgImg = null!, IconImg = null!, MatBgImg = null!, MatIcon = null!;
    [View] private ButtonCtrl BuyBtn = null!, IconBtn = null!, MatBtn = null!;
    [View] private SceneObject LockObj = null!, PawObj = null!;

    private PetTrade? trade;

    public void Show(PetTrade trade)
    {
        this.trade = trade;
        SceneObject.Name = $"Trade{trade.Id}";
        trade.Item.TryShowIcon(BgImg, IconImg);
        NameText.Text = trade.Item.NameOf();
        if (trade.Pet is { } pet)
        {
            SpriteManager.GetEquip(pet.BigBabyIcon ?? "", IconImg);
            NameText.Text = Text(pet.Name ?? "");
        }

        PriceText.Text = trade.IsLocked ? Text("未解锁") : trade.Price;
        LimitCountText.Text = trade.LeftText;
        NumText.Text = trade.Item.count.ToString();
        PawObj.SetActive(trade.Pet is not null); // it is footprints that he gets
        LockObj.SetActive(trade.IsLocked);
        MatBtn.SceneObject.SetActive(trade is { Cost: not null, IsLocked: false });
        trade.Cost?.TryShowIcon(MatBgImg, MatIcon);
        BgImg.PaintMode = IconImg.PaintMode = trade.IsLocked ? PaintMode.Gray : PaintMode.Normal;
        BuyBtn.SetEnable(trade.CanPress);
    }

    protected override void Awake()
    {
        BuyBtn.onClick = () => trade?.OnPress();
        MatBtn.onClick = () => trade?.Cost?.Explain();
        IconBtn.onClick = () => trade?.Item.Explain();
    }
}

public sealed class BabyDuiHuanItemInfinity : InfinityBase<BabyDuiHuanItemOne>;
