using System.Collections.Frozen;
using Engine;
using Game.Battle;
using TableTool;

namespace ContentBuild;

/// <summary>
/// Classes that rows name. Tables may be filled before they are written: until then such a row waits, and the game does
/// without what it would do.
/// </summary>
internal static class ClassChecks
{
    private const int Soldier = 11, Elite = 12, Boss = 21; // EntityType

    /// <summary>The rows that wait, each with the class that it names.</summary>
    public static IEnumerable<string> Waiting(LocalModelManager tables) =>
    [
        .. Waiting<Character_Char, AIBase>(tables.Character_Char, row => row.TypeID is Soldier or Elite or Boss ? [row.ActionAI ?? $"AI{row.CharID}"] : []),
        .. Waiting<Bullet_bullet, Component>(tables.Bullet, row => row.ScriptName is { } name ? [name] : []),
        .. Waiting<Goods_goods, Component>(tables.Goods_goods, row => row.ScriptDataList.Select(script => script.ScriptName)),
        .. Waiting<Skill_skill, SkillAloneBase>(tables.Skill_skill, row => (row.Effects ?? []).Select(id =>
            // Classes of one family share the last digit.
            Known<SkillAloneBase>.Names.Contains($"SkillAlone{id / 10 * 10}") ? $"SkillAlone{id / 10 * 10}" : $"SkillAlone{id}")),
    ];

    private static IEnumerable<string> Waiting<T, TClass>(LocalModel<T, int> table, Func<T, IEnumerable<string>> classes)
        where T : LocalBean<int>, ITableRow, new() where TClass : class =>
        from row in table.GetAllBeans().Zip(table.GetBeanKeyList())
        from name in classes(row.First)
        where !Known<TClass>.Names.Contains(name)
        select $"{table.Filename} {row.Second}: {name}";

    private static class Known<T> where T : class
    {
        public static readonly FrozenSet<string> Names = Family<T>.Names.ToFrozenSet();
    }
}
