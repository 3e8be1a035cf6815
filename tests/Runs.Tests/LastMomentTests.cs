using Battles;

namespace Screens.Tests;

/// <summary>Two ends of a battle in the same moment. <c>./bench falls</c> tries each frame of each end.</summary>
public sealed class LastMomentTests : ScreenTest
{
    /// <summary>The hero falls before the end, so that his question would come after it, and in the same frame.</summary>
    [Theory]
    [InlineData("NORMAL LastFoe", -60, 0)]
    [InlineData("GUARD_TRIBE FallenHut", -60)]
    [InlineData("FESTIVAL KiteTime", -60)]
    [InlineData("dare 2 LastKill", -70)]
    [InlineData("dare 3 DareTime", -60)]
    [InlineData("dare 9 LastFoe", -110)]
    public void Who_falls_as_the_battle_ends_pays_for_nothing_and_loses_nothing(string end, params int[] frames)
    {
        ComeHomeWith(player => LastMoments.Prepare(player, Server));
        var hero = new LastMoments(new(Folder, () => Server, Act, StartAgain), Act);
        var finale = Finale.All().Single(finale => $"{finale}" == end);
        Assert.All(frames, frame => Assert.Null(hero.Fall(finale, frame)));
        Assert.Empty(Errors);

        // The test sets him down before the last room, and what it has changed so is never saved.
        void Act(string steps) => Assert.Null(Try(steps));
    }
}
