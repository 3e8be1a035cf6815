using ClientLogic.Data;
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Save;
using Game.Ui;
using Screens.Equipment;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>What a player makes of his things over weeks, and that he fights with the numbers that he was shown.</summary>
public sealed class RoadTests : ScreenTest
{
    private const int Forge = 8;
    private const uint Bow = 1010501, Speck = 50101, Crown = 50110;

    private static readonly uint[] suit = [1070301, 1020301, 1030301, 1040301, 1050301, 1060301, 1080301];

    private static LocalSave Save => LocalSave.Instance;

    private static (long Attack, long Life) Sheet => Of(GameLogic.SelfAttributeShow(true).attribute);

    [Fact]
    public void Each_piece_of_a_suit_makes_the_next_battle_easier()
    {
        Come(player =>
        {
            foreach (var (index, item) in suit.Index())
                player.Bag.Add(new DItem { ItemGUID = 100 + (ulong)index, ItemID = item, StackCount = 1 });
        });
        Play("click Button_1/Button\nrun 1");
        var sheets = new List<(long Attack, long Life)> { Sheet };
        foreach (var _ in suit)
        {
            Play("click mInfinity/Item0\nrun 0.5\nclick Button_Wear\nrun 1.5");
            sheets.Add(Sheet);
            if (WindowUI.IsWindowOpened(WindowID.WindowID_PopWindow)) // whether he wants to wear the others at once
                Play("click Button_Refuse\nrun 0.5");
        }

        Assert.Equal(7, Save.Equipment().ItemIds.Count(static id => id > 0));
        Assert.All(sheets.Zip(sheets.Skip(1)),
            static pair => Assert.True(pair.Second.Attack + pair.Second.Life > pair.First.Attack + pair.First.Life));
        Fight();
        Assert.Contains(1021040, GameLogic.Self!.GetSkillList());
    }

    [Fact]
    public void A_speck_becomes_a_crown_and_sits_in_a_bow()
    {
        Come(player =>
        {
            player.Buildings.List.FirstOrNull(static building => building.BuildType == Forge)!.Level = 10;
            for (var gem = Speck; gem < Crown; gem++)
                player.Bag.Add(new DItem { ItemGUID = gem, ItemID = gem, StackCount = gem == Speck ? 3 : 2 });
            var bow = new DItem { ItemGUID = 1, ItemID = Bow, StackCount = 1 };
            bow.ItemSlots.OpenSlotNum = 1;
            player.Bag.Add(bow);
        });
        WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = Forge }));
        Play("run 1\nclick Gem_Btn\nrun 1");
        for (var step = 0; step < Crown - Speck; step++)
            Play($"click Red_Btn\nrun 0.5\nclick ComItemTran[{step}]\nrun 0.5\nclick gemcomuipanel/Button_Combine\nrun 1");
        Assert.Equal([Crown], Save.GetProps((int)EquipType.eGem, false).Select(static gem => gem.ItemID));

        WindowUI.CloseWindow(WindowID.WindowID_TribeInfo);
        Play("run 0.5\nclick Button_1/Button\nrun 1\nclick EquipToggle\nrun 0.5\nclick mInfinity/Item0\nrun 0.5\nclick Button_Wear\nrun 1.5");
        var before = Sheet;
        Play("click mEquipBGList[0]/fg\nrun 1\nclick Socket0/Com_Button\nrun 1\nclick mInfinity/Item0/Com_Button\nrun 1\nback\nrun 1");
        Assert.Equal(Crown, Save.mEquip.equipsuit_box.GetItem(0)!.ItemSlots.ItemIDList[0]);
        Assert.True(Sheet.Attack > before.Attack);
        Fight();
    }

    [Fact]
    public void A_soul_of_the_pets_pays_for_the_first_recast_of_a_day()
    {
        Come(static player =>
        {
            player.Run.MaxWeeks = 9;
            player.Purse.SetAmount(Gold, 0);
            player.Run.BabyData.BabySoulSkillList.Add(new BabySoulSkillInfo { SkillID = PetSouls.FreeMythRecasts, Level = 1 });
            player.Bag.Add(new DItem { ItemGUID = 9, ItemID = 1010703, StackCount = 1 });
        });
        Play("click Button_1/Button\nrun 1\nclick mInfinity/Item0\nrun 1\nclick mStarUpBtn\nrun 1\nclick EquipForgeBtn\nrun 1\nexpect-visible FreeText\nclick StarUpBtn\nrun 1");
        Assert.Equal((9, 0), (Save.base_lg.GetEquipRecoinPropItemGUID(), Save.GetBabySoul_MythEquipForge()));
    }

    [Fact]
    public void The_life_that_a_pet_gives_stands_on_the_heros_page_and_holds_in_the_fight()
    {
        const int Kitten = 1040101;
        Come(static player =>
        {
            player.Run.BabyList.Add(new DPlayerBabyInfo { BabyID = Kitten, Level = 1, Star = 10 });
            player.Run.BabyOpenFlag[0] = true;
        });
        var alone = Sheet.Life;
        Save.base_lg.Pet_BabyCombatUpdate(0, Kitten);
        Play("run 0.5\nclick Button_1/Button\nrun 1");
        Assert.True(Sheet.Life > alone);
        Fight();
    }

    [Fact]
    public void Whatever_changes_the_hero_away_from_his_page_is_told_at_once()
    {
        const int Talent = 109, Soul = 1, Kitten = 1040101;
        Come(static player =>
        {
            foreach (var money in new[] { TalentKeys, SoulLights, Diamonds })
                player.Purse.SetAmount(money, 9_000);
            player.Run.TalentData.Add(new DPlayerTalentInfo { TalentID = Talent, GroupID = Talent });
            player.Run.BabyData.BabySoulSkillList.Add(new BabySoulSkillInfo { SkillID = Soul, Level = 1, Exp = 19 });
            player.Run.BabyList.Add(new DPlayerBabyInfo { BabyID = Kitten, Level = 1 });
            player.Run.BabyCombatList.Set(0, Kitten);
            player.Run.BabyLevelUpTalentTimes = 1;
        });
        var before = Sheet;
        foreach (var change in new Action[]
        {
            static () => Save.base_lg.EquipSlot_UseTalentPoint(Talent, isAdd: true),
            static () => Save.base_lg.Baby_OptionSoulSkillLevel(Soul),
            static () => Save.base_lg.Baby_OptionSoulSkillReset(Soul),
            static () => Save.base_lg.Item_ResetTahent(),
            static () => Save.base_lg.Pet_BabyUpStar(Kitten),
        })
        {
            change();
            Play("run 0.5");
            Assert.NotEqual(before, Sheet);
            Assert.Equal(before = Sheet, Of(GameLogic.LastSelfAttribute.attribute));
        }
    }

    [Fact]
    public void The_hero_keeps_his_weapon_in_hand_while_he_tries_things_on()
    {
        Come(static player =>
        {
            player.Equipment.EquipBoxInfo.Get(0)!.CopyFrom(new DItem { ItemGUID = 1, ItemID = Bow, StackCount = 1 });
            foreach (var look in new uint[] { 81003, 83005 })
                player.Bag.Add(new DItem { ItemGUID = look, ItemID = look, StackCount = 1 });
        });
        Play("click Button_1/Button\nrun 1");
        for (var look = 0; look < 2; look++)
        {
            Play($"click mInfinity/Item{look}\nrun 0.5\nclick equipparent/mButton\nrun 0.5");
            var tried = Singletons.Get<Scene>().Objects.Select(static sceneObject =>
                sceneObject.GetComponent<CharUIHeroCtrl>()).OfType<CharUIHeroCtrl>()
                .Single(static hero => hero.SceneObject.Name == "ZhanShiHeroCtrl");
            Assert.NotNull(tried.SceneObject.FindDeep($"WeaponHand{Save.Equipment().WeaponModel}"));
            Play("back\nrun 0.3\nback\nrun 0.5");
        }
    }

    [Fact]
    public void A_full_bag_is_taken_apart_at_once()
    {
        const uint commonBow = 1010101;
        Come(static player =>
        {
            player.Equipment.EquipBoxInfo.Get(0)!.CopyFrom(new DItem { ItemGUID = 1, ItemID = commonBow, StackCount = 1 });
            for (var number = 100UL; number < 380; number++)
                player.Bag.Add(new DItem { ItemGUID = number, ItemID = commonBow, StackCount = 1 });
        });
        Play("click Button_1/Button\nrun 1\nclick mDecomposeBtn\nrun 1\nexpect-visible mInfinity/Item0/Choose\nclick ResolveBtn\nrun 3\nexpect RewardTran x16800 x1400");
        Assert.Empty(Save.mEquip.GetHaveEquips(false));
    }

    [Fact]
    public void Whoever_takes_one_piece_apart_keeps_the_others()
    {
        Come(static player =>
        {
            player.Equipment.EquipBoxInfo.Get(0)!.CopyFrom(new DItem { ItemGUID = 1, ItemID = Bow, StackCount = 1 });
            for (var number = 100UL; number < 103; number++)
                player.Bag.Add(new DItem { ItemGUID = number, ItemID = 1010101, StackCount = 1 });
        });
        Play("click Button_1/Button\nrun 1\nclick mInfinity/Item0\nrun 1\nclick mButtonParent/mDecomposeBtn\nrun 1\nclick ResolveBtn\nrun 3\nclick RewardSureBtn\nrun 0.5");
        Read("Tick the equipment");
        Assert.Equal(2, Save.mEquip.GetHaveEquips(false).Count);
    }

    [Fact]
    public void A_recast_waits_for_an_answer_until_another_piece_is_to_be_recast()
    {
        Come(static player =>
        {
            player.Run.MaxWeeks = 9;
            player.Run.BabyData.BabySoulSkillList.Add(new BabySoulSkillInfo { SkillID = PetSouls.FreeMythRecasts, Level = 2 });
            player.Bag.Add(new DItem { ItemGUID = 9, ItemID = 1010703, StackCount = 1 });
            player.Bag.Add(new DItem { ItemGUID = 10, ItemID = 1010803, StackCount = 1 });
        });
        Recast(piece: 0);
        var waiting = Save.base_lg.GetEquipRecoinPropItemGUID();
        StartAgain();
        Play("click enterGameButton\nwait Main\nrun 1.5\nclose CreateName\nrun 0.5");
        Recast(piece: 1);
        Read("A recast is not kept yet");
        Play("click Button_Sure\nrun 1\nclick ForgeSaveBtn\nrun 1");
        Assert.Equal((-1, 1), (Save.base_lg.GetEquipRecoinPropItemGUID(), Save.GetBabySoul_MythEquipForge()));
        Assert.NotEqual(-1, waiting);

        void Recast(int piece) => Play($"click Button_1/Button\nrun 1\nclick mInfinity/Item{piece}\nrun 1\nclick mStarUpBtn\nrun 1\nclick EquipForgeBtn\nrun 1\nclick StarUpBtn\nrun 1");
    }

    private static (long Attack, long Life) Of(EntityAttributeBase sheet) =>
        (sheet.GetAttrValueInt("Attack"), sheet.GetAttrValueInt("HPMax"));

    private void Come(Action<LocalServer.Character> give) => ComeHomeWith(player =>
    {
        player.Progress.Level = 20;
        player.Run.MaxWeeks = 3;
        player.Run.WeeksList[0].CurStage = 5;
        player.Purse.SetAmount(Gold, 900_000);
        give(player);
    });

    /// <summary>The hero's page, the sheet behind it and the next battle tell the same.</summary>
    private void Fight()
    {
        var shown = Sheet;
        var texts = Singletons.Get<Scene>().Objects.Where(static sceneObject =>
            sceneObject.ActiveInHierarchy && sceneObject.Name is "AtkText" or "HpText")
            .Select(static sceneObject => sceneObject.GetComponent<Label>()!.Text).ToList();
        Assert.Contains(texts, text => text.Contains($"{shown.Attack}<"));
        Assert.Contains(texts, text => text.Contains($"{shown.Life}<"));
        Play("click Button_2/Button\nrun 1\nclick Button_Start\nwait Battle\nrun 3");
        Assert.Equal(shown, Of(GameLogic.Self!.m_EntityData.attribute));
    }
}
