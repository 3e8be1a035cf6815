using Screens.Shared;

namespace Screens.Home;

/// <summary>Shows badges on the buttons of the bar, where something waits for the player.</summary>
public sealed partial class MainModuleMediator
{
    /// <summary>
    /// Updates the badge of the tribe once for several notifications together, since it depends on many things and almost every
    /// notification asks for it.
    /// </summary>
    private readonly DelayedCall tribeBadgeUpdate = new(0,
        static () => ShowWarning(PAGE_TYPE.TRIBE, Save.Badges.HasVillageNews()));

    private void UpdatePage()
    {
        Home.mDownCtrl?.UpdateUI();
        ShowAdventureButton();
        ShowAdventureBadge();
        ShowTribeBadge();
        ShowPetBadge();
        ShowShopBadge();
        ShowEquipmentBadge();
    }

    private static void ShowAdventureBadge() =>
        ShowWarning(PAGE_TYPE.WORD, Save.Badges.HasChapterBox() || Save.Badges.HasJourney());

    private void ShowTribeBadge() => tribeBadgeUpdate.Schedule();

    private static void ShowPetBadge() => ShowWarning(PAGE_TYPE.PET, Save.PetCare.HasNews());

    private static void ShowShopBadge()
    {
        if (ChestKind.Oak.IsDue || ChestKind.Wicker.IsDue)
            ShowWarning(PAGE_TYPE.SHOP, true);
        else
            SetBadge(PAGE_TYPE.SHOP, RedNodeType.eRedCount, ChestKind.Oak.KeyCount + ChestKind.Wicker.KeyCount + Save.PetCare.DrawCount());
    }

    /// <summary>
    /// Shows only the most important badge: for an empty place that can be filled, something new, something to improve, or places that can
    /// be raised.
    /// </summary>
    private void ShowEquipmentBadge()
    {
        Home.mDownCtrl?.UpdateLock((int)PAGE_TYPE.EQUIP);
        if (Save.Equip_GetCanWearCount())
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eRedWear, count: 1);
        else if (Save.Equip_GetNewCount())
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eRedNew, count: 1);
        else if (Save.Badges.HasHeroNews())
            ShowWarning(PAGE_TYPE.EQUIP, true);
        else
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eGreenCount, Save.Equip_GetCanUpCount());
    }

    private static void ShowWarning(PAGE_TYPE page, bool isShown) => SetBadge(page, RedNodeType.eWarning, isShown ? 1 : 0);

    private static void SetBadge(PAGE_TYPE page, RedNodeType type, int count)
    {
        Home.mDownCtrl?.SetRedNodeType((int)page, type);
        Home.mDownCtrl?.SetRedCount((int)page, count);
    }
}
