using Game.Save;

namespace Save.Tests;

public sealed class RankSeasonTests
{
    private const int Day = 86400;

    [Theory]
    [InlineData(-10, 1, false, 3 * Day + 10)]
    [InlineData(3 * Day - 1, 1, false, 1)]
    [InlineData(3 * Day, 1, true, Day)]
    [InlineData(4 * Day, 2, false, 3 * Day)]
    public void Three_days_of_contest_and_one_of_rewards(int age, int number, bool isOver, int left) =>
        Assert.Equal(new RankSeason(number, isOver, left), RankSeason.At(1_000_000 + age, 1_000_000));
}
