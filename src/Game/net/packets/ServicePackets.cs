namespace ClientLogic.NetPacket;

/// <summary>Services that the game server has for the client.</summary>
public enum NPC_SERVICE_TYPE : byte
{
    NPC_SERVICE_INVALID = 0,
    NPC_SERVICE_CHARGE = 1,
    NPC_SERVICE_BUYGOLD = 2,
    NPC_SERVICE_NUM = 3,
}

/// <summary>How many arguments a service takes.</summary>
public static class NPC_CONST
{
    public const int NPC_SERVICE_MAX_CMD_ARG = 20;
}

/// <summary>Packet 611: asks a service of the game for something.</summary>
[PacketBody]
public partial class PDNpcService : ArgumentList
{
    public const int NPC_SERVICE_STRING_ARG = 128;

    [Wire] public uint NpcID = uint.MaxValue;
    [Wire] public byte ServiceType = byte.MaxValue; // a value of NPC_SERVICE_TYPE
    [Wire] public byte CmdID;
    [Wire] public readonly CustomArrayValue<long> CmdArg = new(NPC_CONST.NPC_SERVICE_MAX_CMD_ARG);
    [Wire] public readonly FixedString<byte> CmdStrArg = new(NPC_SERVICE_STRING_ARG);

    protected override CustomArrayValue<long> Arguments => CmdArg;

    /// <summary>
    /// The command that all scripts fill: what a call does not set, such as <see cref="NpcID"/>, stays as it was.
    /// </summary>
    public static PDNpcService GetNpcServiceInstance() => Singletons.Get<PDNpcService>();
}

/// <summary>Packet 612: the service's answer.</summary>
public sealed class PDNpcServiceResult : PDNpcService;
