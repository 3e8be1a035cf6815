using ClientLogic.Data;
using ClientLogic.GameCommon;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;
using Mvc.Patterns;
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
        WindowUI.ShowWindow(WindowID.WindowID_BabyInfo,
            new BabyInfoModuleProxy(new() { character_Baby = LocalModelManager.Instance.Character_Baby.GetBeanById(Kitten) }));
        Play("run 1\nexpect Info_Name Crumb the Kitten\nexpect Info_Level Ability 1   Level 1\nclick uplevelBtn\nrun 1\nexpect Info_Level Ability 1   Level 2\nclick CostBtn\nrun 1\nclick SureBtn\nrun 1\nclick CloseBtn\nrun 1\nclick Button_Close\nrun 1");
        Assert.Equal(3, LocalSave.Instance.GetBabyInfo(Kitten, false, false).Level);
    }

    [Fact]
    public void The_back_key_leads_from_the_choice_of_a_pet_to_the_places()
    {
        const int House = 6, LineUp = 0;
        ComeHomeWith(static player =>
        {
            player.Run.BabyList.Add(new DPlayerBabyInfo { BabyID = Kitten, Level = 1, Star = 1 });
            player.Run.BabyOpenFlag[0] = true;
            player.Buildings.List.AsSpan().ToArray().First(static building => building.BuildType == House).Level = 2;
        });
        Facade.Instance.RegisterProxy(new QuestGotoProxy(new() { ChildIndex = LineUp }));
        WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = House, mTabIndex = -1 }));
        Play("run 1\nclick Place0/BattleBtn\nrun 0.5\nexpect-visible PetState2\nback\nrun 0.5\nexpect-visible PetState1");
    }

    [Fact]
    public void A_locked_tab_stays_dark_behind_a_page_without_one()
    {
        const int House = 6, Album = 1;
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 10;
            foreach (var building in player.Buildings.List.AsSpan())
                if (building.BuildType is 0 or House)
                    building.Level = 2; // shows trades, and opens them later
        });
        Facade.Instance.RegisterProxy(new QuestGotoProxy(new() { ChildIndex = Album }));
        WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = House, mTabIndex = -1 }));
        Play("run 1\nclick Gem_Btn\nrun 0.5\nexpect-visible Baby_Btn1");
        Assert.False(Singletons.Get<Scene>().Objects.First(static sceneObject =>
            sceneObject is { Name: "Gem_Btn", ActiveInHierarchy: true }).GetComponent<Toggle>()!.IsOn);
    }
}
