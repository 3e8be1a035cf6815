/*
 * Plays a game by script and books each frame and press under the place where the player is at
 * that moment. Run sets up a folder, a server and the app, then Play takes turns between a
 * MarkFollower and Fight. Both report their presses through Press, while the game loop's
 * AfterFrame event brings the frames. Add gathers the two in shares under the name that FindPlace
 * gives, and Report prints the sums at the end.
 */
using System.Globalization;
using Com.Main;
using Desktop;
using Engine;
using Game.Battle;
using Game.Ui;
using LocalServer;
using Utility;
using static Game.Ui.WindowID;

namespace Benchmarks;

/// <summary>What an evening is made of: the seconds and presses that go into fights, choices, ways and each window.</summary>
public sealed class PaceBench
{
    /// <summary>How often a beginner looks up in a fight.</summary>
    private const float Glance = 0.4f;

    /// <summary>So many presses lead home from any result.</summary>
    private const int MostPresses = 20;

    private readonly Dictionary<string, (int Frames, int Presses)> shares = [];

    /// <param name="save">The folder of a saved game, which stays as it is; empty for a newcomer.</param>
    /// <param name="battles">After so many he goes to bed.</param>
    public static void Run(string save, int battles)
    {
        var folder = Directory.CreateTempSubdirectory("mirel-bench-").FullName;
        if (save.Length > 0)
            FileIO.CopyDirectory(save, folder, useDestDir: false);
        WholeGame.Prepare(folder);
        // The clock starts at the present time cut to a whole second: 12:00:00.7 becomes 12:00:00.
        using (var server = new InnerServer(ServerOptions.OfThisGame() with
        {
            Clock = new FrameClock(DateTimeOffset.FromUnixTimeSeconds(DateTimeOffset.UtcNow.ToUnixTimeSeconds())),
            Seed = 1,
            HasLessons = true,
            DataFile = Path.Combine(folder, "server.db"),
        }))
        {
            KnownPlayer.LogIn(server.Game.Accounts.InitialNames);
            AppStartUp.StartUp();
            new PaceBench().Play(server.Game, isNew: save.Length == 0, battles);
        }

        // Only now has the using block disposed of the server, whose database lies in this folder.
        Directory.Delete(folder, recursive: true);
    }

    private void Play(GameServer server, bool isNew, int battles)
    {
        WholeGame.Do(WholeGame.ComeHome);
        if (isNew)
            WholeGame.Do("run 1\ntype Name_InputField Acorn\nclick TrueButton\nrun 1.5");
        // Hooked up only here, so coming home and naming a newcomer do not count.
        Singletons.Get<GameLoop>().AfterFrame += () => Add(frames: 1, presses: 0);
        // One round more than there are battles, so that what follows the last one is measured
        // too: 2 battles give 3 follows and 2 fights.
        for (var battle = 0; battle <= battles; battle++)
        {
            new MarkFollower(server) { Pressed = Press }.Follow();
            if (battle < battles)
                Fight();
        }

        Report();
    }

    private void Fight()
    {
        if (!GameLogic.InGame) // the chief may have led him there
        {
            while (Marks.Front != WindowID_Main)
                WholeGame.Do("back\nrun 0.7");
            WholeGame.Do("click Button_2/Button\nrun 1\nclick Button_Start");
            Press("sets off");
        }

        // The invariant culture keeps the point in 0.4, which some languages would write as 0,4.
        WholeGame.Do($"wait Battle 20\nrun 1\nbot 1500 {Glance.ToString(CultureInfo.InvariantCulture)}\nwait GameOver 30\nrun 1");
        for (var presses = 0; presses < MostPresses && !WindowUI.IsWindowOpened(WindowID_Main); presses++)
        {
            // Booked before the step back, so that it counts for the window he leaves.
            Press("leaves the battle");
            WholeGame.Do("back\nrun 0.8");
        }
    }

    private void Press(string what)
    {
        Console.WriteLine($"{GameTime.RealNow,7:F0} s  {what}");
        Add(frames: 0, presses: 1);
    }

    private void Add(int frames, int presses)
    {
        var place = FindPlace();
        var share = shares.GetValueOrDefault(place);
        shares[place] = (share.Frames + frames, share.Presses + presses);
    }

    /// <summary>
    /// The order of the tests decides: a window in front of the battle comes before the count of
    /// entities, so a choice made while some are still active is booked under that window and not
    /// as a fight.
    /// </summary>
    private static string FindPlace()
    {
        if (!GameLogic.InGame)
            return Marks.Front == WindowID_Main ? $"home, {Marks.Page}" : $"home, {Marks.Front}";
        if (Marks.Front != WindowID_Battle)
            return $"battle, {Marks.Front}";
        if (GameLogic.Release.Entity.GetActiveEntityCount() > 0)
            return "fights";
        return GameLogic.Release.Mode.RoomGenerate?.IsDoorOpen() == true ? "ways to a door" : "battle, waits for a door";
    }

    private void Report()
    {
        // Time is counted in frames and not by a real clock, so the speed of the machine does not
        // change the result.
        var allSeconds = shares.Values.Sum(static share => share.Frames) * GameTime.FrameSeconds;
        Console.WriteLine($"\n{allSeconds:F0} s, {shares.Values.Sum(static share => share.Presses)} presses\n\nseconds        presses");
        foreach (var (place, (frames, presses)) in shares.OrderByDescending(static share => share.Value.Frames))
        {
            var seconds = frames * GameTime.FrameSeconds;
            Console.WriteLine($"{seconds,7:F0}  {seconds / allSeconds,4:P0}  {presses,7}  {place}");
        }
    }
}
