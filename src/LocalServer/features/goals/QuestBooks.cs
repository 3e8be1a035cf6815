using ClientLogic.Data;
using ClientNet.Common.Collection;
using TableTool;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The quests of one event, or of several that take turns.</summary>
/// <param name="kind">The number by which the client knows this kind of quests.</param>
/// <param name="claim">The command that hands a quest in.</param>
/// <param name="result">The result that answers the command.</param>
internal abstract class QuestBook(byte kind, Command claim, Result result)
{
    /// <summary>The type of quests that belong to the eve of a season.</summary>
    protected const int EveType = 102;

    public byte Kind => kind;

    public Command ClaimCommand => claim;

    public Result Result => result;

    /// <summary>The type of quests that begin anew each day; most books have none.</summary>
    public virtual int DailyType => int.MinValue;

    /// <summary>The type of quests that begin anew each week; most books have none.</summary>
    public virtual int WeeklyType => int.MinValue;

    /// <summary>The event during which deeds count; 0 when they count as long as quests can be handed in.</summary>
    [IdOf("EventCalendar")]
    public virtual int PlayEvent => 0;

    /// <summary>Whether deeds count from the first day of the event on, also for quests that are listed later.</summary>
    public virtual bool CountsFromFirstDay => false;

    public abstract LocalModel<EventQuest, int> Rows(LocalModelManager rules);

    /// <summary>The player's progress with these quests.</summary>
    public abstract HotSpotBox BoxOf(Character player);

    /// <summary>The event that a quest belongs to. Its days are counted from the opening of that event.</summary>
    public abstract int EventOf(EventQuest quest);

    /// <summary>Adds the points that a quest brings beside its goods.</summary>
    /// <returns>The arguments of the answer.</returns>
    public abstract long[] AddPoints(Character player, EventQuest quest);

    /// <summary>The event in which deeds count for a quest.</summary>
    public int PlayEventOf(EventQuest quest) => PlayEvent > 0 && quest.Type != EveType ? PlayEvent : EventOf(quest);
}

internal sealed class KiteBook() : QuestBook(kind: 0, Command.CMD_QUEST_FESTIVAL_GET_REWARD, Result.CMD_QUEST_FESTIVAL_GET_REWARD)
{
    public override int PlayEvent => GameEvent.KiteErrands;

    public override LocalModel<EventQuest, int> Rows(LocalModelManager rules) => rules.QuestFestival;

    public override HotSpotBox BoxOf(Character player) => player.Run.FestivalBox.HotSpotBox;

    public override int EventOf(EventQuest quest) => GameEvent.Kites;

    public override long[] AddPoints(Character player, EventQuest quest)
    {
        player.Run.FestivalBox.HotSpotCount += quest.HotSpotCount;
        return [0, player.Run.FestivalBox.HotSpotCount];
    }
}

internal sealed class DrumBook() : QuestBook(kind: 5, Command.CMD_QUEST_FESTIVAL_GET_REWARD2, Result.CMD_QUEST_FESTIVAL_GET_REWARD2)
{
    public override int PlayEvent => GameEvent.DrumErrands;

    public override LocalModel<EventQuest, int> Rows(LocalModelManager rules) => rules.QuestFestival2;

    public override HotSpotBox BoxOf(Character player) => player.Run.FestivalBox2.HotSpotBox;

    public override int EventOf(EventQuest quest) => GameEvent.Drums;

    public override long[] AddPoints(Character player, EventQuest quest)
    {
        player.Run.FestivalBox2.HotSpotCount += quest.HotSpotCount;
        return [0, player.Run.FestivalBox2.HotSpotCount];
    }
}

/// <summary>The small festival. Each quest names its event.</summary>
internal sealed class BlossomBook()
    : QuestBook(kind: 1, Command.CMD_QUEST_SMALL_FESTIVAL_GET_REWARD, Result.CMD_QUEST_SMALL_FESTIVAL_GET_REWARD)
{
    public override LocalModel<EventQuest, int> Rows(LocalModelManager rules) => rules.QuestSmallFestival;

    public override HotSpotBox BoxOf(Character player) => player.Run.FestivalBox.SmallHotSpotBox;

    public override int EventOf(EventQuest quest) => quest.CarnivalID;

    public override long[] AddPoints(Character player, EventQuest quest)
    {
        player.Run.FestivalBox.SmallHotSpotCount += Math.Max(quest.HotSpotCount, 0);
        return [0, player.Run.FestivalBox.SmallHotSpotCount];
    }
}

/// <summary>Quests to spend something. They bring goods only.</summary>
internal sealed class SpendingBook() : QuestBook(kind: 3, Command.CMD_QUEST_CONSUME_GET_REWARD, Result.CMD_QUEST_CONSUME_GET_REWARD)
{
    public override bool CountsFromFirstDay => true;

    public override LocalModel<EventQuest, int> Rows(LocalModelManager rules) => rules.QuestConsume;

    public override HotSpotBox BoxOf(Character player) => player.Run.FestivalBox.ConsumeHotSpotBox;

    public override int EventOf(EventQuest quest) => quest.CarnivalID;

    public override long[] AddPoints(Character player, EventQuest quest) => [];
}

internal sealed class TrailBook()
    : QuestBook(kind: 4, Command.CMD_SMALL_FESTIVAL_PASSPORT_QUEST_GET_REWARD, Result.CMD_SMALL_FESTIVAL_PASSPORT_QUEST_GET_REWARD)
{
    public override int DailyType => 0;

    public override LocalModel<EventQuest, int> Rows(LocalModelManager rules) => rules.SmallFestivalPassportQuest;

    public override HotSpotBox BoxOf(Character player) => player.Run.FestivalBox.FestivalPassportHotSpotBox;

    public override int EventOf(EventQuest quest) => GameEvent.Trail;

    public override long[] AddPoints(Character player, EventQuest quest)
    {
        player.Run.FestivalBox.FestivalPassportHotSpotCount += quest.HotSpotCount;
        return [0, player.Run.FestivalBox.FestivalPassportHotSpotCount];
    }
}

internal sealed class HighTrailBook() : QuestBook(kind: 10, Command.CMD_PASSPORT_QUEST2_GET_REWARD, Result.CMD_PASSPORT_QUEST2_GET_REWARD)
{
    public override LocalModel<EventQuest, int> Rows(LocalModelManager rules) => rules.PassportQuest;

    public override HotSpotBox BoxOf(Character player) => player.Run.PassportAndQuestHotSpot;

    public override int EventOf(EventQuest quest) => GameEvent.HighTrail;

    public override long[] AddPoints(Character player, EventQuest quest)
    {
        player.Run.PassportAndQuestHotSpotCount += quest.HotSpotCount;
        return [0, player.Run.PassportAndQuestHotSpotCount];
    }
}

/// <summary>The quests of a season and of its eve. Their points count in a total, and for the island that a quest belongs to.</summary>
internal abstract class SeasonBook(byte kind, Command claim, Result result) : QuestBook(kind, claim, result)
{
    public override int DailyType => 100;

    public override int WeeklyType => 101;

    public override long[] AddPoints(Character player, EventQuest quest)
    {
        var box = player.Run.FestivalBox;
        ref var total = ref TotalPoints(box);
        total += quest.HotSpotCount;
        var island = quest.HotSpotIndex;
        if (island < 0)
            return [0, total, island, 0];
        IslandPoints(box)[island] += quest.HotSpotCount;
        return [0, total, island, IslandPoints(box)[island]];
    }

    protected abstract ref int TotalPoints(DFestivalBox box);

    protected abstract CArray<int> IslandPoints(DFestivalBox box);
}

internal sealed class FireflyBook() : SeasonBook(kind: 2, Command.CMD_QUEST_ACTIVITY_GET_REWARD, Result.CMD_QUEST_ACTIVITY_GET_REWARD)
{
    public override int PlayEvent => GameEvent.SeasonPlay;

    public override LocalModel<EventQuest, int> Rows(LocalModelManager rules) => rules.QuestActivity;

    public override HotSpotBox BoxOf(Character player) => player.Run.FestivalBox.QuestActivityBox;

    public override int EventOf(EventQuest quest) => quest.Type == EveType ? GameEvent.SeasonEve : GameEvent.Season;

    protected override ref int TotalPoints(DFestivalBox box) => ref box.QuestActivityCount;

    protected override CArray<int> IslandPoints(DFestivalBox box) => box.QuestActivitySeasonHotspotList;
}

internal sealed class SnowLanternBook() : SeasonBook(kind: 6, Command.CMD_QUEST_ACTIVITY2_GET_REWARD, Result.CMD_QUEST_ACTIVITY2_GET_REWARD)
{
    public override int PlayEvent => GameEvent.SeasonPlay2;

    public override LocalModel<EventQuest, int> Rows(LocalModelManager rules) => rules.QuestActivity2;

    public override HotSpotBox BoxOf(Character player) => player.Run.FestivalBox.QuestActivity2Box;

    public override int EventOf(EventQuest quest) => quest.Type == EveType ? GameEvent.SeasonEve2 : GameEvent.Season2;

    protected override ref int TotalPoints(DFestivalBox box) => ref box.QuestActivity2Count;

    protected override CArray<int> IslandPoints(DFestivalBox box) => box.QuestActivity2SeasonHotspotList;
}
