using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 669: asks for the stored settings.</summary>
public sealed class PDClientSetting : PDCommonCmd;

/// <summary>Packet 670: the settings that the server stores for the client.</summary>
[PacketBody]
public sealed partial class PDClientSettingResult
{
    [Wire] public readonly DPlayerSetting Data = new();

    public void CopyFrom(DPlayerSetting source) => Data.CopyFrom(source);
}

/// <summary>Packet 671: sets one of the stored flags.</summary>
[PacketBody]
public partial class PDClientDataFlag
{
    [Wire] public ushort FlagIndex = ushort.MaxValue;
    [Wire] public bool Value;
}

/// <summary>Packet 672: one of the stored flags has changed.</summary>
public sealed class PDClientDataFlagResult : PDClientDataFlag;

/// <summary>Packet 714: stores a value of the tutorial.</summary>
[PacketBody]
public partial class PDClientDataUserGuide
{
    [Wire] public readonly DKeyValue KeyVal = new();
    [Wire] public byte IsCompareData;
}

/// <summary>Packet 715: a value of the tutorial has changed.</summary>
public sealed class PDClientDataUserGuideResult : PDClientDataUserGuide;

/// <summary>Packet 694: the stars of a map.</summary>
[PacketBody]
public partial class PDMapStarLevelResult
{
    [Wire] public ushort MapID = ushort.MaxValue;
    [Wire] public byte Level;
}

/// <summary>Packet 695: asks for the stars of a map.</summary>
public sealed class PDMapStarLevel : PDMapStarLevelResult;

/// <summary>Packet 696: claims a reward for stars.</summary>
[PacketBody]
public partial class PDStarReward
{
    [Wire] public byte RankType = byte.MaxValue;
    [Wire] public byte SectionType = byte.MaxValue;
    [Wire] public byte RewardIndex = byte.MaxValue;
}

/// <summary>Packet 697: a reward for stars is given.</summary>
public sealed class PDStarRewardResult : PDStarReward;
