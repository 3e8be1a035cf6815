using ClientLogic.Data;
using Game.App;

namespace Screens.Equipment;

/// <summary>The texts about the powers of ancient pieces, and about what can be forged into one.</summary>
public static class AncientTexts
{
    /// <summary>The types of recipes for ancient pieces: one makes a piece ancient, the other raises an ancient one.</summary>
    public const int ForgingRecipe = 1, PromotionRecipe = 2;

    private const int StagesAreOpenRow = 10063; // in Config_config

    /// <summary>The powers of an item; empty for none.</summary>
    /// <param name="item">The item that has the powers.</param>
    /// <param name="itemID">The piece whose ranges are shown. It differs from the item while that is shown as it was before.</param>
    public static string GetEquipElderAttrText(DItem? item, int itemID)
    {
        if (item is null)
            return "";
        var elderAttrID = Tables.Equip_equip.GetBeanById(itemID)?.ElderAttrID ?? -1;
        return string.Join('\n', GetPowerLines(item.ExtProp.IDList.GetBuf(), item.ExtProp.ValList.GetBuf(), elderAttrID));
    }

    /// <summary>A line for each power: its name, its value, and the range from which a recast draws it.</summary>
    public static IEnumerable<string> GetPowerLines(byte[] powers, int[] values, int elderAttrID)
    {
        if (Tables.ElderEquipAttribute.GetBeanById(elderAttrID) is not { RandomAttribute: { } ranges })
            yield break;
        foreach (var (id, value) in powers.Zip(values))
        {
            if (Tables.EquipAttr_Fight.GetBeanById(id) is not { } attribute)
                continue;
            var name = "Attr_" + attribute.Attribute;
            var valueText = name.Contains('%') ? ValueHelper.ConvertToString(value / 100f) + "%" : $"{value}";
            var text = AttributeTexts.Labelled(Text(name), valueText);
            var range = Array.Find(ranges, entry => entry.KeyInt == id)?.IntArray;
            yield return AttributeTexts.Join(text, AttributeTexts.GetRange(name, range));
        }
    }

    /// <summary>A line for each power that a piece can get.</summary>
    public static IEnumerable<string> GetBottomRecastAttrPrev(int elderAttrID) =>
        from range in Tables.ElderEquipAttribute.GetBeanById(elderAttrID)?.RandomAttribute ?? []
        let attribute = Tables.EquipAttr_Fight.GetBeanById(range.KeyInt)
        where attribute is not null
        let name = "Attr_" + attribute.Attribute
        select AttributeTexts.Labelled(Text(name), AttributeTexts.GetRange(name, range.IntArray));

    /// <summary>A text that tells what a piece can be forged into; empty for most pieces.</summary>
    /// <param name="showsFormerPiece">Whether the piece has just been forged, and is still shown as it was before.</param>
    public static string GetForgeHint(LocalSave.EquipOne equip, bool hasPowers, bool showsFormerPiece)
    {
        if (!hasPowers)
            return showsFormerPiece || EquipCanForgeElder(equip.EquipID, ForgingRecipe) ? Text("此装备可以锻造为远古装备") : "";
        var rank = Math.Max(0, (equip.data?.SubQuality ?? 0) - (showsFormerPiece ? 1 : 0));
        return showsFormerPiece || EquipCanForgeElder(equip.EquipID, PromotionRecipe) ? Text($"此装备可以远古升阶_{rank}") : "";
    }

    /// <summary>The piece from which an ancient one was forged; -1 for other pieces.</summary>
    public static int GetElderEquipLastID(int id)
    {
        if (Tables.Equip_equip.GetBeanById(id) is not { SubQuality: > 0 })
            return -1;
        var sources = Tables.ItemCompound.GetBeanById(id)?.SrcMaterialItemID;
        return sources is [{ IntValue: > 0 and var source }, ..] ? source : -1;
    }

    /// <summary>Whether a piece can be forged by a recipe of one of these types.</summary>
    /// <param name="compoundType">Any of <see cref="ForgingRecipe"/> and <see cref="PromotionRecipe"/>.</param>
    public static bool EquipCanForgeElder(int equipID, params int[] compoundType)
    {
        if (GameConfig.GetValue<int>(Tuning.HasAncients) != 1 && GameConfig.GetValue<int>(StagesAreOpenRow) != 1)
            return false;
        return Tables.Equip_equip.GetBeanById(equipID) is { } piece
            && Tables.ItemCompound.GetAncientRecipe(piece) is { } recipe && compoundType.Contains(recipe.Type);
    }
}
