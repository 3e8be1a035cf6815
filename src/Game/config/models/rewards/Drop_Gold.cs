using Game.Battle;

namespace TableTool;

/// <summary>The gold that a monster scatters.</summary>
[TableRow]
public sealed partial class Drop_Gold
{
    public int ID = -1;
    public string[]? GoldDropLevel; // "count,weight,min,max"
}

public sealed class Drop_GoldModel(LocalModelManager tables) : LocalModel<Drop_Gold, int>(tables)
{
    /// <summary>The ways in which gold can fall.</summary>
    [ForScripts]
    public DropWeightOne[] GetDropWeight(int id) =>
        Array.ConvertAll(GetBeanById(id)?.GoldDropLevel ?? [], text => DropWeightOne.Read(text));

    /// <summary>Draws the amount of gold in each pile; no pile when the id is unknown.</summary>
    public List<int> GetDropList(int id)
    {
        var gold = new List<int>();
        if (DropWeightOne.Draw(GetBeanById(id)?.GoldDropLevel) is { } pile)
            for (var i = 0; i < pile.Count; i++)
                gold.Add(GameLogic.Random(pile.Min, pile.Max + 1));
        return gold;
    }
}

/// <summary>What windows show of possible rewards.</summary>
[TableRow]
public sealed partial class DropRewardShow
{
    public int ID = -1;
    public int ShowType = -1;
    public int WeekID = -1;
    public int StageID = -1;
    public int Type = -1;
    public DBCKeyValue[]? Reward1;
}

public sealed class DropRewardShowModel(LocalModelManager tables) : LocalModel<DropRewardShow, int>(tables)
{
    public DropRewardShow? GetConf(int showType, int weekID, int stageID, int type) =>
        GetAllBeans().Find(row => row.ShowType == showType && row.WeekID == weekID && row.StageID == stageID && row.Type == type);

    /// <summary>The first row of a chapter, whatever its Type; null when there is none.</summary>
    public DropRewardShow? GetConf2(int showType, int weekID, int stageID) =>
        GetAllBeans().Find(row => row.ShowType == showType && row.WeekID == weekID && row.StageID == stageID);
}
