using Game.Save;

namespace Screens.Tests;

/// <summary>The ways into dares and treasure trails.</summary>
public sealed class DareTests : ScreenTest
{
    [Fact]
    public void The_ladder_moves_on_after_a_dare_was_won_and_ends_with_the_last()
    {
        ComeHome();
        var record = LocalSave.Instance.mChallengeData;
        (record.ChallengeID, record.bFirstIn) = (2103, true);
        Play("open 46\nrun 0.3");
        Read("Dare 2", 1);
        Play("run 1.5");
        Read("Dare 3", 1);
        Assert.False(LocalSave.Instance.Challenge_IsFirstIn());
        record.ChallengeID = 2113;
        Play("back\nrun 0.5\nopen 46\nrun 1");
        Read("Dare 12", 1);
        Assert.ThrowsAny<Exception>(() => Play("click Button_Challenge"));
    }

    [Fact]
    public void A_treasure_trail_costs_a_try_and_is_closed_to_beginners()
    {
        ComeHomeWith(static player => player.Progress.Level = 5);
        var tries = LocalSave.Instance.GetActiveCount(0);
        Play("open 23\nrun 1");
        Assert.ThrowsAny<Exception>(() => Play("click diffparent[2]/mButton"));
        Play("click diffparent[0]/mButton\nwait Battle\nrun 1");
        Assert.Equal(tries - 1, LocalSave.Instance.GetActiveCount(0));
    }
}
