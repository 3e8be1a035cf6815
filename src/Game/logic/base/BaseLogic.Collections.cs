using ClientLogic.Data;

namespace ClientLogic.Logic;

/// <summary>Things on the map that may be gathered while a quest of the season asks for them.</summary>
public sealed partial class BaseLogic
{
    private const string CollectThings = "[指定采集物]";
    private const int PiecesMask = 31;

    private QuestActivityHotSpotBox? OpenActivity
    {
        get
        {
            if (IsEventOpen(GameEvent.SeasonPlay))
                return Run.FestivalBox.QuestActivityBox;
            return IsEventOpen(GameEvent.SeasonPlay2) ? Run.FestivalBox.QuestActivity2Box : null;
        }
    }

    /// <summary>Works out anew which open quest asks for which things. Of two that ask for the same the first counts.</summary>
    public void QuestActivityBox_Collection()
    {
        if (OpenActivity is not { } box)
            return;
        box.CollectionList.Clear();
        foreach (var quest in box.HotSpotList.AsSpan())
        {
            if (!IsOpen(quest))
                continue;
            foreach (var group in GroupsFor(ActivityRow(quest)))
                box.CollectionList.TryAdd(group, quest.HotSpotID);
        }
    }

    /// <summary>Whether the player may gather a thing of table "Collection" now.</summary>
    public bool QuestActivityBox_CanCollection(int collectionID)
    {
        QuestActivityBox_Collection();
        if (GetClientConfig().GetRow("Collection", collectionID) is not { } collection || OpenActivity is not { } box)
            return false;
        var group = collection.GetInt("GroupID", -1);
        if (!box.CollectionList.TryGetValue(group, out var id))
            return false;
        var quest = box.FindQuest((ushort)id);
        if (!IsOpen(quest) || ActivityRow(quest) is not { } row)
            return false;
        var piece = 1 << (collection.GetInt("Index", -1) & PiecesMask);
        var isGathered = (quest.FlagList[0] & piece) != 0;
        return !isGathered || !GroupsFor(row).Contains(group);
    }

    private bool IsEventOpen([IdOf("EventCalendar")] ushort id) =>
        GetLogicBox().GetLogic<CarnivalLogic>().FindCarnivalStatus(id)?.IsActive() == true;

    /// <summary>The groups of things that a quest asks the player to gather.</summary>
    private static IEnumerable<int> GroupsFor(RowData? quest) =>
        from condition in quest?.GetDBCList("CompleteSet") ?? []
        where condition.StrValue == CollectThings
        select condition.GetArg(1, -1);

    private static bool IsOpen(FestivalHotSpot quest) => quest.IsValid() && !quest.IsComplete();

    private RowData? ActivityRow(FestivalHotSpot quest) =>
        GetClientConfig().GetRow(IsEventOpen(GameEvent.SeasonPlay) ? "QuestActivity" : "QuestActivity2", quest.HotSpotID);
}
