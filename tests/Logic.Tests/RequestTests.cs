/*
 * Checks which command line each client operation sends to the server. Connect opens the
 * connection, the operation runs on Base, and Asked or Hear returns what arrived on the other
 * side. Hear also empties what was sent before, so it is called between connecting and the
 * operation under test.
 */
namespace Logic.Tests;

public sealed class RequestTests : LogicTest
{
    /// <summary>
    /// The first number is the command and the rest are its arguments in order. Unused places show
    /// as -1 or as a dash, depending on the command, and FormulaUse with null sends no list at all.
    /// </summary>
    public static TheoryData<string, Action<BaseLogic>> Requests => new()
    {
        { "26", b => b.Item_ResetTahent() },
        { "45 4611686018427387904 2 -1", b => b.Item_UseItem(1L << 62, 2, -1) },
        { "16 2 3 -1 -1 -1 -1 -1 -1", b => b.Game_Angel(3, 7, 8) },
        { "16 14 12 1 2 3 4 5 6", b => b.Game_GameBuyMysticShopID(1, 12, 1, 2, 3, 4, 5, 6) },
        { "16 27 4", b => b.Game_EndGameReport(4) },
        { "35 48 12 1 - - -", b => b.Head_Use(12, true) },
        { "35 56 77 3 1 - -", b => b.Item_IsLock(77, true, 3) },
        { "35 18 -1 7 2 1 -", b => b.Shop_RandShopBuyItem(7, 2, 1) },
        { "35 77 200 5 - - -", b => b.Passport2_GetReward(200, 5) },
        { "35 74 9 5 6", b => b.FormulaUse(9, [5, 6]) },
        { "35 74 9", b => b.FormulaUse(9, null) },
        { "69 0 3 - - - -", b => b.Baby_OpenSlot(3) },
        { "54 1 5 6 -1 -1 -1 -1 -1", b => b.Music_Answer(1, [5, 6]) },
    };

    /// <summary>
    /// The rows hold delegates, which the test runner cannot serialize, so they are not enumerated
    /// at discovery.
    /// </summary>
    [Theory, MemberData(nameof(Requests), DisableDiscoveryEnumeration = true)]
    public void An_operation_leaves_as_a_command_with_its_arguments(string command, Action<BaseLogic> operation)
    {
        Connect();
        Hear();
        operation(Base);
        Assert.Equal([command], Asked());
    }

    [Fact]
    public void A_name_takes_nothing_along_from_the_request_before()
    {
        Connect();
        Hear();
        Base.InvateCode_Use("secret code");
        // Five numbers and an earlier text have now gone through requests, and none may turn up in
        // the rename packet.
        Base.Item_ItemSlotInset(1, 2, 3, 4, 5);
        Base.ReCharName_Request("Bea", 1);
        var rename = (PDClientToWorldClientCS)Hear()[^1];
        Assert.Equal(("Bea", "", 1), (rename.StrArg.GetString(), rename.StrArg2.GetString(), rename.Args.GetSize()));
    }

    [Fact]
    public void A_request_without_a_connection_is_lost_and_changes_nothing_later()
    {
        Base.Item_ResetTahent();
        Connect();
        Assert.DoesNotContain(Hear(), packet => packet is PDClientToWorldClientCS);
    }
}
