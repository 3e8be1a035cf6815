using ClientLogic.Data;
using Game.Core;

namespace Game.Save;

/// <summary>The artifacts of the workshop. What is missing answers as an empty record.</summary>
public sealed partial class LocalSave
{
    /// <summary>Set once the player has seen the page, in the order of their numbers.</summary>
    private static readonly string[] ancientPages = ["IsOpen_ElderForge", "IsOpen_ElderRecast"];

    public ArtizanEquipData GetArtizanData(int id) => Find(RunData.Artizan.Artizan.AsSpan(), artifact => artifact.ID == id);

    public ArtizanSlotData GetArtizanSlotData(int slot) => Find(RunData.Artizan.UseArtizan.AsSpan(), place => place.Slot == slot);

    public int NowCollectNum() => RunData.Artizan.Artizan.ToArray().Count(static artifact => LocalModelManager.Instance.Artizan.GetBeanById(artifact.ID) is not null);

    /// <summary>Whether the handbook has a gift to take.</summary>
    public bool HaveArtizanHandbookRed() => GameConfigValue(Tuning.HasArtifacts) == 1 && GetBuildData(Building.Workshop).Level > 0
        && LocalModelManager.Instance.ArtizanHandbook.GetAllBeans().Exists(gift => !RunData.Artizan.HandBookFlag[gift.Flag] && gift.NeedUnitNum <= NowCollectNum());

    public bool IsHaveArtizanBuildRed() => IsHaveElderEquipRed(0) || HaveArtizanHandbookRed();

    /// <summary>Whether a page for ancient equipment is open and was never looked at.</summary>
    /// <param name="tab">1 the forge, 2 the recast, 0 either.</param>
    public bool IsHaveElderEquipRed(int tab) => GameConfigValue(Tuning.HasAncients) == 1 && RunData.GetMaxWeeks(1) >= GameConfigValue(Tuning.AncientJourney)
        && ancientPages.Index().Any(page => (tab == 0 || tab == page.Index + 1) && PlayerPrefsEncrypt.GetInt(page.Item) == 0);

    /// <returns>True the first time.</returns>
    public bool SeeAncientPage(int tab)
    {
        var isNew = tab > 0 && IsHaveElderEquipRed(tab);
        if (isNew)
            PlayerPrefsEncrypt.SetInt(ancientPages[tab - 1], 1);
        return isNew;
    }

    private static T Find<T>(ReadOnlySpan<T> records, Predicate<T> fits) where T : new()
    {
        foreach (var record in records)
            if (fits(record))
                return record;
        return new();
    }
}
