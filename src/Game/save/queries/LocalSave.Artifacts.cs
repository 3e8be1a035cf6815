using ClientLogic.Data;

namespace Game.Save;

/// <summary>The artifacts of the workshop. What is missing answers as an empty record.</summary>
public sealed partial class LocalSave
{
    public ArtizanEquipData GetArtizanData(int id) => Find(RunData.Artizan.Artizan.AsSpan(), artifact => artifact.ID == id);

    public ArtizanSlotData GetArtizanSlotData(int slot) => Find(RunData.Artizan.UseArtizan.AsSpan(), place => place.Slot == slot);

    private static T Find<T>(ReadOnlySpan<T> records, Predicate<T> fits) where T : new()
    {
        foreach (var record in records)
            if (fits(record))
                return record;
        return new();
    }
}
