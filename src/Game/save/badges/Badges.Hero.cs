namespace Game.Save;

/// <summary>Badges of the hero's page. Whatever one of its tabs marks, the button that leads to the page marks too.</summary>
public sealed partial class Badges
{
    public bool HasHeroNews() =>
        HasGearNews() || save.Wardrobe.HasOutfitNews() || save.Wardrobe.CanGetAnyWing() || save.Wardrobe.CanGetAnyClothes();

    /// <summary>Whether there is something to wear or to improve.</summary>
    public bool HasGearNews() => save.Equip_GetCanWearCount() || save.Upgrades.HasBetterItem()
        || save.Upgrades.CanInsertGem() || save.Upgrades.CanRaiseAnyStar();
}
