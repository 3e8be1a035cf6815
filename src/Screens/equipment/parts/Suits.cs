using static TableTool.Goods_goods;

namespace Screens.Equipment;

/// <summary>Describes what suits give. Each tier of a suit needs a number of worn pieces.</summary>
public static class Suits
{
    private const string ActiveColor = "009473", InactiveColor = "8F8377";

    /// <summary>The suit that an item belongs to.</summary>
    public static Equip_equipSult? GetSultData(LocalSave.EquipOne? item) => Tables.Equip_equipSult.GetBeanById(item?.data?.SuitID ?? -1);

    /// <summary>How many pieces of a suit the hero wears.</summary>
    /// <param name="triedPiece">A piece that counts as if the hero wore it; null for none.</param>
    public static int GetSultWearCount(Equip_equipSult suit, LocalSave.EquipOne? triedPiece = null) =>
        Save.Equipment().RowsWith(triedPiece?.data).Count(piece => piece.SuitID == suit.ID);

    public static bool IsActive(Equip_equipSult suit, int tier, LocalSave.EquipOne? triedPiece = null) =>
        GetSultWearCount(suit, triedPiece) >= Save.Equipment().PiecesNeeded(tier, room: 0);

    /// <summary>The number of pieces that a tier needs, and a note if a skill of the hero has made it smaller.</summary>
    public static string TierTitle(int tier)
    {
        var neededPieces = Save.Equipment().PiecesNeeded(tier, room: 0);
        var title = Text("（%s1）套装", neededPieces);
        return neededPieces == tier ? title : AttributeTexts.Join(title, Text("华戒加成"));
    }

    /// <summary>What a tier gives, with the numbers that the battle uses.</summary>
    public static string TierText(Equip_equipSult suit, int tier, LocalSave.EquipOne? triedPiece = null)
    {
        // Written like the skills, which stand beside them.
        var attributes = GetGoodDatas(suit.AttributesOf(tier)).Select(GetGoodShowData).Select(static attribute =>
            AttributeTexts.JoinWithSpace(attribute.goodType, AttributeTexts.Join(attribute.symbol, attribute.value)));
        var skills = suit.SkillsOf(tier).Select(static skill =>
        {
            var numbers = Tables.Skill_skill.GetBeanById(skill)?.ArgsDescText.Values.FirstOrDefault() ?? [];
            return LanguageManager.Instance.GetSkillDesc(skill, numbers);
        });
        var color = IsActive(suit, tier, triedPiece) ? ActiveColor : InactiveColor;
        return AttributeTexts.GetStringColor(string.Join('\n', attributes.Concat(skills)), color);
    }

    /// <summary>What the suit of a worn piece no longer gives when another piece replaces it; empty for nothing.</summary>
    public static string LossFor(LocalSave.EquipOne triedPiece)
    {
        var suit = GetSultData(Save.Equipment().ItemAt(triedPiece.Position));
        return DescribeTiers("换装_失去套装", suit, triedPiece, tier => IsActive(suit!, tier) && !IsActive(suit!, tier, triedPiece));
    }

    /// <summary>What the suit of a piece begins to give when the hero puts it on; empty for nothing.</summary>
    public static string GainFor(LocalSave.EquipOne triedPiece)
    {
        var suit = GetSultData(triedPiece);
        return DescribeTiers("换装_得到套装", suit, triedPiece, tier => !IsActive(suit!, tier) && IsActive(suit!, tier, triedPiece));
    }

    /// <summary>Shows the icon of a tier in the frame of the item. It is grey until enough pieces are worn.</summary>
    public static void ShowTier(SceneObject cell, Equip_equipSult suit, int tier, int quality, LocalSave.EquipOne? triedPiece = null)
    {
        var frame = cell.GetComponent<Image>()!;
        var icon = cell.Find("icon")!.GetComponent<Image>()!;
        SpriteManager.GetCharUI($"CharUI_Quality{quality}", frame);
        var skill = suit.SkillsOf(tier).FirstOrDefault();
        if (skill > 0)
            SpriteManager.GetSkillIconByID(skill, icon);
        else if (GetGoodDatas(suit.AttributesOf(tier)).FirstOrDefault() is { } attribute)
            SpriteManager.GetBattle($"attribute{Tables.EquipAttr_Fight.GetAttrTypeNum(attribute.goodType)}", icon);
        frame.PaintMode = icon.PaintMode = IsActive(suit, tier, triedPiece) ? PaintMode.Normal : PaintMode.Gray;
    }

    /// <summary>Pairs each item with a copy of the template. Copies that are not needed are hidden until the next time.</summary>
    public static IEnumerable<(SceneObject Cell, T Item)> FillCells<T>(List<SceneObject> cells, SceneObject template, List<T> items)
    {
        while (cells.Count < items.Count)
            cells.Add(template.Copy(template.Transform.Parent!.SceneObject));
        foreach (var (index, cell) in cells.Index())
            cell.SetActive(index < items.Count);
        return cells.Zip(items);
    }

    private static string DescribeTiers([TextId] string words, Equip_equipSult? suit, LocalSave.EquipOne triedPiece, Predicate<int> isMeant)
    {
        var tiers = suit?.Tiers.Where(tier => isMeant(tier)).ToList() ?? [];
        return tiers.Count == 0 ? "" : Text(words, string.Join('\n', tiers.Select(tier => TierText(suit!, tier, triedPiece))));
    }
}
