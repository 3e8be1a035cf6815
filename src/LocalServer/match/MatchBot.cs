using System.Text.Json;
using Game.Net;
using Game.Services;

namespace LocalServer;

/// <summary>
/// A computer opponent for players who find nobody else. It beats monsters and bosses about as fast as a player on the day on which duels
/// open, and dies now and then: he wins about half of them. While he lies on the ground it hurries.
/// </summary>
internal sealed class MatchBot : ITextLink
{
    private const int PointsPerGroup = 20;
    private const int ReviveSeconds = 10, GroupsPerFall = 12;

    /// <summary>Each fifth group is a boss.</summary>
    private const int GroupsPerBoss = 5, BossSeconds = 13;

    /// <summary>How much faster the bot is while the player lies on the ground.</summary>
    private const double Hurry = 3;

    private static readonly string[] names = ["Bramble", "Hazel", "Pip", "Sorrel", "Thistle", "Wren"];

    private readonly TimeProvider clock;
    private readonly Func<int, int, int> drawNumber;
    private readonly Queue<string> messages = new();
    private readonly MatchMessage ownMessage;
    private DateTimeOffset? nextActionTime;
    private int score, beatenGroups;
    private bool isDown, isPlayerDown;

    public MatchBot(TimeProvider clock, Func<int, int, int> draw)
    {
        this.clock = clock;
        drawNumber = draw;
        ownMessage = new() { nickname = names[draw(0, names.Length)], userid = "0" };
        SendMessage(MatchMessageType.eUserComeIn);
    }

    public bool? IsOpen => true;

    public string? Read()
    {
        if (clock.GetUtcNow() >= nextActionTime)
            Play();
        return messages.TryDequeue(out var text) ? text : null;
    }

    public void Send(string text)
    {
        switch (JsonSerializer.Deserialize<MatchMessage>(text)?.msgtype)
        {
            case MatchMessageType.eGameStart:
                Wait(drawNumber(12, 18));
                break;
            case MatchMessageType.eDead:
                isPlayerDown = true;
                break;
            case MatchMessageType.eReborn:
                isPlayerDown = false;
                break;
            case MatchMessageType.eGameEnd or MatchMessageType.eUserLeave:
                nextActionTime = null;
                break;
        }
    }

    public void Dispose() => nextActionTime = null;

    private void Play()
    {
        if (isDown)
        {
            isDown = false;
            SendMessage(MatchMessageType.eReborn);
            Wait(drawNumber(6, 14));
            return;
        }

        if (drawNumber(0, GroupsPerFall) == 0)
        {
            isDown = true;
            SendMessage(MatchMessageType.eDead);
            Wait(ReviveSeconds);
            return;
        }

        score += PointsPerGroup;
        SendMessage(MatchMessageType.eScoreUpdate, score);
        beatenGroups++;
        var isBossNext = beatenGroups % GroupsPerBoss == GroupsPerBoss - 1;
        Wait(isBossNext ? BossSeconds : drawNumber(5, 9));
    }

    private void Wait(int seconds) => nextActionTime = clock.GetUtcNow().AddSeconds(isPlayerDown ? seconds / Hurry : seconds);

    private void SendMessage(MatchMessageType type, int argument = 0) =>
        messages.Enqueue(JsonSerializer.Serialize(ownMessage with { msgtype = type, argint = argument }));
}
