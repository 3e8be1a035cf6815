using System.Text.Json;

namespace Game.Services;

/// <summary>What a message of an online match is about.</summary>
public enum MatchMessageType : short
{
    eInvalid = 0,
    eGameStart = 10,
    eGameEnd = 11,
    eUserComeIn = 12,
    eUserLeave = 13,
    eLearnSkill = 21,
    eDead = 22,
    eReborn = 23,
    eScoreUpdate = 24,
}

/// <summary>What two players in an online match tell each other, as JSON.</summary>
public sealed record MatchMessage
{
    public string? nickname { get; init; }

    public string? userid { get; init; }

    public MatchMessageType msgtype { get; init; }

    /// <summary>
    /// Depends on the type: the seed of the match at its start, a learned skill, a new score; at the end the score of the receiver.
    /// </summary>
    public int argint { get; init; }

    public uint time { get; init; }

    /// <summary>Reads a message; null when the other player has sent something else.</summary>
    public static MatchMessage? Read(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<MatchMessage>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
