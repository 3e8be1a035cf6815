using ClientLogic.GameCommon;

namespace ClientLogic.NetPacket;

/// <summary>Packet 673: a special object has changed.</summary>
[PacketBody]
public sealed partial class PDSpecialObjBaseInfo
{
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public int ModelID = -1;
    [Wire] public byte Status;
}

/// <summary>Packet 674: a special object appears: something to touch or to run into.</summary>
[PacketBody]
public sealed partial class PDNewSpecialObj
{
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public readonly POS Pos = new();
    [Wire] public readonly POS DestPos = new();
    [Wire] public float Dir;
    [Wire] public int MoveSpeed;
    [Wire] public int ModelID = -1;
    [Wire] public int TemplatelID = -1;
    [Wire] public byte Status;
    [Wire] public readonly CustomArrayByte Name = new(101);
    [Wire] public ulong InteractiveObj = ulong.MaxValue;
    [Wire] public uint MasterID = uint.MaxValue;
    [Wire] public uint TopMasterID = uint.MaxValue;
    [Wire] public uint LifeTime;
}

/// <summary>Packet 676: the player touches an object.</summary>
[PacketBody]
public sealed partial class PDTouchObj
{
    [Wire] public uint ObjID = uint.MaxValue;
}

/// <summary>Packet 677: the object is touched.</summary>
[PacketBody]
public sealed partial class PDTouchObjResult
{
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public uint TouchTime = uint.MaxValue;
}

/// <summary>Packet 678: something ran into an object.</summary>
[PacketBody]
public sealed partial class PDCollideObj
{
    [Wire] public uint ObjID = uint.MaxValue;
    [Wire] public uint SpecialObjID = uint.MaxValue;
}

/// <summary>Packet 690: asks who a character is.</summary>
[PacketBody]
public sealed partial class PDGetCharInfo
{
    [Wire] public ulong CharGUID = ulong.MaxValue;
}

/// <summary>Packet 691: who the character is.</summary>
[PacketBody]
public sealed partial class PDGetCharInfoResult
{
    [Wire] public readonly CustomArrayByte CharName = new(101);
    [Wire] public long CharGUID = -1;
    [Wire] public uint ObjID = uint.MaxValue;

    [ForScripts]
    public bool IsValid() => ValueHelper.IS_VALID(ObjID);
}

/// <summary>Packet 692: an event of a script.</summary>
[PacketBody]
public sealed partial class PDClientScript
{
    [Wire] public int EventID = -1;
    [Wire] public int Arg0 = -1;
    [Wire] public int Arg1 = -1;
    [Wire] public int Arg2 = -1;
    [Wire] public int Arg3 = -1;
}

/// <summary>Packet 693: the player wants to travel.</summary>
[PacketBody]
public sealed partial class PDTransmission
{
    [Wire] public byte CmdID; // a value of CMD_ID
    [Wire] public int TransmisionID = ushort.MaxValue;

    public enum CMD_ID
    {
        CMD_TRANSMISSION,
        CMD_PATH_ID,
        CMD_LINE_ID,
    }
}
