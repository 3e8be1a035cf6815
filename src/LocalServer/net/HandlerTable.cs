using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using ClientNet.Network;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The handlers of all requests. Each feature enters its own ones in one place, and says who may send them: any connection, one that has
/// logged in, or a player in the world.
/// </summary>
public sealed class HandlerTable
{
    private readonly Action<GameServer, Session, IPacket>?[] packetHandlers =
        new Action<GameServer, Session, IPacket>?[NetDefine.MAX_PACKET_ID];
    private readonly Dictionary<(int Command, long Option), Action<Request>> commandHandlers = [];
    private readonly Dictionary<int, SlotRule> slotRules = [];

    /// <summary>Commands that stand for many others. Their first argument says which one is meant.</summary>
    private readonly HashSet<int> commandGroups = [];

    private readonly PDClientToWorldClientCS noArguments = new();

    public void PacketFromAnyone<T>(GAME_PACKET_LIST id, Action<GameServer, Session, T> handle) where T : IPacket =>
        packetHandlers[(int)id] = (server, session, body) => handle(server, session, (T)body);

    public void PacketFromAccount<T>(GAME_PACKET_LIST id, Action<GameServer, Session, T> handle) where T : IPacket =>
        PacketFromAnyone<T>(id, (server, session, body) =>
        {
            if (session.Account is null)
                session.Close($"{id} before a log-in");
            else
                handle(server, session, body);
        });

    /// <summary>Enters a packet of players in the world. From a client that is still entering, the packet is ignored.</summary>
    public void PacketFromPlayer<T>(GAME_PACKET_LIST id, Action<Request, T> handle) where T : IPacket =>
        PacketFromAnyone<T>(id, (server, session, body) =>
        {
            if (session.Character is { } player)
                handle(new(server, session, player, noArguments), body);
        });

    public void Command(PDClientToWorldClientCS.CMD_DEFINE command, Action<Request> handle) =>
        commandHandlers.Add(((int)command, 0), handle);

    /// <summary>Enters something that happens in a battle.</summary>
    public void Command(GAME_BEHAVIOR_TYPE option, Action<Request> handle) => Command(CMD_GAME_OPTION, (int)option, handle);

    /// <summary>Enters something that the player does with a building, a collection or a small feature.</summary>
    public void Command(GAME_BUILD_LIST_OPTION_TYPE option, Action<Request> handle) => Command(CMD_BUILD_LIST_OPTION, (int)option, handle);

    /// <summary>Enters something that the player does with his pets beyond feeding them.</summary>
    public void Command(BABY_OPTION option, Action<Request> handle) => Command(CMD_BABY_OPTION, (int)option, handle);

    /// <summary>Enters a slot of <see cref="PlayerSlot"/> whose number the server decides.</summary>
    /// <param name="decide">Gets the number that the client wants to store, and returns the one that is stored.</param>
    /// <param name="isDaily">Whether the slot goes back to 0 on the next day.</param>
    public void Slot(int slot, Func<Request, int, int> decide, bool isDaily = false) => slotRules.Add(slot, new(decide, isDaily));

    private void Command(PDClientToWorldClientCS.CMD_DEFINE group, int option, Action<Request> handle)
    {
        commandGroups.Add((int)group);
        commandHandlers.Add(((int)group, option), handle);
    }

    /// <summary>
    /// Notes which of a player's slots go back to 0 on the next day. The client does that by the same notes, also where only the server
    /// counts.
    /// </summary>
    internal void MarkDailySlots(Character player)
    {
        foreach (var (slot, rule) in slotRules)
            if (rule.IsDaily)
                player.Settings.CustomDataFlag[slot] = true;
    }

    /// <summary>The rule for a slot; null where the client may store any number.</summary>
    internal SlotRule? RuleOf(int slot)
    {
        var rule = slotRules.GetValueOrDefault(slot);
        if (rule is null && slot >= PlayerSlot.FirstServerSlot)
            throw new Refusal(RefusalCode.Closed, $"slot {slot} is the server's, and no feature has entered it with on.Slot");
        return rule;
    }

    /// <summary>Handles a packet; false when no client may send it.</summary>
    internal bool Run(GameServer server, Session session, Packet packet)
    {
        var handle = packetHandlers[packet.PacketID];
        handle?.Invoke(server, session, packet.Data);
        return handle is not null;
    }

    /// <summary>Handles a command. From a client that is still entering the world, it is ignored.</summary>
    internal void Run(GameServer server, Session session, PDClientToWorldClientCS body)
    {
        if (session.Character is not { } player)
            return;
        var request = new Request(server, session, player, body);
        var option = commandGroups.Contains(body.Cmd) ? body.GetArg_INT64(0) : 0;
        if (!commandHandlers.TryGetValue((body.Cmd, option), out var handle))
            throw new Refusal(RefusalCode.Closed, "no feature that is open answers it");
        handle(request);
        request.CountCommand(body.Cmd, option);
    }

    internal sealed record SlotRule(Func<Request, int, int> Decide, bool IsDaily);
}
