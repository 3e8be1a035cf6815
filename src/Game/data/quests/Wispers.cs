namespace ClientLogic.Data;

/// <summary>How far a wisper piece is.</summary>
public enum WISPER_PIECE_STATE : byte
{
    WPS_INVALID,
    WPS_ONGOING,
    WPS_COMPLETE,
}

/// <summary>The sizes of the lists of wispers.</summary>
public static class WISPER_DEFINE
{
    public const int WD_PIECE_MAX_NUM = 100;
    public const int WD_MAX_WISPER_NUM = 20;
    public const int WD_MAX_FLAG_NUM = 5;
}

/// <summary>A piece of a wisper.</summary>
[DataRecord]
public sealed partial class WisperPiece
{
    [Wire, Key] public ushort PieceID = ushort.MaxValue;
    [Wire] public byte IsActive = byte.MaxValue;
    [Wire] public byte State = byte.MaxValue; // a WISPER_PIECE_STATE
    [Wire] public readonly CArray<int> FlagList = new(WISPER_DEFINE.WD_MAX_FLAG_NUM, 0);
}

/// <summary>A wisper.</summary>
[DataRecord]
public sealed partial class WisperInfo
{
    [Wire, Key] public ushort WisperID = ushort.MaxValue;
    [Wire] public byte IsActive = byte.MaxValue;
}

/// <summary>The wispers of the player and their pieces.</summary>
[DataRecord]
public sealed partial class PlayerDBWisper
{
    [Wire] public readonly CustomArray<WisperPiece> PieceList = new(WISPER_DEFINE.WD_PIECE_MAX_NUM);
    [Wire] public readonly CustomArray<WisperInfo> WisperList = new(WISPER_DEFINE.WD_MAX_WISPER_NUM);
}
