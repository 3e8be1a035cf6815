using ClientLogic.Data;
using Game.Battle;
using Game.Save;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>The places where equipment is worn rise for themselves, and whatever is worn there later gains from it.</summary>
public sealed class PlaceTests : ScreenTest
{
    private const uint Bow = 1010101, Bowstring = 30101;

    private static LocalSave Save => LocalSave.Instance;

    private static long Attack => GameLogic.SelfAttributeShow(true).attribute.GetAttrValueInt("Attack");

    [Fact]
    public void A_place_takes_gold_for_levels_and_spare_pieces_for_stars()
    {
        ComeHomeWith(static player =>
        {
            player.Equipment.EquipBoxInfo.Get(0)!.CopyFrom(new DItem { ItemGUID = 90, ItemID = Bow + 1, StackCount = 1 });
            for (var number = 100UL; number <= 106; number++)
                player.Bag.Add(new DItem { ItemGUID = number, ItemID = Bow, StackCount = 1, ItemSlots = { OpenSlotNum = number == 106 ? 1 : 0, ItemIDList = { [0] = number == 106 ? 50101 : uint.MaxValue } } });
            player.Bag.Add(new DItem { ItemGUID = 99, ItemID = Bowstring, StackCount = 4 });
            player.Purse.SetAmount(Gold, 1000);
        });
        var attack = Attack;
        Play("click Button_1/Button\nrun 1.5\nclick Equip_Btn\nrun 1\nclick Button_GemCombine\nrun 1.5");
        // 60, 90 and 120 gold, and with them all four strings.
        Assert.Equal((3, 730, attack + 12), (Save.GetEquipSlotLevel(0), Save.CurrencyData[Gold], Attack));

        // The six bows without gems are worth 120 of the 100 that the first star needs.
        Play("click StarUpToggle\nrun 1\nclick mStarparent/Button_Combine\nrun 3");
        Assert.Equal((1, 20, attack + 24), (Save.GetEquipStarLevel(0), Save.GetSuitExpNum(0), Attack));
        Assert.Equal([106UL], Save.mEquip.GetHaveEquips(false).Select(static piece => piece.ItemGUID));
    }
}
