using ClientLogic.Data;

namespace Screens.Equipment;

/// <summary>Names, icons and descriptions of artifacts, and which pieces of equipment hold one.</summary>
public static class Artifacts
{
    /// <summary>Pieces of equipment whose own skill describes their artifact.</summary>
    private static readonly uint[] selfDescribingItems = [1200072, 1200035];

    private static ArtizanData OwnArtifacts => Save.RunData.Artizan;

    public static string NameOf(int artifactID) => Text($"神器名称_{artifactID}");

    public static void ShowIcon(int artifactID, Image image) => SpriteManager.GetEquip($"artifact.{artifactID}", image);

    public static bool IsOwned(int artifactID) => OwnArtifacts.Artizan.Find(new ArtizanEquipData { ID = artifactID }) >= 0;

    public static bool IsWorn(int artifactID) =>
        OwnArtifacts.UseArtizan.ToArray().Any(slot => slot.Level > 0 && slot.SlotUseID == artifactID);

    /// <summary>The quality of an artifact, which is that of the first piece of equipment that holds it.</summary>
    public static int QualityOf(int artifactID) => FirstHolderOf(artifactID)?.Quality ?? 0;

    /// <summary>Describes what an artifact does.</summary>
    /// <param name="itemID">The piece of equipment from which the artifact was taken.</param>
    /// <param name="gift">The skill of that piece, which says how strong the artifact is.</param>
    public static string Describe(int artifactID, uint itemID, EquipSkill gift)
    {
        if (selfDescribingItems.Contains(itemID))
            return GetAdditionSkillsStr((int)itemID);
        var description = Text($"神器属性_{artifactID}", gift.SkillParam[0], gift.SkillParam[1], gift.SkillParam[2]);
        return SkillTerms.AddTo(description, FirstHolderOf(artifactID)?.AdditionSkillIds.FirstOrDefault() ?? 0);
    }

    /// <summary>Describes what an artifact does. If the player does not have it, it is as strong as in the least piece that holds it.</summary>
    public static string Describe(int artifactID)
    {
        if (!IsOwned(artifactID) && FirstHolderOf(artifactID) is { } holder)
            return Describe(artifactID, (uint)holder.Id, holder.UsualPower);
        var ownArtifact = Save.Workshop.Find(artifactID);
        return Describe(artifactID, ownArtifact.ItemID, ownArtifact.EquipSkData);
    }

    public static string GetAdditionSkillsStr(int equipID)
    {
        var skill = Tables.Equip_equip.GetBeanById(equipID)?.AdditionSkillIds.FirstOrDefault() ?? 0;
        return skill > 0 ? LanguageManager.Instance.GetSkillContent(skill) : "";
    }

    public static bool IsOpen(int slot) => Tables.ArtizanLevel.GetBeanById(slot) is { IsOpen: 1 };

    /// <summary>The artifact that a series of equipment holds, if there is a place to wear it.</summary>
    public static Artizan? HeldBy(Equip_equip? piece)
    {
        if (piece is not { GroupID: > 0, IsEquipment: true })
            return null;
        return Tables.Artizan.GetAllBeans().Find(artifact =>
            IsOpen(artifact.EquipSlot) && artifact.EquipSet?.Any(series => series.IntValue == piece.GroupID) == true);
    }

    /// <summary>The first piece of the first series of equipment that holds an artifact.</summary>
    private static Equip_equip? FirstHolderOf(int artifactID) =>
        Tables.Artizan.GetBeanById(artifactID)?.EquipSet is [var series, ..]
            ? Tables.Equip_equip.GetAllBeans().Find(piece => piece.GroupID == series.IntValue)
            : null;

    /// <summary>The levels at which a place needs a new stage.</summary>
    public static List<int> StagesOf(int slot) =>
        [.. (Tables.ArtizanLevel.GetBeanById(slot)?.Prop2Set ?? []).Select(static entry => entry.KeyInt)];

    /// <summary>The stage that a place has to reach before its next level; null for none.</summary>
    public static int? DueStage(ArtizanSlotData place, int slot) =>
        StagesOf(slot).Where(stage => place.TopLevel < stage && stage <= place.Level).Select(static stage => (int?)stage).FirstOrDefault();
}
