using static ClientLogic.Data.QUEST_STATUS;

namespace Screens.Tests;

/// <summary>The quests of the day, whose points open boxes.</summary>
public sealed class QuestBoxTests : ScreenTest
{
    [Fact]
    public void A_box_that_was_opened_while_points_fly_is_not_offered_again()
    {
        ComeHomeWith(static player =>
        {
            player.Quests.DailyExp = 20;
            player.Quests.DoingQuest.FirstOrNull(static quest => quest.IsValid())!.Status = (byte)QS_COMPLETE;
        });
        Play("""
            open Achievement
            run 1
            click QuestParent/Cells[0]/GotoBtn
            run 0.2
            click mBoxGrid[0]/mBoxBtn
            run 0.4
            click mBoxGrid[0]/mBoxBtn
            run 0.4
            """);
        Assert.True(Me.Quests.DailyFlag[1]);
        Assert.DoesNotContain(Said, static line => line.Contains("Refused"));
    }
}
