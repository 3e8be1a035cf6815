using System.Collections.Frozen;
using Engine;
using Game.Battle;
using TableTool;
using static ContentBuild.TableRules;

namespace ContentBuild;

/// <summary>
/// Finds classes that rows name and nobody has written. The game would report nothing and go on without them.
/// </summary>
internal static class ClassChecks
{
    /// <summary>
    /// Weapons that fire a plain ball, though there are classes Bullet1024 and Bullet1205: the first is only a line that hurts nobody,
    /// the second turns and belongs to pets.
    /// </summary>
    private static readonly int[] plainBallWeapons = [1024, 1205];

    public static IEnumerable<TableFault> Run(LocalModelManager tables) =>
    [
        .. Each(tables.Character_Char, "ActionAI", row =>
            IsMonster(row) ? MissingClassFault<AIBase>(row.ActionAI ?? $"AI{row.CharID}") : null),
        .. Each(tables.Bullet, "ScriptName", row =>
            row.ScriptName is { } name ? MissingClassFault<Component>(name) ?? BulletClassFault(row.ID, name) : null),
        .. Each(tables.Goods_goods, "DynamicScripts", row =>
            FirstFault(row.ScriptDataList, script => MissingClassFault<Component>(script.ScriptName))),
        .. Each(tables.Skill_skill, "Effects", row => FirstFault(row.Effects ?? [], MissingEffectFault)),
    ];

    public static bool IsMonster(Character_Char row) => (EntityType)row.TypeID is EntityType.Soldier or EntityType.Elite or EntityType.Boss;

    private static string? FirstFault<T>(IEnumerable<T> values, Func<T, string?> check) =>
        values.Select(check).FirstOrDefault(static fault => fault is not null);

    /// <summary>Effects whose ids differ only in the last digit can share a class: SkillAlone1230 serves 1231 to 1239 too.</summary>
    private static string? MissingEffectFault(int id) =>
        ClassesOf<SkillAloneBase>.Names.Contains($"SkillAlone{id / 10 * 10}") ? null : MissingClassFault<SkillAloneBase>($"SkillAlone{id}");

    /// <summary>A weapon for which there is a bullet class with its number must fire that one.</summary>
    private static string? BulletClassFault(int weapon, string bullet)
    {
        var ownBullet = $"Bullet{weapon}";
        if (bullet == ownBullet || !ClassesOf<Component>.Names.Contains(ownBullet) || plainBallWeapons.Contains(weapon))
            return null;
        return $"Weapon {weapon} has a bullet of its own, the class {ownBullet}, but this leads to {bullet}.";
    }

    private static string? MissingClassFault<T>(string name) where T : class =>
        ClassesOf<T>.Names.Contains(name) ? null : $"There is no class {name}: write it, or name one that there is.";

    /// <summary>The names of all classes that are a T.</summary>
    private static class ClassesOf<T> where T : class
    {
        public static readonly FrozenSet<string> Names = Family<T>.Names.ToFrozenSet();
    }
}
