using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>
/// Sends what the player does as numbered commands. Nothing waits for their results, which come separately.
/// </summary>
public sealed partial class BaseLogic
{
    /// <summary>An argument that an operation does not need.</summary>
    private const long UnusedArgument = long.MaxValue;

    /// <summary>Stands in place of the building in an operation that concerns none.</summary>
    private const int NoBuilding = -1;

    /// <summary>
    /// Sends requests that reach the server even if the connection breaks. It is for what the player has been shown as done outside
    /// of a battle.
    /// </summary>
    public void SendReliably(Action sendRequests) => GetLogicClient().Outbox.SendReliably(sendRequests);

    /// <summary>Sends a command. Outside of battles it is lost without a connection.</summary>
    public void ClientToWorld_OnRequest(PDClientToWorldClientCS input)
    {
        var packet = PacketPool.GetSingleton().NewPacket((ushort)GAME_PACKET_LIST.PE_CLIENT_TO_WORLD_CLIENT_CS)!;
        ((PDClientToWorldClientCS)packet.Data).CopyFrom(input);
        SendPacket(packet);
    }

    internal void Request(PDClientToWorldClientCS.CMD_DEFINE cmd, params ReadOnlySpan<long> args) => Request(cmd, "", args);

    private void Request(PDClientToWorldClientCS.CMD_DEFINE cmd, string text, params ReadOnlySpan<long> args)
    {
        var input = PDClientToWorldClientCS.GetIns();
        input.CleanUp();
        input.Cmd = (int)cmd;
        input.StrArg.SetString(text);
        for (var i = 0; i < args.Length; i++)
            input.SetArg_INT64((byte)i, args[i]);
        ClientToWorld_OnRequest(input);
    }

    private static int Flag(bool value) => value ? 1 : 0;
}
