namespace ClientLogic.Data;

/// <summary>The quests of one activity.</summary>
[DataRecord]
public abstract partial class HotSpotBox(int capacity, Type? countType = null)
{
    [Wire] public readonly CustomArray<FestivalHotSpot> HotSpotList = new(capacity, countType);
    [Wire] public readonly CustomBitArray RewardFlagList = new(128);

    private readonly FestivalHotSpot probe = new();

    /// <summary>The quest with this id; an invalid one when the activity does not have it.</summary>
    public FestivalHotSpot FindQuest(ushort questID)
    {
        probe.HotSpotID = questID;
        return HotSpotList.FindItem(probe);
    }

    public void OnReset() => CleanUp();
}

/// <summary>The quests of the festival.</summary>
public sealed class FestivalHotSpotBox() : HotSpotBox(128);

/// <summary>The quests of the small festival.</summary>
public sealed class SmallFestivalHotSpotBox() : HotSpotBox(128);

/// <summary>The quests that ask to spend something.</summary>
public sealed class QuestConsumeHotSpotBox() : HotSpotBox(128);

/// <summary>The quests of the festival pass.</summary>
public sealed class SmallFestivalPassportHotSpotBox() : HotSpotBox(128);

/// <summary>The quests of the trial pass.</summary>
public sealed class PassportQuestHotSpotBox() : HotSpotBox(128);

/// <summary>The quests of a quest activity.</summary>
public sealed class QuestActivityHotSpotBox() : HotSpotBox(600, typeof(ushort))
{
    /// <summary>For each group of things to collect, the open quest that asks for it. The list is not sent with this record.</summary>
    public readonly Dictionary<int, int> CollectionList = [];
}

/// <summary>The achievements with the pets.</summary>
[DataRecord]
public sealed partial class BabyAchieveHotSpotBox
{
    [Wire] public readonly CustomArray<FestivalHotSpotEx> HotSpotList = new(500, typeof(ushort));

    private readonly FestivalHotSpotEx probe = new();

    /// <summary>The achievement with this id; an invalid one when the player does not have it.</summary>
    public FestivalHotSpotEx FindQuest(ushort questID)
    {
        probe.HotSpotID = questID;
        return HotSpotList.FindItem(probe);
    }

    [ForScripts]
    public void OnReset() => CleanUp();
}
