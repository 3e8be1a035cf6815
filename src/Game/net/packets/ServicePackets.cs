namespace ClientLogic.NetPacket;

/// <summary>Services that the game server has for the client.</summary>
public enum NPC_SERVICE_TYPE : byte
{
    NPC_SERVICE_INVALID = 0,
    NPC_SERVICE_CHARGE = 1,
    NPC_SERVICE_BUYGOLD = 2,
    NPC_SERVICE_NUM = 3,
}

/// <summary>611: asks a service of the game for something.</summary>
[PacketBody]
public partial class PDNpcService : ArgumentList
{
    public const int NPC_SERVICE_MAX_CMD_ARG = 20;
    public const int NPC_SERVICE_STRING_ARG = 128;

    [Wire] public uint NpcID = uint.MaxValue;
    [Wire] public byte ServiceType = byte.MaxValue; // an NPC_SERVICE_TYPE
    [Wire] public byte CmdID;
    [Wire] public readonly CustomArrayValue<long> CmdArg = new(NPC_SERVICE_MAX_CMD_ARG);
    [Wire] public readonly FixedString<byte> CmdStrArg = new(NPC_SERVICE_STRING_ARG);

    protected override CustomArrayValue<long> Arguments => CmdArg;

    // The names that services have for them.

    public void SetArg_Byte(byte index, byte value) => SetArg_BYTE(index, value);

    public void SetArg_Long(byte index, long value) => SetArg_INT64(index, value);

    public byte GetArg_Byte(byte index) => GetArg_BYTE(index);

    public long GetArg_Long(byte index) => GetArg_INT64(index);

    public uint GetArg_uint(byte index) => (uint)GetArg(index);

    /// <summary>A scratch command: fill it and hand it on at once.</summary>
    public static PDNpcService GetNpcServiceInstance() => Singletons.Get<PDNpcService>();
}

/// <summary>612: the service's answer.</summary>
public sealed class PDNpcServiceResult : PDNpcService;
