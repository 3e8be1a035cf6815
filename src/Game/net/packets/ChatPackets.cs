using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 528: a line of chat.</summary>
[DataRecord]
public partial class PDChat : IPacket
{
    public const int MAX_ARG_NUM = 2;

    [Wire] public readonly CustomArrayByte CharName = new(101);
    [Wire] public readonly CustomArrayByte TargetCharName = new(101);
    [Wire] public ushort MsgTemplateID = ushort.MaxValue;
    [Wire] public byte ChatType;
    [Wire] public long OwnerCharGUID = -1;
    [Wire] public uint OwnerObjID = uint.MaxValue;
    [Wire] public long TargetCharGUID = -1;
    [Wire] public byte CharRole = byte.MaxValue;
    [Wire] public byte CharSex = byte.MaxValue;
    [Wire] public ushort CharLevel = ushort.MaxValue;
    [Wire] public int CharVipLevel = -1;
    [Wire] public ushort CampID = ushort.MaxValue;
    [Wire] public uint CreateTime = uint.MaxValue;
    [Wire] public readonly FixedString<byte> Msg = new(121);
    [Wire] public byte ShowType = byte.MaxValue;
    [Wire] public readonly CustomArrayValue<long> Args = new(MAX_ARG_NUM);
    [Wire] public ushort WorldID = ushort.MaxValue;

    /// <summary>The number under which the client keeps the line. It is not sent.</summary>
    public int Index = -1;

    /// <summary>Where the client shows the line. It is not sent.</summary>
    public int ShowPos;

    public override bool Equals(object? obj) => obj is PDChat other && other.Index == Index;

    public override int GetHashCode() => Index;

    public uint GetSize() => GetPacketSize();

    partial void OnCleaned() => Index = -1;

    partial void OnCopied(PDChat source)
    {
        Index = source.Index;
        ShowPos = source.ShowPos;
    }
}

/// <summary>Packet 529: a line of chat from the server.</summary>
public sealed class PDChatToClient : PDChat;

/// <summary>Packet 533: a line of chat, under a second packet id.</summary>
public sealed class PDChat2 : PDChat;

/// <summary>Packet 530: a notice in the chat.</summary>
[DataRecord]
public sealed partial class PDChatNotify : IPacket
{
    public const int MAX_ARG_NUM = 6, MAX_ARG_NUM_2 = 6, MAX_ARG_STR_NUM = 50;

    [Wire] public readonly CustomArrayByte CharName = new(101);
    [Wire] public ulong CharGUID = ulong.MaxValue;
    [Wire] public uint CreateTime = uint.MaxValue;
    [Wire] public byte NotifyType = byte.MaxValue; // a value of NOTIFY_TYPE
    [Wire] public readonly CustomArrayValue<int> ArgInt = new(MAX_ARG_NUM);
    [Wire] public readonly CustomArrayValue<long> ArgInt2 = new(MAX_ARG_NUM_2);
    [Wire] public readonly FixedString<byte> ArgStr = new(MAX_ARG_STR_NUM + 1);
    [Wire] public ushort WorldID = ushort.MaxValue;

    [ForScripts]
    public bool IsValid() => ValueHelper.IS_VALID(CharGUID);

    public uint GetSize() => GetPacketSize();
}

/// <summary>Packet 531: asks for an item shown in the chat.</summary>
[PacketBody]
public sealed partial class PDGetChatItem
{
    [Wire] public ulong OwnerCharGUID = ulong.MaxValue;
    [Wire] public ulong ItemGUID = ulong.MaxValue;
}

/// <summary>Packet 532: an item shown in the chat.</summary>
[PacketBody]
public sealed partial class PDGetChatItemResult
{
    [Wire] public readonly DItem ItemInfo = new();
}

/// <summary>Packet 534: a command of a game master, as typed. The server decides who may give one.</summary>
[PacketBody]
public sealed partial class PDGMCmd
{
    [Wire] public readonly FixedString<int> CmdStr = new(512);

    /// <summary>Does nothing: the command stays until another is typed.</summary>
    public void CleanUp()
    {
    }
}

/// <summary>A spoken message.</summary>
[DataRecord]
public sealed partial class VoiceInfo
{
    public const int FILE_ID_MAX_LEN = 254;

    [Wire] public readonly FixedString<byte> FileID = new(FILE_ID_MAX_LEN + 1);
    [Wire] public uint Time;

    [ForScripts]
    public void SetFileID(string id) => FileID.SetString(id);

    [ForScripts]
    public string GetFileID() => FileID.GetString();
}

/// <summary>What a notice in the chat is about.</summary>
public enum NOTIFY_TYPE
{
    NT_QULIFY_ITEM,
    NT_TEAM_INVITE,
    NT_UNLOCK_WISPER,
    NT_UNLOCK_SITUATION,
    NT_KILL_ENEMY_CAMP,
    NT_CHARGE,
    NT_BOARD,
    NT_BOARD_ITEM,
}
