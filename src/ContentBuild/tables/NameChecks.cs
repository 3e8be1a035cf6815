using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>Finds missing texts whose ids the game makes from a number in a row, such as the names of items.</summary>
internal sealed class NameChecks(LocalModelManager tables)
{
    public IEnumerable<TableFault> Run() =>
    [
        .. Each(tables.Currency_Info, "ID", row => MissingText($"货币名称{row.ID}", $"货币描述{row.ID}")),
        .. Each(tables.Equip_equip, "EquipIcon", row => MissingText($"装备名称{row.EquipIcon}")),
        .. Each(tables.Equip_equip, "EquipTips", row => MissingText($"装备描述{row.EquipTips}")),
        .. Each(tables.Equip_equip, "ExtParamSet", row => row.Workplace < 0 ? null : MissingText($"装备时间{row.Id}")),
        .. Each(tables.EquipAttr_Fight, "Attribute", row => MissingText($"Attr_{row.Attribute}")),
        .. Each(tables.God_Wish, "Attributes", row =>
            row.Attributes is { Length: > 0 } gain ? MissingText($"Attr_{gain.Split(' ')[0]}") : null),
        .. Each(tables.Skill_skill, "SkillIcon", row =>
            row.IsHidden ? null : MissingText($"技能名称{row.SkillIcon}", $"技能描述{row.SkillIcon}")),
        .. Each(tables.Skill_skill, "SkillID", row => row.IsHidden ? null : MissingText($"技能描述{row.SkillID}")),
        .. Each(tables.Stage_Level_stagechapter, "ID", row =>
            row.ID is > 100 and < 200 ? MissingText($"ChapterName_{row.ID - 100}", $"ChapterInfo_{row.ID - 100}") : null),
    ];

    private string? MissingText(params string[] ids)
    {
        var missing = Array.Find(ids, id => tables.Store.GetTable(LanguageTable.Name)?.GetRow(id) is null);
        return missing is null ? null : $"No language has the text '{missing}'.";
    }
}
