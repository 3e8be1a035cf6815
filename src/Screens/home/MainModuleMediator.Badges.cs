using Screens.Shared;

namespace Screens.Home;

/// <summary>The badges of the bar: where something waits for the player.</summary>
public sealed partial class MainModuleMediator
{
    /// <summary>
    /// The badge of the tribe looks into everything behind its page, and almost all news ask for it: one look serves several.
    /// </summary>
    private readonly DelayedCall tribeBadgeUpdate = new(0,
        static () => SetBadge(PAGE_TYPE.TRIBE, RedNodeType.eWarning, Save.Badges.HasVillageNews()));

    private bool hasLanguageChanged;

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
        SetBadge(PAGE_TYPE.WORD, RedNodeType.eWarning, Save.Badges.HasChapterBox() || Save.Badges.HasJourney());

    private void ShowTribeBadge() => tribeBadgeUpdate.Schedule();

    private static void ShowPetBadge() => SetBadge(PAGE_TYPE.PET, RedNodeType.eWarning, Save.PetCare.HasNews());

    private static void ShowShopBadge()
    {
        if (ChestKind.Oak.IsDue || ChestKind.Wicker.IsDue)
            SetBadge(PAGE_TYPE.SHOP, RedNodeType.eWarning, true);
        else
            SetBadge(PAGE_TYPE.SHOP, RedNodeType.eRedCount, ChestKind.Oak.KeyCount + ChestKind.Wicker.KeyCount + Save.PetCare.DrawCount());
    }

    /// <summary>Shows the most important news alone: something to wear, something new, something better, or what can be raised.</summary>
    private void ShowEquipmentBadge()
    {
        Home.mDownCtrl?.UpdateLock((int)PAGE_TYPE.EQUIP);
        var save = Save;
        if (save.Equip_GetCanWearCount())
        {
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eRedWear, 1);
        }
        else if (save.Equip_GetNewCount())
        {
            // The badge says "new": after a change of the language it is made again.
            if (hasLanguageChanged)
                Home.mDownCtrl?.SetRedNodeType((int)PAGE_TYPE.EQUIP, RedNodeType.eInvalid);
            hasLanguageChanged = false;
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eRedNew, 1);
        }
        else if (save.Upgrades.HasBetterItem() || save.Upgrades.CanInsertGem() || save.Wardrobe.HasOutfitNews()
            || save.Wardrobe.CanGetAnyWing() || save.Wardrobe.CanGetAnyClothes() || save.Upgrades.CanRaiseAnyStar())
        {
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eWarning, 1);
        }
        else
        {
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eGreenCount, save.Equip_GetCanUpCount());
        }
    }

    private static void SetBadge(PAGE_TYPE page, RedNodeType type, bool isShown) => SetBadge(page, type, isShown ? 1 : 0);

    private static void SetBadge(PAGE_TYPE page, RedNodeType type, int count)
    {
        Home.mDownCtrl?.SetRedNodeType((int)page, type);
        Home.mDownCtrl?.SetRedCount((int)page, count);
    }
}
