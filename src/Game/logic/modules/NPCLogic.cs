using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Services of the game server that the scripts use, such as buying.</summary>
public sealed class NPCLogic : ClientLogicBase
{
    /// <summary>The place of this module among those of the logic.</summary>
    [ForScripts]
    public static int GetLogicType() => 4;

    public void SendNpcServiceCmd(PDNpcService cmd) =>
        Send<PDNpcService>(GAME_PACKET_LIST.PE_NPC_SERVICE_CS, packet => packet.CopyFrom(cmd));

    /// <summary>Does nothing: answers are handed on at once, not kept.</summary>
    [ForScripts]
    public void CleanNpcServiceDataBox()
    {
    }

    protected override void RegisterPacketEventList() =>
        RegisterPacketEvent<PDNpcServiceResult>(GAME_PACKET_LIST.PE_NPC_SERVICE_RESULT_SC,
            answer => GetGraphicInterface().OnServiceResult(answer));
}
