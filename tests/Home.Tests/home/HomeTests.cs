using System.Numerics;
using ClientLogic.Data;
using Engine;
using Engine.Ui;
using Game.App;
using Game.Core;
using Game.Save;
using Game.Ui;
using Screens.Home;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>A new player on the home screen.</summary>
public sealed class HomeTests : ScreenTest
{
    private static LocalSave Save => LocalSave.Instance;

    public HomeTests() => ComeHome();

    [Fact]
    public void From_home_one_press_leads_into_a_battle()
    {
        Assert.Equal((int)PAGE_TYPE.TRIBE, Save.MainUICurrPage);
        Play("""
            expect Text_Gold 100
            click Button_2/Button
            run 1
            expect stageitem/Text_Stage Chapter 1
            expect mKeyCtrl x5
            click Button_Start
            wait Battle
            run 3
            """);
        Assert.Equal(55, Save.GetKey());
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_Main));
    }

    [Fact]
    public void The_button_to_the_adventures_comes_and_goes_with_the_page_of_the_tribe()
    {
        Play("run 1");
        foreach (var page in (PAGE_TYPE[])[PAGE_TYPE.EQUIP, PAGE_TYPE.TRIBE])
        {
            Play($"click Button_{(int)page}/Button");
            for (var frame = 0; frame < 40; frame++)
            {
                Run(1);
                var button = Singletons.Get<Scene>().Objects.Single(static node => node.Name == "FirstWay");
                var place = ((RectTransform)button.Transform).ScreenRect;
                var distanceOfVillage = ((RectTransform)Singletons.Get<MainUIPageTribeCtrl>().Transform).ScreenRect.Center.X;
                if (button.ActiveInHierarchy)
                    Assert.Equal(distanceOfVillage, place.Center.X, tolerance: 1f);
                else
                    Assert.True(MathF.Abs(distanceOfVillage) > (UiScreen.Width + place.Width) / 2, "the button has gone while it was in sight");
            }
        }
    }

    [Fact]
    public void An_interrupted_battle_waits_for_its_player()
    {
        Play("click Button_2/Button\nrun 1\nclick Button_Start\nwait Battle\nrun 8");
        StartAgain();
        Play("click enterGameButton\nwait Main\nwait CheckBattleIn\nrun 1\nclick Button_Sure\nwait Battle\nrun 5");
        Assert.Equal(55, Save.GetKey());
    }

    [Fact]
    public void Without_keys_the_player_can_buy_some()
    {
        Save.CurrencyData[Stamina] = 4;
        Play("""
            click Button_2/Button
            run 1
            click Button_Start
            wait KeyBuy
            run 0.5
            expect NotFreeGoldText 60
            click NotFreeBuyBtn
            run 3
            """);
        Assert.Equal((90, 40L, 1), (Save.GetKey(), Save.GetDiamond(), (int)Save.RunData.VigourCount));
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_KeyBuy));
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_Battle));
    }

    [Fact]
    public void Gold_that_has_come_back_is_told_of()
    {
        var gold = Save.GetGold();
        Play("open 131\nrun 1\nclick mItemParent[0]/GetRewardBtn\nrun 3");
        Assert.Equal(gold + 1000, Save.GetGold());
        Bar("expect-visible FreeGoldTips", "there is no visible");
        Play("back\nday 2\nrun 1\nexpect-visible FreeGoldTips");
    }

    [Fact]
    public void Locked_pages_say_why_and_cannot_be_reached()
    {
        Play("click Button_3/Button");
        Read("Opens with the pet house");
        // Where nothing is sold for money, the shop still has its chests.
        Save.view_control_mask = 64;
        Engine.Singletons.Get<Engine.Scene>().Objects.Select(static o => o.GetComponent<MainDownCtrl>())
            .First(static bar => bar is not null)!.UpdateUI();
        Play("click Button_4/Button\nrun 1");
        Assert.Equal((int)PAGE_TYPE.SHOP, Save.MainUICurrPage);
        Notice.Send(NotifyConst.MainUI.MainUI_TouchPage, (int)PAGE_TYPE.PET);
        // The finger, too, passes over the pets.
        Play("click Button_2/Button\nrun 1\ndrag Button_StageList -500 0\nrun 1");
        Assert.Equal((int)PAGE_TYPE.SHOP, Save.MainUICurrPage);
        Play("click Button_2/Button\nrun 1\ndrag Button_StageList 500 0\nrun 1");
        Assert.Equal((int)PAGE_TYPE.EQUIP, Save.MainUICurrPage);
    }

    [Fact]
    public void The_way_to_more_diamonds_leads_out_of_every_window()
    {
        Play("click Button_2/Button\nrun 1\nclick Button_Setting\nrun 1\nclick Button_Diamond\nrun 1\nclick Button_0/Button");
        Assert.Equal((int)PAGE_TYPE.TRIBE, Save.MainUICurrPage);
    }

    [Fact]
    public void Closed_buildings_say_when_they_open()
    {
        Play("click tribeParents/7/tribeItem/Button_Click");
        Read("Opens at hero level 4");
        Play("run 0.5\nclick NewFunction/Button_Click\nrun 0.5\nclick tribeParents/3/tribeItem/Button_Click");
        Read("Lumber mill can be built from hero level 3");
        Play("click tribeParents/11/tribeItem/Button_Click");
        Read("Bats live here");
        Play("click FunctionBtn\nrun 0.5\nclick Wood_Btn/Press");
        Read("This isn't open yet");
        Play("click ArmyCamp_Btn/Press\nwait WarriorBattalion\nrun 1"); // tells what the camp fire will bring
    }

    [Fact]
    public void Gains_fly_and_count_when_they_land()
    {
        Save.CurrencyData[Gold] = 1999;
        Save.AddFlyCurrency(new(Gold, "1899", default));
        Save.InitCurrencyData(Gold);
        Play("run 1\nexpect Text_Gold 100\nrun 2\nexpect Text_Gold 1.99K");
        Assert.Equal(1999, Save.GetGold());
    }

    [Fact]
    public void Keys_come_back_and_a_full_ring_shows_no_time()
    {
        Play("run 0.6");
        Assert.Equal("", Time());
        Save.CurrencyData[Stamina] = 5;
        Save.InitCurrencyData(Stamina);
        Save.RunData.UpdateAddVigorTime = (int)ClientNet.Common.TimeAPI.GetTime() - 10;
        Play("run 1");
        Assert.Matches(@"^\d\d:\d\d$", Time());

        static string Time() => WindowUI.GetView(WindowID.WindowID_Currency)!.FindDeep("Text_Time")!.GetComponent<Label>()!.Text;
    }

    [Fact]
    public void A_new_level_is_celebrated_once()
    {
        Save.SetShowUpLeve(2);
        Save.ShowUpLevel = 5;
        Save.OpenLevelUpPanel(0, null);
        Play("wait LevelUp\nrun 2\nexpect LevelItem/Text_Level 5");
        Read("+1200"); // the gold of three levels
        Play("click mSureBtn\nrun 1");
        Save.OpenLevelUpPanel(0, null);
        Play("run 0.5");
        Assert.Equal((5, false), (Save.GetShowUpLevel(), WindowUI.IsWindowOpened(WindowID.WindowID_LevelUp)));
    }

    /// <summary>The server's word came late, and no other door was opened.</summary>
    [Fact]
    public void A_level_that_was_not_celebrated_in_a_battle_is_celebrated_at_home()
    {
        Play("open CreateName\nrun 0.5\ntype Name_InputField Acorn\nclick TrueButton\nrun 2");
        Play("click Button_2/Button\nrun 1.5\nclick Button_Start\nwait Battle\nrun 8");
        Save.ShowUpLevel = 5;
        Play("key Escape 0\nrun 1\nclick Button_Home\nrun 1\nclick PopWindow/Button_Sure\nwait Main\nwait LevelUp");
    }

    [Fact]
    public void A_season_that_went_wrong_is_told_while_it_lasts()
    {
        Save.RunData.IsSeasonNeedRollBack = true;
        ApplicationEvent.check_app_start();
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_PopWindow));
        Save.carnival_lg!.FindCarnivalStatus(44)!.StatusFlag[CarnivalStatus.STATUS_FLAG_LIST.IS_ACTIVE] = true;
        ApplicationEvent.check_app_start();
        Read("Something is wrong with the season.");
    }

    [Fact]
    public void Pages_turn_again_after_a_battle_that_began_under_a_finger()
    {
        Play("click Button_2/Button\nrun 1.5");
        Touch(1, (InputKind.PointerDown, default), (InputKind.PointerMove, new(0, 60)), (InputKind.PointerMove, new(0, 70)));
        Play("click Button_Start\nwait Battle 20\nrun 2");
        Touch(1, (InputKind.PointerUp, default));
        Play("click Button_Pause\nrun 1\nclick Button_Home\nrun 1\nclick Button_Sure\nrun 5\nclose CreateName\nrun 0.5\nclick Button_2/Button\nrun 1.5");
        Touch(0, (InputKind.PointerDown, default), (InputKind.PointerMove, new(60, 0)),
            (InputKind.PointerMove, new(120, 0)), (InputKind.PointerUp, new(180, 0)));
        Assert.Equal((int)PAGE_TYPE.EQUIP, WindowUI.GetView(WindowID.WindowID_Main)!.GetComponentInChildren<ScrollRectBase>()!.currentPage);

        static void Touch(int finger, params ReadOnlySpan<(InputKind Kind, Vector2 At)> steps)
        {
            foreach (var (kind, at) in steps)
            {
                Singletons.Get<Input>().Push(new(kind, Singletons.Get<UiScreen>().ToWindow(at), finger));
                Run(1);
            }
        }
    }

    [Theory]
    [InlineData(2, 1, true)]
    [InlineData(1, 2, false)]
    [InlineData(0, -5, false)]
    [InlineData(0, 0, false)]
    [InlineData(3, 3, false)]
    public void The_first_movement_turns_the_page_only_when_it_goes_sideways(float x, float y, bool across) =>
        Assert.Equal(across, MainUIScrollRectInsideCtrl.IsAcross(new Vector2(x, y)));
}
