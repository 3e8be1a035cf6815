using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 744: sent every two seconds with the client's tick.</summary>
public sealed class PDPing : PDCommonCmdResult;

/// <summary>Packet 745: the tick of a ping comes back.</summary>
public sealed class PDPingResult : PDCommonCmdResult;

/// <summary>Packet 774: a new day begins.</summary>
public sealed class PDResetDaily : PDCommonCmd;

/// <summary>Packet 775: a new week begins.</summary>
public sealed class PDResetWeek : PDCommonCmd;

/// <summary>Packet 776: a new month begins.</summary>
public sealed class PDResetMonth : PDCommonCmd;

/// <summary>Packet 777: asks for the sign-in calendar.</summary>
public sealed class PDQuerySign : PDCommonCmd;

/// <summary>Packet 778: signs in for a day.</summary>
[PacketBody]
public sealed partial class PDSign
{
    [Wire] public byte Day = byte.MaxValue;
}

/// <summary>Packet 779: the sign-in calendar.</summary>
[PacketBody]
public partial class PDSignResult
{
    [Wire] public readonly PlayerDBSignData Data = new();
}

/// <summary>Packet 780: the sign-in calendar has changed.</summary>
public sealed class PDSignUpdate : PDSignResult;

/// <summary>Packet 781: opens the calendar.</summary>
public sealed class PDUnlockSign : PDCommonCmd;

/// <summary>Packet 782: signs in for the first week.</summary>
public sealed class PDSevenSign : PDCommonCmd;

/// <summary>Packet 784: words for everyone, shown across the screen.</summary>
[PacketBody]
public sealed partial class PDBoard
{
    [Wire] public readonly FixedString<ushort> Words = new(513);
    [Wire] public byte BoardType = byte.MaxValue;
    [Wire] public ushort Priority;
    [Wire] public byte Times = 1;
    [Wire] public ushort BoardID = ushort.MaxValue;
}

/// <summary>Packet 783: what time it is on the server.</summary>
[PacketBody]
public sealed partial class PDServerTime
{
    [Wire] public uint NewServerTime = uint.MaxValue;
}
