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
        32      | bright gem  | 3         | 2            | 1             |              | 4        | 3           |            |              |                 |                    |              |                |                |                    |                      |                          | | | | | |
        """;

    public static readonly (string Name, string Text)[] Rules =
    [
        ("Equip_equip", Things),
        ("ItemCompound",
            "INT MainItemID | INT MainItemNum | INT Type | SET MaterialSet | SET SrcMaterialItemID | SET ChildMaterialItemID \n 31 | 1 | 0 | [消耗物品](30,3) | | \n 12 | 1 | 1 | [消耗货币](3,30) | 11 | 11;11(20) \n 32 | 1 | 3 | [消耗货币](3,10) | 30 |"),
        ("Equip_equipSlot", "INT ID | SET GeneralConsumeSet \n 7 | [消耗货币](3,100)"),
        ("Drop_Drop", "INT DropID | INT DropType | STRING Fixed \n 1 | 2 | [\"3,30,1\",\"1,1,50\"]"),
        ("DropRewardChance", "INT ID | SET RewardChance1 \n 3 | 10=100"),
        ("Smith", "INT ID | INT LockBuildLv | SET MatCondSET | SET UseMoney \n 0 | 0 | 0=[消耗物品](20,2) | 0=[消耗货币](3,10);1=[消耗货币](3,20)"),
        ("Artizan", "INT ID | INT EquipSlot | SET EquipSet | SET ConsumeMatSet \n 7 | 0 | 0=107 | [消耗货币](3,10)"),
        ("ArtizanLevel",
            "INT ID | INT IsOpen | INT MaxLevel | SET UpSet | SET Up2Set | SET Prop2Set \n 0 | 1 | 5 | 0=[消耗货币](3,5);1=[消耗货币](3,5) | 1=[消耗货币](3,7) | 1=[\"Attack + 1\"]"),
        ("ArtizanGodSkill", "INT ID | SET EquipSet | SET ConsumeMatSet \n 1 | 107 | [消耗货币](3,9)"),
        ("Formula", "INT ID | SET SuitNeed1 | SET RewardItemList \n 1 | 2(5,0) | (40,2)"),
        ("ArtizanHandbook", "INT ID | INT Flag | INT NeedUnitNum | SET RewardSet \n 1 | 4 | 1 | [奖励货币](2,100)"),
        ("LotteryNormalBox",
            "INT ID | SET Price1 | SET Price5 | SET Price10 | INT Time | INT SingleDrop \n 1 | (10,20) | 45 | 80 | 60 | 1"),
        ("LotterySilverBox",
            "INT ID | SET Price1 | SET Price5 | SET Price10 | INT Time | INT SingleDrop | INT PurpleDrop | SET BigDrop0 \n 1 | (10,20) | 45 | 80 | 60 | 1 | 1 | 3="),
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
        ("BabyAchieve", "INT ID | INT Type | INT NextAchieveID | SET CompleteSet | SET RewardList \n 1 | 1 | 0 | [宠物能力等级](1,5) | [奖励货币](41,20) \n 2 | 1 | 0 | [宠物能力等级](2,5) | [奖励货币](41,20)"),
        ("BabySoul", "INT ID | INT Type | BOOL IsOpen | INT MaxLevel | SET NeedLockSet2 | SET LockConsumeSet | SET ConsumeSet | BOOL IsReset | SET ResetConsumeSet \n 6 | 1 | 1 | 1 | [解锁天赋]=1 | [消耗货币](41,20) | 1=2 | 1 | [消耗货币](2,6)"),
        ("LotteryBabyBox", "INT ID | INT Time | INT SingleDrop \n 1 | 1440 | 1"),
        ("BuildSpeedUp", "INT Time | FLOAT BaseMoney | FLOAT MoneyFactor | INT TimeFactor \n 0 | 4 | 0 | 0"),
        ("ElderEquipAttribute", "INT ID | SET RandomAttribute \n 1 | 1=(5,9);3=(100,200)"),
        ("Sign", "INT ID | SET SignReward | SET SignReward2 \n 1 | [奖励货币](3,5) | [奖励货币](2,5) \n 2 | [奖励货币](3,5) | [奖励货币](2,5)"),
        ("ViewVideo", "INT ID | INT RewardValue | INT IsOpen | INT Times \n 2 | 0 | 1 | 1 \n 3 | 5 | 1 | 1"),
        ("EventCalendar", "INT ID | INT FromDay | INT Days \n 6 | 1 | 99 \n 70 | 1 | 99"),
        ("AccMoney", "INT ID | FLOAT AccMoneyNum | SET AccMoneyReward \n 1 | 0 | [奖励货币](2,50) \n 2 | 6 | [奖励货币](2,50)"),
        ("Config_config",
            "INT ID | STRING Notes | FLOAT Value \n 92 | a | 30 \n 93 | b | 60 \n 156 | c | 1 \n 157 | d | 1 \n 158 | e | 40 \n 1001 | f | 20 \n 1003 | g | 5"),
    ];

    public const string Room = "16 7 1 -1 1 0 1; 16 0 0 1 1 0 0 0 1; ";

    public static TheoryData<string, string, bool> All => new()
    {
        { "10 20* 3=60*", "546 2.0 1.0; 31 0 2 1 0", false },                // a place gets a level
        { "10 10*", "546 2.0 1.0; 30 0 2 1 0", true },                          // a place is fed
        { "10 16=10*", "67 2 0", false },                                       // a piece gets a star
        { "11 30*", "37 2 0 0 2 1", true },                             // a gem is set
        { "11 30", "37 2 0 0 2 1; 38 2 0 0", true },                    // and taken out
        { "10 3=100*", "62 2 0 1", false },                                     // a socket by luck
        { "30 30 30*", "36 31 9 9 9", true },                                   // gems are compounded
        { "11* 11* 20* 3=30*", "36 12 1 2 3", true },                           // a piece becomes an ancient one
        { "30* 3=10*", "36 32 1", true },                                       // a gem a bright one
        { "11* 11* 3=9*", "35 72 1 2 0 2 1", true },                            // a gift moves on
        { "11* 11*", "35 74 1 1 2", true },                                     // two pieces go into the furnace
        { "10 2=50*", "71 2 0", false },                                        // a recast
        { "10 2=50", "71 2 0; 72 2 0 1", true },                                // which is kept
        { "10 2=40*", "99 2 0", false },                                        // of ancient powers
        { "10 2=40", "99 2 0; 100 2 0 1 1", true },                             // one of which is kept
        { "10*", "66 2 0 1", true },                                            // a piece is taken apart
        { "2=30*", "16 7 1 -1 1 0 1; 16 4 1 1 -1 -1 -1 -1 -1", true },           // the hero gets up for diamonds
        { "40*", "16 7 1 -1 1 0 1; 16 23 0 -1 -1 -1 -1 -1 -1", true },           // or for a potion
        { "", "75 0 0 -1", false },                                             // defeats are forgotten
        { "2=30*", "18 301 0 0", false },                                       // keys
        { "2=20*", "18 101 0 0", false },                                       // gold
        { "2=10*", "19 0 2 1", false },                                         // a chest for diamonds
        { "", "19 1 0 1", true },                                               // a free one
        { "5=10*", "19 1 5 1", true },                                          // ten for draws
        { "50*", "45 1 1 0", true },                                            // a box out of the bag
        { "", "17 1 0 0", true },                                          // a box on the way
        { "3=100*", "60 5", true },                                             // a talent is opened
        { "3=100 9=7*", "60 5; 32 5 1; 32 5 1", true },                         // and raised twice
        { "3=100 9=7 2=100*", "60 5; 32 5 1; 26", true },                       // and taken back
        { "", "81 0 3 -1; 81 1 3 -1; 18 301 1 1", true },                       // keys for a video
        { "", "16 7 1 -1 1 0 1; 81 0 2 -1; 81 1 2 -1; 16 23 1 -1 -1 -1 -1 -1 -1", true }, // the hero gets up for one
        { "3=40*", "35 17 -1 1 1 0; 35 18 -1 9 1 1", true },                    // something from the shop that changes
        { "2=5*", "35 17 -1 1 1 0; 35 17 -1 1 0 0", false },                    // which changes earlier for diamonds
        { "2=30*", "35 49 -1 1103 1", true },                                   // something that there is once in all
        { "2=60*", "35 49 -1 1101 2", true },                                   // materials that he is short of
        { "12=1*", Room + "16 10 1 1 -1 -1 -1 -1 -1", true },                   // other doors
        { "2=15*", Room + "16 14 1 8 -1 -1 -1 -1 -1; 16 15 8", true },          // something from the trader
        { "11=50*", Room + "16 16 4 50 5000 0", true },                         // a wish, with a discount
        { "11=50*", Room + "16 18 6 0 5000 0 -1 -1 0 0 0 0", true },          // a drink
        { "2=10*", "35 47 2", true },                                           // a frame
        { "2=10", "35 47 2; 35 48 2 1", false },                                // which is worn
        { "2=20*", "35 69 1", true },                                           // a page of the store house
        { "10", "35 68; 546 2.0 4.7", true },                                   // where things are put
        { "", "35 73", true },                                                  // a day is signed
        { "2=10*", "35 28 -1 3", true },                                        // a fashion
        { "2=10", "35 28 -1 3; 35 29 -1 3 1 -1", false },                       // is worn
        { "2=10 3=5*", "35 28 -1 3; 35 30 -1 3", true },                        // and raised
        { "2=10 3=7*", "35 28 -1 3; 35 65 3", true },                           // and gets its second stage
        { "2=20*", "35 28 -1 3; 35 28 -1 3", true },                            // or bought again for what that needs
        { "2=11 3=7", "35 28 -1 3; 35 65 3; 35 63 0; 35 64 0 3", false },       // and then helps from a place of its own
        { "3=10*", "35 20 8 0", true },                                         // a furnace is opened
        { "20 20* 3=10", "35 20 8 0; 35 13 8 0 0", true },                      // and fed
        { "3=5*", "35 42 0 0", true },                                          // a place for artifacts is opened
        { "3=12*", "35 42 0 0; 35 43 0", true },                                // and takes a stage
        { "10 3=15*", "35 42 0 0; 35 44 2 0 7 0", true },                       // an artifact is taken out of a bow
        { "10 3=15", "35 42 0 0; 35 44 2 0 7 0; 35 45 7", false },              // is worn
        { "10 3=15", "35 42 0 0; 35 44 2 0 7 0; 35 45 7; 35 46 0", true },      // is taken off
        { "10 3=15", "35 42 0 0; 35 44 2 0 7 0; 35 50 1", true },               // and stands in the handbook
        { "20* 3=10*", "27 5", true },                                          // a pet comes to its footprint
        { "20 3=170* 10=30*", "27 5; 28 5", true },                             // and is fed
        { "2=8*", "69 0 0", true },                                             // a place for it is opened
        { "20 3=10 2=8", "27 5; 69 0 0; 41 0 5", false },                       // and taken
        { "20 3=30*", "27 5; 69 4 5", true },                                   // it is helped to learn on
        { "20 3=40*", "27 5; 69 5 5", true },                                   // its second talent wakes
        { "20 40* 3=40", "27 5; 69 5 5; 69 6 5", true },                        // and then the pet
        { "20 40 3=40 2=9*", "27 5; 69 5 5; 69 6 5; 69 7 5", true },            // up to a breakthrough
        { "20 40* 3=10", "27 5; 69 8 1 1", true },                              // footprints are traded
        { "20 3=10", "27 5; 106 1", true },                                     // a bond is claimed
        { "20 3=10", "27 5; 106 1; 69 9 6", true },                             // it teaches a soul skill
        { "20 3=10 41=2*", "27 5; 106 1; 69 9 6; 69 10 6; 69 10 6", true },     // which grows with each light
        { "20 3=10 41=2 2=6*", "27 5; 106 1; 69 9 6; 69 10 6; 69 10 6; 69 11 6", true }, // and gives all of them back
        { "", "19 2 0 1", true },                                               // the pets' basket opens for nothing
        { "26=10*", "19 2 5 1", true },                                         // and ten times for draws
        { "3=10*", "35 0 3", true },                                            // a building is begun
        { "3=10 2=4*", "35 0 3; 35 25 3", false },                              // and hurried; once it is done that costs nothing
        { "3=10 2=4", "35 0 3; 35 25 3; 35 19 3", true },                       // and done
        { "", "65 1", true },                                                   // a reward that waits
    };

    /// <summary>What he has but for one part of the price, once for each part.</summary>
    public static IEnumerable<string> Without(string has)
    {
        var parts = has.Split(' ');
        return parts.Where(part => part.EndsWith('*')).Select(missing =>
            string.Join(' ', parts.Select(part => part != missing ? part : part.Contains('=') ? part.Split('=')[0] + "=0" : "-")));
    }

    /// <summary>A character who has nothing else, in the middle of his first chapter.</summary>
    public static void Give(Character character, string has, uint day)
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
        var slot = 0u;
        foreach (var part in has.Replace("*", "").Split(' '))
            if (part.Split('=') is [var currency, var amount])
                character.Purse.SetAmount(int.Parse(currency), int.Parse(amount));
            else if (uint.TryParse(part, out var item))
                character.Bag.Add(
                    new DItem { ItemGUID = slot + 1, ItemID = item, StackCount = 1, ItemSlots = { OpenSlotNum = item == 11 ? 1 : 0 } },
                    slot++);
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
