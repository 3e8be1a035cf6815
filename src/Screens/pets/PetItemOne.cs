/*
 * Fills the same two images, a frame and an icon, with either a pet or an egg.
 */
namespace Screens.Pets;

/// <summary>The small cell of a pet, in the frame of its quality.</summary>
public sealed partial class PetItemOne : PetCell
{
    private const string EggIcon = "5000037";

    [View] private Image Image_BG = null!, Image_Icon = null!;

    protected override void DrawPet(Character_Baby row, bool isMine)
    {
        // Must run first: it sets the unlock item's icon, which an owned pet then replaces with
        // its own.
        LocalSave.RewardData.OfItem(row.UnlockCostItemID, count: 1).TryShowIcon(Image_BG, Image_Icon);
        if (isMine)
            SpriteManager.GetEquip(row.WakeIcon ?? "", Image_Icon);
    }

    protected override void DrawEgg()
    {
        // Both images are set, so no earlier pet shows through.
        SpriteManager.GetCharUI("CharUI_Quality0", Image_BG);
        SpriteManager.GetEquip(EggIcon, Image_Icon);
    }
}
