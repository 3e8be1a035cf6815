using Engine;
using LocalServer;
using Presses;

namespace Far;

/// <summary>What the server has given the player and taken from him, request by request, in the order in which the game has sent them.</summary>
public sealed class Ledger
{
    private readonly GameServer server;
    private Dictionary<(int Type, int Id), long> wealth;

    /// <param name="server">The player is in its world.</param>
    public Ledger(GameServer server)
    {
        this.server = server;
        wealth = Sight.Wealth(server);
        server.Handled += (session, request) =>
        {
            if (session.Character is null || RequestReader.IsForGate(request))
                return;
            var before = wealth;
            wealth = Sight.Wealth(server);
            var changes = before.Keys.Union(wealth.Keys)
                .ToDictionary(static asset => asset, asset => wealth.GetValueOrDefault(asset) - before.GetValueOrDefault(asset));
            changes = changes.Where(static change => change.Value != 0).ToDictionary();
            Entries.Add(new(RequestReader.Describe(request), changes, GameTime.RealNow));
        };
    }

    public List<Entry> Entries { get; } = [];

    /// <summary>What has come by itself, such as the keys of some hours, is not counted for the next request.</summary>
    public void SkipWhatCame() => wealth = Sight.Wealth(server);

    /// <summary>A request and what came of it.</summary>
    /// <param name="Changes">
    /// How much more the player has of a thing or currency, as <see cref="Sight.Wealth"/> names them. A refusal changes nothing.
    /// </param>
    public sealed record Entry(string Request, IReadOnlyDictionary<(int Type, int Id), long> Changes, double Time);
}
