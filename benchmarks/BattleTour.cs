using Battles;
using Films;
using Game.Battle;
using Game.Ui;

namespace Benchmarks;

/// <summary>Plays battles in which one thing becomes another: falls and revivals, new levels, new bodies, meetings, results and ways home.</summary>
/// <param name="play">Plays steps as a hand would.</param>
public sealed class BattleTour(Campaign campaign, BattleDiary diary, Action<string> play)
{
    /// <summary>Seconds between two moments in which whoever has been there for a while falls.</summary>
    private const int FightSeconds = 6, LongEnough = 2;

    /// <summary>The prize of a race, the wizard, the shadow chest, a spring, a gift, a shop, angel, demon, wheel, cups and potions.</summary>
    private static readonly int[] hosts = [9006, 9031, 9033, 9041, 9043, 9044, 9045, 9046, 9047, 9027, 9008];

    private static readonly string[] revivals = ["GoldReBornBtn", "ItemReBornBtn"];

    private static EntityHero Hero => GameLogic.Self!;

    private static RoomGenerateBase Rooms => GameLogic.Release.Mode.RoomGenerate!;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    private static bool IsOver => !GameLogic.InGame || WindowUI.IsWindowOpened(WindowID.WindowID_GameOver);

    /// <summary>Falls, gets up, falls for good, sets off again from the result, and gives up.</summary>
    public void Lose(Mode mode)
    {
        Begin(mode);
        Fight(20);
        Do("click Button_Pause\nrun 1\nback\nrun 1", "Button_Pause");
        Fight(20);
        ChangeBodies();
        Fall();
        if (Array.Find(revivals, Campaign.IsOffered) is { } revival)
        {
            Do($"click {revival}\nrun 2", revival);
            Fight(8);
            Fall();
        }

        Do("click BattleReborn/Button_Close\nrun 4", "BattleReborn/Button_Close");
        Do("click AgainBtn\nrun 6", "AgainBtn");
        GoHome();
    }

    /// <summary>Wins the last room, where a boss is.</summary>
    public void Win(Mode mode)
    {
        const int Longest = 100;
        Begin(mode);
        for (var room = 99; room > 0 && Rooms.GetCurrentRoomID() != room; room--)
            Rooms.SetCurrentRoomID(room);
        Fight(Longest);
        GoHome();
    }

    /// <summary>Meets everybody who can wait in a room.</summary>
    public void Meet(Mode mode)
    {
        Begin(mode);
        Fight(10);
        foreach (var host in hosts)
        {
            if (IsOver)
                break;
            diary.Note($"host {host}");
            Map.CreateGood(host, Map.width / 2, Map.height / 2);
            Fight(FightSeconds);
        }

        GoHome();
    }

    private void Begin(Mode mode)
    {
        campaign.Begin(mode);
        Hero.m_EntityData.ExcuteAttributes("HPMax% + 9000");
    }

    private void Do(string steps, string button)
    {
        if (!Campaign.IsOffered(button))
            return;
        diary.Note(button);
        play(steps);
    }

    private void Fight(int seconds)
    {
        for (; seconds > 0 && !IsOver; seconds--)
        {
            if (seconds % FightSeconds == 0)
                WinRoom();
            play("bot 1");
        }
    }

    /// <summary>The hero reaches a new level as the doors open.</summary>
    private void WinRoom()
    {
        const int Experience = 40;
        diary.Note("all fall");
        foreach (var monster in GameLogic.Release.Entity.GetEntities().Where(static monster => monster.SecondsHere > LongEnough).ToArray())
            monster.OnReduceHP(monster, -monster.m_EntityData.CurrentHP);
        Hero.m_EntityData.AddExp(Experience);
    }

    private void ChangeBodies()
    {
        const int Frog = 3001;
        diary.Note("other bodies");
        foreach (var monster in GameLogic.Release.Entity.GetEntities().Where(static monster => !monster.GetIsDead()).ToArray())
            monster.EntityChangeBody(Frog, null, 1.5f);
        play("run 3");
    }

    /// <summary>Falls in a fight, while a find lies in a corner.</summary>
    private void Fall()
    {
        const int Longest = 30, Skill = 1000001;
        for (var seconds = 0; seconds < Longest && !IsOver && GameLogic.Release.Entity.GetActiveEntityCount() == 0; seconds++)
            play("bot 1");
        if (IsOver)
            return;
        GameLogic.Release.Mode.CreateGoods(Map.GetWorldPosition(0, 0), [new(FoodType.eSkill, Skill)], radius: 1);
        play("run 1");
        diary.Note("the hero falls");
        Hero.OnReduceHP(null, -2 * Hero.m_EntityData.MaxHP, null, isTimeOff: false);
        play("run 4");
    }

    private void GoHome()
    {
        diary.Note("goes home");
        campaign.GoHome();
    }
}
