using ClientLogic.Data;
using Game.App;

namespace Screens.Equipment;

/// <summary>Powers that pieces forged in the old way have, and whether a piece can be forged so.</summary>
public static class AncientTexts
{
    private const int StagesAreOpen = 10063;

    /// <summary>The powers of an item, read as those of a piece of this id; empty without any.</summary>
    public static string GetEquipElderAttrText(DItem? item, int itemID) =>
        item is null
            ? ""
            : string.Join('\n',
                GetLines(item.ExtProp.IDList.GetBuf(), item.ExtProp.ValList.GetBuf(),
                    Tables.Equip_equip.GetBeanById(itemID)?.ElderAttrID ?? -1));

    /// <summary>A line for each power: its name, its value, and between what a recast can draw it.</summary>
    public static IEnumerable<string> GetLines(byte[] powers, int[] values, int elderAttrID)
    {
        if (Tables.ElderEquipAttribute.GetBeanById(elderAttrID) is not { RandomAttribute: { } ranges })
            yield break;
        foreach (var (id, value) in powers.Zip(values))
            if (Tables.EquipAttr_Fight.GetBeanById(id) is { } attribute)
            {
                var name = "Attr_" + attribute.Attribute;
                var text = AttributeTexts.Join(": ", name.Contains('%') ? ValueHelper.ConvertToString(value / 100f) + "%" : $"{value}");
                yield return AttributeTexts.Join(AttributeTexts.Join(Text(name), text),
                    AttributeTexts.GetRange(name, Array.Find(ranges, range => range.KeyInt == id)?.IntArray));
            }
    }

    /// <summary>A line for each power that a piece can get.</summary>
    public static IEnumerable<string> GetBottomRecastAttrPrev(int elderAttrID) =>
        from range in Tables.ElderEquipAttribute.GetBeanById(elderAttrID)?.RandomAttribute ?? []
        let attribute = Tables.EquipAttr_Fight.GetBeanById(range.KeyInt)
        where attribute is not null
        let name = "Attr_" + attribute.Attribute
        select AttributeTexts.Join(Text(name), AttributeTexts.Join(":", AttributeTexts.GetRange(name, range.IntArray)));

    /// <summary>What a piece can still become; empty for most.</summary>
    /// <param name="wasBefore">It is the piece that has just been forged, shown as it was.</param>
    public static string GetHint(LocalSave.EquipOne equip, bool hasPowers, bool wasBefore)
    {
        if (!hasPowers)
            return wasBefore || EquipCanForgeElder(equip.EquipID, 1) ? Text("此装备可以锻造为远古装备") : "";
        var rank = Math.Max(0, (equip.data?.SubQuality ?? 0) - (wasBefore ? 1 : 0));
        return wasBefore || EquipCanForgeElder(equip.EquipID, 2) ? Text($"此装备可以远古升阶_{rank}") : "";
    }

    /// <summary>What an ancient piece was forged from; -1 for others.</summary>
    public static int GetElderEquipLastID(int id) =>
        Tables.Equip_equip.GetBeanById(id) is { SubQuality: > 0 }
            && Tables.ItemCompound.GetBeanById(id)?.SrcMaterialItemID is [{ IntValue: > 0 and var source }, ..]
            ? source
            : -1;

    /// <param name="compoundType">1 makes an ancient piece, 2 raises one.</param>
    public static bool EquipCanForgeElder(int equipID, params int[] compoundType) =>
        (GameConfig.GetValue<int>(Tuning.HasAncients) == 1 || GameConfig.GetValue<int>(StagesAreOpen) == 1)
        && Tables.Equip_equip.GetBeanById(equipID) is { } piece
        && Tables.ItemCompound.GetAncientRecipe(piece) is { } recipe && compoundType.Contains(recipe.Type);
}
