using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

/// <summary>Services of the game server that the scripts use, such as buying.</summary>
public sealed class NPCLogic : ClientLogicBase
{
    /// <summary>Its place among the modules.</summary>
    [ForScripts]
    public static int GetLogicType() => 4;

    [ForScripts]
    public void SendNpcServiceCmd(PDNpcService cmd) =>
        Send<PDNpcService>(GAME_PACKET_LIST.PE_NPC_SERVICE_CS, packet => packet.CopyFrom(cmd));

    /// <summary>Answers are handed on at once.</summary>
    [ForScripts]
    public void CleanNpcServiceDataBox()
    {
    }

    protected override void RegisterPacketEventList() =>
        RegisterPacketEvent<PDNpcServiceResult>(GAME_PACKET_LIST.PE_NPC_SERVICE_RESULT_SC,
            answer => GetGraphicInterface().OnServiceResult(answer));
}
