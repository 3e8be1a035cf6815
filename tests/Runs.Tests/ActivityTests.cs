/*
 * Plays treasure stages, challenges and the practice ground in the running game against a local
 * server, then checks how they end, what they pay and what they leave behind. Begin prepares a
 * player and starts an activity with a strong, invincible hero; tests about falling take that
 * invincibility away again, and the tests of practice, revival and a run given up prepare their
 * own player. The game moves on only while a script or loop runs frames, so each check comes after
 * a Play, PlayUntil or Loop.RunFrame. FightToTheEnd leaves the window of the end open, and
 * SeeVideo needs it there.
 */
using System.Numerics;
using Com.Define;
using Com.Main;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Lua;
using TableTool;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>Treasure stages and challenges, from their start to what they pay.</summary>
public sealed class ActivityTests : RunTest
{
    private static BattleModuleData Battle => GameLogic.Hold.BattleData;

    /// <summary>
    /// Single demands that the server has just one player, so this throws before anybody has come
    /// home. It is looked up anew at each use and so gives the server's present state, not the
    /// client's.
    /// </summary>
    private LocalServer.Character Player => Server.Players.Values.Single().Character!;

    /// <summary>
    /// Starts an activity as the next one due to this player. Errors are cleared last, so a test
    /// that checks them sees only what came up after the start.
    /// </summary>
    private void Begin(int activity)
    {
        ComeHomeWith(player =>
        {
            player.Progress.Level = 30;
            // As many challenges are done as come before this one: 2104 gives 3, and 2101 gives 0.
            // Treasure stages have smaller numbers, such as 1011, and would fall below zero
            // without the Max.
            player.Memory.Challenges = Math.Max(0, activity - 2101);
            player.Run.GetCurWeeksInfo(0).CurStage = 4; // videos wait for the third chapter
        });
        var record = LocalSave.Instance.mChallengeData;
        record.ChallengeID = activity;
        Assert.True(GameLogic.PlayBattle_Activity(activity));
        Play("seed 1\nwait Battle\nrun 4");
        Hero.m_EntityData.ExcuteAttributes("Attack% + 900");
        Hero.m_EntityData.Modify_Invincible(true);
        Errors.Clear();
    }

    /// <summary>
    /// Y is set to 0 so that a mark and a fire on the same cell compare as equal whatever their
    /// heights. The query is lazy: each enumeration looks at the scene as it is at that moment.
    /// </summary>
    private static IEnumerable<Vector3> Shown(string effect) => Engine.Singletons.Get<Engine.Scene>().Objects
        .Where(shown => shown.ActiveInHierarchy && shown.Name == $"Game/Effects/{effect}")
        .Select(static shown => shown.Transform.Position with { Y = 0 });

    /// <summary>
    /// The bot may stop because its time is up, so the open window is what proves an end; the
    /// message then tells the room where the hero got stuck. Whether he won is left to the caller.
    /// </summary>
    private void FightToTheEnd(int most = 400)
    {
        Play($"bot {most} 0.6");
        Assert.True(WindowUI.IsWindowOpened(WindowID.WindowID_GameOver),
            $"The hero is still in room {GameLogic.Release.Mode.GetCurrentRoomID()} of {Battle.ActiveID}.");
    }

    /// <summary>The end of a battle offers half of its gold again, if there was any.</summary>
    private void SeeVideo(int before)
    {
        // The reward must be in the purse by now, so callers let the game run on after the end,
        // and they pass the amount they read before the fight.
        var won = Player.Purse.GetAmount(Gold) - before;
        Assert.Equal(won > 0, WindowUI.GetView(WindowID.WindowID_GameOver)!.FindDeep("AdvButton")!.ActiveInHierarchy);
        if (won == 0)
            return;
        Play("click AdvButton\nrun 40");
        // The half is rounded down by integer division: with 100 before and 25 won, the video adds
        // 12 and the purse holds 137.
        Assert.Equal(before + won + won / 2, Player.Purse.GetAmount(Gold));
    }

    /// <summary>A god still waits there, and the door behind him.</summary>
    [Fact]
    public void A_run_that_was_given_up_does_not_go_on_behind_the_wheel_of_chests()
    {
        const int chests = 1021;
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 30;
            player.Run.GetCurWeeksInfo(0).CurStage = 4;
        });
        Play("click Button_2/Button\nrun 1.5\nclick Button_Start\nwait Battle\nrun 6");
        // The run is given up only once an event holds a callback. Left earlier, it would have
        // nothing pending that could reach into the next battle, and the test would prove nothing.
        PlayUntil(static () => Map.RoomID > 0 && TryCreateEventsProxy.Arguments?.Callback is not null);
        Play("click Button_Pause\nrun 1\nclick Button_Home\nrun 1\nclick Button_Sure\nrun 5");
        Assert.True(GameLogic.PlayBattle_Activity(chests));
        Play("wait Battle\nrun 4\nopen 18\nrun 1\nclose 18\nrun 3");
        Assert.False(GameLogic.PausedDmg); // the guards of the chests would hurt nobody
    }

    [Fact]
    public void Who_stands_still_among_bombs_falls_and_wins_nothing()
    {
        Begin(2104);
        Hero.m_EntityData.Modify_Invincible(false);
        Play("run 34");
        Assert.True(WindowUI.IsWindowOpened(WindowID.WindowID_GameOver));
        Assert.False(Battle.Win);
        // Begin(2104) counted 3 challenges as done; a defeat must leave both that count and the
        // challenge that is due as they were.
        Assert.Equal((2104, 3), (LocalSave.Instance.Challenge_GetID(), Player.Memory.Challenges));
    }

    [Fact]
    public void Who_stays_in_the_first_room_has_survived_nothing()
    {
        Begin(2106);
        // The hero is still invincible from Begin, so he cannot fall, and a window of the end
        // could only mean that waiting alone had finished the challenge.
        Play("run 60");
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_GameOver));
    }

    [Fact]
    public void Who_leaves_the_marked_cells_survives_the_bombs()
    {
        Begin(2104);
        // Without this the victory would say nothing about the bot's way round the bombs.
        Hero.m_EntityData.Modify_Invincible(false);
        Play("bot 40 0.6\nrun 1");
        Assert.True(Battle.Win);
    }

    [Fact]
    public void Bombs_that_fall_when_the_time_is_over_hurt_nobody()
    {
        Begin(2104);
        // Frames are run one at a time to stop in the very frame in which the window opens, while
        // cells are still marked; First below throws if none is.
        while (!WindowUI.IsWindowOpened(WindowID.WindowID_GameOver))
            Loop.RunFrame();
        Hero.m_EntityData.Modify_Invincible(false);
        Hero.SetPosition(Shown("bombcell").First());
        var hits = 0;
        Hero.OnHitted += (_, _, _) => hits++;
        Play("run 3");
        Assert.Equal(0, hits);
    }

    [Fact]
    public void A_god_who_is_reached_as_the_time_runs_out_offers_nothing()
    {
        Begin(2108);
        var map = GameLogic.Release.MapCreatorCtrl;
        map.CreateDropGood(9001);
        Play("run 1");
        Hero.SetPosition(map.mGoodsList[^1].Transform.Position);
        // Long enough to reach the god and too short for his window to open, so that the end falls
        // between the two.
        Play("run 0.1");
        Activities.End(isWin: false);
        Play("run 3");
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_GetSkillList));
    }

    [Fact]
    public void Bombs_burn_the_cells_that_were_marked_and_no_others()
    {
        Begin(2104);
        // Marks are gathered over all frames up to the first fire, since a mark need not be there
        // any more when its cell burns. The limit of 600 frames keeps the test from running for
        // ever if nothing burns.
        HashSet<Vector3> marked = [], burning = [];
        for (var frame = 0; burning.Count == 0 && frame < 600; frame++)
        {
            Loop.RunFrame();
            marked.UnionWith(Shown("bombcell"));
            burning.UnionWith(Shown("cellfire"));
        }

        Assert.NotEmpty(burning);
        // Sets have no order of their own, so both are sorted by X and then Z before they are
        // compared one by one.
        Assert.Equal(marked.OrderBy(static cell => (cell.X, cell.Z)), burning.OrderBy(static cell => (cell.X, cell.Z)));
    }

    [Fact]
    public void Nobody_stands_and_nothing_lies_in_a_stone_of_the_next_wave()
    {
        Begin(2103);
        Hero.ChangeWeapon(0);
        GameLogic.Release.Mode.CreateGoods(new(4, 0, 6), [new(FoodType.eHP, FoodOneType.eHP0020, 0)], radius: 0);
        while (Map.RoomID < 3)
            Loop.RunFrame();
        var monster = GameLogic.Release.Entity.GetEntities()[0];
        var heart = Map.mFoodsList[0].Transform;
        // Turns a running number into a cell, row by row: on a map 10 wide, 23 becomes column 3 of
        // row 2.
        var cells = Enumerable.Range(0, Map.width * Map.height).Select(static i => new RoomCell(i % Map.width, i / Map.width));
        // Heart and monster are put into the first cell that is taken, as if a stone had come up
        // where they were.
        heart.Position = Map.GetWorldPosition(cells.First(static cell => !Map.IsEmpty(cell)));
        monster.SetPosition(heart.Position);
        var largestStep = 0f;
        for (var frame = 0; frame < 80; frame++)
        {
            // Measured from after the monster was put into the stone, so the test's own leap does
            // not count, only how the game brings it out.
            var before = monster.position;
            Loop.RunFrame();
            largestStep = Math.Max(largestStep, Vector3.Distance(before, monster.position));
        }

        Assert.InRange(largestStep, 0, 0.5f); // nobody leaps out of sight
        Assert.True(Map.IsEmpty(Map.GetRoomXY(monster.position)));
        Assert.True(Map.IsEmpty(Map.GetRoomXY(heart.Position)));
    }

    /// <summary>
    /// FindAll gives a list of its own, so a mouse stays in it even if the game drops her later,
    /// and a check for dead ones still sees her.
    /// </summary>
    private static List<EntityBase> FindMice()
    {
        const int Mouse = 3106;
        return GameLogic.Release.Entity.GetEntities().FindAll(static entity => entity.ClassID == Mouse);
    }

    [Fact]
    public void Mice_that_come_out_of_the_dark_touch_nobody()
    {
        Begin(2110);
        var mouse = FindMice()[0];
        // Puts the hero on the other side of the middle, at least 9 away: a mouse at Z 3 has him
        // at -9, one at -3 has him at 9. From there she must be hidden.
        Hero.SetPosition(mouse.position with { Z = mouse.position.Z > 0 ? -9 : 9 });
        Play("run 0.1");
        Assert.False(mouse.GetMeshShow());
        Hero.SetPosition(mouse.position);
        Play("run 0.1");
        Assert.True(mouse.GetMeshShow());
        // She is visible now and the hero stands right on her, yet her collider must still be off.
        Assert.False(mouse.GetColliderEnable());
    }

    [Fact]
    public void Among_bombs_two_mice_run_to_where_it_is_safe()
    {
        Begin(2104);
        Play("seed 1\nrun 2");
        var mice = FindMice();
        Assert.Equal(2, mice.Count);
        var map = GameLogic.Release.MapCreatorCtrl;
        var safe = 0;
        var lucky = 0f;
        for (var i = 0; i < 25; i++)
        {
            Play("run 1");
            safe += mice.Count(mouse => !map.Bomberman_is_danger(map.GetRoomXY(mouse.position)));
            // What two mice would reach by chance: twice the share of cells without danger. If 60
            // of 100 cells hold 0, that is 1.2 a second, or 30 in 25 seconds, and the mice would
            // have to be safe more than 45 times out of 50.
            lucky += 2f * map.Bomberman_GetDanger().Cast<int>().Count(static cell => cell == 0) / map.Bomberman_GetDanger().Length;
        }

        Assert.True(safe > 1.5f * lucky, $"{safe} times safe; who stands still, {lucky} times");
        Assert.All(mice, static mouse => Assert.False(mouse.GetIsDead()));
        Assert.Null(Hero.m_HatredTarget);
    }

    public static TheoryData<int> Challenges => [.. Enumerable.Range(2101, 12)];

    [Theory]
    [MemberData(nameof(Challenges))]
    public void Each_challenge_can_be_won_and_pays_once(int challenge)
    {
        Begin(challenge);
        var gold = Player.Purse.GetAmount(Gold);
        // Taken before the fight, while this challenge is surely the active one.
        var row = Battle.ActiveData!;
        FightToTheEnd();
        Play("run 3");
        Assert.True(Battle.Win);
        // Winning moves both counts on by one: after 2104 the next is 2105, and 4 are done.
        Assert.Equal(challenge + 1, LocalSave.Instance.Challenge_GetID());
        Assert.Equal(challenge - 2100, Player.Memory.Challenges);
        // Reward holds the kind first and the amount at index 2. This has to be checked before
        // SeeVideo, which adds to the same purse.
        if (row.Reward![0] == (int)PropType.eCurrency)
            Assert.Equal(gold + row.Reward[2], Player.Purse.GetAmount(Gold));
        SeeVideo(gold);
        Assert.Equal("", string.Join("\n", Errors));
    }

    [Theory]
    [InlineData(2101)]
    [InlineData(1011)]
    public void Who_falls_beside_the_chapters_gets_up_for_a_potion_as_often_as_in_a_run(int activity)
    {
        const int most = 2;
        var potion = (uint)Server.Constant(158);
        ComeHomeWith(player =>
        {
            player.Progress.Level = 30;
            player.Bag.Add(new() { ItemGUID = 100, ItemID = potion, StackCount = 20 });
        });
        // The second battle shows that the number of revivals starts afresh: 18 potions are left
        // after the first and 16 after the second.
        for (var battle = 1; battle <= 2; battle++)
        {
            LocalSave.Instance.mChallengeData.ChallengeID = activity;
            Assert.True(GameLogic.PlayBattle_Activity(activity));
            Play("wait Battle\nrun 4");
            // Falls 0 and 1 are each undone by a potion; after fall 2 nobody clicks, and the hero
            // must stay down.
            for (var falls = 0; falls <= most; falls++)
            {
                // Paused damage or invincibility left from the start or the last revival would
                // swallow the blow, so both are lifted before each fall.
                GameLogic.SetPauseDmg(false);
                Hero.m_EntityData.Modify_Invincible(false);
                Hero.OnReduceHP(null, -1_000_000, null, isTimeOff: false);
                if (falls < most)
                    Play("wait BattleReborn\nrun 1\nclick ItemReBornBtn\nrun 4");
                Assert.Equal(falls < most, Hero.m_EntityData.CurrentHP > 0);
            }

            Assert.Equal(20 - most * battle, Player.Bag.GetItemCount(potion));
            Play("wait GameOver\nrun 4\nclick GameOver/Button_Close\nrun 6");
        }
    }

    /// <summary>The god's arrival takes longer for a player who only looks on.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_lets_go_of_the_stick_need_not_wait_for_a_god(bool letsGo)
    {
        Begin(1011);
        Map.CreateDropGood(9001);
        Play("run 1");
        Hero.SetPosition(Map.mGoodsList[^1].Transform.Position);
        Play("wait GetSkillList\nrun 0.5");
        // Both cases run for the same time after the window opens; the released stick is the only
        // difference, so the panel can be there early only because of it.
        if (letsGo)
            Engine.Singletons.Get<Engine.Input>().Push(new(Engine.InputKind.PointerUp));
        Play("run 0.5");
        Assert.Equal(letsGo, WindowUI.GetView(WindowID.WindowID_GetSkillList)!.FindDeep("mpanelObj")!.ActiveInHierarchy);
    }

    [Fact]
    public void Gods_teach_between_the_rooms_of_gold_and_not_after_the_last_one()
    {
        Begin(1011);
        var lastRoom = LocalModelManager.Instance.Stage_Level_activitylevel.GetMaxLayer();
        var taughtIn = new HashSet<int>();
        // The condition also serves as an observer: each time it is asked, it notes the room in
        // which a god's window is open. The set counts a room once, however long the window stays.
        PlayUntil(() =>
        {
            if (WindowUI.IsWindowOpened(WindowID.WindowID_GetSkillList))
                taughtIn.Add(GameLogic.Release.Mode.GetCurrentRoomID());
            return WindowUI.IsWindowOpened(WindowID.WindowID_GameOver);
        });
        Assert.True(Battle.Win);
        // Without a single lesson the next check would pass for nothing.
        Assert.NotEmpty(taughtIn);
        Assert.DoesNotContain(lastRoom, taughtIn);
    }

    [Fact]
    public void Practice_brings_nothing_and_leaves_nothing_about()
    {
        ComeHomeWith(static player => player.Progress.Level = 60);
        Assert.True(new Screens.Shared.ModeStart(ClientLogic.GameCommon.STATION_TYPE.TRAINING) { Keys = 0 }.Begin(14000));
        Play("wait Battle\nrun 4");
        Hero.m_EntityData.Modify_Invincible(true);
        const int heart = 1001;
        // Counted after the start, so only lines said during practice and on the way home are
        // searched for a refusal.
        var before = Said.Count;
        for (var kills = 0; kills < 5; kills++)
        {
            GameLogic.Release.Entity.KillAllMonster();
            Play("run 2");
            // Objects that are no food are given the heart's number and drop out together with
            // real hearts. Whatever remains is other food, and there must be none.
            Assert.Equal([], Engine.Singletons.Get<Engine.Scene>().Objects.Where(static sceneObject => sceneObject.ActiveInHierarchy)
                .Select(static sceneObject => sceneObject.GetComponent<FoodBase>()?.FoodID ?? heart).Where(static food => food != heart));
        }

        Play("click Button_Pause\nrun 1\nclick Button_Home\nrun 1\nclick Button_Sure\nrun 5");
        Assert.DoesNotContain(Said.Skip(before), static line => line.Contains("refuses"));
    }

    /// <summary>The first seed leads to a room that was once empty, and the second to a boss who came only once.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(2)]
    public void Whom_one_has_beaten_on_the_practice_ground_comes_again(int seed)
    {
        ComeHomeWith(static player => player.Progress.Level = 60);
        // The seed is set before practice begins, because it decides which map and monsters come.
        Play($"seed {seed}\nrun 0.2");
        Assert.True(new Screens.Shared.ModeStart(ClientLogic.GameCommon.STATION_TYPE.TRAINING) { Keys = 0 }.Begin(14000));
        Play("wait Battle\nrun 4");
        Hero.m_EntityData.Modify_Invincible(true);
        for (var group = 0; group < 3; group++)
        {
            // Gives each group up to 15 seconds to appear. The check stands inside the loop, so
            // that a ground that stays empty fails with its map and the number of groups beaten
            // instead of hanging.
            for (var seconds = 0; GameLogic.Release.Entity.GetActiveEntityCount() == 0; seconds++)
            {
                Assert.True(seconds < 15, $"nobody comes to map {GameLogic.Release.MapCreatorCtrl.MapID} after {group} groups");
                Play("run 1");
            }

            GameLogic.Release.Entity.KillAllMonster();
        }
    }

    [Fact]
    public void Monsters_wait_until_the_wishes_of_the_genie_are_read()
    {
        const int genie = 1040157;
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 60;
            // The genie must be owned, and place 0 must be both open and filled with the same
            // number, all before the battle starts.
            player.Run.BabyList.Add(new ClientLogic.Data.DPlayerBabyInfo { BabyID = genie, Level = 1, Star = 1 });
            player.Run.BabyOpenFlag.Set(0, true);
            player.Run.BabyCombatList.Set(0, genie);
        });
        Assert.True(new Screens.Shared.ModeStart(ClientLogic.GameCommon.STATION_TYPE.TRAINING) { Keys = 0 }.Begin(14000));
        Play("wait MagicLampWish 20\nrun 1");
        Assert.True(GameLogic.Paused);
        Play("click mSureBtn\nrun 1");
        Assert.False(GameLogic.Paused);
    }

    [Fact]
    public void At_the_end_of_a_treasure_stage_the_bosses_come_one_by_one()
    {
        Begin(1011);
        Hero.ChangeWeapon(0);
        // The room is set to 4 and then left by its door, which spares the test the fights before
        // the bosses.
        Rooms.SetCurrentRoomID(4);
        Rooms.EnterDoor("door");
        Play("run 3");
        const int PiggyBank = 5011, Armadillo = 5012;
        // Sorted, since the order of the entities does not matter; a boss who came twice, or
        // anybody else in the room, would make the lists differ.
        Assert.Equal([PiggyBank, Armadillo], GameLogic.Release.Entity.GetEntities().Select(static entity => entity.ClassID).Order());
    }

    [Theory]
    [InlineData(1011)]
    [InlineData(1021)]
    public void Treasure_stages_pay_room_by_room(int activity)
    {
        Begin(activity);
        var gold = Player.Purse.GetAmount(Gold);
        var scripts = AppFacade.getInstance().LuaMgr!.GetLuaState()!;
        var toldEnds = 0;
        // Listens the way the game's own scripts do, through their global RegisterEvent, and must
        // be in place before the fight. The count shows that the end is told neither twice nor not
        // at all.
        scripts.Call(scripts.Globals["RegisterEvent"].Read<LuaFunction>(), [(int)UI_EVENT_TYPE.UI_EVENT_GAME_END, new LuaFunction((call, _) =>
        {
            toldEnds++;
            return new(call.Return());
        })]);
        FightToTheEnd();
        Assert.Equal(1, toldEnds);
        Play("run 3");
        Assert.True(Battle.Win);
        // The server must have noted the last room of this very stage, not just a victory.
        Assert.Equal(LocalModelManager.Instance.Stage_Level_activitylevel.GetMaxLayer(activity), Player.Memory.ActivityLayer);
        SeeVideo(gold);
        Assert.Equal("", string.Join("\n", Errors));
    }
}
