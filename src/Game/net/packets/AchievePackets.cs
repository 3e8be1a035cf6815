using ClientLogic.Data;

namespace ClientLogic.NetPacket;

/// <summary>Packet 740: asks for the whole list of achievements.</summary>
[PacketBody]
public sealed partial class PDGetAchieve;

/// <summary>Packet 741: all achievements of the player.</summary>
[PacketBody]
public sealed partial class PDGetAchieveResult
{
    [Wire] public readonly PlayerDBAchieveBox AchieveBox = new();
}

/// <summary>Packet 742: one achievement has moved on.</summary>
[PacketBody]
public sealed partial class PDAchieveUpdate
{
    [Wire] public ushort Index = ushort.MaxValue;
    [Wire] public readonly AchieveInfo Info = new();
}

/// <summary>Packet 743: claims the reward of an achievement.</summary>
[PacketBody]
public sealed partial class PDAchieveSubmit
{
    [Wire] public ushort AchieveID = ushort.MaxValue;
}

/// <summary>A request about titles without further data.</summary>
[PacketBody]
public partial class PDAchieveCmd;

/// <summary>Packet 733: asks for the titles.</summary>
public sealed class PDAchieveTitleQuery : PDAchieveCmd;

/// <summary>A request about one title.</summary>
[PacketBody]
public partial class PDAchieveTitleOpr
{
    [Wire] public int AchieveTitleID = -1;
}

/// <summary>Packet 735: takes a title.</summary>
public sealed class PDAchieveTitleAdd : PDAchieveTitleOpr;

/// <summary>Packet 736: gives a title up.</summary>
public sealed class PDAchieveTitleDel : PDAchieveTitleOpr;

/// <summary>Packet 737: wears a title.</summary>
public sealed class PDAchieveTitleSet : PDAchieveTitleOpr;

/// <summary>Packet 738: improves a title.</summary>
public sealed class PDAchieveTitleUpgrade : PDAchieveTitleOpr;

/// <summary>Packet 734: the player's titles.</summary>
[PacketBody]
public sealed partial class PDTitleResult
{
    [Wire] public readonly DPlayerTitleBox AchieveTitle = new();
}

/// <summary>Packet 739: one title has changed.</summary>
[PacketBody]
public sealed partial class PDTitleUpdate
{
    [Wire] public int TitleID = -1;
    [Wire] public byte UpdateType = byte.MaxValue;
    [Wire] public uint UpdateTime = uint.MaxValue;
}
