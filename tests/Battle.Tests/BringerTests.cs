using Game.Battle;
using Game.Save;
using TableTool;

namespace Battle.Tests;

/// <summary>Skills that bring buffs by the way, in fights as they are played.</summary>
public sealed class BringerTests : BattleTest
{
    private const int Weak = 3001, Minute = 3600;

    private readonly HashSet<int> seen = [];

    [Theory]
    [InlineData(1005600, 1000300)] // caltrops
    [InlineData(1005700, 1000404)] // a burst of speed
    [InlineData(1009577, 10007001)] // a sun burst
    [InlineData(1009587, 10003020)] // a shield, and what comes after it
    [InlineData(1009587, 9017)]
    [InlineData(9000505, 90005040)] // a burst of poison
    [InlineData(9004112, 1016)] // a thread
    [InlineData(9004130, 1000600)] // lances around the hero
    [InlineData(9000529, 9053)] // breath
    [InlineData(9000538, 6008)] // mud
    [InlineData(9000540, 6011)] // an egg
    [InlineData(9004060, 9044)] // honey
    [InlineData(9004131, 8010)] // a soft spot
    [InlineData(1009563, 8007)] // a drum
    public void What_a_skill_strengthens_comes_with_it(int skill, int buff)
    {
        var hero = Begin();
        hero.AddSkillInternal(skill, 1);
        FightUntil(buff);
    }

    [Theory]
    [InlineData(9000540, 6011, 0)] // an egg
    [InlineData(1021011, 1081, 3)] // a picnic
    public void What_comes_once_in_a_room_comes_in_the_next_battle_too(int skill, int buff, int room)
    {
        var hero = Begin();
        hero.AddSkillInternal(skill, 1);
        for (var battle = 1; battle <= 2; battle++)
        {
            // Nobody comes through a door to the first room.
            if (room > 0)
                EnterRoom(room);
            FightUntil(buff);
            GameLogic.Release.Entity.MonstersClear();
            GameLogic.Release.MapEffect.Clear();
            AddTank();
            seen.Clear();
            LocalSave.Instance.RoomChance.Clear();
        }
    }

    [Theory]
    [InlineData(9001021, 1090)]
    [InlineData(9001022, 1091)]
    [InlineData(9001023, 2007)]
    [InlineData(9001024, 5001)]
    public void Shots_of_elites_bring_more_than_a_wound(int skill, int buff)
    {
        var hero = Begin();
        Ground.Add(Turret, 2, 0)!.AddSkillInternal(skill, 1);
        for (var frame = 0; frame < Minute && !hero.HaveBuff(buff); frame++)
            Run(1);
        Assert.True(hero.HaveBuff(buff));
    }

    private EntityHero Begin()
    {
        var hero = Ground.AddHero();
        hero.m_EntityData.ExcuteAttributes("HPMax + 1000000");
        AddTank();
        hero.OnBuffUpdate += (_, buff, isGiven) =>
        {
            if (isGiven)
                seen.Add(buff);
        };
        return hero;
    }

    private void AddTank() => Ground.Add(Turret, 0, -3.5f)!.m_EntityData.ExcuteAttributes("HPMax", 100000000);

    private void FightUntil([IdOf("Buff_alone")] int buff)
    {
        var hero = GameLogic.Self!;
        for (var frame = 0; frame < Minute && !seen.Contains(buff); frame++)
        {
            if (frame % 60 == 0)
                GameLogic.SendHit_Skill(Ground.Add(Weak, 1, 3)!, hero, -100000, 0);
            if (frame % 120 == 30)
                GameLogic.SendHit_Skill(hero, hero.m_HatredTarget, -1, 0);
            Walk(hero, frame);
            Run(1);
        }

        Assert.Contains(buff, seen);
    }

    /// <summary>Up and down, past the turret.</summary>
    private static void Walk(EntityHero hero, int frame)
    {
        var stick = new JoyData
        {
            name = ConstString.MoveJoy,
            direction = new(0, 0, frame % 240 < 120 ? 1 : -1),
            action = AnimationCtrlBase.Run,
        };
        if (frame % 120 == 0)
            hero.m_MoveCtrl!.AIMoveStart(stick);
        else if (frame % 120 < 40)
            hero.m_MoveCtrl!.AIMoving(stick);
        else if (frame % 120 == 40)
            hero.m_MoveCtrl!.AIMoveEnd();
    }
}
