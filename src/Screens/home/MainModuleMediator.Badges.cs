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
        static () => ShowNews(PAGE_TYPE.TRIBE, Save.Badges.HasVillageGift(), Save.Badges.HasVillageNews));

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

    private static void ShowAdventureBadge() => ShowNews(PAGE_TYPE.WORD,
        Save.Badges.HasChapterBox() || Save.Badges.HasBoxOfOtherJourney() || Save.Talents.HasHarvest(), Save.Badges.HasJourney);

    private void ShowTribeBadge() => tribeBadgeUpdate.Schedule();

    private static void ShowPetBadge() => ShowNews(PAGE_TYPE.PET, Save.PetCare.HasGift(), Save.PetCare.HasNews);

    private static void ShowShopBadge()
    {
        var hasGift = ChestKind.Oak.HasGift || ChestKind.Wicker.HasGift;
        var draws = ChestKind.Oak.KeyCount + ChestKind.Wicker.KeyCount + Save.PetCare.DrawCount();
        if (!hasGift && draws > 0)
            SetBadge(PAGE_TYPE.SHOP, RedNodeType.eRedCount, draws);
        else
            ShowNews(PAGE_TYPE.SHOP, hasGift, static () => ChestKind.Oak.IsDue || ChestKind.Wicker.IsDue);
    }

    /// <summary>
    /// Shows only the most important badge: for something to wear, to open or to fetch, something new, or places that can be raised.
    /// </summary>
    private void ShowEquipmentBadge()
    {
        Home.mDownCtrl?.UpdateLock((int)PAGE_TYPE.EQUIP);
        if (Save.Equip_GetCanWearCount())
        {
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eRedWear, count: 1);
        }
        else if (Save.Badges.HasHeroNews() || Save.Equip_GetNewCount())
        {
            ShowNews(PAGE_TYPE.EQUIP, Save.Badges.HasHeroGift(), static () => true);
        }
        else
        {
            SetBadge(PAGE_TYPE.EQUIP, RedNodeType.eGreenCount, Save.Equip_GetCanUpCount());
        }
    }

    /// <summary>Marks a page red if something can be had there for nothing, and with a green dot if it only has other news.</summary>
    private static void ShowNews(PAGE_TYPE page, bool hasGift, Func<bool> hasNews) =>
        SetBadge(page, hasGift ? RedNodeType.eWarning : RedNodeType.eGreenEmpty, hasGift || hasNews() ? 1 : 0);

    private static void SetBadge(PAGE_TYPE page, RedNodeType type, int count)
    {
        Home.mDownCtrl?.SetRedNodeType((int)page, type);
        Home.mDownCtrl?.SetRedCount((int)page, count);
    }
}
