using System.Collections.Frozen;
using Engine;
using Game.Battle;
using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>Classes that rows name. Each must be written: the game would do without what it does, and say nothing.</summary>
internal static class ClassChecks
{
    private const int Soldier = 11, Elite = 12, Boss = 21; // EntityType

    /// <summary>
    /// Plain balls, though there are bullets of that name: one is only a line that hurts nobody, the other turns, and is there for pets.
    /// </summary>
    private static readonly int[] plainBullets = [1024, 1205];

    public static IEnumerable<TableFault> Run(LocalModelManager tables) =>
    [
        .. Each(tables.Character_Char, "ActionAI", row =>
            row.TypeID is Soldier or Elite or Boss ? Unwritten<AIBase>(row.ActionAI ?? $"AI{row.CharID}") : null),
        .. Each(tables.Bullet, "ScriptName", row =>
            row.ScriptName is { } name ? Unwritten<Component>(name) ?? OtherBullet(row.ID, name) : null),
        .. Each(tables.Goods_goods, "DynamicScripts", row => First(row.ScriptDataList, script => Unwritten<Component>(script.ScriptName))),
        .. Each(tables.Skill_skill, "Effects", row => First(row.Effects ?? [], UnwrittenEffect)),
    ];

    private static string? First<T>(IEnumerable<T> values, Func<T, string?> fault) =>
        values.Select(fault).FirstOrDefault(text => text is not null);

    /// <summary>The effects of one family can share the class that ends with 0.</summary>
    private static string? UnwrittenEffect(int id) =>
        Known<SkillAloneBase>.Names.Contains($"SkillAlone{id / 10 * 10}") ? null : Unwritten<SkillAloneBase>($"SkillAlone{id}");

    /// <summary>Whoever has a bullet of his own fires that.</summary>
    private static string? OtherBullet(int weapon, string bullet)
    {
        var ownBullet = $"Bullet{weapon}";
        if (bullet == ownBullet || !Known<Component>.Names.Contains(ownBullet) || plainBullets.Contains(weapon))
            return null;
        return $"Weapon {weapon} has a bullet of its own, the class {ownBullet}, but this leads to {bullet}.";
    }

    private static string? Unwritten<T>(string name) where T : class =>
        Known<T>.Names.Contains(name) ? null : $"There is no class {name}: write it, or name one that there is.";

    private static class Known<T> where T : class
    {
        public static readonly FrozenSet<string> Names = Family<T>.Names.ToFrozenSet();
    }
}
