using System.Security.Cryptography;

namespace LocalServer;

/// <summary>How a log-in has ended. The client knows these numbers.</summary>
public enum LoginResult
{
    Accepted = 0,
    WrongPassword = 305,
}

/// <summary>The accounts of the players. The first log-in creates an account. Its password is only kept as a salted digest.</summary>
public sealed class Accounts(Store store)
{
    /// <summary>Rounds of the password's digest. They make each guess cost some milliseconds, and each log-in too.</summary>
    private const int HashRounds = 50_000;

    /// <summary>A log-in holds up the players in the world, so the server takes this many turns for them before the next one.</summary>
    private const int TurnsBetweenLogins = 10;

    private int turnsToNextLogin;

    /// <summary>Whether the next log-in may come.</summary>
    public bool IsReady => turnsToNextLogin == 0;

    /// <summary>The accounts that were there when the server began.</summary>
    public IReadOnlyList<string> InitialNames { get; } = store.List("select name from account", static reader => reader.GetString(0));

    public void RunTurn() => turnsToNextLogin = Math.Max(turnsToNextLogin - 1, 0);

    public LoginResult Login(string name, ReadOnlySpan<byte> password, out bool isNew)
    {
        turnsToNextLogin = TurnsBetweenLogins;
        var accounts = store.List("select salt, hash from account where name = $name",
            reader => ((byte[])reader[0], (byte[])reader[1]), ("$name", name));
        isNew = accounts.Count == 0;
        if (isNew)
        {
            var salt = RandomNumberGenerator.GetBytes(16);
            store.Run("insert into account values($name, $salt, $hash)",
                ("$name", name), ("$salt", salt), ("$hash", HashPassword(password, salt)));
            return LoginResult.Accepted;
        }

        var (storedSalt, hash) = accounts[0];
        return CryptographicOperations.FixedTimeEquals(HashPassword(password, storedSalt), hash)
            ? LoginResult.Accepted
            : LoginResult.WrongPassword;
    }

    private static byte[] HashPassword(ReadOnlySpan<byte> password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, HashRounds, HashAlgorithmName.SHA256, 32);
}
