using Game.Save;
using TableTool;

namespace Tables.Tests;

/// <summary>Equipment, gems, recipes and buildings. Without a language table a text shows its id.</summary>
public sealed class EquipmentModelTests : TableTest
{
    [Fact]
    public void A_gem_gives_what_its_place_allows()
    {
        Write("Gem_gem", "INT STRING STRING STRING\nID AttackPos DefencePos OtherPos\n-\n5 [\"Attack~+~10\",\"77\"] [\"HPMax~+~20\"] _");
        Read();
        var gems = Models.Gem_gem;
        Assert.Equal([1, 3, 2, 3, -1, -1], new[] { 0, 1, 2, 7, 8, -1 }.Select(Gem_gemModel.GetGemPos));
        Assert.Equal(10, Assert.Single(gems.GetAttributes(5, 0)).value);
        Assert.Equal(20, Assert.Single(gems.GetAttributes(5, 2)).value);
        Assert.Empty(gems.GetAttributes(5, 4));
        Assert.Empty(gems.GetAttributes(6, 0));
        Assert.Equal("技能描述77", gems.GetGemAttributes(5, 1, showTitle: false)[1]);
        Assert.Equal("武器：技能描述77", gems.GetGemAttributes(5, 1, showTitle: true)[1]);
        Assert.Equal(["（武器）", "（武器）", "（防具）"], gems.GetGemAttributes2(5).Select(text => text[..4]));
        Assert.Empty(gems.GetGemAttributes(5, 4, showTitle: true));
    }

    [Fact]
    public void Stars_have_their_own_attributes_and_prices()
    {
        Write("EquipStarUp", """
            INT SET SET SET INT
            ID BaseAttributes StarUpComd StageUpComd MaxStarNum
            -
            1 0=[];1=["Attack~+~5","HPMax~+~7"];2=["Attack~+~6"];2=["Attack~+~9"] 0=10;1=20;2=-1 [消耗货币](3,400);[unknown](1,1);[消耗物品](30101,4) 2
            """);
        Read();
        var stars = Models.EquipStarUp;
        var row = stars.GetBeanById(1)!;
        Assert.Empty(stars.GetGoodDataList(1, 0));
        Assert.Equal([5, 7], stars.GetGoodDataList(1, 1).Select(data => data.value));
        Assert.Equal(9, stars.GetGoodDataDict(1, 2)["Attack"].value);
        Assert.Equal([(0, 10), (1, 20)], row.StarUpComd.Select(cost => (cost.Key, cost.Value)));
        Assert.Equal([new(1, 3, 400), new(0, 30101, 4)], row.StageUpComd);
    }

    [Fact]
    public void Recipes_are_found_by_what_they_consume()
    {
        Write("ItemCompound", """
            INT INT INT INT SET
            MainItemID MainItemNum Type SubType MaterialSet
            -
            11 1 0 1 [消耗货币](2,100);[消耗物品](10,3);[消耗货币](2,50)
            12 1 0 1 [消耗物品](11,3)
            13 1 0 2 [消耗货币](2,100)
            14 1 1 1 [消耗物品](10,5)
            """);
        Read();
        var recipes = Models.ItemCompound;
        var first = recipes.GetValueByMatID(10)!;
        Assert.Equal((11, 3, 150), (first.MainItemID, first.MaterialNum, first.CostGoldDict[2]));
        Assert.Null(recipes.GetValueByMatID(99));
        Assert.Equal([11, 12], recipes.GetGemListByType(1).Select(recipe => recipe.MainItemID));
        Assert.Empty(recipes.GetGemListByType(2));
    }

    [Fact]
    public void Only_a_pets_equipment_says_what_is_for_its_master()
    {
        Write("Equip_equip", """
            INT INT INT STRING STRING
            Id Position Quality Attributes AttributesUp
            -
            1 0 1 ["Attack~+~10","Attack%~+~5"] [3,1]
            2 8 1 ["Attack~+~10","EquipBaby:Attack~+~10"] [3,1]
            """);
        Read();
        var hero = Models.Equip_equip.GetEquipShowAttrs(new LocalSave.EquipOne { EquipID = 1 }, 1);
        var pet = Models.Equip_equip.GetEquipShowAttrs(new LocalSave.EquipOne { EquipID = 2 }, 1);
        Assert.Equal([false, false, true, false], hero.Concat(pet).Select(shown => shown.goodType.StartsWith("Attr_BabyParentContent")));
        Assert.Equal(["+ 3", "+ 1%"], Models.Equip_equip.GetEquipAttributesNext(new LocalSave.EquipOne { EquipID = 1 }));
        Assert.Empty(Models.Equip_equip.GetEquipAttributesNext(null));
    }

    [Fact]
    public void A_building_knows_its_furnaces_and_its_price()
    {
        Write("BuildList", """
            INT INT INT SET SET SET SET
            SystemID BuildType BuildLevel BuildLevelUpCond LevelUpConsumeSet LevelUpReward OtherOption
            -
            801 8 1 1=2;3=4;1=9 [消耗货币](2,100);[消耗货币](2,900) [奖励炉子]=0(1,2) [开启炉子]=2(5,6)
            802 8 2 _ _ [奖励炉子]=0(2,3) _
            901 9 1 _ _ [奖励炉子]=0(7) _
            """);
        Read();
        var first = Models.BuildList.GetBuildInfo(801);
        Assert.Equal((2, 4, 100, 2),
            (first.BuildLevelUpCond[1], first.BuildLevelUpCond[3], first.LevelUpConsumeSet[2], first.ForgeCoinsType));
        Assert.Equal([5, 6], first.ForgeSoltBuy);
        Assert.Equal((0, 0), (Models.BuildList.GetBuildInfo(7).SystemID, Models.BuildList.GetBuildInfo(7).PlayerLevel));
        Assert.Equal([(1, 1), (2, 1), (3, 2)], Models.BuildList.GetSoltOpenLevel().Select(open => (open.Key, open.Value)));
        Assert.Equal((2, 0), (Models.BuildList.GetBuildMaxLevel(8), Models.BuildList.GetBuildMaxLevel(7)));
    }

    [Fact]
    public void Packs_open_on_a_date_or_some_days_after_the_server()
    {
        Write("PayGift", """
            INT SET SET BYTE BYTE BYTE
            ID OpenTime EndTime IsOpen ResetType GiftID
            -
            1 [固定日期]=0(2026,1,2,3,4,5) [固定日期]=0(2026,1,9,3,4) 0 1 1
            2 [开服日期]=0(3,0,0,0) [开服日期]=0(9,0,0,0) 1 1 1
            """);
        Read();
        Assert.Equal([new(2026, 1, 2, 3, 4, 5)], Models.PayGift.GetBeanById(1)!.DateTimeLimit);
        Assert.Equal([3, 9], Models.PayGift.GetPayGiftInfo(1, 1)!.OpenServerDateLimit.Select(limit => limit.day));
        Assert.Null(Models.PayGift.GetPayGiftInfo(1, 2));
    }
}
