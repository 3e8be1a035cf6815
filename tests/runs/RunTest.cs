using ClientLogic.GameCommon;
using Desktop.Drive;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Screens.Shared;
using TableTool;
using static Game.Ui.WindowID;

namespace Screens.Tests;

/// <summary>A run that a bot plays on. The game can be closed and opened in between.</summary>
public abstract class RunTest : ScreenTest
{
    /// <summary>Seconds in which a hero gets on.</summary>
    private const int Patience = 200;

    protected static EntityHero Hero => GameLogic.Self!;

    protected static LocalSave.BattleInBase Record => LocalSave.Instance.mBattleIn!;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    protected static RoomGenerateBase Rooms => GameLogic.Release.Mode.RoomGenerate!;

    protected static int Foes() => GameLogic.Release.Entity.GetActiveEntityCount();

    protected static bool AreDoorsOpen() => Rooms.IsDoorOpen();

    /// <summary>The window of whomever the hero has met.</summary>
    protected static WindowID Host() =>
        WindowUI.mInGameList.LastOrDefault(static window =>
            window is not (WindowID_Battle or WindowID_LevelUp or WindowID_GetSkillList or WindowID_Currency));

    /// <summary>What the hero has learned and found.</summary>
    protected static string Has() => $"skills {string.Join(' ', Hero.GetSkillList().Order())}, "
        + $"found {string.Join(' ', Record.RewardDataDict.Select(static reward => $"{reward.Key}:{reward.Value.count}"))} {string.Join(' ', Record.goodids)}";

    /// <summary>The next door leads to a later room.</summary>
    protected void Leap(int room)
    {
        Rooms.SetCurrentRoomID(room - 1);
        Me.Journey.Room = Me.Journey.Won = room - 1;
        PlayUntil(() => Map.RoomID == room);
    }

    protected void SetOff()
    {
        Play(FirstBattle);
        Errors.Clear();
    }

    /// <summary>Begins the first stage of a mode, on the first day on which that is possible.</summary>
    protected int SetOff(STATION_TYPE mode)
    {
        const int FirstDream = 1, Days = 28;
        ComeHomeWith(player =>
        {
            player.Run.AddWeeksInfo(Station.Realm, FirstDream);
            player.Run.SetCurWeeks(Station.Realm, FirstDream);
        });
        var tables = LocalModelManager.Instance;
        var stage = mode == STATION_TYPE.SECRET ? tables.Gods_Punish.GetBeanById(FirstDream)!.StageID
            : Math.Max(1, tables.CarnivalWeeks.GetAllBeans().First(row => row.StationType == (int)mode).BeginStageIndex);
        for (var day = 1; day <= Days; day++)
        {
            Play($"day {day}\nrun 0.5");
            if (new ModeStart(mode).Begin(stage))
                Play("run 2");
            if (!Me.Journey.IsRunning)
                continue;
            Play("wait Battle\nrun 4");
            Errors.Clear();
            return day;
        }

        throw new InvalidOperationException($"{mode} never begins.");
    }

    protected void ComeBack()
    {
        StartAgain();
        Play(GoOn);
        Errors.Clear();
    }

    protected void PlayUntil(Func<bool> done)
    {
        Hero.m_EntityData.ExcuteAttributes("Attack% + 900");
        Hero.m_EntityData.ExcuteAttributes("HPMax% + 9000");
        using var driver = new Driver(new("test", new StringReader($"bot {Patience}"), waitsForInput: true), static _ => { });
        while (!done())
        {
            Loop.RunFrame();
            Assert.False(driver.IsDone && !done(),
                $"the hero does not get on in room {Map.RoomID}: {string.Join(' ', GameLogic.Release.Entity.GetEntities().Select(static foe => $"{foe.ClassID} at {foe.position:F1}"))}, doors open: {AreDoorsOpen()}, windows {string.Join(' ', WindowUI.mInGameList)}");
        }

        Assert.Empty(Errors);
    }
}
