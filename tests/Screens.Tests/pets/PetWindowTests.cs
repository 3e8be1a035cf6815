using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.Save;
using Game.Ui;
using TableTool;

namespace Screens.Tests;

/// <summary>Windows about one pet.</summary>
public sealed class PetWindowTests : ScreenTest
{
    private const int Kitten = 1040101;

    [Fact]
    public void A_pet_is_looked_at_and_eats()
    {
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 10;
            player.Run.BabyList.Add(new DPlayerBabyInfo { BabyID = Kitten, Level = 1, Star = 1 });
            foreach (var money in new[] { Currency.Gold, Currency.PetFood })
                player.Purse.SetAmount(money, 50000);
        });
        WindowUI.ShowWindow(WindowID.WindowID_BabyInfo, new BabyInfoModuleProxy(new() { character_Baby = LocalModelManager.Instance.Character_Baby.GetBeanById(Kitten) }));
        Play("run 1\nexpect Info_Name Crumb the Kitten\nexpect Info_Level Stars 1   Level 2\nclick uplevelBtn\nrun 1\nexpect Info_Level Stars 1   Level 3\nclick CostBtn\nrun 1\nclick SureBtn\nrun 1\nclick CloseBtn\nrun 1\nclick Button_Close\nrun 1");
        Assert.Equal(3, LocalSave.Instance.GetBabyInfo(Kitten, false, false).Level);
    }
}
