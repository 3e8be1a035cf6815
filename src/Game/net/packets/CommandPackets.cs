namespace ClientLogic.NetPacket;

/// <summary>A command or a result with its arguments. Most requests of the client and most answers of the server have this form.</summary>
[DataRecord]
public abstract partial class WorldCommand : ArgumentList, IPacket
{
    public const int MAX_ARG_NUM = 16;
    public const int MAX_ARG_STR_NUM = 200;

    [Wire] public int Cmd = 255;
    [Wire] public readonly CustomArrayValue<long> Args = new(MAX_ARG_NUM);
    [Wire] public readonly FixedString<byte> StrArg = new(MAX_ARG_STR_NUM);
    [Wire] public readonly FixedString<byte> StrArg2 = new(MAX_ARG_STR_NUM);
    [Wire] public int FpsValue; // the frame of a running battle for which the command counts, else 0

    protected override CustomArrayValue<long> Arguments => Args;

    public uint GetSize() => GetPacketSize();
}

/// <summary>Packet 816: asks the server for something, by a number of <see cref="CMD_DEFINE"/>.</summary>
public partial class PDClientToWorldClientCS : WorldCommand
{
    /// <summary>A scratch command: clean it up, fill it and hand it on at once.</summary>
    public static PDClientToWorldClientCS GetIns() => Singletons.Get<PDClientToWorldClientCS>();
}

/// <summary>Packet 817: the result of a command, or a change that the server tells by itself.</summary>
public partial class PDWorldClientToClientSC : WorldCommand
{
    /// <summary>A scratch result: clean it up, fill it and hand it on at once.</summary>
    public static PDWorldClientToClientSC GetIns() => Singletons.Get<PDWorldClientToClientSC>();

    [ForScripts]
    public new bool IsValid() => Cmd != -1;
}

/// <summary>Packet 878: a command for the battle at the gate.</summary>
public sealed class PDClientToGateCG : PDClientToWorldClientCS
{
    public static PDClientToGateCG GetIns2() => Singletons.Get<PDClientToGateCG>();
}

/// <summary>Packet 879: the gate's answer.</summary>
public sealed class PDGateToClientGC : PDWorldClientToClientSC
{
    [ForScripts]
    public static PDGateToClientGC GetIns2() => Singletons.Get<PDGateToClientGC>();
}
