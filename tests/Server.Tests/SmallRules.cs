/*
 * Holds the rule tables the tests read, as plain text kept next to the code rather than in data
 * files. Each table is a name paired with a grid: the first line gives the type and name of each
 * column, the lines below are rows, and bars part the cells. Nothing is parsed or checked here, so
 * a slip in a grid compiles and shows only when the text is read. Where several tables have the
 * same content, one private constant is listed under each of their names. Rows refer to one
 * another by number across tables, so a changed ID has to be followed through the other grids.
 */
namespace Server.Tests;

/// <summary>Small tables in place of the game's own, so that what a test expects doesn't change with the game's prices.</summary>
internal static class SmallRules
{
    /// <summary>
    /// One errand shared by seven quest tables, from SmallFestivalPassportQuest to QuestActivity2,
    /// so an edit here changes what is expected of all of them at once; a table that needs a
    /// different row needs its own text, as QuestConsume has. CarnivalID 32 matches row 32 of
    /// EventCalendar, which has FromDay 1 and Days 99; a new number here needs a row there too if
    /// the errand is still to point at a listed event. The cells in brackets pair a Chinese key
    /// with its arguments, and the key is data to be kept letter for letter: [奖励货币](2,5) is a
    /// reward in currency with the arguments 2 and 5.
    /// </summary>
    private const string Errands = """
        INT ID | INT CarnivalID | INT Type | INT DelayDay | INT HotSpotIndex | INT HotSpotCount | SET CompleteSet | SET RewardList
        1      | 32             | 1        | 0            | -1               | 15               | [开始冒险](2)   | [奖励货币](2,5)
        """;

    /// <summary>
    /// Shared by the four tables whose names begin with AccMoney, so a change reaches all four. The
    /// two rows differ in AccMoneyNum, 0 and 6, but carry the same reward, [奖励货币](2,50). A total
    /// therefore tells how many rows were paid out, 50 for one and 100 for both, but not which one;
    /// a test that must tell them apart has to look at something other than the amount. The row
    /// with 0 gives a case at the very bottom of the range, and the row with 6 one above it.
    /// </summary>
    private const string GiftsForLeaves = """
        INT ID | FLOAT AccMoneyNum | SET AccMoneyReward
        1      | 0                 | [奖励货币](2,50)
        2      | 6                 | [奖励货币](2,50)
        """;

    /// <summary>
    /// Shared by Wing and Wardrobe, so both have a single row with ID 1, IsOpen 1 and the cost
    /// [消耗货币](2,10), and a new price here applies to both. There is no row with IsOpen 0, so
    /// neither table offers a closed entry to test with. Head has the same idea of an open and a
    /// closed row, 2 and 3, but is written out on its own because it also has a Type column.
    /// </summary>
    private const string Looks = """
        INT ID | INT IsOpen | SET ConsumeSet
        1      | 1          | [消耗货币](2,10)
        """;

    /// <summary>
    /// Cells belong to columns by position, so a blank one must keep its bar: the ring, row 13 of
    /// Equip_equip, leaves MaxLevel and UpgradeNeed empty so that 3=60 still falls under
    /// DecomposeMoney. Numbers tie the grids together: the bow, row 10, has NewItemID 11, the
    /// better bow, and StarUpID 101, the row of EquipStarUp. Raw string literals let cells such as
    /// ["3,30,1"] hold quotes unescaped, and the indentation of the closing quotes is cut from each
    /// line. An array takes a repeated name without complaint, so look for the name before adding a
    /// table. The field is readonly but its elements can be assigned, and the one array serves the
    /// whole test run, so tests should only read it.
    /// </summary>
    public static readonly (string Name, string Text)[] Tables =
    [
        ("Equip_equip", """
            INT Id | STRING Name | INT Level | INT PropType | INT Overlying | INT Position | INT Type | INT Quality | INT ExpNum | INT MaxLevel | INT UpgradeNeed | SET DecomposeMoney | INT StarUpID | INT NewItemID | INT MaxSlotNum | SET ReRandSlotPool | SET RePropertyPoolID | SET RePropertyConsumeSet | SET RandomAttribute | SET BoxDropID | INT ElderAttrID | SET ExtRePropertyConsumeSet | INT GroupID | SET FormulaEquipType
            10     | bow         | 1         | 0            | 0             | 0            | 101      | 1           | 5          | 3            | 20              | 3=60;16=2          | 101          | 11            | 3              | 7                  | 1                    | [消耗货币](2,50)         | 0=(5,9);2=(100,200) |               | 1               | [消耗货币](2,40)            | 107         |
            11     | better bow  | 5         | 0            | 0             | 0            | 101      | 2           | 5          | 30           | 20              | 3=60               | 101          |               | 3              | 7                  |                      |                          |                     |               |                 |                             | 107         | 5
            12     | ancient bow | 8         | 0            | 0             | 0            | 101      | 8           | 5          | 30           | 20              | 3=60               | 101          |               | 3              | 7                  | 1                    | [消耗货币](2,50)         | 0=(5,9);2=(100,200) |               | 1               |                             | 121         |
            13     | ring        | 5         | 0            | 0             | 5            | 101      | 2           | 5          |              |                 | 3=60               |              |               |                |                    |                      |                          |                     |               |                 |                             |             |
            20     | scroll      | 1         | 1            | 1             |              | 1        | 2           |            |              |                 | 3=5                |              |               |                |                    |                      |                          |                     |               |                 |                             |             |
            30     | ruby        | 1         | 2            | 1             |              | 1        | 1           |            |              |                 |                    |              |               |                |                    |                      |                          |                     |               |                 |                             |             |
            31     | great ruby  | 2         | 2            | 1             |              | 1        | 2           |            |              |                 |                    |              |               |                |                    |                      |                          |                     |               |                 |                             |             |
            32     | bright gem  | 3         | 2            | 1             |              | 4        | 3           |            |              |                 |                    |              |               |                |                    |                      |                          |                     |               |                 |                             |             |
            40     | potion      | 1         | 1            | 1             |              | 1        | 2           |            |              |                 |                    |              |               |                |                    |                      |                          |                     |               |                 |                             |             |
            50     | box         | 1         | 5            | 1             |              | 1        | 2           |            |              |                 |                    |              |               |                |                    |                      |                          |                     | 1             |                 |                             |             |
            40003  | charcoal    | 1         | 1            | 1             |              | 1        | 2           |            |              |                 |                    |              |               |                |                    |                      |                          |                     |               |                 |                             |             |
            """),
        ("ItemCompound", """
            INT MainItemID | INT MainItemNum | INT Type | SET MaterialSet  | SET SrcMaterialItemID | SET ChildMaterialItemID | INT LockBuildLv
            31             | 1               | 0        | [消耗物品](30,3) |                       |                         | 1
            12             | 1               | 1        | [消耗货币](3,30) | 11                    | 11;11(20)               |
            32             | 1               | 3        | [消耗货币](3,10) | 30                    |                         |
            """),
        ("Equip_equipSlot", """
            INT ID | SET GeneralConsumeSet | SET PayConsumeSet
            7      | [消耗货币](3,100)     | [消耗货币](2,20)
            """),
        ("Drop_Drop", """
            INT DropID | INT DropType | STRING Fixed
            1          | 2            | ["3,30,1","1,1,50"]
            2          | 2            | ["3,30,1"]
            3          | 2            | ["3,12,1"]
            9000       | 2            | ["3,30,1"]
            71004      | 2            | ["3,30,1"]
            """),
        ("Equip_Upgrade", """
            INT LevelId | INT UpMaterials | INT UpCoins | INT StarUpExp | SET BabyUpLevelCoins
            0           | 1               | 60          | 4             |
            1           | 2               | 90          | 4             | [消耗货币](10,30);[消耗货币](3,160)
            2           | 3               | 120         | 4             |
            3           | 3               | 120         | 4             |
            """),
        ("Equip_suit", """
            INT ID | INT MaxLevel
            1      | 1
            """),
        ("EquipStarUp", """
            INT ID | SET StarUpComd | SET StageUpComd   | INT MaxStarNum | SET PayProtectSlot
            101    | 0=10;1=20      | [消耗货币](3,400) | 2              | [消耗货币](2,6)
            """),
        ("Shop_Shop", """
            INT ID | INT ShopType | INT ProductId | INT ProductNum | INT PriceType | FLOAT RealPrice | INT SubProductType | INT BuyCount | INT RefreshTime | SET OtherPrice | INT ProductType | SET SignRewardSet
            101    | 1            | 3             | 1000           | 2             | 20              | 0                  | 2            | 14400           |                |                 |
            102    | 1            | 3             | 1000           | 2             | 20              | 1                  | 2            | 14400           |                |                 |
            201    | 2            |               |                |               |                 |                    |              |                 |                | 2               | [奖励货币](2,8)
            301    | 3            | 1             | 20             | 2             | 0               | -1                 | 2            | -1              | 0=30;1=40;2=50 |                 |
            """),
        ("Shop_Gold", """
            INT ID | INT Level | FLOAT Price
            1      | 1         | 2
            """),
        ("ChapterReward", """
            INT ID | INT Chapter | SET Reward0
            1      | 101         | [奖励货币](3,200)
            2      | 102         | [奖励货币](3,200)
            3      | 106         | [奖励货币](3,200)
            """),
        ("WeeksLotteryBox", """
            INT ID | INT ConsumeLotteryExp | SET Reward
            0      | 100                   | [奖励货币](3,70)
            """),
        ("DropRewardChance", """
            INT ID | SET RewardChance1
            3      | 10=100
            """),
        ("Smith", """
            INT ID | INT LockBuildLv | SET MatCondSET     | SET UseMoney                          | INT MatTotal | INT MatLowNum1 | INT MatLowNum2 | INT MatLowNum3 | INT ConsumeItem | INT ConsumeItemNum
            0      | 0               | 0=[消耗物品](20,2) | 0=[消耗货币](3,10);1=[消耗货币](3,20) | 12           | 5              | 4              | 3              | 20              | 1
            1      | 9               |                    | 0=[消耗货币](3,10)                    | 99           | 9              | 9              | 9              | 20              | 1
            3      | 0               | 0=[消耗物品](20,2) |                                       |              |                |                |                |                 |
            """),
        ("Artizan", """
            INT ID | INT EquipSlot | SET EquipSet | SET ConsumeMatSet
            7      | 0             | 0=107        | [消耗货币](3,10)
            """),
        ("ArtizanLevel", """
            INT ID | INT IsOpen | INT MaxLevel | SET UpSet                           | SET Up2Set        | SET Prop2Set     | SET Up2Set2
            0      | 1          | 5            | 0=[消耗货币](3,5);1=[消耗货币](3,5) | 1=[消耗货币](3,7) | 1=["Attack + 1"] | 1=1
            """),
        ("ArtizanGodSkill", """
            INT ID | SET EquipSet | SET ConsumeMatSet
            1      | 107          | [消耗货币](3,9)
            """),
        ("Formula", """
            INT ID | SET SuitNeed1 | SET RewardItemList
            1      | 2(5,0)        | (40,2)
            """),
        ("ArtizanHandbook", """
            INT ID | INT Flag | INT NeedUnitNum | SET RewardSet
            1      | 4        | 1               | [奖励货币](2,100)
            """),
        ("LotteryNormalBox", """
            INT ID | SET Price1 | SET Price5 | SET Price10 | INT Time | INT SingleDrop
            1      | (10,20)    | 45         | 80          | 60       | 2
            """),
        ("LotterySilverBox", """
            INT ID | SET Price1 | SET Price5 | SET Price10 | INT Time | INT SingleDrop | INT PurpleDrop | INT GiftDrop | SET BigDrop0
            1      | (10,20)    | 45         | 80          | 60       | 2              | 3              | 1            | 5=1
            """),
        ("Skill_slotout", """
            INT GroupID | INT LevelLimit | INT InitialValue | INT NoncombatanDuty | SET LockConsumeSet | INT LockBuildLv
            5           | 2              | 3                | 1                   | [消耗货币](3,100)  |
            6           | 2              | 3                | 1                   | [消耗货币](3,100)  | 1
            108         | 2              | 3                | 1                   | [消耗货币](3,100)  |
            109         | 2              | 3                | 1                   | [消耗货币](3,100)  |
            """),
        ("Shop", """
            INT ID | INT ShopType | INT ItemID | INT StackNum | INT Currency | INT Price | INT DiscountPrice
            9      | 1            | 30         | 2            | 3            | 50        | 40
            """),
        ("FestivalShop", """
            INT ID | INT ShopType | SET NeedWeek | SET RewardList   | SET ConsumeSet   | INT RoleBuyLimit | INT RoleTotalLimit
            1101   | 11           |              | [奖励物品](30,2) | [消耗货币](2,30) | 3                | -1
            1103   | 11           |              | [奖励物品](30,2) | [消耗货币](2,30) | 3                | 1
            1102   | 11           | [解锁周目]=2 | [奖励物品](30,2) | [消耗货币](2,30) |                  |
            """),
        ("RandShop", """
            INT ID | INT RefreshTime | INT RefreshTimesMax | INT FreeTimes | SET DeductValue
            1      | 3600            | 3                   | 1             | 5;10
            """),
        ("Shop_MysticShop", """
            INT ID | SET Stage | INT ProductType | INT ProductId | INT ProductNum | INT PriceType | INT Price
            8      | 1         | 3               | 30            | 1              | 2             | 15
            """),
        ("God_Wish", """
            INT ID | INT NeedCoins
            4      | 100
            """),
        ("God_Spring", """
            INT ID | INT GroupID | SET NeedCoins | SET ServerReward
            6      | 7           | 0=100         | 0=30
            7      | 7           | 0=900         | 0=5000
            """),
        ("Wing", Looks),
        ("Wardrobe", Looks),
        ("Fashion", """
            INT ID | INT PayType | SET PriceSet1    | SET LevelUpConsume                  | SET ComsumeLevelUp | INT QualityLevel | INT ItemID
            3      | 1           | [消耗货币](2,10) | 1=[消耗货币](3,5);2=[消耗货币](3,5) | 0=[消耗货币](3,7)  | 2                | 40
            4      | 0           | [消耗货币](2,10) |                                     |                    | 2                | 40
            5      | 1           | [消耗货币](2,10) |                                     | 0=[消耗货币](3,7)  | 1                | 40
            """),
        ("FashionSlot", """
            INT ID | SET MatCondSET
            0      | [消耗货币](2,1)
            """),
        ("Head", """
            INT ID | INT Type | INT IsOpen | SET ConsumeSet
            2      | 1        | 1          | [消耗货币](2,10)
            3      | 1        | 0          | [消耗货币](2,10)
            """),
        ("BuildList", """
            INT SystemID | INT BuildType | INT BuildLevel | INT PlayerLevel | INT BuildLevelUpTime | INT RewardValue | INT ValueNum | SET LevelUpConsumeSet | SET OtherOption
            1015         | 15            | 0              | 99              |                      |                 |              |                       | 0=50(0);1=50(20)
            300          | 3             | 0              | 1               | 60                   |                 |              | [消耗货币](3,10)      |
            301          | 3             | 1              | 1               |                      |                 |              |                       |
            401          | 4             | 1              | 1               |                      |                 |              |                       |
            500          | 5             | 0              | 1               |                      |                 | 3600         |                       | [购买时长]=2(4,2,5,8)
            501          | 5             | 1              | 1               |                      | 100             |              |                       |
            502          | 5             | 2              | 1               |                      | 100             |              |                       |
            600          | 6             | 0              | 9               |                      |                 |              | [消耗货币](3,10)      |
            601          | 6             | 1              | 9               |                      |                 |              |                       |
            700          | 7             | 0              | 1               |                      |                 |              |                       |
            701          | 7             | 1              | 1               |                      |                 |              |                       |
            800          | 8             | 0              | 1               |                      |                 |              |                       |
            801          | 8             | 1              | 1               |                      |                 |              |                       |
            1000         | 10            | 0              | 1               |                      |                 |              |                       |
            1001         | 10            | 1              | 1               |                      |                 |              |                       |
            """),
        ("Character_Baby", """
            INT BabyID | INT WakeID | INT TalentMaxLevel | SET TalentPropSet | SET TalentUpSet    | SET TalentUp2Set   | INT UnlockCostItemID | INT UnlockCostItemNum | INT UnlockCostMoney | INT UnlockLv | INT UpLevelMax
            5          | 1          | 4                  | 0(100);1(100)     | 1=[消耗货币](3,20) | 1=[消耗货币](3,30) | 20                   | 1                     | 10                  | 2            | 2
            """),
        ("Character_BabyWake", """
            INT WakeID | INT NeedTalentLevel | INT Talent2Level | INT WakeMaxLevel | SET WakeBreakBuild | SET WakeLevelUpSet                    | SET WakeUpSet
            1          | 1                   | 1                | 2                | 0=1;1=2            | 0=[消耗物品](40,1);1=[消耗物品](40,1) | 1=[消耗货币](2,9)
            """),
        ("BabySlot", """
            INT ID | INT LockBuildLv | SET MatCondSET
            0      | 1               | [消耗货币](2,8)
            1      | 3               |
            """),
        ("Character_BabyShop", """
            INT ID | INT Character_BabyID | INT Character_BabyLevel | INT Equip_equipID1 | INT Equip_equipID2 | SET BuildReq
            1      | 5                    | 1                       | 30                 | 40                 | 1=2;2=1;3=0
            """),
        ("BabyAchieve", """
            INT ID | INT Type | INT NextAchieveID | SET CompleteSet     | SET RewardList
            1      | 1        | 0                 | [宠物能力等级](1,5) | [奖励货币](3,20)
            2      | 1        | 0                 | [宠物能力等级](2,5) | [奖励货币](41,20)
            """),
        ("BabySoul", """
            INT ID | INT Type | BOOL IsOpen | INT MaxLevel | SET NeedLockSet2 | SET LockConsumeSet | SET ConsumeSet | BOOL IsReset | SET ResetConsumeSet | SET LevelMapSet
            6      | 1        | 1           | 1            | [解锁天赋]=1     | [消耗货币](41,20)  | 1=2            | 1            | [消耗货币](2,6)     |
            7      | 1        | 0           | 1            | [解锁天赋]=1     | [消耗货币](41,20)  | 1=2            | 0            | [消耗货币](2,6)     |
            16     | 5        | 1           | 1            |                  | [消耗货币](41,20)  | 1=2            | 0            | [消耗货币](2,6)     | 1=1
            """),
        ("LotteryBabyBox", """
            INT ID | INT Time | INT SingleDrop
            1      | 1440     | 1
            """),
        ("BuildSpeedUp", """
            INT Time | FLOAT BaseMoney | FLOAT MoneyFactor | INT TimeFactor
            0        | 4               | 0                 | 0
            """),
        ("ElderEquipAttribute", """
            INT ID | SET RandomAttribute
            1      | 1=(5,9);3=(100,200)
            """),
        ("Sign", """
            INT ID | SET SignReward  | SET SignReward2
            1      | [奖励货币](3,5) | [奖励货币](2,5)
            2      | [奖励货币](3,5) | [奖励货币](2,5)
            """),
        ("ViewVideo", """
            INT ID | INT RewardValue | INT IsOpen | INT Times
            0      | 0               | 1          | 1
            1      | 0               | 1          | 1
            2      | 0               | 1          | 1
            3      | 5               | 1          | 1
            6      | 0               | 1          | 1
            7      | 0               | 1          | 1
            8      | 0               | 0          | 1
            9      | 0               | 1          | 1
            10     | 0               | 1          | 1
            12     | 0               | 1          | 1
            13     | 0               | 1          | 1
            """),
        ("EventCalendar", """
            INT ID | INT FromDay | INT Days
            3      | 1           | 99
            4      | 1           | 99
            6      | 1           | 99
            8      | 1           | 99
            10     | 1           | 99
            12     | 1           | 99
            13     | 1           | 99
            14     | 1           | 99
            15     | 1           | 99
            17     | 1           | 99
            19     | 1           | 99
            32     | 1           | 99
            35     | 1           | 99
            36     | 1           | 99
            37     | 1           | 99
            40     | 1           | 99
            50     | 1           | 99
            64     | 1           | 99
            70     | 1           | 99
            72     | 1           | 99
            73     | 1           | 99
            78     | 1           | 99
            79     | 1           | 99
            128    | 1           | 99
            129    | 1           | 99
            """),
        ("AccMoney", GiftsForLeaves),
        ("AccMoney2", GiftsForLeaves),
        ("AccMoneyNew", GiftsForLeaves),
        ("AccMoneyNew2", GiftsForLeaves),
        ("Passport", """
            INT ID | INT MaxLevel_2 | INT Exp_2 | SET FreeReward_2 | SET PayReward_2
            0      | 3              | 100       |                  |
            2      |                | 100       | [奖励货币](2,5)  | [奖励货币](3,30)
            3      |                | 100       | [奖励货币](2,9)  |
            """),
        ("SmallFestivalPassport", """
            INT ID | INT MaxLevel_2 | INT Exp_2 | SET FreeReward_2 | SET PayReward_2
            0      | 1              | 1         |                  |
            1      |                | 7         | [奖励货币](2,5)  | [奖励货币](3,30)
            """),
        ("Passport2", """
            INT ID | INT MaxLevel_2 | SET Option | INT Exp_2 | SET FreeReward_2 | SET PayReward_2
            0      | 2              | [经验]=10  | 1         |                  |
            1      |                |            | 7         | [奖励货币](2,5)  | [奖励货币](3,30)
            2      |                |            |           | [奖励货币](2,9)  |
            """),
        ("PassportFood", """
            INT ID | INT Exp_2 | SET FreeReward_2 | SET PayReward_2
            0      | 6         | [奖励货币](2,5)  | [奖励货币](3,30)
            """),
        ("DyinglPassport", """
            INT ID | SET ConsumeSet   | INT CurIsOpen | INT CurMoneyNum | INT Exp_2 | SET FreeReward_2 | SET CurReward_2
            0      | [消耗物品](40,1) | 1             | 70              | 4         |                  |
            1      |                  |               |                 | 0         | [奖励货币](2,5)  | [奖励货币](3,30)
            """),
        ("Fish", """
            INT ID | SET ConsumeList  | SET FishPoint
            1      | [消耗物品](40,1) | 1=3;2=3;3=3;4=3;5=3
            """),
        ("LotteryFishBox", """
            INT ID | SET Price1 | SET Price2 | SET Price3
            1      | 30         | 90         | 270
            """),
        ("FestivalScore", """
            INT ID | INT EndCarnivalID | SET ScoreRewardList | SET ShowReward
            28     | 17                | 1=4                 | 1=[奖励货币](2,5)
            """),
        ("FestivalLottery", """
            INT ID | INT CarnivalID | INT DailyMaxTimes | SET DailyConsumeSet                 | SET ConsumeSet   | SET ShowRewardList | SET SingleDrop0
            1      | 36             | 2                 | 0=[消耗货币](2,4);1=[消耗货币](2,6) | [消耗货币](2,20) | 0=[奖励物品](30,1) | 0=100
            """),
        ("CarnivalWeeks", """
            INT ID | INT StationType | INT WeekID | INT BeginStageIndex | INT MaxStage | SET OptionSet         | SET ServerRewardSet
            1      | 0               | 0          | 1                   | 8            |                       |
            2      | 1               | 0          | 1                   | 8            |                       |
            3      | 8               | 0          | 11001               | 11001        | [次数]=3;[扫荡次数]=2 | [奖励货币](42,40);[奖励货币](44,7)
            """),
        ("Stage_Level_stagechapter", """
            INT ID | INT ArgsOpen | FLOAT GoldRate | INT EquipDropID | INT ExpBase | INT ExpAdd | SET AutoExpParam | SET AutoGold | STRING GoldTurn
            101    | 10           | 0              | 1               | 0           | 0          | 0=(0)            | 0=1000000    | ["1,40","1,40","1,40","1,40","1,40","1,40"]
            102    | 1            | 0              | 1               | 0           | 0          |                  |              |
            11001  | 10           | 0              | 1               | 0           | 0          |                  |              |
            """),
        ("Drop_FakeDrop", """
            INT ID | INT DropID | INT RandNum | INT JumpDrop
            1      | 2          | 1           | 1
            """),
        ("GuardTribeLogistics", """
            INT ID | INT Times | SET Reward       | SET Consume       | SET EndReward
            0      | 3         | [奖励货币](2,60) |                   | [奖励货币](42,10)
            1      |           |                  | [消耗货币](43,30) |
            2      |           |                  | [消耗货币](43,30) |
            3      |           |                  | [消耗货币](43,30) |
            """),
        ("GuardTribeRenownLevel", """
            INT ID | INT Type | INT Level | INT MaxExp | SET Reward
            1      | 0        | 1         | 150        | [奖励货币](2,5)
            """),
        ("GuardTribeAdventure", """
            INT ID | SET ServerConsume0 | SET ServerReward1
            0      | [消耗货币](11,20)  | [奖励货币](42,30)
            """),
        ("QuestMoney", """
            INT ID | INT GroupID | INT PreID | SET QuestList | SET OptionSet      | SET ShowRewardList | SET ShowViewVideoRewardList
            1      | 1           | -1        | 101;102       | [重置次数]=1(2,50) | [奖励货币](3,30)   | [奖励物品](30,1)
            """),
        ("Scene", """
            INT ID | SET HellTreasureRule
            1      | 2=(60,25,0,0)
            """),
        ("HellTreasure", """
            INT ID | SET PlayReward1                       | SET PlayReward2
            1      | 1=[奖励货币](3,70);2=[奖励货币](3,90) | [奖励物品](30,1)
            """),
        ("God_Music", """
            INT ID | INT Note1 | INT Stories1 | SET Reward1     | SET GenBigReward | SET BigReward
            1      | 7         | 1            | [奖励货币](2,5) | [奖励货币](2,30) | [奖励货币](2,40)
            """),
        ("God_MusicStories", """
            INT ID | INT Flag
            1      | 0
            """),
        ("God_MusicFinalReward", """
            INT ID | INT EndMusicID | SET FinalReward
            1      | 1              | [奖励货币](2,70)
            """),
        ("Gods_PunishReward", """
            INT ID | SET Reward
            1      | [奖励货币](2,5)
            """),
        ("Season", """
            INT ID | INT SeasonTimes | SET EndRewardSet
            1      | 1               | [奖励货币](2,100)
            """),
        ("Fund", """
            INT ID | SET CondSet | SET RewardSet
            1      | [等级]=7    | [奖励货币](2,5)
            """),
        ("Feedback", """
            INT ID | SET CondSet    | SET RewardSet
            1      | [章节]=(0,0,2) | [奖励货币](2,5)
            """),
        ("ContAccMoneySmall", """
            INT ID | SET AccMoneyReward | SET DayAccMoneyReward
            1      | [奖励货币](2,5)    | [奖励货币](3,30)
            """),
        ("ContAccMoneySmall2", """
            INT ID | INT AccNo | INT Day | SET AccMoneyReward
            1      | 0         | 1       | [奖励货币](2,5)
            """),
        ("ContAccMoneySmall3", """
            INT ID | INT AccNo | INT Day | SET AccMoneyReward | SET DayAccMoneyReward
            1      | 0         | 1       | [奖励货币](2,5)    | [奖励货币](3,30)
            """),
        ("ContAccMoneySmall4", """
            INT ID | INT Day | SET AccMoneyReward
            1      | 1       | [奖励货币](2,5)
            """),
        ("ContAccMoneySmall5", """
            INT ID | INT Day | SET AccMoneyReward
            1      | 1       | [奖励货币](2,5)
            """),
        ("Charge_First", """
            INT ID | SET FirstCharge0 | SET FirstCharge1 | SET FirstCharge2
            1      | [奖励货币](2,60) | [奖励货币](2,60) | [奖励货币](2,60)
            """),
        ("PayGift", """
            INT ID | SET OpenTime            | SET EndTime               | BYTE IsOpen | BYTE ResetType | BYTE GiftID | BYTE PayType | BYTE LimitCount | SET WeekID | SET Cost     | SET Reward1  | INT UpdateTime
            1      | [固定日期]=(2020,1,1,0,0,0) | [固定日期]=(2099,12,31,0,0,0) | 1           | 0              | 0           | 1            | 2               |            | [消耗货币](2,10) | [奖励物品](30,3) | 1
            2      | [固定日期]=(2020,1,1,0,0,0) | [固定日期]=(2099,12,31,0,0,0) | 1           | 0              | 1           | 1            | 2               |            | [消耗货币](2,10) | [奖励物品](30,3) | 1
            3      | [固定日期]=(2020,1,1,0,0,0) | [固定日期]=(2099,12,31,0,0,0) | 1           | 0              | 2           | 1            | 2               | 2          | [消耗货币](2,10) | [奖励物品](30,3) | 1
            """),
        ("PreciseGift", """
            INT ID | SET OpenTime                | SET EndTime                   | INT IsOpen | INT ShowType | BYTE GiftID | BYTE PayType | BYTE LimitCount | INT UpdateTime | SET Cost         | SET Reward
            101    | [固定日期]=(2020,1,1,0,0,0) | [固定日期]=(2099,12,31,0,0,0) | 1          | 1            | 0           | 1            | 2               | 1              | [消耗货币](2,10) | [奖励物品](30,3)
            """),
        ("Quest", """
            INT ID | INT DayTotalTimes | INT Type | SET Reward
            1      | 1                 | 1        | [奖任务经验](10);[奖货币](3,100)
            101    | 1                 | 10       |
            102    | 1                 | 10       |
            """),
        ("QuestReward", """
            INT ID | INT Exp | SET Rewards
            1      | 10      | [奖励货币](2,5)
            """),
        ("Achieve", """
            INT ID | SET CompleteSet | SET AwardSet
            1      | 0=(1)           | [货币奖励](3,10)
            """),
        ("SmallFestivalPassportQuest", Errands),
        ("PassportQuest", Errands),
        ("QuestFestival", Errands),
        ("QuestFestival2", Errands),
        ("QuestSmallFestival", Errands),
        ("QuestActivity", Errands),
        ("QuestActivity2", Errands),
        ("QuestConsume", """
            INT ID | INT CarnivalID | INT DelayDay | SET CompleteSet  | SET RewardList
            1      | 13             | 0            | [减少货币](40,1) | [奖励货币](2,5)
            """),
        ("Achieve_Achieve", """
            INT ID | INT Stage | STRING Rewards
            3001   | 3         | ["2:5"]
            """),
        ("Drop_harvest", """
            INT ID | INT GoldDrop
            1      | 1
            """),
        ("Config_config", """
            INT ID | STRING Notes                                                | FLOAT Value
            92     | diamonds for the first revival                              | 30
            93     | diamonds for the second revival                             | 60
            140    | days after which the basket of the harvest is full          | 1
            16     | the first pet                                               | 5
            153    | seconds after which a hunt can be taken home                | 60
            154    | free quick hunts a day                                      | 1
            155    | diamonds for a missing stamp                                | 2
            156    | revivals with an item in a run                              | 1
            157    | items for one revival                                       | 1
            158    | the item for revivals                                       | 40
            5013   | journey of the sockets                                      | 2
            5014   | journey of recasting                                        | 2
            5015   | journey of quick runs                                       | 2
            1001   | keys that grow back; new players have twice as many         | 20
            1002   | seconds for a key to grow back                              | 86400
            1003   | keys for a battle                                           | 5
            5011   | free raids a day                                            | 2
            5012   | keys for a raid                                             | 6
            7001   | diamonds for a pet's blessing                               | 5
            7002   | blessings                                                   | 2
            7003   | lessons of one                                              | 3
            8003   | what a god gives who has nothing left to teach              | 25
            10032  | item that changes the name                                  | 40
            10078  | journeys by which stages of equipment come before their own | 1
            """),
    ];
}
