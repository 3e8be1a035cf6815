using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 712: asks for a rank list.</summary>
[PacketBody]
public partial class PDRank
{
    [Wire] public byte RankType = byte.MaxValue;
    [Wire] public uint LastUpdateTime = uint.MaxValue; // the age of the copy that the client already has
}

/// <summary>Packet 868: asks for the rewards of a rank list.</summary>
public sealed class PDGetRankReward : PDRank;

/// <summary>Packet 713: a rank list.</summary>
[PacketBody]
public sealed partial class PDPlayerRankResult
{
    [Wire] public byte RankType = byte.MaxValue;
    [Wire] public uint LastUpdateTime = uint.MaxValue;
    [Wire] public readonly CustomArray<PlayerRankClientDataBase> RankData = new(101);
}

/// <summary>Packet 869: the rewards of a rank list.</summary>
[PacketBody]
public sealed partial class PDGetRankRewardResult
{
    [Wire] public byte RankType = byte.MaxValue;
    [Wire] public uint LastUpdateTime = uint.MaxValue;
    [Wire] public readonly CustomArray<PDRankRewardInfo> RankData = new(10);
}

/// <summary>Packet 876: the player's own value for a rank list.</summary>
[PacketBody]
public sealed partial class PDUpdateRankDataCS
{
    [Wire] public int ServerGroupID = -1;
    [Wire] public readonly InputRankValue RankValue = new();
}

/// <summary>A player in a rank list.</summary>
[DataRecord]
public partial class PlayerRankClientDataBase
{
    [Wire] public readonly CustomArrayByte CharName = new(101);
    [Wire] public ushort Level;
    [Wire] public readonly InputRankValue RankData = new();
    [Wire] public ushort UseHeadPhoto = ushort.MaxValue;
    [Wire] public ushort UseHeadBottom = ushort.MaxValue;
    [Wire] public ushort UseHeadWing = ushort.MaxValue;
    [Wire] public ushort UseWardrobeID = ushort.MaxValue;

    public bool IsValid() => RankData.IsValid();

    [ForScripts]
    public void SetRanking(ushort ranking) => RankData.Ranking = ranking;

    public ushort GetRanking() => RankData.Ranking;

    /// <summary>How many further values an entry has.</summary>
    public static class VAR_LIST
    {
        public const int VAR_NUM = 0;
    }
}

/// <summary>A player in a rank list, with what they wear.</summary>
[DataRecord]
public sealed partial class PlayerRankClientData : PlayerRankClientDataBase
{
    [Wire] public readonly EquipModelList EquipList = new();
    [Wire] public readonly ClientFashionInfoList FashionInfoList = new();
}
