using ClientLogic.Data;
using Game.Save;

namespace Screens.Tests;

/// <summary>Two furnaces are at work, and one of them is done.</summary>
public sealed class FurnaceTests : ScreenTest
{
    private const int Bow = 1010501, Coal = 40003;

    [Fact]
    public void A_furnace_that_is_done_gives_what_it_made()
    {
        ComeHomeWith(player =>
        {
            player.Bag.Add(new DItem { ItemGUID = 1, ItemID = Coal, StackCount = 2 });
            var furnaces = player.Run.ProcessBox.ProcessList;
            foreach (var (place, seconds) in new[] { 3600, 5 }.Index())
                (furnaces[place].UID, furnaces[place].CreateTime, furnaces[place].Duration, furnaces[place].ItemID, furnaces[place].ItemNum, furnaces[place].IsLock) = (place + 1, (int)Server.Now - 60, seconds, Bow, 1, 1);
        });
        Assert.True(LocalSave.Instance.IsForgeCanGet());
        Play("""
            click Button_1/Button
            run 1
            click Forge_Btn
            run 1
            click GetBtn
            run 1
            expect RewardNum 1
            click TrueBtn
            run 0.5
            click AddForgeBtn
            run 0.5
            expect nextNumText 1
            click TipsSureBtn
            run 1
            click GetBtn
            run 1
            """);
        Assert.Equal((2, 1), (LocalSave.Instance.mEquip.GetHaveEquips(false).Count, LocalSave.Instance.GetPropByID(Coal)!.Count));
    }
}
