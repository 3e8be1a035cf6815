using ClientLogic.Data;

namespace Game.Save;

/// <summary>The artifacts of the workshop. What is missing answers as an empty record.</summary>
public sealed partial class LocalSave
{
    private const int HandbookIsOpen = 24, AncientIsOpen = 10057, AncientJourney = 10062; // settings
    private const int Workshop = 10; // a building

    public ArtizanEquipData GetArtizanData(int id) => Find(RunData.Artizan.Artizan.AsSpan(), artifact => artifact.ID == id);

    public ArtizanSlotData GetArtizanSlotData(int slot) => Find(RunData.Artizan.UseArtizan.AsSpan(), place => place.Slot == slot);

    public int OwnedArtifacts => RunData.Artizan.Artizan.ToArray().Count(static artifact => LocalModelManager.Instance.Artizan.GetBeanById(artifact.ID) is not null);

    /// <summary>Whether the handbook has a gift to take.</summary>
    public bool HaveArtizanHandbookRed() => LocalModelManager.Instance.Config_config.GetValue<int>(HandbookIsOpen) == 1 && GetBuildData(Workshop).Level > 0
        && LocalModelManager.Instance.ArtizanHandbook.GetAllBeans().Exists(gift => !RunData.Artizan.HandBookFlag[gift.Flag] && gift.NeedUnitNum <= OwnedArtifacts);

    /// <summary>Anything that waits in the workshop.</summary>
    public bool IsHaveArtizanBuildRed() => IsHaveElderEquipRed(0) || HaveArtizanHandbookRed();

    /// <summary>Whether the player has yet to see the bench where ancient equipment is forged (1), where it is recast (2), or either (0).</summary>
    public bool IsHaveElderEquipRed(int tab)
    {
        if (GameConfigValue(AncientIsOpen) != 1 || RunData.GetMaxWeeks(1) < GameConfigValue(AncientJourney))
            return false;
        var (forge, recast) = (Unseen("IsOpen_ElderForge"), Unseen("IsOpen_ElderRecast"));
        return tab switch { 0 => forge || recast, 1 => forge, 2 => recast, _ => false };

        static bool Unseen(string key) => Core.PlayerPrefsEncrypt.GetInt(key) == 0;
    }

    private static T Find<T>(ReadOnlySpan<T> records, Predicate<T> fits) where T : new()
    {
        foreach (var record in records)
            if (fits(record))
                return record;
        return new();
    }
}
