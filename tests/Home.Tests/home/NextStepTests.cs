using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.Battle;
using Game.Ui;

namespace Screens.Tests;

/// <summary>Where the player cannot go on, something says what helps, and leads there.</summary>
public sealed class NextStepTests : ScreenTest
{
    /// <summary>What his level has opened waits until he looks at the map.</summary>
    [Fact]
    public void Who_has_fallen_is_led_to_the_better_bow_in_his_bag()
    {
        ComeHomeWith(static player =>
        {
            player.Bag.Add(new DItem { ItemGUID = 100, ItemID = 1010201, StackCount = 1 });
            player.Progress.Level = 5;
            player.Buildings.List[0].Level = 1;
            player.Settings.CustomData[PlayerSlot.NewFunction] = 1;
            player.Settings.CustomData[PlayerSlot.TribeLesson] = Building.TalentAltar;
        });
        EnterRoom();
        GameLogic.Self!.Reborn_DeadEnd();
        Play("wait GameOver 10\nrun 2\nexpect Words Better gear lies in your bag. Put it on!\nclick GoBtn\nrun 6");
        WindowUI.CloseWindow(WindowID.WindowID_CreateName);
        Play("expect-visible mInfinity/Item0\nclick Button_0/Button\nrun 2\nexpect-visible NewFunction/Build_Name");
    }

    [Fact]
    public void A_piece_with_all_its_stars_leads_to_a_chest()
    {
        ComeHomeWith(player =>
        {
            var last = Server.Rules.Equip_equip.GetAllBeans()
                .First(static row => row is { PropType: 0, Position: 1, StarUpID: > 0, StageUpID: <= 0 });
            player.Equipment.EquipBoxInfo.Get(1)!.CopyFrom(new DItem { ItemGUID = 1, ItemID = (uint)last.Id, StackCount = 1, Star = 5 });
        });
        Play("click Button_1/Button\nrun 1\nclick mEquipBGList[1]/fg\nrun 1\nclick mStarUpBtn\nrun 1\nexpect MaxDesText All its stars shine!\nclick Better/GoBtn\nrun 1");
        Assert.True(WindowUI.IsWindowOpened(WindowID.WindowID_BoxChoose));
    }

    /// <summary>No chest holds a better one.</summary>
    [Fact]
    public void A_mythic_piece_with_all_its_stars_leads_to_the_workshop()
    {
        const uint bow = 1010703;
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 20;
            player.Buildings.List.FirstOrNull(static building => building.BuildType == Building.Workshop)!.Level = 1;
            player.Run.EliteMaxWeeks = 1;
            player.Run.LotteryType1FreeTime = player.Run.LotteryType2FreeTime = int.MaxValue;
            player.Equipment.EquipBoxInfo.Get(0)!.CopyFrom(new DItem { ItemGUID = 1, ItemID = bow, StackCount = 1, Star = 5 });
        });
        Play("click Button_1/Button\nrun 1\nclick mEquipBGList[0]/fg\nrun 1\nclick mStarUpBtn\nrun 1\nclick Better/GoBtn\nrun 1");
        Assert.True(WindowUI.IsWindowOpened(WindowID.WindowID_DaGongJiang));
    }
}
