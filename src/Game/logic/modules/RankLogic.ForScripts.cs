using ClientLogic.NetPacket;

namespace ClientLogic.Logic;

public sealed partial class RankLogic
{
    /// <summary>Its place among the modules.</summary>
    public static int GetLogicType() => 5;

    /// <summary>The line of one player.</summary>
    public PlayerRankClientDataBase? FindRankData(byte rank_type, long unique_id)
    {
        foreach (var line in GetRank(rank_type) is { } rank ? rank.RankData.AsSpan() : [])
            if (line.RankData.IsValid() && line.RankData.UniqueID == unique_id)
                return line;
        return null;
    }

    /// <summary>The rank window has closed: its lists are dropped after a while.</summary>
    public void RankUIClose() => closeTimer.Start();

    public void RankUICleanUp() => closeTimer.CleanUp();

    /// <summary>Keeps a list beyond that, or no longer.</summary>
    public void AddDontCleanUpRankType(byte rankType, bool isClear)
    {
        if (isClear)
            keptTypes.Remove(rankType);
        else
            keptTypes.Add(rankType);
    }

    public void ClearDontCleanUpRankType() => keptTypes.Clear();
}
