/*
 * Measures, on an arena with one hero, whether burdens make a battle harder and whether two of
 * them together still hold. The constructor gives the hero a very large HPMax; each test then adds
 * a skill or a buff and compares what it reads with the state before. Weigh turns a fight into a
 * row of numbers in which greater means harder, and StateOf sums up how freely the hero moves and
 * attacks. The two loops over the tables gather their findings in a list and assert on it at the
 * end, so one run names each bad row.
 */
using ClientLogic.GameCommon;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Battle.Tests;

/// <summary>What makes a battle harder does so, and two such things at once do not undo each other.</summary>
public sealed class BurdenTests : BattleTest
{
    /// <summary>The effect of a block of ice around somebody.</summary>
    private const int IceBlock = 2200005;

    private readonly EntityHero hero;

    public BurdenTests()
    {
        hero = Ground.AddHero();
        hero.ChangeWeapon(NoWeapon);
        // The hits of 10000 in Weigh are a hundred-thousandth of this, so he outlives them all.
        hero.m_EntityData.ExcuteAttributes("HPMax", 1000000000);
    }

    /// <summary>The player pays for a burden of the gods' realm with what he wins there, so each level has to count.</summary>
    [Fact]
    public void Each_level_of_a_gods_mischief_weighs_more()
    {
        var idle = new List<string>();
        var free = Weigh();
        foreach (var god in LocalModelManager.Instance.Skill_gods.GetAllBeans())
        {
            var skill = LocalModelManager.Instance.Skill_skill.GetBeanById(god.SkillID)!;
            var last = free;
            for (var level = 1; level <= skill.SkillLevel; level++)
            {
                // Put on for one measurement and taken off before the comparison, so the levels
                // never add up.
                hero.AddSkillOverLying(skill.SkillID, level);
                var now = Weigh();
                hero.RemoveSkillOverLying(skill.SkillID);
                // Some show only between the fights.
                if (level == 1 && now.SequenceEqual(free))
                    break;
                // Compared number by number with the level before: at least one must rise and none
                // may fall. From (5, 2), a level with (6, 2) passes, while (5, 2) again or (6, 1)
                // is noted.
                if (!now.Zip(last).Any(static pair => pair.First > pair.Second) || now.Zip(last).Any(static pair => pair.First < pair.Second))
                    idle.Add($"{skill.SkillName} {level}");
                last = now;
            }
        }

        Assert.Empty(idle);
        // The skills taken off must have left nothing behind, or later rows were measured against
        // a wrong start.
        Assert.Equal(free, Weigh());
    }

    /// <summary>One after the other they would be easier to beat than without the burden.</summary>
    [Fact]
    public void Who_has_to_win_in_time_meets_as_many_monsters_at_once_as_ever()
    {
        const int WaitingRoom = 9002014;
        const int BehindAnyDoor = 2002;
        LocalSave.Instance.BattleIn_Init();
        LocalSave.Instance.SetHeroMode(Station.Realm);
        hero.AddSkillOverLying(WaitingRoom, 1);
        var room = LocalModelManager.Instance.Level_main.GetAllBeans().First(static room => room is { StationType: Station.Realm, RanStartID: > 0 });
        var map = GameLogic.Release.MapCreatorCtrl;
        map.mRoomChildID = BehindAnyDoor;
        Build(room.StartMapID, room);
        Run(60);
        // Everybody planned for the room has to be active after these 60 frames; a monster held
        // back for later would make the count smaller.
        Assert.Equal(map.ranMonsterData!.Count, GameLogic.Release.Entity.GetActiveEntityCount());
    }

    [Fact]
    public void Greedy_gods_want_more_offerings_and_not_more_life()
    {
        const int GreedyGods = 9002002, Surcharge = 40;
        var spring = LocalModelManager.Instance.God_Spring.GetAllBeans().First(static row => row.GroupID == God_Spring.PaidWithLife);
        // Both prices are read before the skill is added, since only the second may change, and by
        // exactly 40.
        var (life, offerings) = (RunPrices.HpPriceOf(spring, offer: 0), RunPrices.PetSkillPrice(10));
        hero.AddSkillOverLying(GreedyGods, 1);
        Assert.Equal((life, offerings + Surcharge), (RunPrices.HpPriceOf(spring, offer: 0), RunPrices.PetSkillPrice(10)));
    }

    [Fact]
    public void Of_two_holds_neither_frees_who_is_held()
    {
        var faults = new List<string>();
        var foe = AddIdle(3, 3);
        var free = StateOf();
        var holds = new Dictionary<int, (float Speed, bool CanWalk, bool CanAttack)>();
        foreach (var row in LocalModelManager.Instance.Buff_alone.GetAllBeans().ToArray())
        {
            Give(row.BuffID);
            var held = StateOf();
            Take(row.BuffID);
            // Ice may leave at most a fifth of the speed: of a free speed of 5, no more than 1.
            if (row.FxId == IceBlock && held.CanWalk && held.Speed > free.Speed / 5)
                faults.Add($"who is frozen by {row.BuffID} walks on");
            // Only a buff that takes something away and is gone without trace once removed can be
            // paired; others would spoil the states that follow.
            if (StateOf() == free && (held.Speed < free.Speed || !held.CanWalk || !held.CanAttack))
                holds[row.BuffID] = held;
        }

        // Both orders of each pair are tried, so three holds make six rounds.
        foreach (var (first, alone) in holds)
            foreach (var (second, other) in holds.Where(hold => hold.Key != first))
            {
                Give(first);
                Give(second);
                var both = StateOf();
                // Together they must be at least as strict as the stricter one: alone at speeds 2
                // and 3, no more than 2, and what one of them forbids stays forbidden.
                if (both.Speed > Math.Min(alone.Speed, other.Speed) || (both.CanWalk && !(alone.CanWalk && other.CanWalk))
                    || (both.CanAttack && !(alone.CanAttack && other.CanAttack)))
                    faults.Add($"{first} and {second}: {both}");
                // Taking the second off must restore exactly the state under the first alone, not
                // set the hero free.
                Take(second);
                if (StateOf() != alone)
                    faults.Add($"{first} after {second}: {StateOf()}");
                Take(first);
            }

        // Without a single hold the loops above would have tried nothing and still passed.
        Assert.NotEmpty(holds);
        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Give(int buff) => GameLogic.SendBuff(hero, foe, buff);

        void Take(int buff) => GameLogic.SendRemoveBuff(hero, foe, buff);

        (float Speed, bool CanWalk, bool CanAttack) StateOf() => (hero.m_EntityData.GetSpeed(),
            !hero.IsRooted && !hero.m_EntityData.IsDizzy(), hero.IsAttackAllowed && !hero.m_EntityData.IsDizzy());
    }

    /// <summary>How hard a fight is in several ways, each time more for harder.</summary>
    private double[] Weigh()
    {
        var data = hero.m_EntityData;
        var foe = AddIdle(3, 3).m_EntityData;
        Run(1);
        var life = foe.MaxHP;
        var blocks = 0;
        // Counts hits of 1 up to the first that costs life, and that one too: a foe without blocks
        // gives 1, one that swallows three hits gives 4, and 20 is the limit.
        for (; blocks < 20 && foe.CurrentHP == life; blocks++)
            GameLogic.SendHit_Skill(foe.m_Entity, hero, -1);
        var secondsToWin = GameLogic.Release.MapCreatorCtrl.GetSkillSurvialTime();
        // The hero's speed is negated because a slower hero is worse off. Healing gives a negative
        // loss, so weaker healing rises from -10000 to, say, -5000. A time limit counts as its
        // inverse: 1/30 weighs more than 1/60, and no limit weighs 0.
        double[] weights =
        [
            Lost(() => GameLogic.SendHit_Skill(hero, foe.m_Entity, -10000)),
            Lost(() => GameLogic.SendHit_Trap(hero, -10000)),
            Lost(() => data.ExcuteAttributes("HPRecoverFixed", 10000)),
            life, foe.GetSpeed(), foe.attribute.AttackSpeed.Value, blocks,
            -data.GetSpeed(), data.attribute.EnemyNumPercent.Value, secondsToWin > 0 ? 1d / secondsToWin : 0,
        ];
        foe.m_Entity.DeInit();
        return weights;

        double Lost(Action change)
        {
            // Half of his life leaves room for both damage and healing, and each measurement
            // starts from the same point.
            data.CurrentHP = data.MaxHP / 2;
            var before = data.CurrentHP;
            change();
            return before - data.CurrentHP;
        }
    }
}
