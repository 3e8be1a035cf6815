using System.Diagnostics;
using ClientLogic.GameCommon;
using Desktop;
using Engine;
using Game.Battle;
using Game.Ui;
using LocalServer;

namespace Benchmarks;

/// <summary>
/// Enters all chapters one after the other in one game, and fights a little in each: how long a player waits from the button until he
/// sees the room, and what the game holds in memory. Each journey keeps some of its pictures; the second time nothing may be added.
/// </summary>
public sealed class JourneyBench(InnerServer server, Host host) : Traveller(server)
{
    private const int Chapters = ChapterBench.Chapters, Journey = 8;

    private readonly Stopwatch work = new();
    private double waited, worst;
    private bool enters;

    public static void Run()
    {
        var folder = Begin();
        using (var host = new Host(new() { Headless = true, Size = (720, 1280) }))
        {
            using var server = Serve();
            new JourneyBench(server, host).Play(server);
        }

        folder.Delete(recursive: true);
    }

    private void Play(InnerServer server)
    {
        Arrive(1);
        Console.WriteLine("chapter  seconds to enter  longest frame  memory held");
        foreach (var chapter in Enumerable.Range(1, Chapters)
            .Concat(Enumerable.Range(0, Chapters / Journey).Select(static i => i * Journey + 1)))
        {
            server.Game.Players.Values.Single().Character!.Purse.SetAmount(Currency.Stamina, 1000);
            Travel(Destination.Parse($"{chapter}"));
            CloseNews();
            Do("click Button_2/Button\nrun 1.5");
            CloseNews(); // a chapter that has just opened says so on its own page
            waited = 0;
            worst = 0;
            enters = true;
            work.Restart();
            Do("click Button_Start");
            while (GameLogic.Self is null)
                Do("run 0.02");
            enters = false;
            Do("run 2");
            host.Draw();
            Do("bot 10");
            // An offer of skills, or of getting up again, lies over the button. A hero of level 1 may have fallen by then.
            while (WindowUI.IsWindowOpened(WindowID.WindowID_GetSkillList) || WindowUI.IsWindowOpened(WindowID.WindowID_BattleReborn)
                || (GameLogic.Self?.GetIsDead() == true && !WindowUI.IsWindowOpened(WindowID.WindowID_GameOver)))
                Do("bot 1");
            if (!WindowUI.IsWindowOpened(WindowID.WindowID_GameOver))
                Do("click Button_Pause\nrun 1\nclick Button_Home\nrun 1\nclick Button_Sure\nrun 6");
            if (WindowUI.IsWindowOpened(WindowID.WindowID_GameOver))
                Do("click Button_Close\nrun 6");
            CloseNews();
            host.Draw();
            Console.WriteLine(
                $"{chapter,7}  {waited,16:F2}  {worst * 1000,10:F0} ms  {GC.GetTotalMemory(forceFullCollection: true) >> 20,8} MB");
        }
    }

    /// <summary>A frame takes as long as its work, or until the next one is due.</summary>
    protected override void Watch()
    {
        if (!enters)
            return;
        var spent = work.Elapsed.TotalSeconds;
        waited += Math.Max(spent, GameTime.FrameSeconds);
        worst = Math.Max(worst, spent);
        work.Restart();
    }
}
