using Engine;
using Game.Battle;

namespace Battle.Tests;

/// <summary>Every class of fighters lives a whole life.</summary>
public sealed class KindTests : BattleTest
{
    public static TheoryData<string> Kinds() => [.. typeof(EntityBase).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(EntityBase)) && !type.IsAbstract && type != typeof(EntityHero))
        .Select(type => type.Name).Order()];

    [Theory]
    [MemberData(nameof(Kinds))]
    public void It_comes_is_hit_dies_and_comes_again(string kind)
    {
        var hero = Ground.AddHero();
        Run(5);
        var node = Singletons.Get<Templates>().Make("Game/Soldier/SoldierNode");
        node.Transform.SetParent(GameNode.m_Monster.Transform);
        for (var life = 0; life < 2; life++)
        {
            var fighter = (EntityBase)node.AddComponent(Component.Create(kind)!);
            node.SetActive(true);
            fighter.Init(kind.Contains("Boss") ? 5001 : 3020, 1);
            fighter.SetPosition(new(1, 0, 1));
            Run(20);
            GameLogic.SendHit_Skill(fighter, hero, -10, 0);
            fighter.SetHitted(new(), false);
            Run(20);
            fighter.OnReduceHP(hero, -1000000, null, false);
            Run(90);
            fighter.DeInit();
            Run(5);
        }

        // Those of later chapters have no rows yet.
        var faults = Errors.Where(line => !line.StartsWith("There is no ") && !line.StartsWith("weapon_id,not find")).ToList();
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
