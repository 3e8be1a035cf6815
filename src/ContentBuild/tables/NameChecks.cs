using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>Finds missing texts whose ids the game makes from a number in a row, such as the names of items.</summary>
internal sealed class NameChecks(LocalModelManager tables)
{
    public IEnumerable<TableFault> Run() =>
    [
        .. Each(tables.Currency_Info, "ID", row => MissingTextFault($"货币名称{row.ID}", $"货币描述{row.ID}")),
        .. Each(tables.Equip_equip, "EquipIcon", row => MissingTextFault($"装备名称{row.EquipIcon}")),
        .. Each(tables.Equip_equip, "EquipTips", row => MissingTextFault($"装备描述{row.EquipTips}")),
        .. Each(tables.Equip_equip, "ExtParamSet", row => row.WorkplaceId < 0 ? null : MissingTextFault($"装备时间{row.Id}")),
        .. Each(tables.EquipAttr_Fight, "Attribute", row => MissingTextFault($"Attr_{row.Attribute}")),
        .. Each(tables.God_Wish, "Attributes", row =>
            row.Attributes is { Length: > 0 } gain ? MissingTextFault($"Attr_{gain.Split(' ')[0]}") : null),
        .. Each(tables.Skill_skill, "SkillIcon", row =>
            row.IsHidden ? null : MissingTextFault($"技能名称{row.SkillIcon}", $"技能描述{row.SkillIcon}")),
        .. Each(tables.Skill_skill, "SkillID", row => row.IsHidden ? null : MissingTextFault($"技能描述{row.SkillID}")),
        .. Each(tables.Stage_Level_stagechapter, "ID", row =>
            row.ID is > 100 and < 200 ? MissingTextFault($"ChapterName_{row.ID - 100}", $"ChapterInfo_{row.ID - 100}") : null),
    ];

    private string? MissingTextFault(params string[] ids)
    {
        var missing = Array.Find(ids, id => tables.Store.GetTable(LanguageTable.Name)?.GetRow(id) is null);
        return missing is null ? null : $"No language has the text '{missing}'.";
    }
}
