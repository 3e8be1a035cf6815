using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace ClientLogic.NetPacket;

/// <summary>Packet 566: the player aims at an object.</summary>
[PacketBody]
public partial class PDLockObj
{
    [Wire] public uint ObjID = uint.MaxValue;
}

/// <summary>Packet 567: the object is aimed at.</summary>
public sealed class PDLockObjResult : PDLockObj;

/// <summary>Packet 577: the player has died.</summary>
[PacketBody]
public sealed partial class PDPlayerDie
{
    [Wire] public readonly DPlayerDieInfo DieInfo = new();
}

/// <summary>Packet 578: the player wants to live again.</summary>
[PacketBody]
public sealed partial class PDPlayerRelive
{
    [Wire] public byte Type = byte.MaxValue;
}

/// <summary>Packet 579: the player lives again.</summary>
public sealed class PDPlayerReliveResult : PDCommonCmd;

/// <summary>Packet 580: a monster appears.</summary>
[PacketBody]
public sealed partial class PDNewMonster
{
    [Wire] public readonly CustomArrayByte Name = new(101); // empty: the name in its table row
    [Wire] public readonly POS Pos = new();
    [Wire] public byte MonsterType;
    [Wire] public uint MasterID = uint.MaxValue;
    [Wire] public uint TopMasterID = uint.MaxValue;
    [Wire] public ushort RobotIndex = ushort.MaxValue;
    [Wire] public ulong OwnerGUID = ulong.MaxValue;
    [Wire] public uint VehicleOwnerID = uint.MaxValue;
    [Wire] public readonly CustomBitArray NpcServiceFlag = new(3);
    [Wire] public readonly PDLogicObjBaseInfo BaseInfo = new();
}

/// <summary>What a monster does between two scenes.</summary>
[DataRecord]
public sealed partial class ClientInterludeAction
{
    [Wire] public ushort ActionID = ushort.MaxValue;
    [Wire] public uint ElaspedTick = uint.MaxValue; // uint.MaxValue: its time is over

    [ForScripts]
    public bool IsTimeout() => ValueHelper.IS_INVALID_ID(ElaspedTick);

    [ForScripts]
    public void SetTimeout() => ElaspedTick = uint.MaxValue;
}

/// <summary>Packet 581: a monster changes its looks.</summary>
[PacketBody]
public sealed partial class PDMonsterModelInfo
{
    [Wire] public int ModelID = -1;
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public uint CreateTime = uint.MaxValue;
    [Wire] public readonly CustomBitArray NpcServiceFlag = new(3);
    [Wire] public readonly ClientInterludeAction ActionInfo = new();
    [Wire] public ulong OwnerGUID = ulong.MaxValue;

    [ForScripts]
    public bool IsValid() => ValueHelper.IS_VALID(ObjID);
}

/// <summary>Packet 526: an object leaves the scene.</summary>
[PacketBody]
public sealed partial class PDDeleteObj
{
    [Wire] public uint ObjID = uint.MaxValue;

    /// <summary>ObjID of a new packet is 0 until it is cleared or read.</summary>
    public PDDeleteObj() => ObjID = 0;
}
