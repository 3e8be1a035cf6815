/*
 * Turns the names and counts used in a test into a character's state, and reads that state back
 * under names for comparison. Names resolve through tables: currencies and events come from
 * reflected constants, items from a rules table, and facts and deeds from lambdas that read or
 * write one spot of the character. Give wipes the records, sets a base state and applies the goods
 * in order; the Count overloads then report what a character or a set of letters holds. Digest
 * hashes the same records that Give wipes, so RecordsOf ties the two together. Many deeds read the
 * character's day, so they work only after Give has set it.
 */
using ClientNet.Common.Collection;
using static ClientLogic.Data.QUEST_STATUS;

namespace Server.Tests;

/// <summary>What a player of <see cref="PlayerCommands"/> has: money, things, and what he has done or reached.</summary>
public static class PlayerStates
{
    /// <summary>
    /// Keys are the exact field names of Currency, which is why Give can look for
    /// nameof(Currency.Stamina). Each public field there has to be an int constant, because
    /// GetRawConstantValue and the unboxing cast throw on anything else, and that would fail the
    /// initialisation of the whole class.
    /// </summary>
    private static readonly Dictionary<string, int> currencies = typeof(Currency).GetFields()
        .ToDictionary(static field => field.Name, static field => (int)field.GetRawConstantValue()!);

    /// <summary>
    /// Skips the heading row, then takes the id from the first cell and the name from the second: a
    /// row "7 | rope" would give rope the id 7. Trimming removes padding around cells. A row
    /// without a second cell, a first cell that is no number, or a repeated name throws while the
    /// class initialises.
    /// </summary>
    private static readonly Dictionary<string, int> items = SmallRules.Tables[0].Text.Split('\n').Skip(1)
        .Select(static row => row.Split('|', StringSplitOptions.TrimEntries))
        .ToDictionary(static cells => cells[1], static cells => int.Parse(cells[0]));

    /// <summary>
    /// These names only answer IsPiece. Give finds their ids in items like those of other things,
    /// so a name here must also stand in the table to be given with a count above zero.
    /// </summary>
    private static readonly string[] pieces = ["bow", "better bow", "ancient bow", "ring"];

    /// <summary>What he can get beside money and things.</summary>
    private static readonly Dictionary<string, Func<Character, int>> facts = new()
    {
        ["place level"] = static c => c.Equipment.EquipBoxInfo.GetLevel(0),
        ["place food"] = static c => c.Equipment.EquipBoxInfo.GetExp(0),
        ["place star"] = static c => c.Equipment.EquipBoxInfo.GetStar(0),
        ["star"] = static c => c.Bag.GetItemList().Sum(static item => item.Star),
        ["socket"] = static c => c.Bag.GetItemList().Where(static item => item.ItemID == 10).Sum(static bow => bow.ItemSlots.OpenSlotNum),
        ["set gem"] = static c => c.Bag.GetItemList().Count(static item => item.ItemSlots.ItemIDList[0] == 30),
        ["talent"] = static c => c.Run.TalentData.GetSize(),
        ["talent point"] = static c => c.Run.TalentData.AsSpan().ToArray().Sum(static talent => talent.Point),
        ["frame"] = static c => c.Run.Head.HeadBottomList.GetSize(),
        ["wings"] = static c => c.Run.Head.HeadWingList.GetSize(),
        ["clothes"] = static c => c.Run.Head.WardrobeList.GetSize(),
        ["fashion"] = static c => c.Run.FashionBox.FashionList.GetSize(),
        ["fashion level"] = static c => c.Run.FashionBox.FashionList.AsSpan().ToArray().Sum(static fashion => fashion.Value),
        ["furnace stage"] = static c => c.Run.ProcessBox.ProcessList.AsSpan().ToArray().Sum(static furnace => furnace.IsLock),
        ["artifact level"] = static c => c.Run.Artizan.UseArtizan.AsSpan().ToArray().Sum(static place => place.Level),
        ["artifact"] = static c => c.Run.Artizan.Artizan.GetSize(),
        ["pet"] = static c => c.Run.BabyList.GetSize(),
        ["pet level"] = static c => c.Run.BabyList.AsSpan().ToArray().Sum(static pet => pet.Level),
        ["lesson"] = static c => c.Run.BabyLevelUpTalentTimes,
        ["soul"] = static c => c.Run.BabyData.BabySoulSkillList.GetSize(),
        ["free recast"] = static c => c.Run.BabyData.BabyEquipMythTimes,
        ["level of the pass"] = static c => c.Vip.Passport.Level,
        ["piece of the picture"] = static c => c.Vip.DyingPassport.Level,
        ["stroke"] = static c => c.Vip.DyingPassport.Exp,
        ["revival"] = static c => c.Run.PayReviveCount,
        ["helper"] = static c => c.Run.GuardTribe.LogisticsTimes,
        ["renown"] = static c => c.Run.GuardTribe.RenownLevel[0].CurrentyNum,
        ["battle for the tribe"] = static c => c.Run.GuardTribe.JoinTimes,
        ["mark"] = static c => c.Run.FestivalBox.FestivalPassportHotSpotCount,
        ["high mark"] = static c => c.Run.PassportAndQuestHotSpotCount,
        ["kite mark"] = static c => c.Run.FestivalBox.HotSpotCount,
        ["drum mark"] = static c => c.Run.FestivalBox2.HotSpotCount,
        ["blossom mark"] = static c => c.Run.FestivalBox.SmallHotSpotCount,
        ["season mark"] = static c => c.Run.FestivalBox.QuestActivityCount,
        ["mark of the other season"] = static c => c.Run.FestivalBox.QuestActivity2Count,
        ["board"] = static c => c.Quests.QuestMoney.GetSize(),
        ["quest point"] = static c => c.Quests.DailyExp,
        ["begun quest"] = static c => c.Quests.DoingQuest.AsSpan().ToArray().Count(static quest => quest.IsValid()),
        ["material in plans"] = static c => c.Plans.Made.AsSpan().ToArray().Sum(static plan => plan.MatList.ToArray().Sum()),
        ["signed day"] = static c => c.SignIns.GetNextSevenThiry() + c.SignIns.GetLaceWeddingThiry(),
        ["building level"] = static c => c.Buildings.List.AsSpan().ToArray().Sum(static building => building.Level),
    };

    /// <summary>
    /// What he can have done before, and how often or how far, and the events that are open. With one less he is refused.
    /// </summary>
    private static readonly Dictionary<string, Action<Character, int>> deeds = new(typeof(GameEvent).GetFields().Select(static field =>
        KeyValuePair.Create<string, Action<Character, int>>(field.Name, (c, count) => Open(c, (int)field.GetRawConstantValue()!, count > 0))))
    {
        // The entries from here on are set after the constructor has filled the dictionary with
        // one entry per GameEvent field, so a name equal to an event's would replace that event's
        // entry. Through the indexer a repeated name overwrites silently instead of throwing.
        ["stamp"] = static (c, count) => c.Vip.Passport.Exp = count,
        ["level of the pass"] = static (c, count) => c.Vip.Passport.Level = count,
        ["card"] = static (c, count) => c.Vip.Passport.BuyTime = count,
        ["mark"] = static (c, count) => c.Run.FestivalBox.FestivalPassportHotSpotCount = count,
        ["trail card"] = static (c, count) => c.Vip.SmallFestPassport.BuyTime = count,
        ["high mark"] = static (c, count) => c.Run.PassportAndQuestHotSpotCount = count,
        ["high card"] = static (c, count) => c.Vip.Passport2.BuyTime = count,
        ["baking"] = static (c, count) => c.Memory.Baked = c.Vip.PassportFineFood.Exp = count,
        ["spoon"] = static (c, count) => c.Vip.PassportFineFood.BuyTime = count,
        ["piece of the picture"] = static (c, count) => c.Vip.DyingPassport.Level = count,
        ["cast"] = static (c, count) => c.Run.FishData.FishTimes = (ushort)count,
        ["battle for the tribe"] = static (c, count) =>
        {
            // The events are opened first, so that the count belongs to a running attack; giving
            // this deed alone is enough and no event has to be named beside it.
            BeginAttack(c);
            // The field is a byte, so only counts from 0 to 255 arrive unchanged.
            c.Run.GuardTribe.JoinTimes = (byte)count;
        },
        ["helper"] = static (c, count) =>
        {
            BeginAttack(c);
            c.Run.GuardTribe.LogisticsTimes = (byte)count;
        },
        ["renown"] = static (c, count) =>
        {
            // Opens the defence alone, unlike the battle and helper deeds, which open the attack
            // as well.
            Open(c, GameEvent.Defence);
            c.Run.GuardTribe.RenownLevel[0].CurrentyNum = count;
        },
        ["won wave"] = static (c, count) => c.Run.GuardTribe.MaxWeekID = (byte)count,
        ["bounty"] = static (c, count) =>
        {
            // The board entry is added whatever the count, so a count of 0 gives a player with a
            // board but no bounty done today.
            c.Quests.QuestMoney.Add(new DBQuestMoney { QuestID = 1 });
            // Each bounty is a different quest, numbered upwards from 101: a count of 3 raises the
            // day's times of 101, 102 and 103 once each.
            for (var quest = 0; quest < count; quest++)
                c.Quests.IncDayTimes((ushort)(101 + quest), countsForDay: true);
        },
        ["last bounty"] = static (c, count) =>
            c.Quests.AcceptQuest(new DBQuest { QuestID = 102, Status = (byte)(count > 0 ? QS_COMPLETE : QS_ACCEPTED) }),
        ["won chapter"] = static (c, count) =>
        {
            // Both modes get the same progress, so one deed serves tests of either.
            foreach (var mode in (int[])[Station.Story, Station.HeroRoad])
            {
                // The entry is added before it is fetched on the next line, which writes straight
                // into what GetWeeksInfo returns.
                c.Run.AddWeeksInfo(mode, 0);
                // The current stage is the one after those won: a count of 4 leaves him at stage
                // 5, and 0 at stage 1.
                c.Run.GetWeeksInfo(mode, 0).CurStage = count + 1;
            }
        },
        ["drunk potion"] = static (c, count) => c.Run.ItemReviveCount = (byte)count,
        ["shadow chest"] = static (c, count) => PlaceChest(c, count, Game.Battle.HellBoxData.TimedWithExtra),
        ["chest for the unhurt"] = static (c, count) => PlaceChest(c, count, Game.Battle.HellBoxData.Unhurt),
        ["journey"] = static (c, count) => c.Run.SetMaxWeeks(Station.Story, count - 1),
        ["hunting ground"] = static (c, count) => Build(c, Building.HuntingGround, count),
        ["talent altar"] = static (c, count) => Build(c, Building.TalentAltar, count),
        ["forge"] = static (c, count) => Build(c, Building.Forge, count),
        ["pet house"] = static (c, count) => Build(c, Building.PetHouse, count),
        ["workshop"] = static (c, count) => Build(c, Building.Workshop, count),
        ["quarry"] = static (c, count) => Build(c, Building.Quarry, count).ValueList.Set(0, 50),
        ["dream"] = static (c, count) => c.Run.SkillCanGodsRewardList[0] = count > 0,
        ["fund"] = static (c, count) => c.Welfare.Fund.BuyTime = count,
        ["thanks"] = static (c, count) => c.Welfare.Feedback.BuyTime = count,
        ["level"] = static (c, count) => c.Progress.Level = count,
        ["leaf"] = static (c, count) => c.Vip.AccMoney.AccMoneyNum = count,
        ["leaf at the lanterns"] = static (c, count) => c.Vip.AccMoney2.AccMoneyNum = count,
        ["glow cube"] = static (c, count) => c.Vip.AccMoneyNew.AccMoneyNum = count,
        ["glow cube of the day"] = static (c, count) => c.Vip.AccMoneyNew2.AccMoneyNum = count,
        ["torch"] = static (c, count) => c.Vip.MoneyData.AccFlag[1] = count > 0,
        ["great torch"] = static (c, count) => c.Vip.MoneyData.AccBigRewardFlag[1] = count > 0,
        ["glow torch"] = static (c, count) => c.Vip.MoneyDataEnergy.AccFlag[1] = count > 0,
        ["great glow torch"] = static (c, count) => c.Vip.MoneyDataEnergy.AccBigRewardFlag[1] = count > 0,
        ["day of a round"] = static (c, count) =>
        {
            c.Vip.MoneyData2.AccDayNo = 0;
            // The count is only a switch here: any positive number sets the flag at index 1, and 0
            // clears it.
            c.Vip.MoneyData2.AccFlag[1] = count > 0;
        },
        ["day of torches"] = static (c, count) =>
        {
            c.Vip.MoneyData3.AccDayNo = 0;
            c.Vip.MoneyData3.AccFlag[1] = count > 0;
        },
        ["great day of torches"] = static (c, count) =>
        {
            c.Vip.MoneyData3.AccDayNo = 0;
            c.Vip.MoneyData3.AccBigRewardFlag[1] = count > 0;
        },
        ["basket"] = static (c, count) => c.Vip.MoneyData4.AccFlag[1] = count > 0,
        ["other basket"] = static (c, count) => c.Vip.MoneyData5.AccFlag[1] = count > 0,
        ["week card"] = static (c, count) => c.Vip.MonthCardList[PaidCard.Week].ActiveTime = (uint)count * c.Progress.Day * 86400,
        ["purchase"] = static (c, count) => c.Vip.FirstCharge.FirstChargeTime = count > 0 ? 1 : uint.MaxValue,
        ["offer"] = static (c, count) =>
            c.Run.PreciseGiftData.GiftList.Update(0, new LuaPreciseGiftDataInfo { UpdateTime = 1, EndTime = (uint)count * int.MaxValue }),
        ["quest"] = static (c, count) =>
            c.Quests.AcceptQuest(new DBQuest { QuestID = 1, Status = (byte)(count > 0 ? QS_COMPLETE : QS_ACCEPTED) }),
        ["quest point"] = static (c, count) => c.Quests.DailyExp = count,
        ["story"] = static (c, count) => c.Achievements.AchieveList.Add(new AchieveInfo { AchieveID = 1, State = (byte)(1 + count) }),
        ["errand"] = static (c, count) =>
        {
            var run = c.Run;
            // One errand goes into all eight boxes, each with its own new object under id 1, so
            // the same deed fits whichever box a test collects from. The count becomes the state
            // and not a number of errands.
            foreach (var errands in (HotSpotBox[])
            [
                run.FestivalBox.FestivalPassportHotSpotBox, run.PassportAndQuestHotSpot, run.FestivalBox.HotSpotBox,
                run.FestivalBox2.HotSpotBox, run.FestivalBox.SmallHotSpotBox, run.FestivalBox.QuestActivityBox,
                run.FestivalBox.QuestActivity2Box, run.FestivalBox.ConsumeHotSpotBox,
            ])
                errands.HotSpotList.Add(new FestivalHotSpot { HotSpotID = 1, State = (byte)count });
        },
        ["hour away"] = static (c, count) => c.Memory.Away = count * 3600,
        ["draw half an hour ago"] = static (c, _) => // all of this happens at noon
            c.Run.LotteryType1FreeTime = c.Run.LotteryType2FreeTime = c.Run.LotteryType3FreeTime = (int)c.Progress.Day * 86400 + 12 * 3600 - 1800,
        ["harvest talent"] = static (c, count) =>
        {
            c.Run.TalentData.Add(new DPlayerTalentInfo { TalentID = 108, GroupID = 108, Point = (byte)count });
            // Dates the last harvest to the start of the day two days back: on day 10 that is 8 *
            // 86400 = 691200 seconds. It reads the day from the character, which Give has set by
            // then, and needs a day of at least 2 to stay above zero.
            c.Memory.Harvested = (c.Progress.Day - 2) * 86400;
        },
        ["lesson"] = static (c, count) => c.Run.BabyLevelUpTalentTimes = count,
        ["soul of recasts"] = static (c, count) =>
            c.Run.BabyData.BabySoulSkillList.Add(new BabySoulSkillInfo { SkillID = Game.Save.PetSouls.FreeMythRecasts, Level = (ushort)count }),
    };

    /// <summary>
    /// True only for an event named with a count of 0. The name must match a GameEvent field
    /// exactly, including case; a currency, a thing or another deed with count 0 gives false.
    /// </summary>
    public static bool IsClosedEvent((string Name, int Count) part) => part.Count == 0 && typeof(GameEvent).GetField(part.Name) is not null;

    /// <summary>
    /// Event names count as deeds too, since deeds is seeded with them. A name may also be a fact,
    /// such as "mark", in which case it can be both given and counted.
    /// </summary>
    public static bool IsDeed(string name) => deeds.ContainsKey(name);

    public static bool IsPiece(string name) => pieces.Contains(name);

    /// <summary>All that he has, by name.</summary>
    public static Dictionary<string, int> Count(Character character)
    {
        // Builds a fresh dictionary on each call, so a caller can keep one from before an action
        // and compare it with one from after.
        var counts = facts.ToDictionary(static fact => fact.Key, fact => fact.Value(character));
        // Things he lacks are entered as well, with whatever GetItemCount reports, so each item
        // name is a key. A name shared with a fact would take the item's number, as this loop runs
        // later.
        foreach (var (name, id) in items)
            counts[name] = character.Bag.GetItemCount((uint)id);
        // Currencies numbered CharCurrencyNum or higher are not read from the purse. Their names
        // are missing from this result rather than zero, though the count of letters can still
        // contain them.
        foreach (var (name, place) in currencies)
            if (place < CurrencyHelper.CharCurrencyNum)
                counts[name] = character.Purse.GetAmount(place);
        return counts;
    }

    /// <summary>Whether something is money or a thing, and no mark or level.</summary>
    public static bool FitsInLetter((string Name, int Count) part) => currencies.ContainsKey(part.Name) || items.ContainsKey(part.Name);

    /// <summary>What lies in letters, by name.</summary>
    public static Dictionary<string, int> Count(IEnumerable<DMailInfo> letters)
    {
        // Only names that turn up in a letter become keys, unlike the count of a character, so
        // read absent ones with a default.
        var counts = new Dictionary<string, int>();
        foreach (var letter in letters)
        {
            // MoneyType and MoneyValue are parallel lists: the same line holds the kind in one and
            // the amount in the other. Amounts add up across lines and letters, so 50 in one
            // letter and 30 of the same currency in another give 80.
            foreach (var (name, currency) in currencies)
                for (byte line = 0; line < letter.MoneyType.GetSize(); line++)
                    if (letter.MoneyType[line] == currency)
                        counts[name] = counts.GetValueOrDefault(name) + letter.MoneyValue[line];
            // Attached things are matched by item id and summed by stack size, so two stacks of 5
            // count as 10. An attachment whose id is not in the item table is passed over.
            foreach (var (name, id) in items)
                foreach (var thing in letter.MailItemList.AsSpan())
                    if (thing.Item.ItemID == id)
                        counts[name] = counts.GetValueOrDefault(name) + thing.Item.StackCount;
        }

        return counts;
    }

    /// <summary>A character who has nothing but this, each thing in a place of the bag, in the middle of his first chapter.</summary>
    public static void Give(Character character, IEnumerable<(string Name, int Count)> goods, uint day)
    {
        // Wiping comes first, since everything below writes into these same records and would be
        // lost otherwise.
        foreach (var record in RecordsOf(character))
            record.CleanUp();
        // The next line reaches this entry as WeeksList[0], which relies on the list having just
        // been emptied.
        character.Run.WeeksList.Add(new DWeeksInfo { WeeksID = 0, StageNum = 5 });
        character.Run.WeeksList[0].DieNumList.Set(0, 3);
        // Naming Stamina at all turns this default off, even with a count of 0, which is how a
        // test gets a player without any. The goods are walked here and again in the loop below,
        // so the sequence must allow being enumerated twice.
        if (!goods.Any(static part => part.Name == nameof(Currency.Stamina)))
            character.Purse.SetAmount(Currency.Stamina, 10); // for the runs
        // Must be set before the goods are applied: opening events, the week card, the draws and
        // the harvest all calculate times from it.
        character.Progress.Day = day;
        // A starting value only; the "level" deed runs later and overwrites it.
        character.Progress.Level = 2;
        character.Progress.LastSeen = (day + 1) * 86400; // the server has nothing to note meanwhile
        // The start of the day in seconds, stored as an int, which holds up to day 24855.
        character.Run.UpdateAddVigorTime = (int)(day * 86400);
        character.Run.GuardTribe.TryBeginPhase(0);
        Build(character, Building.LumberMill, level: 0);
        var furnaces = character.Run.ProcessBox.ProcessList;
        // Writes a blank entry at the highest index the list admits, GetMaxNum() - 1, instead of
        // appending one. The gift packs below are treated the same way.
        furnaces.Update(furnaces.GetMaxNum() - 1, new SmithProcessData());
        var packs = character.Run.PayGiftData.GiftTypeList;
        packs.Update(packs.GetMaxNum() - 1, new LuaPayGiftDataInfo());
        var slot = 0u;
        // A name is tried as a currency, then as a deed, and last as a thing, so the first table
        // that knows it wins. Goods apply in the order given: a repeated currency adds up, a
        // repeated thing takes another slot, and a deed that sets a field overwrites an earlier
        // one. A name no table knows throws at the item lookup, but only if its count is above
        // zero.
        foreach (var (name, count) in goods)
            if (currencies.TryGetValue(name, out var currency))
                character.Purse.AddAmount(currency, count, int.MaxValue);
            else if (deeds.TryGetValue(name, out var done))
                done(character, count);
            else
            {
                // A thing with count 0 is left out of the bag but still uses up its slot, so the
                // others keep their places. Bow 1, ring 0, better bow 1 fill slots 0 and 2 with
                // GUIDs 1 and 3; adding one to the slot keeps the GUID from being 0.
                if (count > 0)
                    character.Bag.Add(new DItem
                    {
                        ItemGUID = slot + 1,
                        ItemID = (uint)items[name],
                        StackCount = count,
                        ItemSlots = { OpenSlotNum = name == "better bow" ? 1 : 0 },
                    }, slot);
                slot++;
            }
    }

    /// <summary>
    /// Give wipes exactly these records and Digest hashes exactly these, so a record left out would
    /// carry over between setups and its changes would go unnoticed. The order fixes the position
    /// of each hash in the digest.
    /// </summary>
    public static ICustomArray[] RecordsOf(Character c) =>
    [
        c.Purse, c.Bag, c.Equipment, c.Run, c.Progress, c.Journey, c.Memory, c.Settings,
        c.Quests, c.Achievements, c.Buildings, c.Vip, c.Welfare, c.Shop, c.Bank, c.SignIns, c.Plans, c.Events,
    ];

    /// <summary>Tells whether anything has changed that the server keeps of a player: a short text for each of his records.</summary>
    public static string Digest(Character character)
    {
        // The stream and its 65536-byte buffer are reused for each record. That works because Join
        // pulls the lazy Select one record at a time, and each is hashed before the next Init.
        var stream = new PacketStream();
        var buffer = new byte[1 << 16];
        return string.Join(' ', RecordsOf(character).Select(record =>
        {
            stream.Init(buffer, buffer.Length);
            record.Write(stream);
            // Without this check a record too big for the buffer could be hashed in part, and a
            // change beyond the cut would go unseen.
            Assert.False(stream.HasOverflowed);
            // Hashes only the bytes written, so remains of a longer record before it have no
            // effect. Sixteen hex digits, the first 8 bytes of the hash, are kept per record to
            // keep a failed comparison readable.
            return Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(buffer.AsSpan(0, stream.GetWriteSize())))[..16];
        }));
    }

    /// <summary>
    /// An open event holds the start of the character's current day in seconds, 864000 on day 10,
    /// and a closed one holds 0. On day 0 the two would be the same, so the day must be set and
    /// positive.
    /// </summary>
    private static void Open(Character character, int gameEvent, bool isOpen = true) =>
        character.Events.Opened[gameEvent] = isOpen ? character.Progress.Day * 86400 : 0;

    private static void BeginAttack(Character character)
    {
        Open(character, GameEvent.Defence);
        Open(character, GameEvent.Attack);
    }

    /// <summary>
    /// Returns the entry read back from the list at the index Add gave, so a caller can go on
    /// filling it, as the quarry deed does with its ValueList.
    /// </summary>
    private static BuildListInfo Build(Character character, int building, int level)
    {
        var buildings = character.Buildings.List;
        return buildings[buildings.Add(new BuildListInfo { BuildType = building, Level = level })];
    }

    /// <summary>
    /// The row is the deed's count, used as the treasure's id and not as a number of chests; the
    /// kind tells the two chest deeds apart. Both write the same fields, so of two chests given
    /// together only the later remains.
    /// </summary>
    private static void PlaceChest(Character character, int row, int kind)
    {
        // The chest is placed within a running, open journey at scene 1, so these deeds need no
        // other deed to begin one.
        character.Journey.IsRunning = character.Journey.IsOpen = true;
        character.Memory.Scene = 1;
        character.Run.TreasureBox.HellTreasureID = row;
        character.Run.TreasureBox.HellTreasureKeyID = (byte)kind;
    }
}
