using System.Text.Json;
using Game.Ui;

namespace Benchmarks;

/// <summary>
/// What the game holds in memory after a tour through all windows and a chapter of
/// ten rooms. Pictures belong on the graphics card, so that nothing is drawn.
/// </summary>
public static class TourBench
{
    private const string Arrive = """
        speed 0
        wait Account 60
        run 1
        click enterGameButton
        wait Main 60
        run 3
        type Name_InputField Acorn
        run 0.2
        click TrueButton
        run 2
        """;

    private const string Fight = """
        run 2
        click Button_2/Button
        run 1.5
        click Button_Start
        wait Battle 60
        run 4
        bot 900
        stat
        quit
        """;

    /// <summary>The page below all, and what leads there or into a battle.</summary>
    private static readonly WindowID[] left =
        [
            WindowID.WindowID_Main, WindowID.WindowID_Battle, WindowID.WindowID_Loading, WindowID.WindowID_BattleLoad,
            WindowID.WindowID_Login, WindowID.WindowID_Account,
        ];

    public static IEnumerable<WindowID> Windows => UIResourceDefine.Ids.Except(left);

    public static void Run()
    {
        Desktop.Catalogues.Register();
        var windows = Windows.ToList();
        Engine.Singletons.Reset();
        var folder = Directory.CreateTempSubdirectory("mirel-tour-");
        var visits = windows.Select(id => $"open {(int)id}\nrun 0.3\nclose {(int)id}\nrun 0.1");
        var said = DrivenGame.Play(string.Join('\n', [Arrive, .. visits, Fight]), draws: false, "--data", folder.FullName);
        folder.Delete(recursive: true);
        var figures = JsonDocument.Parse(said.Split('\n').Last(static line => line.StartsWith('{'))).RootElement;
        Console.WriteLine(
            $"memory after {windows.Count} windows and {figures.GetProperty("room")} rooms: {figures.GetProperty("memory_mb")} MB");
    }
}
