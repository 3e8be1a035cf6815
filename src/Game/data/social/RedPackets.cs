namespace ClientLogic.Data;

/// <summary>A share of a red packet.</summary>
[DataRecord]
public sealed partial class RedPacketMemberInfo
{
    [Wire] public ulong CharGUID = ulong.MaxValue;
    [Wire] public uint Price;

    [ForScripts]
    public bool IsValid() => CharGUID != ulong.MaxValue;
}

/// <summary>A red packet that can be sent.</summary>
[DataRecord]
public sealed partial class PendRedPacketInfo
{
    [Wire] public ulong CharGUID = ulong.MaxValue;
    [Wire] public byte PendType = byte.MaxValue;
    [Wire] public uint Timeout = uint.MaxValue;
    [Wire] public uint Price;
    [Wire] public ushort Num;

    public bool IsValid() => CharGUID != ulong.MaxValue && Price != 0 && Num != 0;

    /// <summary>Free slots are alike; a real packet is only itself, as one player can have two of the same kind.</summary>
    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj) || (obj is PendRedPacketInfo other && !IsValid() && !other.IsValid());

    public override int GetHashCode() => IsValid() ? System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this) : 0;
}

/// <summary>A red packet that was sent, and who took a share.</summary>
[DataRecord]
public sealed partial class RedPacketInfo
{
    [Wire] public readonly CustomArrayByte PacketName = new(RED_PACKET_DEFINE.RPD_NAME_SIZE + 1);
    [Wire] public uint Price;
    [Wire] public ushort Num;
    [Wire] public uint Timeout = uint.MaxValue;
    [Wire] public ulong CharGUID = ulong.MaxValue;
    [Wire] public readonly CustomArray<RedPacketMemberInfo> MemberList = new(RED_PACKET_DEFINE.RPD_MEMBER_SIZE, typeof(ushort));

    public bool IsValid() => CharGUID != ulong.MaxValue && Price != 0 && Num != 0;

    /// <summary>Free slots are alike; a real packet is only itself.</summary>
    public override bool Equals(object? obj) =>
        ReferenceEquals(this, obj) || (obj is RedPacketInfo other && !IsValid() && !other.IsValid());

    public override int GetHashCode() => IsValid() ? System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this) : 0;
}
