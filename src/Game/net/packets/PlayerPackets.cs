using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 525: who the player is and what the player has; the game starts from it.</summary>
[PacketBody]
public sealed partial class PDNewPlayer
{
    [Wire] public readonly PDPlayerModelInfo ModelInfo = new();
    [Wire] public readonly DPlayerCurrencyBox CurrencyBox = new();
    [Wire] public readonly DPlayerCustomData CustomData = new();
    [Wire] public readonly DPlayerGameRunData GameRunData = new();
    [Wire] public readonly CustomArray<BuildListInfo> BuildList = new(BUILD_LIST_DEFINE.BUILD_LIST_NUM);
}

/// <summary>Packet 558: a few values of an object of the scene.</summary>
[PacketBody]
public sealed partial class PDPlayerShortDetail
{
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public readonly PlayerShortDetailInfo ShortDetail = new();
}

/// <summary>Packet 559: all values of an object of the scene.</summary>
[PacketBody]
public sealed partial class PDPlayerDetail
{
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public readonly PlayerDetail Detail = new();

    [ForScripts]
    public bool IsValid() => ValueHelper.IS_VALID(ObjID);
}

/// <summary>Packet 527: the server has refused something.</summary>
[PacketBody]
public sealed partial class PDError
{
    [Wire] public int Error = 1;
    [Wire] public ulong Arg1;
    [Wire] public ulong Arg2;
}
