namespace ClientLogic.Data;

public sealed partial class PlayerDBWisper
{
    /// <summary>A piece that is not valid when there is none.</summary>
    public WisperPiece FindPiece(ushort piece_id) => PieceList.FindItem(new() { PieceID = piece_id });

    /// <summary>A wisper that is not valid when there is none.</summary>
    public WisperInfo FindWisper(ushort wisper_id) => WisperList.FindItem(new() { WisperID = wisper_id });

    public bool IsPieceUnlock(ushort piece_id) => FindPiece(piece_id) is { IsActive: 1 };

    public bool IsWisperUnlock(ushort wisper_id) => FindWisper(wisper_id) is { IsActive: 1 };
}
