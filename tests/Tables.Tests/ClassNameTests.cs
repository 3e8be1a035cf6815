using Engine;
using Game.Battle;

namespace Tables.Tests;

/// <summary>Classes that are made by a number in a row. Without such a row nothing in the game leads to them.</summary>
public sealed class ClassNameTests : TableTest
{
    /// <summary>Why a class has no row.</summary>
    private static readonly Dictionary<string, string> spare = new()
    {
        ["Bullet1024"] = "is only a line and hurts nobody: its two monsters keep their ball",
        ["EntityAttack8005"] = "nobody has the weapon",
        ["SkillAlone1001"] = "no skill names another one",
        ["SkillAlone1061"] = "no skill makes the stranger behind a boss always the demon",
        ["SkillAlone1069"] = "masteries do nothing yet",
        ["SkillAlone3001"] = "no skill ends with a room",
    };

    /// <summary>What these do would stand in their rows, and no skill needs them.</summary>
    private static readonly int[] emptyEffects = [1017, 1018, 1019, 1049, 1068, 3004, 3005, 1002005, 1008900, 9000504, 9100001];

    /// <summary>The hero's first four weapons could come in three ranks more.</summary>
    private static readonly int[] laterRanks = [.. from kind in Enumerable.Range(1, 4)
        from rank in Enumerable.Range(2, 3)
        select 1010000 + kind * 100 + rank];

    [Fact]
    public void Each_numbered_class_is_named_by_a_row()
    {
        Start();
        Game.Catalogue.Register();
        Behaviours.Catalogue.Register();
        HashSet<string> named =
        [
            .. Models.Bullet.GetAllBeans().Select(static row => row.ScriptName!),
            .. Models.Weapon_weapon.GetAllBeans()
                .SelectMany(static row => (string[])[$"Weapon{row.WeaponID}", $"Weapon{row.BulletID}", $"EntityAttack{row.WeaponID}"]),
            .. Models.Buff_alone.GetAllBeans().Select(static row => $"BuffAlone{row.ScriptBuffID}"),
            .. Models.Skill_skill.GetAllBeans().SelectMany(static row => row.Effects ?? [])
                .SelectMany(static id => (string[])[$"SkillAlone{id}", $"SkillAlone{id / 10 * 10}"]),
            .. Models.Character_Char.GetAllBeans().SelectMany(static row => (string[])[$"AI{row.CharID}", row.ActionAI ?? ""]),
            .. Models.Goods_goods.GetAllBeans().SelectMany(static row => row.ScriptDataList).Select(static script => script.ScriptName),
        ];
        string[] exempt =
        [
            .. spare.Keys, .. emptyEffects.Select(static id => $"SkillAlone{id}"),
            .. laterRanks.Select(static id => $"Weapon{id}"),
        ];
        string[] classes = [.. Numbered<Component>("Bullet",
            "Goods"), .. Numbered<WeaponBase>("Weapon"), .. Numbered<EntityAttackBase>("EntityAttack"),
            .. Numbered<BuffAloneBase>("BuffAlone"), .. Numbered<SkillAloneBase>("SkillAlone"), .. Numbered<AIBase>("AI")];

        Assert.True(classes.Length > 1500);
        Assert.Equal("",
            string.Join('\n',
                classes.Except(named).Except(exempt)
                    .Select(static name => $"No row names {name}: give it one in its table, or say here why it has none.")));
        Assert.Equal("",
            string.Join('\n',
                exempt.Where(name => named.Contains(name) || !classes.Contains(name))
                    .Select(static name => $"{name} is named by a row, or gone: take it out here.")));
    }

    private static IEnumerable<string> Numbered<T>(params string[] kinds) where T : class =>
        Family<T>.Names.Where(name =>
            kinds.Any(kind => name.StartsWith(kind, StringComparison.Ordinal) && int.TryParse(name.AsSpan(kind.Length), out _)));
}
