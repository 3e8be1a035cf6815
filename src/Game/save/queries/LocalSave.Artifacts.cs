using ClientLogic.Data;

namespace Game.Save;

/// <summary>The artifacts of the workshop. What is missing answers as an empty record.</summary>
public sealed partial class LocalSave
{
    private const int HandbookIsOpen = 24, Workshop = 10; // a setting, a building

    public ArtizanEquipData GetArtizanData(int id) => Find(RunData.Artizan.Artizan.AsSpan(), artifact => artifact.ID == id);

    public ArtizanSlotData GetArtizanSlotData(int slot) => Find(RunData.Artizan.UseArtizan.AsSpan(), place => place.Slot == slot);

    public int OwnedArtifacts => RunData.Artizan.Artizan.ToArray().Count(static artifact => LocalModelManager.Instance.Artizan.GetBeanById(artifact.ID) is not null);

    /// <summary>Whether the handbook has a gift to take.</summary>
    public bool HaveArtizanHandbookRed() => LocalModelManager.Instance.Config_config.GetValue<int>(HandbookIsOpen) == 1 && GetBuildData(Workshop).Level > 0
        && LocalModelManager.Instance.ArtizanHandbook.GetAllBeans().Exists(gift => !RunData.Artizan.HandBookFlag[gift.Flag] && gift.NeedUnitNum <= OwnedArtifacts);

    private static T Find<T>(ReadOnlySpan<T> records, Predicate<T> fits) where T : new()
    {
        foreach (var record in records)
            if (fits(record))
                return record;
        return new();
    }
}
