using ClientLogic.Data;

namespace Game.Save;

/// <summary>The artifacts of the workshop.</summary>
public sealed class Workshop(LocalSave save)
{
    /// <summary>The settings that note whether the player has seen each page for ancient equipment, in the order of the pages.</summary>
    private static readonly string[] ancientPageKeys = ["IsOpen_ElderForge", "IsOpen_ElderRecast"];

    private static SettingsStore Settings => Singletons.Get<SettingsStore>();

    public ArtizanEquipData Find(int id) => Find(save.RunData.Artizan.Artizan.AsSpan(), artifact => artifact.ID == id);

    public ArtizanSlotData SlotAt(int slot) => Find(save.RunData.Artizan.UseArtizan.AsSpan(), artifact => artifact.Slot == slot);

    /// <summary>Whether an artifact gives no help now, because the hero wears equipment of a series that it belongs to.</summary>
    public bool IsResting(int artifactID)
    {
        var tables = LocalModelManager.Instance;
        var wornSeries = save.mEquip.GetWearEquips().Select(item => tables.Equip_equip.GetBeanById((int)item.ItemID)?.GroupID ?? -1)
            .Where(static series => series != -1).ToHashSet();
        return tables.Artizan.GetBeanById(artifactID)?.EquipSet?.Any(series => wornSeries.Contains(series.IntValue)) == true;
    }

    public int CollectedCount() =>
        save.RunData.Artizan.Artizan.ToArray()
            .Count(static artifact => LocalModelManager.Instance.Artizan.GetBeanById(artifact.ID) is not null);

    /// <summary>Whether the handbook has a gift to take.</summary>
    public bool HasHandbookGift()
    {
        if (LocalSave.GameConfigValue(Tuning.HasArtifacts) != 1 || save.GetBuildData(Building.Workshop).Level <= 0)
            return false;
        return LocalModelManager.Instance.ArtizanHandbook.GetAllBeans().Exists(CanClaim);
    }

    public bool CanClaim(ArtizanHandbook gift) => !save.RunData.Artizan.HandBookFlag[gift.Flag] && gift.NeedUnitNum <= CollectedCount();

    public bool HasNews() => HasNewPage(tab: 0) || HasHandbookGift();

    /// <summary>Whether a page for ancient equipment is open, and the player has never seen it.</summary>
    /// <param name="tab">1 for the forge, 2 for the recast, 0 for either.</param>
    public bool HasNewPage(int tab)
    {
        if (LocalSave.GameConfigValue(Tuning.HasAncients) != 1)
            return false;
        if (save.RunData.GetMaxWeeks(HeroRoad.Mode) < LocalSave.GameConfigValue(Tuning.AncientJourney))
            return false;
        return ancientPageKeys.Index().Any(page => (tab == 0 || tab == page.Index + 1) && Settings.GetInt(page.Item) == 0);
    }

    /// <summary>Notes that the player has seen a page for ancient equipment.</summary>
    /// <returns>Whether it was new to him.</returns>
    public bool MarkAncientPageSeen(int tab)
    {
        var isNew = tab > 0 && HasNewPage(tab);
        if (isNew)
            Settings.Set(ancientPageKeys[tab - 1], 1);
        return isNew;
    }

    /// <summary>The first record that fits; an empty one when there is none.</summary>
    private static T Find<T>(ReadOnlySpan<T> records, Predicate<T> fits) where T : new()
    {
        foreach (var record in records)
            if (fits(record))
                return record;
        return new();
    }
}
