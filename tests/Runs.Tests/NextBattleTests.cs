using Battles;

namespace Screens.Tests;

/// <summary>Whatever was fought before, and however it ended: a battle begins as in a fresh game.</summary>
public sealed class NextBattleTests : ScreenTest
{
    /// <summary>Each way to fight once. <c>./bench battles</c> fights each after each other one.</summary>
    [Fact]
    public void A_battle_after_another_begins_as_in_a_fresh_game()
    {
        ComeHomeWith(player => Mode.Open(player, Server));
        // A step that fails has already been told by the log.
        var campaign = new Campaign(Folder, () => Server, steps => Assert.Null(Try(steps)), StartAgain);
        var modes = Mode.All();
        var last = modes[^1];
        var faults = new List<string>();
        campaign.Begin(last);
        foreach (var (i, mode) in modes.Index())
        {
            var ending = (Ending)(i % Enum.GetValues<Ending>().Length);
            faults.AddRange(campaign.GoOn(ending, mode).Select(fault => $"{last} {ending}, then {mode}: {fault}"));
            last = mode;
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
