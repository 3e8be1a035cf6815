using System.Security.Cryptography;
using Engine;
using Game.Core;

namespace LocalServer;

/// <summary>How a server runs. What is not set suits a game on one machine.</summary>
public sealed record ServerOptions
{
    /// <summary>Where accounts and characters are kept; without a file they end with the server.</summary>
    public string? DataFile { get; init; }

    /// <summary>Where the built tables lie.</summary>
    public string TableFolder { get; init; } = "";

    /// <summary>In a game that is driven or tested, the game's own time.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>Chance is repeated with the same seed.</summary>
    public ulong Seed { get; init; } = BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(8));

    /// <summary>The ports to listen on; 0 takes any that is free.</summary>
    public int GamePort { get; init; }

    public int WebPort { get; init; }

    /// <summary>What client and web service sign their log-in messages with.</summary>
    public string QuerySalt { get; init; } = "";

    public string ReplySalt { get; init; } = "";

    /// <summary>Seconds by which the day of the server differs from that of UTC.</summary>
    public int UtcOffset { get; init; }

    /// <summary>New players go through the tutorial. Those of tests know the game.</summary>
    public bool Teaches { get; init; }

    /// <summary>Marks every account as a game master's, who may give himself what he likes.</summary>
    public bool HasMasters { get; init; }

    /// <summary>With the rules and keys of the game in this process.</summary>
    public static ServerOptions OfThisGame() => new()
    {
        TableFolder = Path.Combine(Singletons.Get<ContentFolder>().Root, "package", "Android", "ConfigRes"),
        QuerySalt = BuildKeys.Get("LOGIN_QUERY_SALT"),
        ReplySalt = BuildKeys.Get("LOGIN_REPLY_SALT"),
    };
}
