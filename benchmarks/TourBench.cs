using System.Diagnostics;
using System.Text.Json;
using Game.Ui;

namespace Benchmarks;

/// <summary>What the game holds in memory after a tour through all windows and a chapter of ten rooms.</summary>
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
    public static readonly WindowID[] Left =
        [WindowID.WindowID_Main, WindowID.WindowID_Battle, WindowID.WindowID_Loading, WindowID.WindowID_BattleLoad, WindowID.WindowID_Login, WindowID.WindowID_Account];

    public static void Run()
    {
        Desktop.Catalogues.Register();
        var windows = Enum.GetValues<WindowID>().Except(Left).Where(WindowUI.IsBuilt).ToList();
        Engine.Singletons.Reset();
        var picture = Path.GetTempFileName();
        var folder = Directory.CreateTempSubdirectory("mirel-tour-");
        using var game = Process.Start(new ProcessStartInfo("dotnet",
            [Path.Combine(AppContext.BaseDirectory, "Mirel.dll"), "--headless", "--size", "720x1280", "--data", folder.FullName, "--drive", "-"])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        })!;
        // Windows that open without a reason say so.
        game.BeginErrorReadLine();
        game.StandardInput.WriteLine(Arrive);
        foreach (var id in windows)
            game.StandardInput.WriteLine($"open {(int)id}\nrun 0.3\nshot {picture}\nclose {(int)id}\nrun 0.1");
        game.StandardInput.WriteLine(Fight);
        game.StandardInput.Close();
        var said = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        File.Delete(picture);
        folder.Delete(recursive: true);
        if (game.ExitCode != 0 || said.Split('\n').LastOrDefault(static line => line.StartsWith('{')) is not { } line)
            throw new InvalidOperationException("The tour did not come to its end.");
        var figures = JsonDocument.Parse(line).RootElement;
        Console.WriteLine($"memory after {windows.Count} windows and {figures.GetProperty("room")} rooms: {figures.GetProperty("memory_mb")} MB");
    }
}
