namespace ClientLogic.Data;

/// <summary>Names one run of a timed event: its index in the low half, the time of the run in the high half.</summary>
[DataRecord]
public sealed partial class CarnivalKey
{
    [Wire] public ulong CarnivalID = ulong.MaxValue;

    public CarnivalKey()
    {
    }

    public CarnivalKey(ulong id) => CarnivalID = id;

    public bool IsValid() => CarnivalID != ulong.MaxValue;

    public uint GetCarnivalIndex() => (uint)CarnivalID;

    public uint GetCarnivalTime() => (uint)(CarnivalID >> 32);
}

/// <summary>When a timed event is open.</summary>
[DataRecord]
public sealed partial class CarnivalStatus
{
    [Wire] public readonly CarnivalKey CarnivalID = new();
    [Wire] public uint ActiveTime;
    [Wire] public uint CloseTime;
    [Wire] public readonly CustomBitArray StatusFlag = new(STATUS_FLAG_LIST.STATUS_NUM);
    [Wire] public byte ClientStatus = byte.MaxValue;

    public bool IsValid() => CarnivalID.IsValid();

    public bool IsActive() => IsValid() && StatusFlag[STATUS_FLAG_LIST.IS_ACTIVE];

    public static class STATUS_FLAG_LIST
    {
        public const int IS_ACTIVE = 0;
        public const int STATUS_NUM = 1;
    }
}

/// <summary>How far the player is in an event.</summary>
[DataRecord]
public sealed partial class CarnivalInfo
{
    [Wire] public ulong CarnivalID = ulong.MaxValue;
    [Wire] public byte FinishCount = byte.MaxValue;
    [Wire] public byte CompleteState;
    [Wire] public readonly CArray<byte> CarnivalFlag = new(10, defaultVal: 0);

    /// <summary>Whether both are of the same event. One without a number equals no other.</summary>
    public override bool Equals(object? obj) => obj is CarnivalInfo other && IsValid() && other.CarnivalID == CarnivalID;

    public override int GetHashCode() => (int)CarnivalID;

    public bool IsValid() => CarnivalID != ulong.MaxValue;

    [ForScripts]
    public uint GetCarnivalIndex() => (uint)CarnivalID;

    [ForScripts]
    public uint GetCarnivalTime() => (uint)(CarnivalID >> 32);
}

/// <summary>How often an event was finished.</summary>
[DataRecord]
public sealed partial class CarnivalThing
{
    [Wire] public uint FirstActiveTime = uint.MaxValue;
    [Wire] public uint FinishCount;
}

/// <summary>Why a team was made: the kind in the low half, a value of that kind in the high half.</summary>
[DataRecord]
public sealed partial class TEAM_KEY
{
    [Wire] public uint TeamKey = uint.MaxValue;

    public TEAM_KEY()
    {
    }

    public TEAM_KEY(uint key) => TeamKey = key;

    public TEAM_KEY(byte key, ushort value) => Init(key, value);

    public void Init(byte key, ushort value) => TeamKey = key | (uint)value << 16;

    [ForScripts]
    public uint GetFinalValue() => TeamKey;

    public ushort GetTeamCreateType() => (ushort)TeamKey;

    public ushort GetValue() => (ushort)(TeamKey >> 16);

    [ForScripts]
    public bool IsValid() => GetTeamCreateType() != ushort.MaxValue;

    public override bool Equals(object? obj) => obj is TEAM_KEY other && other.TeamKey == TeamKey;

    public override int GetHashCode() => (int)TeamKey;

    public override string ToString() => $"{GetTeamCreateType()},{GetValue()}";
}
