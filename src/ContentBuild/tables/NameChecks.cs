using System.Collections.Frozen;
using Engine;
using Game.Battle;
using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>Names that the game makes from what stands in a row: classes and texts. Each must be there.</summary>
internal sealed class NameChecks(LocalModelManager tables)
{
    private const int Soldier = 11, Elite = 12, Boss = 21; // EntityType

    public IEnumerable<TableFault> Run() => [.. Classes(), .. Texts()];

    private IEnumerable<TableFault> Classes() =>
    [
        .. Each(tables.Character_Char, "ActionAI", row =>
            row.TypeID is Soldier or Elite or Boss ? Unwritten<AIBase>(row.ActionAI ?? $"AI{row.CharID}") : null),
        .. Each(tables.Bullet, "ScriptName", row => row.ScriptName is null ? null : Unwritten<Component>(row.ScriptName)),
        .. Each(tables.Goods_goods, "DynamicScripts", row => First(row.ScriptDataList, script => Unwritten<Component>(script.ScriptName))),
        // Classes of one family share the last digit.
        .. Each(tables.Skill_skill, "Effects", row => First(row.Effects, id =>
            Unwritten<SkillAloneBase>($"SkillAlone{id}") is null ? null : Unwritten<SkillAloneBase>($"SkillAlone{id / 10 * 10}"))),
    ];

    private IEnumerable<TableFault> Texts() =>
    [
        .. Each(tables.Currency_Info, "ID", row => Untold($"货币名称{row.ID}", $"货币描述{row.ID}")),
        .. Each(tables.Equip_equip, "EquipIcon", row => Untold($"装备名称{row.EquipIcon}")),
        .. Each(tables.Equip_equip, "EquipTips", row => Untold($"装备描述{row.EquipTips}")),
        .. Each(tables.EquipAttr_Fight, "Attribute", row => Untold($"Attr_{row.Attribute}")),
        .. Each(tables.Skill_skill, "SkillIcon", row => Untold($"技能名称{row.SkillIcon}", $"技能描述{row.SkillIcon}")),
        .. Each(tables.Skill_skill, "SkillID", row => Untold($"技能描述{row.SkillID}")),
        .. Each(tables.Stage_Level_stagechapter, "ID", row =>
            row.ID is > 100 and < 200 ? Untold($"ChapterName_{row.ID - 100}", $"ChapterInfo_{row.ID - 100}") : null),
    ];

    private static string? First<T>(IEnumerable<T>? names, Func<T, string?> fault) => names?.Select(fault).FirstOrDefault(text => text is not null);

    private static string? Unwritten<T>(string name) where T : class => Known<T>.Names.Contains(name) ? null : $"There is no class {name}.";

    private string? Untold(params string[] ids) =>
        Array.Find(ids, id => tables.Store.GetTable(LanguageTable.Name)?.GetRow(id) is null) is { } missing
            ? $"No language has the text '{missing}'." : null;

    private static class Known<T> where T : class
    {
        public static readonly FrozenSet<string> Names = Family<T>.Names.ToFrozenSet();
    }
}
