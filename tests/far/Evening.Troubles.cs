using Engine;
using LocalServer;
using Presses;

namespace Far;

/// <summary>What happens to him and his line.</summary>
public sealed partial class Evening
{
    private const string Refused = "Refused";

    /// <summary>
    /// What the server also refuses to who plays next to it, a wheel that it has turned before the line broke, what is bought with money or room
    /// in the bag that the last purchase has taken, and what the snail has replaced while the player was asked.
    /// </summary>
    private static readonly string[] usualRefusals =
        ["is not the next one", "waits for the player's level", "has been turned", "are asked for", "the bag is full", "is not in the shop"];

    private bool hasTroubles;

    /// <summary>One second in some thirty is a bad one.</summary>
    private void MakeTrouble()
    {
        const int Seconds = 200, Breaks = 5;
        switch (luck.Draw(Seconds))
        {
            case < Breaks when !game.Line.IsDown:
                BreakLine();
                break;
            case Breaks:
                Tell("the game is closed");
                Open(game.Now.AddSeconds(luck.Draw(100)));
                break;
            case Breaks + 1:
                Tell("the phone is locked");
                Sleep(luck.Draw(2000));
                break;
            case Breaks + 2:
                game.Line.Delay = luck.DrawDelay();
                break;
            case Breaks + 3:
                Tell("midnight is near");
                SleepUntilMidnight(luck.Draw(30));
                break;
            case Breaks + 4:
                Tell("the game is closed until the next day");
                Open(game.Now.Date.AddDays(1).AddSeconds(luck.Draw(90_000)));
                break;
            case Breaks + 5:
                Tell("another device logs in");
                game.ThrowOut();
                break;
            case Breaks + 6 when game.Updates is { } updates:
                Tell("an update comes out");
                updates.Publish();
                break;
        }
    }

    private void BreakLine()
    {
        var length = 1 + luck.Draw(luck.Draw(3) == 0 ? 60 : 8);
        var silently = luck.Draw(2) == 0;
        var arrives = luck.Draw(2) == 0;
        Tell($"{(silently ? "silence" : arrives ? "answers are lost" : "requests are lost")} for {length} s");
        game.Line.Break(length, silently, arrives);
    }

    private void SleepUntilMidnight(int secondsBefore) =>
        Sleep((int)(game.Now.Date.AddDays(1) - game.Now).TotalSeconds - secondsBefore);

    private void Sleep(int length)
    {
        var scene = Singletons.Get<Scene>();
        scene.CallListeners(static listener => listener.OnApplicationPause(true));
        ((FrameClock)game.Server.Clock).SkippedTime += TimeSpan.FromSeconds(length);
        scene.CallListeners(static listener => listener.OnApplicationPause(false));
    }

    private void Tell(string trouble) => diary.Add($"{trouble} ({$"{Presser.Front}".Replace("WindowID_", "")})");

    private void Hear(LogLevel level, string text)
    {
        var isRefusal = text.StartsWith(Refused) && !Array.Exists(usualRefusals, text.Contains);
        var isForeseen = text.Contains(FarLine.Broken) || text.StartsWith("The update is not installed"); // the player can try it again
        if ((level == LogLevel.Error && !isForeseen) || isRefusal)
            Note(text);
    }
}
