namespace Server.Tests;

/// <summary>A player who can go on to any day of his calendar.</summary>
public abstract class EventTest : ServerTest
{
    private readonly FrameClock clock = new(Start);

    internal TestPlayer Player { get; }

    internal Character Me => Game.Players[Player.Guid].Character!;

    protected EventTest()
    {
        Serve(clock: clock);
        Player = Enter();
    }

    protected void GoTo(int day)
    {
        clock.SkippedTime = TimeSpan.FromDays(day - 1);
        Run(0.1f);
    }

    /// <summary>He leaves now, and is back on that day.</summary>
    protected void StayAwayUntil(int day)
    {
        Game.Characters.NoteChanges(Me);
        TestClient.GetSingleton().GetNetHandler().DoDisconnect(0);
        Run(0.1f);
        GoTo(day);
        TestClient.GetSingleton().Reconect();
        Run(0.5f);
    }

    protected void Ask(PDClientToWorldClientCS.CMD_DEFINE command, params long[] args)
    {
        Player.Ask(command, args);
        Run(0.1f);
    }
}
