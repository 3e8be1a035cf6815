using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>What the village asks for each day, over the game's own tables.</summary>
public sealed class DailyQuestTests : EventTest
{
    private const int AskQuests = 36;

    private int[] Today => [.. Me.Quests.DoingQuest.AsSpan().ToArray().Where(static quest => quest.IsValid()).Select(static quest => (int)quest.QuestID).Order()];

    [Fact]
    public void Each_day_brings_the_same_four_quests_and_one_of_each_other_kind()
    {
        Me.Progress.Level = 8;
        var days = new HashSet<string>();
        for (var day = 2; day < 12; day++)
        {
            GoTo(day);
            Ask(CMD_BUILD_LIST_OPTION, AskQuests);
            var kinds = Today.Select(id => Game.Rules.Quest.GetBeanById(id)!.Type).Order();
            Assert.Equal([1, 1, 1, 1, 2, 3, 4, 5], kinds);
            Assert.Equal(120, Today.Sum(id => Game.Rules.Quest.GetBeanById(id)!.Reward![0].GetArg(0, 0)));
            Assert.Equal((byte)QUEST_STATUS.QS_COMPLETE, Me.Quests.GetDoingQuest(1)!.Status); // to have come is enough
            days.Add(string.Join(' ', Today));
        }

        Assert.True(days.Count > 5);
    }
}
