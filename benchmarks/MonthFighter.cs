using ClientLogic.GameCommon;
using Desktop;
using Game.Battle;
using Game.Save;
using Game.Ui;
using LocalServer;
using Screens.Shared;
using TableTool;

namespace Benchmarks;

/// <summary>
/// Fights the battles of a month in the whole game: its hero is as strong as the player who lives that month, and a beginner leads him.
/// </summary>
public sealed class MonthFighter(InnerServer server, int seed) : Traveller(server)
{
    private const int LongestFight = 900, LongestDare = 400; // seconds

    /// <summary>In his first battles he also tries to win without a step.</summary>
    private const int StillFights = 12, Stands = -1;

    private const int Keys = 1000;
    private const int Kites = 12, EndlessRun = 20001; // a day, and its stage

    private readonly InnerServer server = server;
    private readonly RoomDiary diary = new();
    private int fights;

    /// <summary>The chapter whose rooms are told; 0 for none.</summary>
    private int watched;

    /// <param name="share">How strong he is, as a part of what the chapter asks.</param>
    /// <returns>The last room that he has won.</returns>
    public int Fight(Character player, int stage, double share)
    {
        if (fights < StillFights && stage is >= 2 and <= 5)
            Fight(player, stage, share, MonthBench.Still, Stands);
        return Fight(player, stage, share, MonthBench.Battle, ChapterPlayer.Glance);
    }

    private int Fight(Character player, int stage, double share, string kind, double glance)
    {
        BecomeLike(player);
        var gifts = Enter(new(STATION_TYPE.NORMAL), stage);
        watched = kind == MonthBench.Battle ? stage : 0;
        diary.Open(room: 0);
        diary.Watch(GameLogic.Self!);
        Do($"bot {LongestFight} {glance}");
        TellRoom();
        watched = 0;
        Do("run 2");
        var won = Hero.Journey.Won;
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_GameOver))
            throw new FatalException($"nobody has won in chapter {stage} after {LongestFight} s, "
                + $"in room {won + 1} on map {GameLogic.Release.MapCreatorCtrl.MapID}: {ChapterPlayer.WhoIsLeft()}");
        GoHome();
        Console.WriteLine($"{kind}\t{stage}\t{share:F2}\t{won}\t{gifts}");
        return won;
    }

    /// <summary>The endless run of the kite festival.</summary>
    /// <returns>The last room that he has won.</returns>
    public int Endure(Character player)
    {
        BecomeLike(player);
        Do($"day {Kites}\nrun 2");
        CloseNews();
        Enter(new(STATION_TYPE.FESTIVAL) { Keys = 0 }, EndlessRun);
        Do($"bot {LongestFight * 4} {ChapterPlayer.Glance}\nrun 2");
        return Hero.Journey.Won;
    }

    /// <summary>One try of a dare.</summary>
    /// <returns>Whether he has won, and else where, and who struck him last.</returns>
    public (bool IsWon, string End) Dare(Character player, int dare, double glance)
    {
        BecomeLike(player);
        Hero.Memory.Challenges = dare - Stage_Level_activity.BeforeChallenges - 1;
        LocalSave.Instance.mChallengeData.ChallengeID = dare;
        Begin(() => GameLogic.PlayBattle_Activity(dare));
        var last = "nobody";
        GameLogic.Self!.OnHitted += (attacker, _, hit) => last = ChapterPlayer.WhoHits(attacker, hit);
        Do($"bot {LongestDare} {glance}\nrun 2");
        var room = GameLogic.Release.Mode.GetCurrentRoomID();
        Activities.End(isWin: false); // if nobody has won by now
        Do("run 1");
        var isWon = GameLogic.Hold.BattleData.Win;
        GoHome();
        return (isWon, $"in room {room} by {last}");
    }

    /// <summary>A duel with the computer.</summary>
    /// <returns>Whether he has won, and his score.</returns>
    public (bool IsWon, string Score) Duel(Character player, double glance)
    {
        BecomeLike(player);
        CloseNews();
        Do("click Button_2/Button\nrun 1.5");
        CloseNews();
        Do($"click Button_Match\nseed {seed}\nwait Battle 20\nrun 4\nbot {LongestDare} {glance}");
        var score = LocalSave.Instance.UserInfo_GetOblationGold();
        Do("run 2");
        var isWon = GameLogic.Hold.BattleData.Win;
        GoHome();
        return (isWon, $"with {score} points");
    }

    protected override void Watch()
    {
        if (watched == 0)
            return;
        diary.Look();
        var room = GameLogic.Release.Mode.GetCurrentRoomID();
        if (room == diary.Room)
            return;
        TellRoom();
        diary.Open(room);
    }

    private void TellRoom()
    {
        if (watched == 0)
            return;
        Console.WriteLine($"{MonthBench.Room}\t{watched}\t{diary.Room}\t{diary.Seconds:F1}\t{diary.Fought:F1}\t{diary.Lost:F2}");
        Console.WriteLine($"{MonthBench.Blow}\t{watched}\t{diary.Room}\t{diary.WorstBlow.Who}\t{100 * diary.WorstBlow.Share:F0}");
        Console.WriteLine($"{MonthBench.Second}\t{watched}\t{diary.Room}\t{diary.WorstSecond.Who}\t{100 * diary.WorstSecond.Share:F0}");
    }

    private Character Hero => server.Game.Players.Values.Single().Character!;

    private void BecomeLike(Character player) => ComeBackAs(hero =>
    {
        hero.Progress.Level = player.Progress.Level;
        hero.Run.CopyFrom(player.Run);
        hero.Buildings.List.CopyFrom(player.Buildings.List);
        hero.Equipment.CopyFrom(player.Equipment);
        hero.Purse.SetAmount(Currency.Stamina, Keys);
        hero.Journey.CleanUp();
        // He has been told of all buildings.
        hero.Settings.CustomData[PlayerSlot.NewFunction] = 9;
        hero.Settings.CustomData[PlayerSlot.HeroRoadNews] = 2;
    });

    /// <returns>How many skills his equipment and his friends give him.</returns>
    private int Enter(ModeStart mode, int stage)
    {
        Begin(() => mode.Begin(stage));
        var entered = GameLogic.Hold.BattleData.Level_CurrentStage;
        if (entered != stage)
            throw new FatalException($"the hero is in chapter {entered}, not in {stage}");
        return GameLogic.Self!.GetSkillList().Count;
    }

    private void Begin(Func<bool> battle)
    {
        Do($"seed {seed * 1000 + fights}");
        fights++;
        battle();
        Do("wait Battle 30\nrun 4");
    }
}
