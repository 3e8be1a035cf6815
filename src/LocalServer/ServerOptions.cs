using System.Security.Cryptography;
using Engine;
using Game.Core;

namespace LocalServer;

/// <summary>The settings of a server. The defaults suit a game on one machine.</summary>
public sealed record ServerOptions
{
    /// <summary>The file with the accounts and characters. Without one they are lost when the server ends.</summary>
    public string? DataFile { get; init; }

    /// <summary>The folder with the built tables.</summary>
    public string TableFolder { get; init; } = "";

    /// <summary>The clock of the server. A driven or tested game gives its own time.</summary>
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The seed of all random numbers. With the same seed the same numbers are drawn.</summary>
    public ulong Seed { get; init; } = BitConverter.ToUInt64(RandomNumberGenerator.GetBytes(8));

    /// <summary>The port of the game server; 0 for any free one.</summary>
    public int GamePort { get; init; }

    /// <summary>The port of the web service; 0 for any free one.</summary>
    public int WebPort { get; init; }

    /// <summary>The secret by which clients sign their log-in messages.</summary>
    public string QuerySalt { get; init; } = "";

    /// <summary>The secret by which the web service signs its answers.</summary>
    public string ReplySalt { get; init; } = "";

    /// <summary>Seconds by which the day of the server differs from that of UTC.</summary>
    public int UtcOffset { get; init; }

    /// <summary>Whether new players go through the tutorial. In tests they do not.</summary>
    public bool HasLessons { get; init; }

    /// <summary>
    /// Whether a player whose device has slept for long is welcomed back, like one who logs in. In tests days just pass.
    /// </summary>
    public bool WelcomesSleepers { get; init; }

    /// <summary>Whether every player is a game master, who can give himself whatever he wants.</summary>
    public bool HasMasters { get; init; }

    /// <summary>The settings for a server with the tables and secrets of the game in this process.</summary>
    public static ServerOptions OfThisGame() => new()
    {
        TableFolder = Path.Combine(Singletons.Get<ContentFolder>().Root, "package", "Android", "ConfigRes"),
        QuerySalt = BuildKeys.Get("LOGIN_QUERY_SALT"),
        ReplySalt = BuildKeys.Get("LOGIN_REPLY_SALT"),
    };
}
