using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 792: all that the player has bought.</summary>
[PacketBody]
public sealed partial class PDGetVipBoxResult
{
    [Wire] public readonly PlayerDBVipBox VipBox = new();
}

/// <summary>Packet 794: two flags of the offers.</summary>
[PacketBody]
public sealed partial class PDChargeFlag
{
    [Wire] public readonly CustomBitArray ChargeFlag = new(2);
}

/// <summary>Packet 795: which offers the player has taken.</summary>
[PacketBody]
public sealed partial class PDChargedFlag
{
    [Wire] public readonly CustomBitArray ChargedFlag = new(128);
}

/// <summary>Packet 796: how a purchase ended.</summary>
public sealed class PDChargeResult : PDCommonCmdResult;

/// <summary>Packet 793: a month card has changed.</summary>
[PacketBody]
public sealed partial class PDMonthCard
{
    [Wire] public byte MonthCardType = byte.MaxValue;
    [Wire] public readonly MonthCardInfo CardInfo = new();
    [Wire] public byte IsBuy;

    /// <summary>Clears CardInfo, since the numbers of a new card are 0.</summary>
    public PDMonthCard() => CleanUp();
}

/// <summary>Packet 788: asks for the gifts of the fund.</summary>
[PacketBody]
public sealed partial class PDGetWelfare;

/// <summary>Packet 789: the gifts of the fund.</summary>
[PacketBody]
public sealed partial class PDGetWelfareResult
{
    [Wire] public readonly PlayerDBWelfare WelfareData = new();
}
