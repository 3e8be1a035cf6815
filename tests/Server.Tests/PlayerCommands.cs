using ClientNet.Common.Collection;

namespace Server.Tests;

/// <summary>
/// What a player can ask for, with small tables for it. The first text lists what he has: currencies by number, and items by id,
/// each in the bag's slot in which it stands in the list; what has a star is part of the price. The second text holds the
/// commands: the last one is tested, the others lead to it. The third value says whether it can be done once only.
/// </summary>
public static class PlayerCommands
{
    private const string Things = """
        INT Id  | STRING Name | INT Level | INT PropType | INT Overlying | INT Position | INT Type | INT Quality | INT ExpNum | INT MaxLevel | INT UpgradeNeed | SET DecomposeMoney | INT StarUpID | INT NewItemID | INT MaxSlotNum | SET ReRandSlotPool | SET RePropertyPoolID | SET RePropertyConsumeSet | SET RandomAttribute | SET BoxDropID | INT ElderAttrID | SET ExtRePropertyConsumeSet | INT GroupID | SET FormulaEquipType
        10      | bow         | 1         | 0            | 0             | 0            | 101      | 1           | 5          | 30           | 20              | 3=60;16=2          | 101          | 11             | 3              | 7                  | 1                    | [消耗货币](2,50)           | 0=(5,9);2=(100,200) | | 1 | [消耗货币](2,40) | 107 |
        11      | better bow  | 5         | 0            | 0             | 0            | 101      | 2           | 5          | 30           | 20              | 3=60               | 101          |                | 3              | 7                  |                      |                          | | | | | 107 | 5
        20      | scroll      | 1         | 1            | 1             |              | 1        | 2           |            |              |                 | 3=5                |              |                |                |                    |                      |                          | | | | | |
        30      | ruby        | 1         | 2            | 1             |              | 1        | 1           |            |              |                 |                    |              |                |                |                    |                      |                          | | | | | |
        31      | great ruby  | 2         | 2            | 1             |              | 1        | 2           |            |              |                 |                    |              |                |                |                    |                      |                          | | | | | |
        40      | potion      | 1         | 1            | 1             |              | 1        | 2           |            |              |                 |                    |              |                |                |                    |                      |                          | | | | | |
        50      | box         | 1         | 5            | 1             |              | 1        | 2           |            |              |                 |                    |              |                |                |                    |                      |                          | | 1 | | | |
        12      | ancient bow | 8         | 0            | 0             | 0            | 101      | 8           | 5          | 30           | 20              | 3=60               | 101          |                | 3              | 7                  |                      |                          | | | 1 | | 121 |
        40003   | charcoal    | 1         | 1            | 1             |              | 1        | 2           |            |              |                 |                    |              |                |                |                    |                      |                          | | | | | |
        32      | bright gem  | 3         | 2            | 1             |              | 4        | 3           |            |              |                 |                    |              |                |                |                    |                      |                          | | | | | |
        """;

    public static readonly (string Name, string Text)[] Rules =
    [
        ("Equip_equip", Things),
        ("ItemCompound",
            "INT MainItemID | INT MainItemNum | INT Type | SET MaterialSet | SET SrcMaterialItemID | SET ChildMaterialItemID \n 31 | 1 | 0 | [消耗物品](30,3) | | \n 12 | 1 | 1 | [消耗货币](3,30) | 11 | 11;11(20) \n 32 | 1 | 3 | [消耗货币](3,10) | 30 |"),
        ("Equip_equipSlot", "INT ID | SET GeneralConsumeSet \n 7 | [消耗货币](3,100)"),
        ("Drop_Drop",
            "INT DropID | INT DropType | STRING Fixed \n 1 | 2 | [\"3,30,1\",\"1,1,50\"] \n 2 | 2 | [\"3,30,1\"] \n 3 | 2 | [\"3,12,1\"]"),
        ("Equip_Upgrade",
            "INT LevelId | INT UpMaterials | INT UpCoins | INT StarUpExp | SET BabyUpLevelCoins \n 0 | 1 | 60 | 4 | \n 1 | 2 | 90 | 4 | [消耗货币](10,30);[消耗货币](3,160) \n 2 | 3 | 120 | 4 |"),
        ("EquipStarUp",
            "INT ID | SET StarUpComd | SET StageUpComd | INT MaxStarNum | SET PayProtectSlot \n 101 | 0=10;1=20 | [消耗货币](3,400) | 2 | [消耗货币](2,6)"),
        ("Shop_Shop",
            "INT ID | INT ShopType | INT ProductId | INT ProductNum | INT PriceType | FLOAT RealPrice | INT SubProductType | INT BuyCount | INT RefreshTime | SET OtherPrice \n 101 | 1 | 3 | 1000 | 2 | 20 | 0 | 2 | 14400 | \n 301 | 3 | 1 | 20 | 2 | 0 | -1 | 2 | -1 | 0=30;1=40;2=50"),
        ("ChapterReward", "INT ID | INT Chapter | SET Reward0 \n 1 | 101 | [奖励货币](3,200)"),
        ("WeeksLotteryBox", "INT ID | INT ConsumeLotteryExp | SET Reward \n 0 | 100 | [奖励货币](3,70)"),
        ("DropRewardChance", "INT ID | SET RewardChance1 \n 3 | 10=100"),
        ("Smith",
            "INT ID | INT LockBuildLv | SET MatCondSET | SET UseMoney | INT MatTotal | INT MatLowNum1 | INT MatLowNum2 | INT MatLowNum3 | INT ConsumeItem | INT ConsumeItemNum \n 0 | 0 | 0=[消耗物品](20,2) | 0=[消耗货币](3,10);1=[消耗货币](3,20) | 12 | 5 | 4 | 3 | 20 | 1 \n 1 | 9 | | | 99 | 9 | 9 | 9 | 20 | 1"),
        ("Artizan", "INT ID | INT EquipSlot | SET EquipSet | SET ConsumeMatSet \n 7 | 0 | 0=107 | [消耗货币](3,10)"),
        ("ArtizanLevel",
            "INT ID | INT IsOpen | INT MaxLevel | SET UpSet | SET Up2Set | SET Prop2Set \n 0 | 1 | 5 | 0=[消耗货币](3,5);1=[消耗货币](3,5) | 1=[消耗货币](3,7) | 1=[\"Attack + 1\"]"),
        ("ArtizanGodSkill", "INT ID | SET EquipSet | SET ConsumeMatSet \n 1 | 107 | [消耗货币](3,9)"),
        ("Formula", "INT ID | SET SuitNeed1 | SET RewardItemList \n 1 | 2(5,0) | (40,2)"),
        ("ArtizanHandbook", "INT ID | INT Flag | INT NeedUnitNum | SET RewardSet \n 1 | 4 | 1 | [奖励货币](2,100)"),
        ("LotteryNormalBox",
            "INT ID | SET Price1 | SET Price5 | SET Price10 | INT Time | INT SingleDrop \n 1 | (10,20) | 45 | 80 | 60 | 2"),
        ("LotterySilverBox",
            "INT ID | SET Price1 | SET Price5 | SET Price10 | INT Time | INT SingleDrop | INT PurpleDrop | INT GiftDrop | SET BigDrop0 \n 1 | (10,20) | 45 | 80 | 60 | 2 | 3 | 1 | 3=1"),
        ("Skill_slotout",
            "INT GroupID | INT LevelLimit | INT InitialValue | INT NoncombatanDuty | SET LockConsumeSet \n 5 | 2 | 3 | 1 | [消耗货币](3,100)"),
        ("Shop", "INT ID | INT ShopType | INT ItemID | INT StackNum | INT Currency | INT Price | INT DiscountPrice \n 9 | 1 | 30 | 2 | 3 | 50 | 40"),
        ("FestivalShop",
            "INT ID | INT ShopType | SET NeedWeek | SET RewardList | SET ConsumeSet | INT RoleBuyLimit | INT RoleTotalLimit \n 1101 | 11 | | [奖励物品](30,2) | [消耗货币](2,30) | 3 | -1 \n 1103 | 11 | | [奖励物品](30,2) | [消耗货币](2,30) | 3 | 1 \n 1102 | 11 | [解锁周目]=2 | [奖励物品](30,2) | [消耗货币](2,30) | |"),
        ("RandShop", "INT ID | INT RefreshTime | INT RefreshTimesMax | INT FreeTimes | SET DeductValue \n 1 | 3600 | 2 | 0 | 5;10"),
        ("Shop_MysticShop",
            "INT ID | SET Stage | INT ProductType | INT ProductId | INT ProductNum | INT PriceType | INT Price \n 8 | 1 | 3 | 30 | 1 | 2 | 15"),
        ("God_Wish", "INT ID | INT NeedCoins \n 4 | 100"),
        ("God_Spring", "INT ID | INT GroupID | SET NeedCoins | SET ServerReward \n 6 | 7 | 0=100 | 0=30 \n 7 | 7 | 0=900 | 0=5000"),
        ("Fashion", "INT ID | INT PayType | SET PriceSet1 | SET LevelUpConsume | SET ComsumeLevelUp | INT QualityLevel | INT ItemID \n 3 | 1 | [消耗货币](2,10) | 1=[消耗货币](3,5) | 0=[消耗货币](3,7) | 2 | 40"),
        ("FashionSlot", "INT ID | SET MatCondSET \n 0 | [消耗货币](2,1)"),
        ("Head", "INT ID | INT Type | INT IsOpen | SET ConsumeSet \n 2 | 1 | 1 | [消耗货币](2,10)"),
        ("BuildList", "INT SystemID | INT BuildType | INT BuildLevel | INT PlayerLevel | INT BuildLevelUpTime | SET LevelUpConsumeSet | SET OtherOption \n 1015 | 15 | 0 | 99 | | | 0=50(0);1=50(20) \n 300 | 3 | 0 | 1 | 60 | [消耗货币](3,10) | \n 301 | 3 | 1 | 1 | | |"),
        ("Character_Baby",
            "INT BabyID | INT WakeID | INT TalentMaxLevel | SET TalentPropSet | SET TalentUpSet | SET TalentUp2Set | INT UnlockCostItemID | INT UnlockCostItemNum | INT UnlockCostMoney | INT UnlockLv | INT UpLevelMax \n 5 | 1 | 4 | 0(100);1(100) | 1=[消耗货币](3,20) | 1=[消耗货币](3,30) | 20 | 1 | 10 | 2 | 2"),
        ("Character_BabyWake",
            "INT WakeID | INT NeedTalentLevel | INT Talent2Level | INT WakeMaxLevel | SET WakeBreakBuild | SET WakeLevelUpSet | SET WakeUpSet \n 1 | 1 | 1 | 2 | 0=1;1=2 | 0=[消耗物品](40,1);1=[消耗物品](40,1) | 1=[消耗货币](2,9)"),
        ("BabySlot", "INT ID | INT LockBuildLv | SET MatCondSET \n 0 | 1 | [消耗货币](2,8) \n 1 | 3 | "),
        ("Character_BabyShop",
            "INT ID | INT Character_BabyID | INT Character_BabyLevel | INT Equip_equipID1 | INT Equip_equipID2 | SET BuildReq \n 1 | 5 | 1 | 30 | 40 | 1=2;2=1;3=0"),
        ("BabyAchieve", "INT ID | INT Type | INT NextAchieveID | SET CompleteSet | SET RewardList \n 1 | 1 | 0 | [宠物能力等级](1,5) | [奖励货币](3,20) \n 2 | 1 | 0 | [宠物能力等级](2,5) | [奖励货币](41,20)"),
        ("BabySoul", "INT ID | INT Type | BOOL IsOpen | INT MaxLevel | SET NeedLockSet2 | SET LockConsumeSet | SET ConsumeSet | BOOL IsReset | SET ResetConsumeSet \n 6 | 1 | 1 | 1 | [解锁天赋]=1 | [消耗货币](41,20) | 1=2 | 1 | [消耗货币](2,6)"),
        ("LotteryBabyBox", "INT ID | INT Time | INT SingleDrop \n 1 | 1440 | 1"),
        ("BuildSpeedUp", "INT Time | FLOAT BaseMoney | FLOAT MoneyFactor | INT TimeFactor \n 0 | 4 | 0 | 0"),
        ("ElderEquipAttribute", "INT ID | SET RandomAttribute \n 1 | 1=(5,9);3=(100,200)"),
        ("Sign", "INT ID | SET SignReward | SET SignReward2 \n 1 | [奖励货币](3,5) | [奖励货币](2,5) \n 2 | [奖励货币](3,5) | [奖励货币](2,5)"),
        ("ViewVideo", "INT ID | INT RewardValue | INT IsOpen | INT Times \n 2 | 0 | 1 | 1 \n 3 | 5 | 1 | 1 \n 7 | 0 | 1 | 1 \n 12 | 0 | 1 | 1"),
        ("EventCalendar", "INT ID | INT FromDay | INT Days \n 6 | 1 | 99 \n 70 | 1 | 99"),
        ("AccMoney", "INT ID | FLOAT AccMoneyNum | SET AccMoneyReward \n 1 | 0 | [奖励货币](2,50) \n 2 | 6 | [奖励货币](2,50)"),
        ("Config_config",
            "INT ID | STRING Notes | FLOAT Value \n 92 | a | 30 \n 93 | b | 60 \n 156 | c | 1 \n 157 | d | 1 \n 158 | e | 40 \n 1001 | f | 20 \n 1003 | g | 5 \n 7001 | h | 5 \n 7002 | i | 2 \n 7003 | j | 3 \n 8003 | k | 25 \n 10078 | l | 1"),
    ];

    /// <summary>
    /// What he asks for | what he has for the commands that lead there | the commands, the last of which is tested | what it costs |
    /// what it brings | how often he can have it. A price that changes has a part for each time, with ; between them.
    /// </summary>
    private const string Cases = """
        a place gets a level               | bow                            | 546 2.0 1.0; 31 0 2 1 0                    | scroll, 60 Gold; 2 scroll, 90 Gold; 3 scroll, 120 Gold | place level                    | often
        a place is fed                     | bow                            | 546 2.0 1.0; 30 0 2 1 0                    | bow                        | place star, place food         | once
        a piece gets a star                | bow                            | 67 2 0                                     | 10 Stardust; 20 Stardust   | star                           | twice
        a piece takes the next stage       | bow, 30 Stardust               | 67 2 0; 67 2 0; 68 2 0 1                   | 400 Gold                   | -1 bow, better bow, 30 Stardust, -2 star | once
        it keeps its sockets               | bow, 30 Stardust               | 67 2 0; 67 2 0; 68 2 0 0                   | 400 Gold, 6 Diamonds       | -1 bow, better bow, 30 Stardust, -2 star | once
        a gem is set                       | better bow                     | 37 2 0 0 2 1                               | ruby                       | set gem; ruby                  | often
        a gem is taken out                 | better bow, ruby               | 37 2 0 0 2 1; 38 2 0 0                     |                            | ruby, -1 set gem               | once
        a socket opens by luck             | bow                            | 62 2 0 1                                   | 100 Gold                   |                                | often
        gems are compounded                |                                | 36 31                                      | 3 ruby                     | great ruby                     | often
        a piece becomes an ancient one     |                                | 36 12 1 2 3                                | better bow, better bow, scroll, 30 Gold | ancient bow                    | once
        a gem becomes a bright one         |                                | 36 32 1                                    | ruby, 10 Gold              | bright gem                     | often
        a gift moves on                    | better bow                     | 35 72 1 2 1 2 0                            | better bow, 9 Gold         | 60 Gold                        | once
        two pieces go into the furnace     |                                | 35 74 1 1 2                                | better bow, better bow     | 2 potion                       | once
        a piece is recast                  | bow                            | 71 2 0                                     | 50 Diamonds                |                                | often
        a recast is kept                   | bow, 50 Diamonds               | 71 2 0; 72 2 0 1                           |                            |                                | once
        ancient powers are recast          | bow                            | 99 2 0                                     | 40 Diamonds                |                                | often
        one of them is kept                | bow, 40 Diamonds               | 99 2 0; 100 2 0 1 1                        |                            |                                | once
        a piece is taken apart             |                                | 66 2 0 1                                   | bow                        | 60 Gold, 2 Stardust            | once
        the hero gets up for diamonds      |                                | run; 16 4 1 1 -1 -1 -1 -1 -1               | 30 Diamonds                |                                | once
        he gets up for a potion            |                                | run; 16 23 0 -1 -1 -1 -1 -1 -1             | potion                     |                                | once
        he gets up for a video             |                                | run; 81 0 2 -1; 81 1 2 -1; 16 23 1 -1 -1 -1 -1 -1 -1 |                            |                                | once
        defeats are forgotten              |                                | 75 0 0 -1                                  |                            |                                | often
        keys are bought                    |                                | 18 301 0 0                                 | 30 Diamonds; 40 Diamonds   | 20 Stamina                     | twice
        keys come for a video              |                                | 81 0 3 -1; 81 1 3 -1; 18 301 1 1           |                            | 5 Stamina                      | once
        gold is bought                     |                                | 18 101 0 0                                 | 20 Diamonds                | 1000 Gold                      | often
        gold comes for nothing             |                                | 18 101 1 0                                 |                            | 1000 Gold                      | twice
        twice the gold comes for a video   |                                | 81 0 7 -1; 81 1 7 -1; 18 101 1 1           |                            | 2000 Gold                      | once
        a chest opens for diamonds         |                                | 19 0 2 1                                   | 10 Diamonds; 20 Diamonds   | ruby                           | often
        it opens for a draw                |                                | 19 0 1 1                                   | SmallDraws                 | ruby                           | often
        it opens five times                |                                | 19 0 3 1                                   | 45 Diamonds                | 5 ruby                         | often
        it opens ten times                 |                                | 19 0 4 1                                   | 80 Diamonds                | 10 ruby                        | often
        the great chest opens for nothing  |                                | 19 1 0 1                                   |                            | ruby, 10 ChestPoints           | once
        ten draws, with the best piece each third time and a gift |                                | 19 1 5 1                                   | 10 GreatDraws              | 7 ruby, 3 ancient bow, ruby, 50 Gold, 100 ChestPoints; 7 ruby, 3 ancient bow, ruby, 50 Gold, 100 ChestPoints; 6 ruby, 4 ancient bow, ruby, 50 Gold, 100 ChestPoints | often
        wishes fill a box                  |                                | 79                                         | 100 ChestPoints            | 70 Gold                        | often
        a box out of the bag opens         |                                | 45 1 1 0                                   | box                        | ruby, 50 Gold                  | often
        a box on the way opens             |                                | 17 1 0 0                                   |                            | 200 Gold                       | once
        it holds twice as much for a video |                                | 81 0 12 -1; 81 1 12 -1; 17 1 0 1           |                            | 400 Gold                       | once
        a talent is opened                 |                                | 60 5                                       | 100 Gold                   | talent                         | once
        a talent is raised                 | 100 Gold                       | 60 5; 32 5 1                               | 3 TalentKeys; 4 TalentKeys | talent point                   | twice
        talents are taken back             | 100 Gold, 7 TalentKeys         | 60 5; 32 5 1; 32 5 1; 26                   | 100 Diamonds               | 7 TalentKeys, -2 talent point  | once
        a shop's thing is bought           |                                | 35 17 -1 1 1 0; 35 18 -1 9 1 1             | 40 Gold                    | 2 ruby                         | once
        a shop's things change earlier     |                                | 35 17 -1 1 1 0; 35 17 -1 1 0 0             | 5 Diamonds; 10 Diamonds    |                                | twice
        there is one in all                |                                | 35 49 -1 1103 1                            | 30 Diamonds                | 2 ruby                         | once
        there are three a day              |                                | 35 49 -1 1101 1                            | 30 Diamonds                | 2 ruby                         | often
        two of three are bought            |                                | 35 49 -1 1101 2                            | 60 Diamonds                | 4 ruby                         | once
        other doors come                   |                                | run; room; 16 10 1 1 -1 -1 -1 -1 -1        | 1 DestinyKeys              |                                | often
        the trader sells something         |                                | run; room; 16 14 1 8 -1 -1 -1 -1 -1; 16 15 8 | 15 Diamonds                | ruby                           | once
        a wish, with a discount            |                                | run; room; 16 16 4 50 5000 0               | 50 Offerings               |                                | often
        a drink, with a discount           |                                | run; room; 16 18 6 0 5000 0 -1 -1 0 0 0 0  | 50 Offerings               | 30 Gold                        | often
        a god says farewell                |                                | run; room; 16 29                           |                            | 25 Offerings                   | once
        a wheel makes the run richer       |                                | run; room; 16 5 2                          | 50 Diamonds                |                                | once
        a frame is bought                  |                                | 35 47 2                                    | 10 Diamonds                | frame                          | once
        a frame is shown                   | 10 Diamonds                    | 35 47 2; 35 48 2 1                         |                            |                                | often
        a page of the store house opens    |                                | 35 69 1                                    | 20 Diamonds                |                                | once
        a thing is stored                  |                                | 35 68; 546 2.0 4.7                         | bow                        |                                | once
        a day is signed                    |                                | 35 73                                      |                            | 5 Diamonds                     | once
        a fashion is bought                |                                | 35 28 -1 3                                 | 10 Diamonds                | fashion, fashion level; potion | twice
        a fashion is worn                  | 10 Diamonds                    | 35 28 -1 3; 35 29 -1 3 1 -1                |                            |                                | often
        a fashion is raised                | 10 Diamonds                    | 35 28 -1 3; 35 30 -1 3                     | 5 Gold                     | fashion level                  | once
        a fashion gets its second stage    | 10 Diamonds                    | 35 28 -1 3; 35 65 3                        | 7 Gold                     |                                | once
        a place for its help opens         |                                | 35 63 0                                    | 1 Diamonds                 |                                | once
        it helps from there                | 11 Diamonds, 7 Gold            | 35 28 -1 3; 35 65 3; 35 63 0; 35 64 0 3    |                            |                                | often
        a furnace is opened                |                                | 35 20 8 0                                  | 10 Gold                    | furnace stage                  | once
        a furnace is fed                   | 10 Gold                        | 35 20 8 0; 35 13 8 0 0                     | 2 scroll                   | bow                            | often
        a furnace takes a mixture          | 10 Gold                        | 35 20 8 0; 35 13 8 0 5 4 3                 | scroll, 5 StoneKeys, 4 WoodKeys, 3 ForgeKeys |                                | once
        charcoal ends its work             | 10 Gold, scroll, 5 StoneKeys, 4 WoodKeys, 3 ForgeKeys | 35 20 8 0; 35 13 8 0 5 4 3; 35 24 0        | charcoal                   |                                | once
        a furnace is emptied               | 10 Gold, scroll, charcoal, 5 StoneKeys, 4 WoodKeys, 3 ForgeKeys | 35 20 8 0; 35 13 8 0 5 4 3; 35 24 0; 35 14 8 0 |                            | bow                            | once
        a place for artifacts opens        |                                | 35 42 0 0                                  | 5 Gold                     | artifact level                 | once
        it takes a stage                   | 5 Gold                         | 35 42 0 0; 35 43 0                         | 7 Gold                     |                                | once
        an artifact is taken out           | 5 Gold                         | 35 42 0 0; 35 44 2 0 7 0                   | bow, 10 Gold               | artifact                       | once
        it is worn                         | bow, 15 Gold                   | 35 42 0 0; 35 44 2 0 7 0; 35 45 7          |                            |                                | often
        it is taken off                    | bow, 15 Gold                   | 35 42 0 0; 35 44 2 0 7 0; 35 45 7; 35 46 0 |                            |                                | once
        it stands in the handbook          | bow, 15 Gold                   | 35 42 0 0; 35 44 2 0 7 0; 35 50 1          |                            | 100 Diamonds                   | once
        a pet comes to its footprint       |                                | 27 5                                       | scroll, 10 Gold            | pet, pet level                 | once
        a pet is fed                       | scroll, 10 Gold                | 27 5; 28 5                                 | 160 Gold, 30 PetFood       | pet level                      | once
        a place for pets opens             |                                | 69 0 0                                     | 8 Diamonds                 |                                | once
        a pet takes it                     | scroll, 10 Gold, 8 Diamonds    | 27 5; 69 0 0; 41 0 5                       |                            |                                | often
        a pet is helped to learn on        | scroll, 10 Gold                | 27 5; 69 4 5                               | 20 Gold                    |                                | once
        its second talent wakes            | scroll, 10 Gold                | 27 5; 69 5 5                               | 30 Gold                    |                                | once
        a pet wakes                        | scroll, 40 Gold                | 27 5; 69 5 5; 69 6 5                       | potion                     |                                | once
        a pet breaks through               | scroll, potion, 40 Gold        | 27 5; 69 5 5; 69 6 5; 69 7 5               | 9 Diamonds                 |                                | once
        footprints are traded              | scroll, 10 Gold                | 27 5; 69 8 1 1                             | potion                     | ruby                           | often
        a bond is claimed                  | scroll, 10 Gold                | 27 5; 106 1                                |                            | 20 Gold                        | once
        a bond teaches a soul skill        | scroll, 10 Gold                | 27 5; 106 1; 69 9 6                        | 20 SoulLights              | soul                           | once
        the skill grows with each light    | scroll, 10 Gold, 20 SoulLights | 27 5; 106 1; 69 9 6; 69 10 6               | 1 SoulLights               |                                | twice
        it gives all lights back           | scroll, 10 Gold, 22 SoulLights | 27 5; 106 1; 69 9 6; 69 10 6; 69 10 6; 69 11 6 | 6 Diamonds                 | 2 SoulLights                   | once
        the basket opens for nothing       |                                | 19 2 0 1                                   |                            | ruby, 50 Gold, 10 PetPoints    | once
        the basket opens for draws         |                                | 19 2 5 1                                   | 10 PetDraws                | 10 ruby, 500 Gold, 100 PetPoints | often
        lessons are bought                 |                                | run; 69 1                                  | 5 Diamonds                 | 3 lesson                       | twice
        a building is begun                |                                | 35 0 3                                     | 10 Gold                    |                                | once
        a building is hurried; once it is done that costs nothing | 10 Gold                        | 35 0 3; 35 25 3                            | 4 Diamonds;                |                                | often
        a building is done                 | 10 Gold, 4 Diamonds            | 35 0 3; 35 25 3; 35 19 3                   |                            | building level                 | once
        """;

    /// <summary>Commands that begin a run and lead into its first room.</summary>
    private static readonly Dictionary<string, string> steps = new() { ["run"] = "16 7 1 -1 1 0 1", ["room"] = "16 0 0 1 1 0 0 0 1" };

    private static readonly Dictionary<string, int> currencies = typeof(Currency).GetFields()
        .ToDictionary(static field => field.Name, static field => (int)field.GetRawConstantValue()!);

    private static readonly Dictionary<string, int> items = Things.Split('\n').Skip(1).Select(static row => row.Split('|', StringSplitOptions.TrimEntries))
        .ToDictionary(static cells => cells[1], static cells => int.Parse(cells[0]));

    private static readonly string[] pieces = ["bow", "better bow", "ancient bow"];

    /// <summary>What he can get beside money and things.</summary>
    private static readonly Dictionary<string, Func<Character, int>> facts = new()
    {
        ["place level"] = static c => c.Equipment.EquipBoxInfo.GetLevel(0),
        ["place food"] = static c => c.Equipment.EquipBoxInfo.GetExp(0),
        ["place star"] = static c => c.Equipment.EquipBoxInfo.GetStar(0),
        ["star"] = static c => c.Bag.GetItemList().Sum(static item => item.Star),
        ["set gem"] = static c => c.Bag.GetItemList().Count(static item => item.ItemSlots.ItemIDList[0] == 30),
        ["talent"] = static c => c.Run.TalentData.GetSize(),
        ["talent point"] = static c => c.Run.TalentData.AsSpan().ToArray().Sum(static talent => talent.Point),
        ["frame"] = static c => c.Run.Head.HeadBottomList.GetSize(),
        ["fashion"] = static c => c.Run.FashionBox.FashionList.GetSize(),
        ["fashion level"] = static c => c.Run.FashionBox.FashionList.AsSpan().ToArray().Sum(static fashion => fashion.Value),
        ["furnace stage"] = static c => c.Run.ProcessBox.ProcessList[0].IsLock,
        ["artifact level"] = static c => c.Run.Artizan.UseArtizan.AsSpan().ToArray().Sum(static place => place.Level),
        ["artifact"] = static c => c.Run.Artizan.Artizan.GetSize(),
        ["pet"] = static c => c.Run.BabyList.GetSize(),
        ["pet level"] = static c => c.Run.BabyList.AsSpan().ToArray().Sum(static pet => pet.Level),
        ["lesson"] = static c => c.Run.BabyLevelUpTalentTimes,
        ["soul"] = static c => c.Run.BabyData.BabySoulSkillList.GetSize(),
        ["building level"] = static c => c.Buildings.List.AsSpan().ToArray().Sum(static building => building.Level),
    };

    public static TheoryData<string, string, string, string, string, string> All
    {
        get
        {
            var all = new TheoryData<string, string, string, string, string, string>();
            foreach (var row in Cases.Split('\n'))
                if (row.Split('|', StringSplitOptions.TrimEntries) is [var what, var has, var asks, var costs, var brings, var times])
                    all.Add(what, has, asks, costs, brings, times);
            return all;
        }
    }

    /// <summary>Reads "ruby, 30 Gold". Where a list has parts for several times, it is the one for this time.</summary>
    public static List<(string Name, int Count)> ReadGoods(string text, int time = 0)
    {
        var parts = text.Split(';');
        return [.. parts[Math.Min(time, parts.Length - 1)].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(Read)];

        static (string Name, int Count) Read(string part)
        {
            var space = part.IndexOf(' ');
            return space > 0 && int.TryParse(part[..space], out var count) ? (part[(space + 1)..], count) : (part, 1);
        }
    }

    /// <summary>What it costs three times. Pieces are named one by one, so that nobody can pay with another one.</summary>
    public static IEnumerable<(string Name, int Count)> ReadThrice(string costs)
    {
        var prices = Enumerable.Range(0, 3).Select(time => ReadGoods(costs, time)).ToArray();
        return prices[0].Select((part, index) =>
            pieces.Contains(part.Name) ? part : (part.Name, prices.Sum(price => price.ElementAtOrDefault(index).Count)));
    }

    public static string[] ReadSteps(string asks) =>
        [.. asks.Split(';', StringSplitOptions.TrimEntries).Select(static step => steps.GetValueOrDefault(step, step))];

    /// <summary>All that he has, by name.</summary>
    public static Dictionary<string, int> Count(Character character)
    {
        var counts = facts.ToDictionary(static fact => fact.Key, fact => fact.Value(character));
        foreach (var (name, id) in items)
            counts[name] = character.Bag.GetItemCount((uint)id);
        foreach (var (name, place) in currencies)
            if (place < CurrencyHelper.CharCurrencyNum)
                counts[name] = character.Purse.GetAmount(place);
        return counts;
    }

    /// <summary>A character who has nothing else, in the middle of his first chapter.</summary>
    public static void Give(Character character, IEnumerable<(string Name, int Count)> goods, uint day)
    {
        foreach (var record in RecordsOf(character))
            record.CleanUp();
        character.Run.WeeksList.Add(new DWeeksInfo { WeeksID = 0, StageNum = 5 });
        character.Run.WeeksList[0].DieNumList.Set(0, 3);
        character.Purse.SetAmount(1, 10);
        character.Progress.Day = day;
        character.Progress.Level = 2;
        character.Progress.LastSeen = (day + 1) * 86400; // the server has nothing to note meanwhile
        character.Buildings.List.Add(new BuildListInfo { BuildType = 3 });
        character.Buildings.List.Add(new BuildListInfo { BuildType = 6, Level = 2 });
        character.Buildings.List.Add(new BuildListInfo { BuildType = 10, Level = 1 });
        var furnaces = character.Run.ProcessBox.ProcessList;
        furnaces.Update(furnaces.GetMaxNum() - 1, new SmithProcessData());
        var slot = 0u;
        foreach (var (name, count) in goods)
            if (currencies.TryGetValue(name, out var currency))
                character.Purse.AddAmount(currency, count, int.MaxValue);
            else if (count > 0)
                character.Bag.Add(new DItem
                {
                    ItemGUID = slot + 1,
                    ItemID = (uint)items[name],
                    StackCount = count,
                    ItemSlots = { OpenSlotNum = name == "better bow" ? 1 : 0 },
                }, slot++);
    }

    public static ICustomArray[] RecordsOf(Character c) =>
    [
        c.Purse, c.Bag, c.Equipment, c.Run, c.Progress, c.Journey, c.Memory, c.Settings,
        c.Quests, c.Achievements, c.Buildings, c.Vip, c.Welfare, c.Shop, c.Bank, c.SignIns,
    ];

    /// <summary>"546 2.0 1.0" moves an item from slot 0 of box 2; all others are commands with their arguments.</summary>
    public static Packet Read(string step)
    {
        var words = step.Split(' ');
        var isSwap = words[0] == "546";
        var packet = PacketPool.GetSingleton()
            .NewPacket((ushort)(isSwap ? GAME_PACKET_LIST.PE_ITEM_SWAP_CS : GAME_PACKET_LIST.PE_CLIENT_TO_WORLD_CLIENT_CS))!;
        if (packet.Data is PDSwapItem swap)
        {
            swap.Source = ReadSlot(words[1]);
            swap.Target = ReadSlot(words[2]);
        }
        else if (packet.Data is PDClientToWorldClientCS command)
        {
            command.Cmd = int.Parse(words[0]);
            for (byte i = 1; i < words.Length; i++)
                command.SetArg_INT64((byte)(i - 1), long.Parse(words[i]));
        }

        return packet;
    }

    private static BOX_POS ReadSlot(string text) =>
        text.Split('.') is [var box, var slot] ? new(byte.Parse(box), uint.Parse(slot)) : default;
}
