using static Game.Save.LocalSave;

namespace LocalServer;

/// <summary>Opens what the table of drops holds.</summary>
public static class Drops
{
    public static IEnumerable<RewardData> Open(Request r, int id) =>
        r.Server.Rules.Drop_Drop.GetBeanById(id)?.Open(r.Player.Draw) ?? [];
}
