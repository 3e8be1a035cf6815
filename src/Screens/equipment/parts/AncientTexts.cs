using ClientLogic.Data;
using Game.App;

namespace Screens.Equipment;

/// <summary>Powers that pieces forged in the old way have, and whether a piece can be forged so.</summary>
public static class AncientTexts
{
    private const int ForgeIsOpen = 10057, StagesAreOpen = 10063, HighestStage = 10086;

    private static LocalModelManager Tables => LocalModelManager.Instance;

    /// <summary>The powers of an item, read as those of a piece of this id; empty without any.</summary>
    public static string GetEquipElderAttrText(DItem? item, int ItemID)
    {
        if (item is null || Tables.Equip_equip.GetBeanById(ItemID) is not { ElderAttrID: > 0 and var id } || LocalSave.Instance.GetTableRowData("ElderEquipAttribute", id) is not { } row)
            return "";
        var lines = new List<string>();
        for (var i = 0; i < item.ExtProp.GetPropMaxNum(); i++)
            if (Tables.EquipAttr_Fight.GetBeanById(item.ExtProp.IDList[i]) is { } attribute)
            {
                var (name, value) = ("Attr_" + attribute.Attribute, item.ExtProp.ValList[i]);
                var text = $"{Text(name)}: {(name.Contains('%') ? ValueHelper.ConvertToString(value / 100f) + "%" : value)}";
                lines.Add(AttributeTexts.Join(text, AttributeTexts.GetRange(name, row.GetSubDBC("RandomAttribute", attribute.ID)?.IntArray)));
            }

        return string.Join('\n', lines);
    }

    /// <summary>What a piece can still become; empty for most.</summary>
    /// <param name="wasBefore">It is the piece that has just been forged, shown as it was.</param>
    public static string GetHint(LocalSave.EquipOne equip, bool hasPowers, bool wasBefore)
    {
        if (!hasPowers)
            return wasBefore || EquipCanForgeElder(equip.EquipID, 1, -1) ? Text("此装备可以锻造为远古装备") : "";
        var rank = Math.Max(0, (equip.data?.SubQuality ?? 0) - (wasBefore ? 1 : 0));
        return wasBefore || EquipCanForgeElder(equip.EquipID, 2, rank + 2) ? Text($"此装备可以远古升阶_{rank}") : "";
    }

    /// <summary>What an ancient piece was forged from; -1 for others.</summary>
    public static int GetElderEquipLastID(int id) =>
        Tables.Equip_equip.GetBeanById(id) is { SubQuality: > 0 } && Tables.ItemCompound.GetBeanById(id)?.SrcMaterialItemID is [{ IntValue: > 0 and var source }, ..] ? source : -1;

    /// <param name="CompoundType">1 makes an ancient piece, 2 raises one.</param>
    private static bool EquipCanForgeElder(int EquipID, int CompoundType, int SubType)
    {
        if ((GameConfig.GetValue<int>(ForgeIsOpen) != 1 && GameConfig.GetValue<int>(StagesAreOpen) != 1)
            || (CompoundType == 2 && SubType > GameConfig.GetValue<int>(HighestStage)) || Tables.Equip_equip.GetBeanById(EquipID) is not { } piece)
            return false;
        return Tables.ItemCompound.GetAllGemList().Exists(recipe => recipe.Type == CompoundType && (recipe.SrcMaterialItemID ?? []).Any(source => source.IntValue == EquipID
            || (piece.GroupID >= 1 && source.IntArray is [var id, var group, var quality, ..] && group == piece.GroupID && quality == piece.Quality
                && Tables.Equip_equip.GetBeanById(id)?.StepLevel == piece.StepLevel)));
    }
}
