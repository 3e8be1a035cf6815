using Battles;

namespace Screens.Tests;

/// <summary>Two ends of a battle in the same moment. <c>./bench falls</c> tries each frame of each end.</summary>
public sealed class LastMomentTests : ScreenTest
{
    /// <summary>The hero falls before the end, so that his question would come after it, and in the same frame.</summary>
    [Theory]
    [InlineData("NORMAL LastFoe", -60, 0)]
    [InlineData("GUARD_TRIBE FallenHut", -60, 0)]
    [InlineData("FESTIVAL KiteTime", -60, -1)]
    [InlineData("dare 2 LastKill", -70, 1)]
    [InlineData("dare 3 DareTime", -60, -1)]
    [InlineData("dare 9 LastFoe", -110, 0)]
    public void Who_falls_as_the_battle_ends_pays_for_nothing_and_loses_nothing(string end, params int[] frames)
    {
        ComeHomeWith(player => LastMoments.Prepare(player, Server));
        var hero = new LastMoments(new(Folder, () => Server, Play, StartAgain), Play);
        var finale = Finale.All().Single(finale => $"{finale}" == end);
        Assert.All(frames, frame => Assert.Null(hero.Fall(finale, frame)));
    }
}
