using ClientLogic.Data;
using Engine.Ui;
using Game.App;
using Game.Battle;
using Game.Save;
using Game.Ui;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>A player with savings, at the tabs of outfits and wings.</summary>
public sealed class LooksTests : ScreenTest
{
    private const int Snowman = 2, Stars = 16;
    private const uint Nightshirt = 80003;

    private static LocalSave Save => LocalSave.Instance;

    private static DPlayerGameFashion Box => Save.RunData.FashionBox;

    protected override bool HasMasters => true;

    public LooksTests()
    {
        ComeHomeWith(static player =>
        {
            player.Progress.Level = 20;
            player.Run.MaxWeeks = 3;
            player.Run.WeeksList[0].CurStage = 5;
            foreach (var (currency, amount) in new[] { (Gold, 90_000), (Diamonds, 900), (Stars, 800) })
                player.Purse.SetAmount(currency, amount);
            player.Bag.Add(new DItem { ItemGUID = 900, ItemID = Nightshirt, StackCount = 1 });
        });
        Play("click Button_1/Button\nrun 1");
    }

    [Fact]
    public void An_outfit_is_bought_raised_and_worn_and_the_hero_fights_in_it()
    {
        const int villageClothes = 7;
        var before = Attack() - villageClothes; // he takes them off for the outfit
        Play("""
            click starUp_Btn
            run 1
            click FashionItemTran[1]
            run 0.5
            click UnLockBtn
            run 0.5
            click Button_Sure
            run 1
            expect UnLockText Wear
            click UnLockBtn
            run 1
            expect UnLockText Take off
            click LevelUpBtn
            run 0.5
            click LevelUpBtn2
            run 1
            expect mLevelNumText2 2/20
            """);
        Assert.Equal((Snowman, 69_820L, before + 15), (Box.UseFashionID, Save.CurrencyData[Gold], Attack()));
        Play("click Button_2/Button\nrun 1\nclick Button_Start\nwait Battle\nrun 3");
        Assert.Equal(before + 15, GameLogic.Self!.m_EntityData.attribute.AttackValue.ValueCount);
        Assert.Equal("1002_01", GameLogic.Self.CurModelID);
    }

    [Fact]
    public void An_outfit_that_was_won_costs_nothing_more()
    {
        Play("click starUp_Btn\nrun 1\nclick FashionItemTran[2]\nrun 0.5\nclick UnLockBtn\nrun 1.5\nexpect UnLockText Wear");
        Assert.Equal((900L, 0), (Save.CurrencyData[Diamonds], Me.Bag.GetItemCount(Nightshirt)));
    }

    [Fact]
    public void An_outfit_of_the_stall_costs_leaves()
    {
        Play("""
            click starUp_Btn
            run 1
            click FashionItemTran[7]
            run 0.5
            click UnLockBtn
            run 0.5
            click Button_Sure
            run 1
            click Button_Sure
            run 1
            expect UnLockText Wear
            """);
        Assert.Contains(Me.Run.FashionBox.FashionList.ToArray(), static mine => mine.Key == 8);
    }

    [Fact]
    public void A_promoted_outfit_helps_from_the_rail_in_the_plan_that_is_in_use()
    {
        Play($"""
            click starUp_Btn
            run 1
            click FashionItemTran[1]
            click UnLockBtn
            run 0.5
            click Button_Sure
            run 1
            click ExtraBuyBtn
            run 0.5
            click Button_Sure
            run 1.5
            back
            run 0.5
            click LevelUpBtn
            run 0.5
            click qualityUpToggle
            run 0.5
            click LevelUpBtn2
            run 1
            expect LevelUpText2 Top stage
            click mInfoCloseBtn
            run 0.5
            click SetFightSlotBtn
            run 0.5
            click Slots[0]/selectBtn
            run 0.5
            click Button_Sure
            run 1
            click Slots[0]/selectBtn
            run 1
            """);
        Assert.Equal(Snowman, Box.AssistList[0]);

        // The second plan is empty: nobody helps while it is in use.
        Play("click mPlanToggleList2[1]\nrun 0.5\nclick CloseSlotParentBtn\nrun 0.5\nclick PlanActiveBtn\nrun 1.5");
        Assert.Equal((-1, 2), (Box.AssistList[0], Save.Plans.OutfitPlan));
        Play("click mPlanToggleList[0]\nrun 0.5\nclick CloseSlotParentBtn\nrun 0.5\nclick PlanActiveBtn\nrun 1.5");
        Assert.Equal(Snowman, Box.AssistList[0]);

        // The plan that is shown opens its rail, too.
        Play("click mPlanToggleList[0]\nrun 0.5\nclick CloseSlotParentBtn\nrun 0.5");

        // Who wears it has it no longer on the rail, whichever plan he looks at.
        Play("click mPlanToggleList[1]\nrun 0.5\nclick CloseSlotParentBtn\nrun 0.5\nclick UnLockBtn\nrun 1.5");
        Assert.Equal((Snowman, -1), (Box.UseFashionID, Box.AssistList[0]));
    }

    [Fact]
    public void A_plan_that_waits_can_be_changed_while_another_one_arrives()
    {
        foreach (var box in new[] { Me.Run.FashionBox, Box })
        {
            box.FashionList.Add(new DGameKeyValue { Key = Snowman, Value = 1 });
            box.FashionChildInfoList.Add(new PlayerFashionChildInfo { FashionID = Snowman, Quality = 2 });
            box.AsssistOpenFlag[0] = true;
            box.AssistList.Set(0, Snowman);
        }

        Play("click starUp_Btn\nrun 1\nclick FashionItemTran[1]\nrun 0.5\nclick mPlanToggleList[1]\nrun 0.5\nclick CloseSlotParentBtn\nrun 0.5");
        Play("click PlanActiveBtn\nclick mPlanToggleList[0]\nclick CloseSlotParentBtn\nclick SetFightSlotBtn\nrun 1.5");
        Assert.Equal((2, -1, 0), (Save.Plans.OutfitPlan, Box.AssistList[0], Save.Plans.OutfitsOf(1)[0]));
    }

    [Fact]
    public void A_worn_outfit_has_left_all_plans_though_the_answer_was_lost()
    {
        const int otherPlan = 2;
        foreach (var box in new[] { Me.Run.FashionBox, Box })
        {
            box.FashionList.Add(new DGameKeyValue { Key = Snowman, Value = 1 });
            box.FashionChildInfoList.Add(new PlayerFashionChildInfo { FashionID = Snowman, Quality = 2 });
        }

        Save.Plans.KeepOutfits(otherPlan, [Snowman]);
        Play("click starUp_Btn\nrun 1\nclick FashionItemTran[1]\nrun 0.5");
        IsLineSlow = true;
        Play("click UnLockBtn");
        LoseAnswer();
        Play("click Button_1/Button\nrun 1\nclick starUp_Btn\nrun 1");
        Assert.Equal((Snowman, 0), (Box.UseFashionID, Save.Plans.OutfitsOf(otherPlan)[0]));
    }

    [Fact]
    public void Outfits_grow_with_a_level_that_comes_while_they_are_shown()
    {
        Play("click starUp_Btn\nrun 1\nexpect mLevelNumText 1/20");
        Save.base_lg.Player_GMLevelUp(21);
        Play("run 2\nclick mCloseCtrl\nrun 1\nexpect mLevelNumText 1/21");
    }

    [Fact]
    public void A_chosen_outfit_stays_chosen_after_a_look_at_another_tab() =>
        Play("click starUp_Btn\nrun 1\nclick FashionItemTran[1]\nrun 0.5\nclick Role_Btn\nrun 1\nclick starUp_Btn\nrun 1\nexpect NameText Snowman Coat");

    [Fact]
    public void A_hero_who_was_turned_stays_so_when_only_gold_changes()
    {
        Play("click starUp_Btn\nrun 1\ndrag mAllParent/mHeroCtrl 120 0\nrun 0.3");
        var model = WindowUI.GetView(WindowID.WindowID_Main)!.FindDeep("mAllParent")!.FindDeep("mHeroCtrl")!.FindDeep("child")!.Transform;
        var turned = model.EulerAngles;
        Notice.Send(NotifyConst.CurrencyNum_Change_OnCall, Gold);
        Play("run 0.3");
        Assert.NotEqual(180, turned.Y);
        Assert.Equal(turned, model.EulerAngles);
    }

    [Fact]
    public void The_hero_is_back_on_his_stump_though_the_bag_has_changed_while_he_tried_on_wings()
    {
        Play("click Wing_Btn\nrun 1");
        Notice.Send(NotifyConst.Tribe_RedNode_Update_OnCall);
        Play("run 0.3\nclick Equip_Btn\nrun 0.5\nexpect-visible bagParent/mHeroCtrl/child");
    }

    [Fact]
    public void Wings_are_unlocked_worn_and_taken_off()
    {
        Play("""
            click Wing_Btn
            run 1
            expect UnLockBtnText Unlock
            click UnLockBtn
            run 1
            expect UnLockBtnText Wear
            click UnLockBtn
            run 1
            expect UnLockBtnText Take off
            """);
        Assert.Equal((1, 70_000L), (Save.RunData.Head.UseHeadWing, Save.CurrencyData[Gold]));
        Play("click UnLockBtn\nrun 1");
        Assert.Equal(ushort.MaxValue, Save.RunData.Head.UseHeadWing);
        // The second pair costs a feather that the player lacks.
        Play("click mWingScroll/Content[1]\nrun 0.5");
        Assert.False(WindowUI.GetView(WindowID.WindowID_Main)!.FindDeep("ChiBangPanel")!.FindDeep("UnLockBtn")!.GetComponent<ButtonCtrl>()!.Enable);
    }

    [Fact]
    public void The_hero_shows_what_he_has_put_on_last()
    {
        Me.Run.Head.WardrobeList.Add(new HeadInfo { HeadID = 1 });
        Save.RunData.Head.WardrobeList.Add(new HeadInfo { HeadID = 1 });
        Play("click YiChu_Btn\nrun 1\nclick UnLockBtn\nrun 1");
        Assert.Equal("1101_01", Save.Wardrobe.ModelOf(false));
        Play("click Role_Btn\nrun 1");
        Assert.True(WindowUI.GetView(WindowID.WindowID_Main)!.FindDeep("YiChuModelBtn")!.GetComponent<Toggle>()!.IsOn);
        Play("click starUp_Btn\nrun 1\nclick FashionItemTran[1]\nrun 0.5\nclick UnLockBtn\nrun 0.5\nclick Button_Sure\nrun 1\nclick UnLockBtn\nrun 1");
        Assert.NotEqual("1101_01", Save.Wardrobe.ModelOf(false));
    }

    private static long Attack() => GameLogic.SelfAttributeShow(true).attribute.AttackValue.ValueCount;
}
