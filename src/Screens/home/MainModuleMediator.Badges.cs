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
        SetBadge(PAGE_TYPE.WORD, RedNodeType.eWarning,
            Save.Badges.HasChapterBox() || Save.Badges.HasJourney() || Save.Talents.HasHarvest());

    private void ShowTribeBadge() => tribeBadgeUpdate.Schedule();

    private static void ShowPetBadge() => SetBadge(PAGE_TYPE.PET, RedNodeType.eWarning, Save.PetCare.HasNews());

    private static void ShowShopBadge()
    {
        if (ChestKind.Oak.IsDue || ChestKind.Wicker.IsDue)
            SetBadge(PAGE_TYPE.SHOP, RedNodeType.eWarning, isShown: true);
        else
            SetBadge(PAGE_TYPE.SHOP, RedNodeType.eRedCount, ChestKind.Oak.KeyCount + ChestKind.Wicker.KeyCount + Save.PetCare.DrawCount());
    }

    /// <summary>
    /// Shows only the most important badge: for something to wear, something new, other news, or places that can be raised.
    /// </summary>
    private void ShowEquipmentBadge()
    {
        Home.mDownCtrl?.UpdateLock((int)PAGE_TYPE.EQUIP);
        if (Save.Equip_GetCanWearCount())
        {
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eRedWear, count: 1);
        }
        else if (Save.Equip_GetNewCount())
        {
            // The badge has a text, so it has to be created again after a change of the language.
            if (hasLanguageChanged)
                Home.mDownCtrl?.SetRedNodeType((int)PAGE_TYPE.EQUIP, RedNodeType.eInvalid);
            hasLanguageChanged = false;
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eRedNew, count: 1);
        }
        else if (Save.Badges.HasHeroNews())
        {
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eWarning, count: 1);
        }
        else
        {
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eGreenCount, Save.Badges.PlacesToRaise());
        }
    }

    private static void SetBadge(PAGE_TYPE page, RedNodeType type, bool isShown) => SetBadge(page, type, isShown ? 1 : 0);

    private static void SetBadge(PAGE_TYPE page, RedNodeType type, int count)
    {
        Home.mDownCtrl?.SetRedNodeType((int)page, type);
        Home.mDownCtrl?.SetRedCount((int)page, count);
    }
}
