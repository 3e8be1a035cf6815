/*
 * Holds a player's goods to two promises by sending requests to a running server for items of the
 * item table. The first test prepares a nearly full bag, then compares what HasRoomFor says about
 * an item with what happens when a letter holding it is claimed. The second uses up items one at a
 * time and compares a summary of the player from before with one from after. Both gather the
 * failing ids in a list that must end up empty, so one run names all the failures.
 */
using Game.Save;

namespace Server.Tests;

/// <summary>Screens ask by the same rule by which the server gives.</summary>
public sealed class BagTests : EventTest
{
    [Fact]
    public void A_bag_with_one_free_place_takes_what_its_rule_says()
    {
        var rows = Game.Rules.Equip_equip.GetAllBeans();
        var full = new DItemBox(Me.Bag);
        full.CleanUp();
        // Half of the stackable kinds get one piece each, so the cases below cover kinds with a
        // pile in the bag and kinds without one.
        foreach (var (index, row) in rows.Where(static row => row.IsStack).Index())
            if (index % 2 == 0)
                full.Add(MakeItem(row.Id));
        while (full.GetIdleNum() > 1)
            full.Add(MakeItem(rows.Find(static row => !row.IsStack)!.Id));

        var wrong = new List<string>();
        var refused = 0;
        foreach (var row in rows)
            for (var count = 1; count < 3; count++)
            {
                // Claiming a letter changes the player's bag, so each case starts again from the
                // prepared one, which is also the one the rule is asked about.
                Me.Bag.CopyFrom(full);
                var has = full.HasRoomFor(Game.Rules, new LocalSave.RewardData(0, row.Id, count));
                var letter = Game.Post.Send(Me.Id, "", "", new LocalSave.RewardData(0, row.Id, count));
                Player.Errors.Clear();
                Player.Send<PDMailOperate>(GAME_PACKET_LIST.PE_MAIL_OPERATE_CS,
                    a => (a.MailID, a.OperateType) = (letter.MailID, (byte)MAIL_OPERATE_TYPE.MOT_RECEIVE_ITEM));
                Run(0.05f);
                refused += Player.Errors.Count;
                if (has != (Player.Errors.Count == 0))
                    wrong.Add($"{count} x {row.Id}");
            }

        Assert.Equal([], wrong);
        // Without this the test could pass with nearly all claims granted or nearly all refused.
        Assert.InRange(refused, 100, 2 * rows.Count - 100);
    }

    /// <summary>
    /// Whatever can be used up, in each stage of the village. Boxes that let the player choose open for each choice.
    /// </summary>
    [Fact]
    public void Nothing_that_can_be_used_is_used_up_for_nothing()
    {
        const int box = 5, workHours = 8, outfit = 9, highest = 10;
        var wasted = new List<string>();
        // The village level is varied for work hours alone. An item without choices is still tried
        // once, with choice 0.
        foreach (var row in Game.Rules.Equip_equip.GetAllBeans().Where(static row => row.PropType is box or workHours or outfit))
            for (var level = 1; level <= (row.PropType == workHours ? highest : 1); level++)
                for (var choice = 0; choice < Math.Max(1, row.Choices.Count); choice++)
                {
                    foreach (var building in Me.Buildings.List.AsSpan())
                        building.Level = level;
                    Me.Bag.CleanUp();
                    // Taken before the item goes in, so an item that is used up for nothing leaves
                    // the text as it was.
                    var before = AllOf(Me);
                    Me.Bag.Add(MakeItem(row.Id));
                    Ask(PDClientToWorldClientCS.CMD_DEFINE.CMD_USE_ITEM_BOX_DROP_ID, row.Id, 1, choice);
                    if (AllOf(Me) == before || Player.Errors.Count > 0)
                        wasted.Add($"{row.Id} at level {level}");
                    Player.Errors.Clear();
                }

        Assert.Equal([], wasted);

        static string AllOf(Character player) =>
            $"{WealthOf(player)}; {player.Run.FashionBox.FashionList.GetSize()} outfits, {player.Progress.Exp} experience";
    }

    private static DItem MakeItem(int id) => new() { ItemGUID = (ulong)id, ItemID = (uint)id, StackCount = 1 };
}
