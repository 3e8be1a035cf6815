using Game.Services;
using static Game.Save.LocalSave;

namespace TableTool;

/// <summary>A box that opens when the player has come far enough. The ids count from 1 without a gap.</summary>
[TableRow("ChapterReward")]
public sealed partial class Box_ChapterBox
{
    public int ID = -1;
    public int Chapter = -1; // chapter * 100 + room
    [Numbered(0, 4), Rewards] public DBCKeyValue[]?[] Reward = []; // by journey

    /// <summary>The rewards in the box, by journey.</summary>
    public List<RewardData>[] RewardList { get; private set; } = [];

    partial void OnRead(RowData row) =>
        RewardList = Array.ConvertAll(Reward, journey => journey.Rewards(itemType: (int)PropType.eEquip));
}

public sealed class Box_ChapterBoxModel(LocalModelManager tables) : LocalModel<Box_ChapterBox, int>(tables)
{
    /// <summary>What a box holds in a journey.</summary>
    public List<DropData> GetDrops(int id, int journey)
    {
        if (GetBeanById(id) is { } box)
            return Drop_DropModel.GetDropDatas(box.RewardList.ElementAtOrDefault(journey) ?? []);
        SdkManager.CrashReport("Box_ChapterBoxModel_Extra", $"GetDrops id[{id}] is invalid.");
        return [];
    }

    /// <summary>How far the player must come for a box.</summary>
    public int GetNextLevel(int id) => GetBeanById(id)?.Chapter ?? int.MaxValue;

    /// <summary>How many more boxes a player can open who has come to this layer.</summary>
    public int GetOpenCount(int layer, int openedCount)
    {
        var reachedCount = Boxes().TakeWhile(box => box.Chapter <= layer).Count();
        return reachedCount > 0 ? reachedCount - openedCount : 0;
    }

    /// <summary>The boxes of a journey's chapters.</summary>
    public List<Box_ChapterBox> GetCurrentList(int journey)
    {
        if (Tables.CarnivalWeeks.GetConf(Station.Story, journey) is not { } row)
            return [];
        return [.. Boxes().Where(box => box.Chapter >= row.BeginStageIndex * 100 && box.Chapter < (row.MaxStage + 1) * 100)];
    }

    [ForScripts]
    public Box_ChapterBox? GetNext(int id) => GetBeanById(id + 1);

    /// <summary>The last box that a stage has reached; 0 when there is none.</summary>
    public int GetChapterID(int stage) => GetAllBeans().FindLast(box => box.Chapter <= stage)?.ID ?? 0;

    private IEnumerable<Box_ChapterBox> Boxes()
    {
        for (var id = 1; GetBeanById(id) is { } box; id++)
            yield return box;
    }
}
