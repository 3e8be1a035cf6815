using static ClientLogic.GameCommon.Currency;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

public sealed class ActivityTests : ServerTest
{
    private const int PickUp = 9, Treasure = 1011, HardTreasure = 1013, Ladder = 2101;

    /// <summary>What each layer of the easiest treasure stage pays.</summary>
    private const int LayerGold = 200;

    private TestPlayer player = null!;

    private Character Character => Game.Players[player.Guid].Character!;

    private void Arrive(int level)
    {
        Serve();
        player = Enter();
        Character.Progress.Level = level;
        Game.Characters.NoteChanges(Character);
    }

    /// <summary>What a layer has brought, or null for a refusal.</summary>
    private int? Pass(int activity, int layer, int find = 0)
    {
        var gold = Character.Purse.GetAmount(Gold);
        var refusals = player.Errors.Count;
        player.Ask(CMD_GAME_OPTION, [PickUp, activity, layer, find]);
        Run(0.1f);
        return player.Errors.Count > refusals ? null : Character.Purse.GetAmount(Gold) - gold;
    }

    [Fact]
    public void Treasure_stages_pay_each_layer_in_its_turn_for_some_tries_a_day()
    {
        Arrive(level: 5);
        Assert.Null(Pass(HardTreasure, 0));
        Assert.Null(Pass(Treasure, 1));
        for (var tries = Game.Rules.Stage_Level_activity.GetBeanById(Treasure)!.Number; tries > 0; tries--)
        {
            Assert.Equal(0, Pass(Treasure, 0));
            Assert.Equal(LayerGold, Pass(Treasure, 1));
            Assert.Null(Pass(Treasure, 1));
            Assert.Null(Pass(Treasure, 3));
            Assert.Equal(LayerGold, Pass(Treasure, 2));
        }

        Assert.Null(Pass(Treasure, 0));
        Assert.Null(Pass(Treasure, 99));
    }

    [Fact]
    public void A_video_pays_half_of_the_gold_of_the_last_try_again()
    {
        const int start = 0, end = 1, moreGold = 15;
        Arrive(level: 5);
        Character.Memory.RunGold = 1000; // of the run before
        for (var layer = 0; layer <= 2; layer++)
            Pass(Treasure, layer);
        var before = Character.Purse.GetAmount(Gold);
        player.Ask(CMD_VIEW_VIDEO_OPTION, [start, moreGold]);
        player.Ask(CMD_VIEW_VIDEO_OPTION, [end, moreGold]);
        Run(0.1f);
        Assert.Equal((before + LayerGold, 0), (Character.Purse.GetAmount(Gold), player.Errors.Count));
    }

    [Fact]
    public void The_challenges_of_the_ladder_pay_once_and_one_after_the_other()
    {
        Arrive(level: 1);
        Assert.Null(Pass(Ladder + 1, 1));
        Assert.Equal(100, Pass(Ladder, 3));
        Assert.Null(Pass(Ladder, 3));
        Assert.Equal(120, Pass(Ladder + 1, 1));
    }

    [Fact]
    public void Chests_give_what_their_wheel_has_shown()
    {
        Arrive(level: 8);
        Pass(1021, 0, find: 1);
        Assert.Equal(3, Character.Bag.GetItemCount(30101));
        Pass(1021, 1, find: 0);
        Assert.Null(Pass(1021, 2, find: 3));
        Assert.Equal(3, Character.Bag.GetItemCount(30101));
        Pass(1021, 2, find: 2);
        Assert.Equal(1, Character.Bag.GetItemCount(1050102));
    }
}
