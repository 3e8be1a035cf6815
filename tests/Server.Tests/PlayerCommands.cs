using ClientNet.Common.Collection;

namespace Server.Tests;

/// <summary>
/// What a player can ask for, and what it costs and brings by <see cref="SmallRules"/>. A new request needs a row in <see cref="Cases"/>:
/// <c>CommandTests</c> also finds out whether he gets it for less, too often, or for nonsense.
/// </summary>
public static class PlayerCommands
{
    /// <summary>
    /// What he asks for | what he has for the commands that lead there | the commands, the last of which is tested | how often he can
    /// have it | exactly what it costs | exactly what it brings. Where the second time differs, it stands behind a semicolon.
    /// </summary>
    private const string Cases = """
        Equipment:
        a place gets a level                   | bow                            | 546 2.0 1.0; 31 0 2 1 0                        | often | scroll, 60 Gold; 2 scroll, 90 Gold; 3 scroll, 120 Gold | place level
        a place is fed                         | bow                            | 546 2.0 1.0; 30 0 2 1 0                        | once  | bow                                          | place star, place food
        a piece gets a star                    | bow                            | 67 2 0                                         | twice | 10 Stardust; 20 Stardust                     | star
        a piece takes the next stage           | bow, 30 Stardust               | 67 2 0; 67 2 0; 68 2 0 1                       | once  | 400 Gold                                     | -1 bow, better bow, 30 Stardust, -2 star
        it keeps its sockets                   | bow, 30 Stardust               | 67 2 0; 67 2 0; 68 2 0 0                       | once  | 400 Gold, 6 Diamonds                         | -1 bow, better bow, 30 Stardust, -2 star
        a gem is set                           | better bow                     | 37 2 0 0 2 1                                   | often | ruby                                         | set gem; ruby
        a gem is taken out                     | better bow, ruby               | 37 2 0 0 2 1; 38 2 0 0                         | once  |                                              | ruby, -1 set gem
        a socket opens by luck                 | bow                            | 62 2 0 1                                       | often | 100 Gold                                     |
        gems are compounded                    |                                | 36 31                                          | often | 3 ruby                                       | great ruby
        a piece becomes an ancient one         |                                | 36 12 1 2 3                                    | once  | better bow, better bow, scroll, 30 Gold      | ancient bow
        a gem becomes a bright one             |                                | 36 32 1                                        | often | ruby, 10 Gold                                | bright gem
        a gift moves on                        | better bow                     | 35 72 1 2 1 2 0                                | once  | better bow, 9 Gold                           | 60 Gold
        two pieces go into the furnace         |                                | 35 74 1 1 2                                    | once  | better bow, better bow                       | 2 potion
        a piece is recast                      | bow                            | 71 2 0                                         | often | 50 Diamonds                                  |
        a recast is kept                       | bow, 50 Diamonds               | 71 2 0; 72 2 0 1                               | once  |                                              |
        ancient powers are recast              | bow                            | 99 2 0                                         | often | 40 Diamonds                                  |
        one of them is kept                    | bow, 40 Diamonds               | 99 2 0; 100 2 0 1 1                            | once  |                                              |
        a piece is taken apart                 |                                | 66 2 0 1                                       | once  | bow                                          | 60 Gold, 2 Stardust
        A run and its rooms:
        the hero gets up for diamonds          |                                | run; 16 4 1 1 -1 -1 -1 -1 -1                   | once  | 30 Diamonds                                  |
        he gets up for a potion                |                                | run; 16 23 0 -1 -1 -1 -1 -1 -1                 | once  | potion                                       |
        he gets up for a video                 |                                | run; 81 0 2 -1; 81 1 2 -1; 16 23 1 -1 -1 -1 -1 -1 -1 | once  |                                              |
        defeats are forgotten                  |                                | 75 0 0 -1                                      | often |                                              |
        other doors come                       |                                | run; room; 16 10 1 1 -1 -1 -1 -1 -1            | often | 1 DestinyKeys                                |
        the trader sells something             |                                | run; room; 16 14 1 8 -1 -1 -1 -1 -1; 16 15 8   | once  | 15 Diamonds                                  | ruby
        a wish, with a discount                |                                | run; room; 16 16 4 50 5000 0                   | often | 50 Offerings                                 |
        a drink, with a discount               |                                | run; room; 16 18 6 0 5000 0 -1 -1 0 0 0 0      | often | 50 Offerings                                 | 30 Gold
        a god says farewell                    |                                | run; room; 16 29                               | once  |                                              | 25 Offerings
        a wheel makes the run richer           |                                | run; room; 16 5 2                              | once  | 50 Diamonds                                  |
        The shop and its chests:
        keys are bought                        |                                | 18 301 0 0                                     | twice | 30 Diamonds; 40 Diamonds                     | 20 Stamina
        keys come for a video                  |                                | 81 0 3 -1; 81 1 3 -1; 18 301 1 1               | once  |                                              | 5 Stamina
        gold is bought                         |                                | 18 101 0 0                                     | often | 20 Diamonds                                  | 1000 Gold
        gold comes for nothing                 |                                | 18 101 1 0                                     | twice |                                              | 1000 Gold
        twice the gold comes for a video       |                                | 81 0 7 -1; 81 1 7 -1; 18 101 1 1               | once  |                                              | 2000 Gold
        a chest opens for diamonds             |                                | 19 0 2 1                                       | often | 10 Diamonds; 20 Diamonds                     | ruby
        it opens for a draw                    |                                | 19 0 1 1                                       | often | SmallDraws                                   | ruby
        it opens five times                    |                                | 19 0 3 1                                       | often | 45 Diamonds                                  | 5 ruby
        it opens ten times                     |                                | 19 0 4 1                                       | often | 80 Diamonds                                  | 10 ruby
        the great chest opens for nothing      |                                | 19 1 0 1                                       | once  |                                              | ruby, 10 ChestPoints
        ten draws bring two pieces and a gift  |                                | 19 1 5 1                                       | often | 10 GreatDraws                                | 9 ruby, 2 ancient bow, 50 Gold, 100 ChestPoints
        wishes fill a box                      |                                | 79                                             | often | 100 ChestPoints                              | 70 Gold
        a box out of the bag opens             |                                | 45 1 1 0                                       | often | box                                          | ruby, 50 Gold
        a box on the way opens                 |                                | 17 1 0 0                                       | once  |                                              | 200 Gold
        it holds twice as much for a video     |                                | 81 0 12 -1; 81 1 12 -1; 17 1 0 1               | once  |                                              | 400 Gold
        something is bought that changes       |                                | 35 17 -1 1 1 0; 35 18 -1 9 1 1                 | once  | 40 Gold                                      | 2 ruby
        the goods change earlier               |                                | 35 17 -1 1 1 0; 35 17 -1 1 0 0                 | twice | 5 Diamonds; 10 Diamonds                      |
        something is bought that is there once |                                | 35 49 -1 1103 1                                | once  | 30 Diamonds                                  | 2 ruby
        three of these are there a day         |                                | 35 49 -1 1101 1                                | often | 30 Diamonds                                  | 2 ruby
        two of these at once                   |                                | 35 49 -1 1101 2                                | once  | 60 Diamonds                                  | 4 ruby
        Talents:
        a talent is opened                     |                                | 60 5                                           | once  | 100 Gold                                     | talent
        a talent is raised                     | 100 Gold                       | 60 5; 32 5 1                                   | twice | 3 TalentKeys; 4 TalentKeys                   | talent point
        talents are taken back                 | 100 Gold, 7 TalentKeys         | 60 5; 32 5 1; 32 5 1; 26                       | once  | 100 Diamonds                                 | 7 TalentKeys, -2 talent point
        Looks:
        a frame is bought                      |                                | 35 47 2                                        | once  | 10 Diamonds                                  | frame
        a frame is shown                       | 10 Diamonds                    | 35 47 2; 35 48 2 1                             | often |                                              |
        a fashion is bought                    |                                | 35 28 -1 3                                     | twice | 10 Diamonds                                  | fashion, fashion level; potion
        a fashion is worn                      | 10 Diamonds                    | 35 28 -1 3; 35 29 -1 3 1 -1                    | often |                                              |
        a fashion is raised                    | 10 Diamonds                    | 35 28 -1 3; 35 30 -1 3                         | once  | 5 Gold                                       | fashion level
        a fashion gets its second stage        | 10 Diamonds                    | 35 28 -1 3; 35 65 3                            | once  | 7 Gold                                       |
        a place for its help opens             |                                | 35 63 0                                        | once  | 1 Diamonds                                   |
        it helps from there                    | 11 Diamonds, 7 Gold            | 35 28 -1 3; 35 65 3; 35 63 0; 35 64 0 3        | often |                                              |
        The village:
        a page of the store house opens        |                                | 35 69 1                                        | once  | 20 Diamonds                                  |
        a thing is stored                      |                                | 35 68; 546 2.0 4.7                             | once  | bow                                          |
        a day is signed                        |                                | 35 73                                          | once  |                                              | 5 Diamonds
        a building is begun                    |                                | 35 0 3                                         | once  | 10 Gold                                      |
        a building is hurried, and then done   | 10 Gold                        | 35 0 3; 35 25 3                                | often | 4 Diamonds;                                  |
        a building is done                     | 10 Gold, 4 Diamonds            | 35 0 3; 35 25 3; 35 19 3                       | once  |                                              | building level
        the quarry's store is emptied          |                                | 35 1 4                                         | once  |                                              | 50 StoneKeys
        a furnace is opened                    |                                | 35 20 8 0                                      | once  | 10 Gold                                      | furnace stage
        a furnace is fed                       | 10 Gold                        | 35 20 8 0; 35 13 8 0 0                         | often | 2 scroll                                     | bow
        a furnace takes a mixture              | 10 Gold                        | 35 20 8 0; 35 13 8 0 5 4 3                     | once  | scroll, 5 StoneKeys, 4 WoodKeys, 3 ForgeKeys |
        charcoal ends its work                 | 10 Gold, scroll, 5 StoneKeys, 4 WoodKeys, 3 ForgeKeys | 35 20 8 0; 35 13 8 0 5 4 3; 35 24 0            | once  | charcoal                                     |
        a furnace is emptied                   | 10 Gold, scroll, charcoal, 5 StoneKeys, 4 WoodKeys, 3 ForgeKeys | 35 20 8 0; 35 13 8 0 5 4 3; 35 24 0; 35 14 8 0 | once  |                                              | bow
        a place for artifacts opens            |                                | 35 42 0 0                                      | once  | 5 Gold                                       | artifact level
        it takes a stage                       | 5 Gold                         | 35 42 0 0; 35 43 0                             | once  | 7 Gold                                       |
        an artifact is taken out               | 5 Gold                         | 35 42 0 0; 35 44 2 0 7 0                       | once  | bow, 10 Gold                                 | artifact
        it is worn                             | bow, 15 Gold                   | 35 42 0 0; 35 44 2 0 7 0; 35 45 7              | often |                                              |
        it is taken off                        | bow, 15 Gold                   | 35 42 0 0; 35 44 2 0 7 0; 35 45 7; 35 46 0     | once  |                                              |
        it stands in the handbook              | bow, 15 Gold                   | 35 42 0 0; 35 44 2 0 7 0; 35 50 1              | once  |                                              | 100 Diamonds
        Pets:
        a pet comes to its footprint           |                                | 27 5                                           | once  | scroll, 10 Gold                              | pet, pet level
        a pet is fed                           | scroll, 10 Gold                | 27 5; 28 5                                     | once  | 160 Gold, 30 PetFood                         | pet level
        a place for pets opens                 |                                | 69 0 0                                         | once  | 8 Diamonds                                   |
        a pet takes it                         | scroll, 10 Gold, 8 Diamonds    | 27 5; 69 0 0; 41 0 5                           | often |                                              |
        a pet is helped to learn on            | scroll, 10 Gold                | 27 5; 69 4 5                                   | once  | 20 Gold                                      |
        its second talent wakes                | scroll, 10 Gold                | 27 5; 69 5 5                                   | once  | 30 Gold                                      |
        a pet wakes                            | scroll, 40 Gold                | 27 5; 69 5 5; 69 6 5                           | once  | potion                                       |
        a pet breaks through                   | scroll, potion, 40 Gold        | 27 5; 69 5 5; 69 6 5; 69 7 5                   | once  | 9 Diamonds                                   |
        footprints are traded                  | scroll, 10 Gold                | 27 5; 69 8 1 1                                 | often | potion                                       | ruby
        a bond is claimed                      | scroll, 10 Gold                | 27 5; 106 1                                    | once  |                                              | 20 Gold
        a bond teaches a soul skill            | scroll, 10 Gold                | 27 5; 106 1; 69 9 6                            | once  | 20 SoulLights                                | soul
        the skill grows with each light        | scroll, 10 Gold, 20 SoulLights | 27 5; 106 1; 69 9 6; 69 10 6                   | twice | 1 SoulLights                                 |
        it gives all lights back               | scroll, 10 Gold, 22 SoulLights | 27 5; 106 1; 69 9 6; 69 10 6; 69 10 6; 69 11 6 | once  | 6 Diamonds                                   | 2 SoulLights
        the basket opens for nothing           |                                | 19 2 0 1                                       | once  |                                              | ruby, 50 Gold, 10 PetPoints
        the basket opens for draws             |                                | 19 2 5 1                                       | often | 10 PetDraws                                  | 10 ruby, 500 Gold, 100 PetPoints
        lessons are bought                     |                                | run; 69 1                                      | twice | 5 Diamonds                                   | 3 lesson
        """;

    /// <summary>Commands that begin a run and lead into its first room.</summary>
    private static readonly Dictionary<string, string> steps = new() { ["run"] = "16 7 1 -1 1 0 1", ["room"] = "16 0 0 1 1 0 0 0 1" };

    private static readonly Dictionary<string, int> currencies = typeof(Currency).GetFields()
        .ToDictionary(static field => field.Name, static field => (int)field.GetRawConstantValue()!);

    private static readonly Dictionary<string, int> items = SmallRules.Tables[0].Text.Split('\n').Skip(1)
        .Select(static row => row.Split('|', StringSplitOptions.TrimEntries))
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
            foreach (var row in Cases.Split('\n').Where(static line => !line.EndsWith(':')))
            {
                var cells = row.Split('|', StringSplitOptions.TrimEntries);
                all.Add(cells[0], cells[1], cells[2], cells[3], cells[4], cells[5]);
            }

            return all;
        }
    }

    /// <summary>Reads "ruby, 30 Gold". Where a list has parts for several times, it is the one for this time.</summary>
    public static List<(string Name, int Count)> ReadGoods(string text, int time = 0)
    {
        var parts = text.Split(';');
        return [.. parts[Math.Min(time, parts.Length - 1)]
            .Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(Read)];

        static (string Name, int Count) Read(string part)
        {
            var space = part.IndexOf(' ');
            return space > 0 && int.TryParse(part[..space], out var count) ? (part[(space + 1)..], count) : (part, 1);
        }
    }

    /// <summary>What he has, and a price that lacks one coin or thing: once for each part of the price.</summary>
    public static IEnumerable<List<(string Name, int Count)>> ReadTooLittle(string has, string costs)
    {
        for (var part = 0; part < ReadGoods(costs).Count; part++)
        {
            var price = ReadGoods(costs);
            price[part] = (price[part].Name, price[part].Count - 1);
            yield return [.. ReadGoods(has), .. price];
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

    /// <summary>A character who has nothing but this, each thing in a place of the bag, in the middle of his first chapter.</summary>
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
        character.Buildings.List[character.Buildings.List.Add(new BuildListInfo { BuildType = 4, Level = 1 })].ValueList.Set(0, 50);
        character.Buildings.List.Add(new BuildListInfo { BuildType = 6, Level = 2 });
        character.Buildings.List.Add(new BuildListInfo { BuildType = 10, Level = 1 });
        var furnaces = character.Run.ProcessBox.ProcessList;
        furnaces.Update(furnaces.GetMaxNum() - 1, new SmithProcessData());
        var slot = 0u;
        foreach (var (name, count) in goods)
            if (currencies.TryGetValue(name, out var currency))
                character.Purse.AddAmount(currency, count, int.MaxValue);
            else
            {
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
