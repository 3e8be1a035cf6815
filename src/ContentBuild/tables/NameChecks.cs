using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>Texts whose ids the game makes from what stands in a row. Each must be there.</summary>
internal sealed class NameChecks(LocalModelManager tables)
{
    public IEnumerable<TableFault> Run() =>
    [
        .. Each(tables.Currency_Info, "ID", row => Untold($"货币名称{row.ID}", $"货币描述{row.ID}")),
        .. Each(tables.Equip_equip, "EquipIcon", row => Untold($"装备名称{row.EquipIcon}")),
        .. Each(tables.Equip_equip, "EquipTips", row => Untold($"装备描述{row.EquipTips}")),
        .. Each(tables.Equip_equip, "ExtParamSet", row => row.Workplace < 0 ? null : Untold($"装备时间{row.Id}")),
        .. Each(tables.EquipAttr_Fight, "Attribute", row => Untold($"Attr_{row.Attribute}")),
        .. Each(tables.God_Wish, "Attributes", row =>
            row.Attributes is { Length: > 0 } gain ? Untold($"Attr_{gain.Split(' ')[0]}") : null),
        .. Each(tables.Skill_skill, "SkillIcon", row =>
            row.IsHidden ? null : Untold($"技能名称{row.SkillIcon}", $"技能描述{row.SkillIcon}")),
        .. Each(tables.Skill_skill, "SkillID", row => row.IsHidden ? null : Untold($"技能描述{row.SkillID}")),
        .. Each(tables.Stage_Level_stagechapter, "ID", row =>
            row.ID is > 100 and < 200 ? Untold($"ChapterName_{row.ID - 100}", $"ChapterInfo_{row.ID - 100}") : null),
    ];

    private string? Untold(params string[] ids)
    {
        var missing = Array.Find(ids, id => tables.Store.GetTable(LanguageTable.Name)?.GetRow(id) is null);
        return missing is null ? null : $"No language has the text '{missing}'.";
    }
}
