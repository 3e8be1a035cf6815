namespace ClientLogic.NetPacket;

/// <summary>Packet 699: the player chooses a side.</summary>
[PacketBody]
public sealed partial class PDSelectCamp
{
    [Wire] public byte SelectCampType; // a value of DEFINE

    public enum DEFINE
    {
        CAMP_SELECT,
        CAMP_A,
        CAMP_B,
    }
}

/// <summary>Packet 700: the side on which the player now is.</summary>
[PacketBody]
public sealed partial class PDSelectCampResult
{
    [Wire] public ushort Camp;
    [Wire] public uint AlterTime;
}

/// <summary>Packet 701: the result of an operation.</summary>
[PacketBody]
public sealed partial class PDOperateNotice
{
    [Wire] public int OprateType = -1;
    [Wire] public int Result = -1;
}

/// <summary>Packet 721: asks on whose side an object is.</summary>
[PacketBody]
public partial class PDReqObjBaseInfo
{
    [Wire] public uint ObjID = uint.MaxValue;
}

/// <summary>Packet 722: on whose side an object is.</summary>
[PacketBody]
public partial class PDReqObjBaseInfoResult
{
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public int CampRelation;
    [Wire] public ushort CampID = ushort.MaxValue;
}

/// <summary>Packet 723: asks again on whose side an object is.</summary>
public sealed class PDReqCampUpdate : PDReqObjBaseInfo;

/// <summary>Packet 724: on whose side an object now is.</summary>
public sealed class PDCampUpdateResult : PDReqObjBaseInfoResult;

/// <summary>Packet 725: the fight of the sides is over.</summary>
[PacketBody]
public sealed partial class PDCampSettlement;
