using ClientLogic.Data;
using Game.Battle;
using Game.Save;
using Game.Services;
using static TableTool.Goods_goods;

namespace TableTool;

/// <summary>All items, with the texts that tell the player what an item gives.</summary>
public sealed partial class Equip_equipModel(LocalModelManager tables) : LocalModel<Equip_equip, int>(tables)
{
    private const string PetPrefix = "EquipBaby:";

    private ILookup<int, int>? qualities;
    private List<int>? experienceItemIDs;

    /// <summary>Draws an item that gives experience to equipment; 0 when there is none.</summary>
    public int RandomEquipExp() =>
        PickRandom(experienceItemIDs ??= [.. GetAllBeans().Where(row => row.Overlying != 0).Select(row => row.Id)]);

    /// <param name="isNext">Not used.</param>
    public List<GoodData> GetEquipAttributes(LocalSave.EquipOne? equipment, bool isNext) => GetGoodDatas(FindRow(equipment)?.Attributes);

    /// <summary>The attributes in the form that the player reads, with what talents add to equipment.</summary>
    public List<GoodShowData> GetEquipShowAttrs(LocalSave.EquipOne? equipment, int level)
    {
        var shownAttributes = new List<GoodShowData>();
        foreach (var attribute in GetEquipAttributes(equipment, isNext: false))
        {
            attribute.value = MathF.Truncate(attribute.value * (1 + Tables.Player.GetEquipUpPercent(equipment!.Position)));
            shownAttributes.Add(ShownAttributeOf(attribute, equipment));
        }

        return shownAttributes;
    }

    /// <summary>The texts of the additional attributes and skills.</summary>
    public List<string> GetEquipShowAddAttributes(LocalSave.EquipOne? equipment)
    {
        var texts = new List<string>();
        foreach (var text in FindRow(equipment)?.AdditionTexts ?? [])
            if (int.TryParse(text, out var skill))
                texts.Add(LanguageManager.Instance.GetSkillContent(skill));
            else if (GetGoodData(text) is { } attribute)
                texts.Add(ShownAttributeOf(attribute, equipment!).ToString());
        return texts;
    }

    /// <summary>The texts of the skills, with the numbers that the item has rolled or with question marks.</summary>
    public List<string> GetEquipShowSkillAttributes(DItem? item, LocalSave.EquipOne? equipment)
    {
        return NonEmpty(GetSkills(equipment).Select(skill =>
        {
            // The table has the numbers with their units, which the rolled numbers lack.
            var written = Tables.Skill_skill.GetBeanById(skill)?.ArgsDescText.Values.FirstOrDefault() ?? [];
            var rolled = Enumerable.Range(0, 3).Select(i => RolledText(i, UnitOf(written.ElementAtOrDefault(i))));
            return LanguageManager.Instance.GetSkillDesc(skill, [.. rolled]);
        }));

        string RolledText(int index, string unit) => item is null ? "?" : item.Skills.SkillParam[index] + unit;

        static string UnitOf(string? writtenNumber) => writtenNumber?.EndsWith('%') == true ? "%" : "";
    }

    /// <summary>The texts of the skills, with the numbers for the item's step.</summary>
    public List<string> GetSkillAttributesFormLocal(LocalSave.EquipOne? equipment) => NonEmpty(
        from skill in equipment?.data?.AdditionSkillIds ?? []
        let numbers = Tables.Skill_skill.GetBeanById(skill)?.ArgsDescText.GetValueOrDefault(equipment!.data!.StepLevel)
        where numbers is { Length: > 0 }
        select LanguageManager.Instance.GetSkillDesc(skill, [.. numbers]));

    public List<int> GetSkills(LocalSave.EquipOne? equipment) => [.. FindRow(equipment)?.AdditionSkillIds ?? []];

    /// <summary>The range within which a recast draws each attribute, by the attribute's text id.</summary>
    public Dictionary<string, int[]?> GetRandomAttribute(Equip_equip row)
    {
        var ranges = new Dictionary<string, int[]?>();
        foreach (var entry in row.RandomAttributes ?? [])
            if (Tables.EquipAttr_Fight.GetBeanById(entry.KeyInt) is { } attribute)
                ranges.TryAdd("Attr_" + attribute.Attribute, entry.IntArray);
        return ranges;
    }

    protected override void OnReload()
    {
        qualities = null;
        experienceItemIDs = null;
    }

    private static int PickRandom(List<int> pool) => pool.Count == 0 ? 0 : pool[GameLogic.Random(0, pool.Count)];

    private static List<string> NonEmpty(IEnumerable<string> texts) => [.. texts.Where(text => text.Length > 0)];

    /// <summary>
    /// An attribute in the form that the player reads. For a pet's equipment the text tells whether it is for the master.
    /// </summary>
    private static GoodShowData ShownAttributeOf(GoodData attribute, LocalSave.EquipOne equipment)
    {
        var shownAttribute = GetGoodShowData(attribute);
        if (equipment.IsBaby && !attribute.goodType.Contains(PetPrefix))
            shownAttribute.goodType = LanguageManager.Instance.GetLanguageByTID("Attr_BabyParentContent") + shownAttribute.goodType;
        return shownAttribute;
    }

    private Equip_equip? FindRow(LocalSave.EquipOne? equipment) => equipment is null ? null : GetBeanById(equipment.EquipID);
}
