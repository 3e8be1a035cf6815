/*
 * Drives the game mode through rooms and checks when a door opens, when it has to stay shut and
 * what lies in the room. Most tests begin with EnterFirstRoom, which loads the tables, starts the
 * mode and passes room 0; then Meet places a monster and KillAllBut or ClearRoom fells whoever is
 * there. KillAllBut first drops the list of monsters still to come, while ClearRoom leaves it and
 * goes on until the door is open. Deaths and doors take effect over frames, so the helpers run the
 * battle before a test looks at the result.
 */
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Ui;
using Mvc.Patterns;

namespace Battle.Tests;

/// <summary>The first chapter from its entrance to its end, without windows: who would open one is answered here.</summary>
public sealed class ChapterTests : BattleTest
{
    /// <summary>It comes out of an elite monster that falls.</summary>
    private const int FizzChild = 3151;

    private static RoomGenerateBase Rooms => GameLogic.Release.Mode.RoomGenerate!;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    [Fact]
    public void A_hero_who_wins_every_fight_comes_through_the_whole_chapter()
    {
        TableTool.LocalModelManager.Instance.InitializeAll();
        GameLogic.Release.Mode.Init();
        Run(60);
        // Eleven rooms, 0 to 10, but only ten doors: in the last room no open door is asked for,
        // and the goods lying there at the end show that it was won.
        for (var room = 0; room <= 10; room++)
        {
            Assert.Equal(room, Rooms.GetCurrentRoomID());
            ClearRoom();
            Assert.True(room == 10 || Rooms.IsDoorOpen(), $"the door of room {room} stays closed: {string.Join("; ", Errors)}");
            if (room < 10)
                Rooms.EnterDoor("door");
        }

        Assert.Contains("Game/Goods/9100", string.Join(" ", Map.mGoodsList.Select(item => item.Name)));
        Assert.Equal("", string.Join("; ", Errors));
    }

    [Fact]
    public void A_monster_that_bursts_last_opens_the_door_though_nothing_comes_out_of_it()
    {
        const int bursts = 3248;
        EnterFirstRoom();
        Meet(bursts);
        KillAllBut(bursts);
        // The one who bursts still lives, so the door must be shut; only its own death may open
        // it.
        Assert.False(Rooms.IsDoorOpen());
        ClearRoom();
        Assert.True(Rooms.IsDoorOpen());
    }

    /// <summary>The next monsters are on their way when the time is over, or there are some that burst into others.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3061)]
    public void A_room_against_the_clock_is_won_whoever_is_there_when_its_time_is_over(int lastMonster)
    {
        var groups = TableTool.LocalModelManager.Instance.Level_monsterMain;
        var hero = EnterFirstRoom();
        hero.m_AttackCtrl!.SetCanAttack(false);
        // He neither kills nor falls, so the time of the room alone decides.
        hero.m_EntityData.Modify_Invincible(true);
        // The room's own monsters, those to come and those present, make way for the group chosen
        // below.
        groups.ClearCurrentList();
        GameLogic.Release.Entity.MonstersClear();
        var group = groups.GetAllBeans().First(static row => row is { Wave: < 1, SurvialTime: > 0 });
        // Has to be set before RepeatMonsters, which brings back the group the run remembers.
        Game.Save.LocalSave.Instance.RoomChance.MonsterGroup = group.ID;
        Map.isContinue = Map.isContinue2 = true; // the room has the monsters that the run remembers
        Map.RepeatMonsters();
        // Stops a quarter of a second early: for a group of 30 seconds that is frame 1785 of 1800.
        Run(group.SurvialTime * 60 - 15);
        GameLogic.Release.Entity.KillAllMonster();
        if (lastMonster != 0)
            Meet(lastMonster);
        // Killing everybody does not win the room while its time still runs.
        Assert.False(Rooms.CanOpenDoor());
        // Goes 45 frames beyond the end; by then whoever was left, the last monster included, must
        // be gone.
        Run(60);
        Assert.Empty(Monsters);
        ClearRoom();
        Assert.True(Rooms.IsDoorOpen());
    }

    [Fact]
    public void The_fight_goes_on_when_the_last_soul_brings_its_fighter_back()
    {
        const int fighter = 3025, soul = 3123, grave = 3125;
        EnterFirstRoom();
        Meet(grave);
        Meet(soul);
        // The hero's blows are weakened, so that he does not fell the soul or the fighter before
        // the test has seen them.
        GameLogic.Self!.m_EntityData.ExcuteAttributes("Attack%", -9900);
        KillAllBut(soul);
        // Waits up to twenty seconds, looking once a second, for the fighter to return.
        for (var second = 0; second < 20 && !Monsters.Any(monster => monster.ClassID == fighter); second++)
            Run(60);
        Run(60);
        // Exactly one fighter and nobody else: the soul is used up and has not brought back two.
        Assert.Equal([fighter], Monsters.Select(monster => monster.ClassID));
        Assert.False(Rooms.CanOpenDoor());
        ClearRoom();
        Assert.True(Rooms.IsDoorOpen());
    }

    [Fact]
    public void Who_comes_out_of_the_last_monster_keeps_the_room_shut_and_brings_no_second_chest()
    {
        EnterFirstRoom();
        ShadowChestTests.Grant();
        for (var round = 0; round < 2; round++)
        {
            Meet(FizzChild);
            // No monster placed here has the id 0, so nobody is spared. In the second round the
            // chest of the first must still be the only one.
            KillAllBut(0);
            Assert.Single(Singletons.Get<Scene>().Objects,
                static sceneObject => sceneObject.ActiveInHierarchy && sceneObject.GetComponent<HellBox>() is not null);
        }

        // With the chest forgotten, a second monster arrives half a second after the first has
        // fallen. It must keep the door shut, and its own fall must not bring another chest.
        Map.HellBox!.Forget();
        Meet(FizzChild);
        GameLogic.Release.Entity.KillAllMonster();
        Run(30);
        Meet(FizzChild);
        Run(60);
        Assert.False(Rooms.IsDoorOpen());
        ClearRoom();
        Assert.True(Rooms.IsDoorOpen());
        Assert.Equal(HellBoxData.None, Map.HellBox.HellBoxType);
    }

    [Fact]
    public void The_room_goes_on_when_the_last_soul_falls_while_a_chest_of_shadows_pays()
    {
        EnterFirstRoom();
        ShadowChestTests.Grant();
        Meet(FizzChild);
        KillAllBut(0);
        Assert.NotNull(Map.HellBox!.HellBoxItem);

        Map.CreateHellBoxMonster();
        Run(300);
        // The monsters of the chest are felled until it is ready to pay.
        while (!Map.HellBox.CanGetReward)
            KillAllBut(0);
        // This one falls just after the chest has begun clearing, and the room must still be won.
        Meet(FizzChild);
        Map.HellBox.Clearing();
        KillAllBut(0);
        ClearRoom();
        Assert.True(Rooms.IsDoorOpen());
    }

    [Fact]
    public void A_script_can_have_somebody_wait_in_a_room_that_is_won()
    {
        EnterFirstRoom();
        // Asked for during the fight, the event brings no wheel; the same call after the win does.
        Rooms.ShowEvent();
        Assert.DoesNotContain(Map.mGoodsList, static item => item.Name.EndsWith("wheel", StringComparison.Ordinal));
        ClearRoom();
        Rooms.ShowEvent();
        Assert.Contains(Map.mGoodsList, static item => item.Name.EndsWith("wheel", StringComparison.Ordinal));
    }

    [Fact]
    public void Skills_of_cards_cool_down_though_the_last_run_ended_at_open_doors()
    {
        TableTool.LocalModelManager.Instance.InitializeAll();
        Game.Save.LocalSave.Instance.SetCardSkill("cid_201", 1000001);
        // Stands for what the last run left behind: the cooldown is paused before the mode starts,
        // and starting it has to lift that.
        SkillCircleCtrl.PauseSkillCD(true);
        GameLogic.Release.Mode.Init();
        var cards = Singletons.Get<Templates>().Make("UIPanel/BattleUI/BattleLevelPanel")
            .GetComponentInChildren<SkillCircleCtrl>(alsoInactive: true)!;
        cards.UseLeftSkill();
        Run(30);
        // Half a second after use the icon must have begun to empty: a skill of ten seconds would
        // stand at 0.95. Exactly 1 would mean that the cooldown stands still.
        Assert.InRange(cards.SceneObject.FindDeep("leftSkillCDIcon")!.GetComponent<Image>()!.FillAmount, 0.9f, 0.999f);
    }

    private static List<EntityBase> Monsters => GameLogic.Release.Entity.GetEntities();

    private static EntityHero EnterFirstRoom()
    {
        TableTool.LocalModelManager.Instance.InitializeAll();
        GameLogic.Release.Mode.Init();
        Run(60);
        ClearRoom();
        Rooms.EnterDoor("door");
        Run(60);
        return GameLogic.Self!;
    }

    private static void Meet(int id) => Map.CreateEntityOneWorld(new() { entityid = id, x = 1, y = 3 }, null);

    private static void KillAllBut(int id)
    {
        // Dropped before the killing, so that no further wave takes the place of the dead.
        TableTool.LocalModelManager.Instance.Level_monsterMain.ClearCurrentList();
        // ToList takes a copy, since killing can change the list that is being walked through.
        foreach (var other in Monsters.Where(monster => monster.ClassID != id).ToList())
            other.KillSelf(showHpChange: false);
        Run(60);
    }

    /// <summary>Kills whoever comes, and closes the window of the event behind it.</summary>
    private static void ClearRoom()
    {
        // Gives up after sixty rounds of one second without a word, so callers assert the door
        // themselves.
        for (var second = 0; second < 60 && !Rooms.IsDoorOpen(); second++)
        {
            Run(60);
            GameLogic.Release.Entity.KillAllMonster();
            // The callback is used only while a thing with an event window lies in the room; a
            // Sleeper does not count as one.
            if (Facade.Instance.RetrieveProxy(TryCreateEventsProxy.NAME)?.Data is TryCreateEventsProxy.Transfer { Callback: { } close }
                && Map.mGoodsList.Exists(static item => item.GetComponent<EventWindowBase>() is not (null or Sleeper)))
                close();
        }
    }
}
