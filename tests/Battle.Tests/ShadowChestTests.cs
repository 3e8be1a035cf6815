/*
 * Checks the chest that makes a hero fight again: which guards its rules bring, where it may
 * stand, and how it opens and pays. Grant prepares the state for most of these tests in the order
 * the map needs, with the chest's data made first and a rule chosen for it afterwards. The run
 * itself lives in LocalSave, so tests that depend on it call BattleIn_Init before anything else.
 */
using ClientLogic.Common.ConfigBase;
using ClientLogic.GameCommon;
using Game.Battle;
using Game.Save;
using ClientLogic.NetPacket;
using TableTool;

namespace Battle.Tests;

/// <summary>The chest that dares the hero to fight once more. A room stays shut until it is settled.</summary>
public sealed class ShadowChestTests : BattleTest
{
    /// <summary>
    /// OfType drops the rooms whose rule is null, so what remains are rooms that can have a chest.
    /// </summary>
    private static IEnumerable<DBCKeyValue[]> Rules =>
        LocalModelManager.Instance.Level_main.GetAllBeans().Select(room => room.HellTreasureRule).OfType<DBCKeyValue[]>();

    /// <summary>The server has granted a chest, and the room has a rule for it.</summary>
    internal static void Grant()
    {
        var map = GameLogic.Release.MapCreatorCtrl;
        var granted = LocalSave.Instance.RunData.TreasureBox;
        // HellBox is used with a null-forgiving mark below, so InitHellBoxData has to come before
        // Choose.
        map.InitHellBoxData();
        granted.HellTreasureKeyID = 1;
        granted.HellTreasureID = 1;
        map.HellBox!.Choose(Rules.First());
    }

    [Fact]
    public void All_its_guards_come_without_a_clock()
    {
        Assert.NotEmpty(Rules);
        foreach (var rule in Rules.SelectMany(rule => rule))
        {
            var chest = new HellBoxData();
            Assert.True(chest.SetDate(rule, 1) && chest.InitMonsterData());
            // Guards without waves have -1 or 0 here. A positive number would bring in waves,
            // which can have a clock.
            Assert.InRange(chest.MonsterData!.Wave, -1, 0);
        }
    }

    /// <summary>It has a clock of its own, and that of the waves is over.</summary>
    [Fact]
    public void A_room_with_waves_does_not_become_one_against_time()
    {
        LocalSave.Instance.BattleIn_Init();
        Ground.AddHero();
        var map = GameLogic.Release.MapCreatorCtrl;
        Build(15207);
        map.isContinue = map.isContinue2 = true; // the room has the monsters that the run remembers
        // The row needs both waves and a time limit, or the room would have no clock and the last
        // check would pass by itself.
        LocalSave.Instance.RoomChance.MonsterGroup = LocalModelManager.Instance.Level_monsterMain.GetAllBeans()
            .First(static row => row is { Wave: > 0, SurvialTime: > 0 }).ID;
        Assert.NotNull(map.GetRanMonsterData());
        Grant();
        Assert.True(map.HaveHellBox);
        map.CreateHellBoxMonster();
        Assert.False(map.IsTimeRoom());
    }

    [Fact]
    public void It_never_stands_in_a_wall_nor_under_the_name_of_a_wizard()
    {
        const int wizard = 9008;
        LocalSave.Instance.BattleIn_Init();
        var hero = Ground.AddHero();
        var map = GameLogic.Release.MapCreatorCtrl;
        Build(15207);
        // The wizard stands in the free cell nearest to the middle, and then the hero tries out
        // all the cells that are still empty.
        var (column, row) = map.GetNearestEmpty(new RoomCell(map.width / 2, map.height / 2));
        map.CreateGood(wizard, column, row);
        foreach (var cell in map.GetEmptyPositionList())
        {
            hero.SetPosition(map.GetWorldPosition(cell));
            var (x, y) = map.FreeCellBesideHero(3, 5);
            Assert.False(GameLogic.Release.Path.grid.getItem(map.GetWorldPosition(x, y)) is { isWall: true });
            // The chest must be more than 3 columns or more than 2 rows away from the wizard. With
            // him at (5, 5), (9, 5) and (5, 8) are allowed and (8, 7) is not.
            Assert.True(Math.Abs(x - column) > 3 || Math.Abs(y - row) > 2);
        }
    }

    [Fact]
    public void Whoever_stands_beside_it_when_it_opens_need_not_come_again()
    {
        LocalSave.Instance.BattleIn_Init();
        var hero = Ground.AddHero();
        var map = GameLogic.Release.MapCreatorCtrl;
        Grant();
        map.CreateBox();
        map.HellBox!.IsHellBoxFighting = true;
        map.HellBox.Begin();
        // The hero is on the spot before the fight is finished and the box opened. He does not
        // step onto it afterwards, which is the case at issue.
        hero.SetPosition(map.HellBox.HellBoxItem!.Transform.Position);
        Run(5);
        map.HellBox.FinishFight();
        map.HellBox.OpenBox();
        Run(60);
        Assert.Equal((int)GAME_BEHAVIOR_TYPE.GAME_BEHAVIOR_GET_HELL_TREASURE_BOX, PDClientToWorldClientCS.GetIns().GetArg(0));

        // What it pays is among the finds of the run.
        map.HellBox.Clearing();
        Assert.Equal(map.HellBox.GetProgressRewardData()?.count, LocalSave.Instance.mBattleIn!.RewardDataDict[Currency.Gold].count);
    }
}
