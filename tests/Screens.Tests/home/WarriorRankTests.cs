using Game.Save;

namespace Screens.Tests;

public sealed class WarriorRankTests : ScreenTest
{
    [Fact]
    public void Beginners_see_how_far_the_villagers_are()
    {
        ComeHome();
        Play("open WarriorRank\nrun 1\nexpect mRankTran/RankNumText Not listed\nexpect mRankTran/RankTimeText Not cleared\nexpect Cells[0]/RankNumText 1");
    }

    [Fact]
    public void Whoever_has_won_a_chapter_is_listed_among_them()
    {
        ComeHomeWith(static player =>
        {
            var week = player.Run.GetWeeksInfo(0, 0);
            week.CurStage = 4;
            week.TimeList.Set(3, 125);
            player.Run.WeeksList.Update(0, week);
        });
        Assert.Equal(new(0, 3, 125), FurthestChapter.Of(LocalSave.Instance.RunData, TableTool.LocalModelManager.Instance.CarnivalWeeks, 0));
        Play("open WarriorRank\nrun 1\nexpect mRankTran/ProgressText 1 · 3\nexpect mRankTran/RankTimeText 2m 5s\nclick SeasonBtn\nrun 0.5");
        Read("Mischief");
    }
}
