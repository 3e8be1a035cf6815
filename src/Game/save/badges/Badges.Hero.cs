namespace Game.Save;

/// <summary>Badges of the hero's page. Whatever one of its tabs marks, the button that leads to the page marks too.</summary>
public sealed partial class Badges
{
    public bool HasHeroNews() => HasHeroGift() || HasGearNews() || HasOutfitNews();

    /// <summary>Whether there is something to put on, to open or to fetch.</summary>
    public bool HasHeroGift() => save.Equip_GetCanWearCount() || save.Upgrades.HasBetterItem()
        || save.Upgrades.CanInsertGem() || save.Upgrades.HasUnopenedBox()
        || save.Wardrobe.CanGetAnyWing() || save.Wardrobe.CanGetAnyClothes() || save.Furnaces.IsDone();

    /// <summary>
    /// How many places of the equipment can gain a level. None is marked while a pet can join the hero: that brings far more for the gold.
    /// </summary>
    public int PlacesToRaise() => save.PetCare.CanTakeAnyAlong() ? 0 : save.Equip_GetCanUpCount();

    /// <summary>Whether an outfit can be improved, and the gold is not better spent on a pet.</summary>
    public bool HasOutfitNews() => save.Wardrobe.HasOutfitNews() && !save.PetCare.CanTakeAnyAlong();

    /// <summary>Whether there is something to wear, to improve or to open.</summary>
    public bool HasGearNews() => save.Equip_GetCanWearCount() || save.Upgrades.HasBetterItem()
        || save.Upgrades.CanInsertGem() || save.Upgrades.CanRaiseAnyStar() || save.Upgrades.HasUnopenedBox();
}
