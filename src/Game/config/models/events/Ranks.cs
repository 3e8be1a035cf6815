namespace TableTool;

/// <summary>The rewards for a range of places in a list.</summary>
[TableRow]
public sealed partial class Rank_3
{
    public int ID = -1;
    public int RankType = -1; // list
    public int MinRanking = -1; // first place
    public int MaxRanking = -1; // last place
    [Rewards] public DBCKeyValue[]? RewardSet;
    public int RewardKeepDay = -1; // days to claim it
    public int NeedValue = -1; // the score that it takes to get one of these places
}

/// <summary>The rewards for a range of places in the list of warriors.</summary>
[TableRow]
public sealed partial class Rank_reword
{
    public int ID = -1;
    public int SensonID = -1; // season
    public int MinRank = -1; // first place
    public int maxRank = -1; // last place
    public string[]? Drop; // type,id,count
}
