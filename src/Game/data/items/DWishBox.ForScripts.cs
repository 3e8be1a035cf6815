namespace ClientLogic.Data;

public sealed partial class DWishBox
{
    /// <summary>A wish that is not valid when there is none.</summary>
    public WishInfo FindWish(ushort wish_id) => WishList.FindItem(new() { WishID = wish_id });

    /// <summary>A slot without a wish when there is none.</summary>
    public WishSlotInfo FindWishSlot(ushort wish_id) => WishSlotList.FindItem(new() { WishID = wish_id });

    public int FindWishSlotIndex(ushort wish_id) => WishSlotList.Find(new() { WishID = wish_id });
}
