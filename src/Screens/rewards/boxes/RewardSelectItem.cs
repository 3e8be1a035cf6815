namespace Screens.Rewards;

/// <summary>An item from which the player can choose. Only the chosen one shows the button that takes it.</summary>
public sealed partial class RewardSelectItem : Component
{
    private const float YWithoutButton = -14, ScaleWithoutButton = 1.1f;

    [View] private ButtonCtrl SelectBtn = null!, IconBtn = null!, RewardBtn = null!, SureBtn = null!;
    [View] private SceneObject StateObj1 = null!, StateObj2 = null!, CheckObj = null!;
    [View] private Image IconImg = null!, RewardBg = null!, RewardIcon = null!;
    [View] private Label NumText = null!, RewardNumText = null!, RewardNameText = null!, SureText = null!;

    private int selectID;
    private bool canTake;

    /// <param name="count">How many pieces of the item the player gets.</param>
    /// <param name="onChosen">Called when the card is pressed.</param>
    /// <param name="take">Called when the player takes the item.</param>
    public void Init(int itemID, int count, bool canTake, Action onChosen, Action take)
    {
        selectID = itemID;
        this.canTake = canTake;
        SelectBtn.onClick = IconBtn.onClick = onChosen;
        SureBtn.onClick = take;
        RewardBtn.onClick = () => LocalSave.RewardData.OfItem(itemID).Explain();
        if (Tables.Equip_equip.GetBeanById(itemID) is not { } row)
            return;
        var pet = row.PropType == (int)EquipType.eBaby ? Tables.Character_Baby.GetBeanById(row.EquiModelID) : null;
        StateObj1.SetActive(pet is not null);
        StateObj2.SetActive(pet is null);
        if (pet is not null)
            SpriteManager.GetEquip(pet.BigBabyIcon ?? "", IconImg);
        LocalSave.RewardData.OfItem(itemID).TryShowIcon(RewardBg, RewardIcon);
        NumText.Text = count.ToString();
        RewardNumText.Text = "";
        RewardNameText.Text = LocalSave.EquipOne.GetNameOnlyString(itemID);
    }

    public void SetCheckShow(bool isChosen)
    {
        var hasButton = isChosen && canTake;
        var isOwned = IsHaveThisFashion();
        CheckObj.SetActive(isChosen);
        SureBtn.SceneObject.SetActive(hasButton);
        SureBtn.SetEnable(!isOwned);
        SureText.Text = Text(isOwned ? "已拥有" : "领取");
        RewardBtn.Transform.LocalPosition = new(0, hasButton ? 0 : YWithoutButton, 0);
        RewardBtn.Transform.LocalScale = new(hasButton ? 1 : ScaleWithoutButton);
    }

    /// <summary>Whether the player has the outfit already, promoted as far as this one.</summary>
    public bool IsHaveThisFashion()
    {
        if (Tables.Equip_equip.GetBeanById(selectID)?.OutfitId is not { } id || Tables.Fashion_fashion.GetBeanById(id) is not { } row)
            return false;
        var box = Save.RunData.FashionBox;
        if (box.FashionList.FirstOrNull(owned => owned.Key == id && owned.Value > 0) is null)
            return false;
        return row.QualityLevel <= 1
            || box.FashionChildInfoList.FirstOrNull(child => child.FashionID == id)?.Quality >= row.QualityLevel;
    }
}
