using ClientLogic.Data;
using ClientNet.Common.Collection;

namespace Server.Tests;

/// <summary>
/// What a player can ask for: each command is sent as it should be, without the means to pay, a second time, and with
/// nonsense. "Has" lists currencies by number and items by id; an item lies in the bag's slot in which it stands in the list,
/// and what has a star is part of the price.
/// </summary>
public sealed class CommandTests : ServerTest
{
    private const string Things = """
        INT Id  | STRING Name | INT Level | INT PropType | INT Overlying | INT Position | INT Type | INT Quality | INT ExpNum | INT MaxLevel | INT UpgradeNeed | SET DecomposeMoney | INT StarUpID | INT NewItemID | INT MaxSlotNum | SET ReRandSlotPool | SET RePropertyPoolID | SET RePropertyConsumeSet | SET RandomAttribute | SET BoxDropID
        10      | bow         | 1         | 0            | 0             | 0            | 101      | 1           | 5          | 30           | 20              | 3=60;16=2          | 101          | 11             | 3              | 7                  | 1                    | [消耗货币](2,50)           | 0=(5,9);2=(100,200) |
        11      | better bow  | 5         | 0            | 0             | 0            | 101      | 2           | 5          | 30           | 20              | 3=60               | 101          |                | 3              | 7                  |                      |                          | |
        20      | scroll      | 1         | 1            | 1             |              | 1        | 2           |            |              |                 | 3=5                |              |                |                |                    |                      |                          | |
        30      | ruby        | 1         | 2            | 1             |              | 1        | 1           |            |              |                 |                    |              |                |                |                    |                      |                          | |
        31      | great ruby  | 2         | 2            | 1             |              | 1        | 2           |            |              |                 |                    |              |                |                |                    |                      |                          | |
        40      | potion      | 1         | 1            | 1             |              | 1        | 2           |            |              |                 |                    |              |                |                |                    |                      |                          | |
        50      | box         | 1         | 5            | 1             |              | 1        | 2           |            |              |                 |                    |              |                |                |                    |                      |                          | | 1
        """;

    private static readonly (string Name, string Text)[] rules =
    [
        ("Equip_equip", Things),
        ("ItemCompound", "INT MainItemID | INT MainItemNum | INT Type | SET MaterialSet \n 31 | 1 | 0 | [消耗物品](30,3)"),
        ("Equip_equipSlot", "INT ID | SET GeneralConsumeSet \n 7 | [消耗货币](3,100)"),
        ("Drop_Drop", "INT DropID | INT DropType | STRING Fixed \n 1 | 2 | [\"3,30,1\",\"1,1,50\"]"),
        ("LotteryNormalBox", "INT ID | SET Price1 | SET Price5 | SET Price10 | INT Time | INT SingleDrop \n 1 | (10,20) | 45 | 80 | 60 | 1"),
        ("LotterySilverBox", "INT ID | SET Price1 | SET Price5 | SET Price10 | INT Time | INT SingleDrop | INT PurpleDrop | SET BigDrop0 \n 1 | (10,20) | 45 | 80 | 60 | 1 | 1 | 3="),
        ("Skill_slotout", "INT GroupID | INT LevelLimit | INT InitialValue | INT NoncombatanDuty | SET LockConsumeSet \n 5 | 2 | 3 | 1 | [消耗货币](3,100)"),
        ("ViewVideo", "INT ID | INT RewardValue | INT IsOpen | INT Times \n 2 | 0 | 1 | 1 \n 3 | 5 | 1 | 1"),
        ("AccMoney", "INT ID | FLOAT AccMoneyNum | SET AccMoneyReward \n 1 | 0 | [奖励货币](2,50) \n 2 | 6 | [奖励货币](2,50)"),
        ("Config_config", "INT ID | STRING Notes | FLOAT Value \n 92 | a | 30 \n 93 | b | 60 \n 156 | c | 1 \n 157 | d | 1 \n 158 | e | 40 \n 1001 | f | 20 \n 1003 | g | 5"),
    ];

    private TestPlayer player = null!;

    private Character Character => Game.Players[player.Guid].Character!;

    public static TheoryData<string, string, bool> Commands => new()
    {
        // has, asks (first what leads to it), whether it can be done once only
        { "10 20* 3=60*", "swap 2.0 1.0; 31 0 2 1 0", false },                // a place gets a level
        { "10 10*", "swap 2.0 1.0; 30 0 2 1 0", true },                          // a place is fed
        { "10 16=10*", "67 2 0", false },                                       // a piece gets a star
        { "10 30*", "socket; 37 2 0 0 2 1", true },                             // a gem is set
        { "10 30", "socket; 37 2 0 0 2 1; 38 2 0 0", true },                    // and taken out
        { "10 3=100*", "62 2 0 1", false },                                     // a socket by luck
        { "30 30 30*", "36 31 9 9 9", true },                                   // gems are compounded
        { "10 2=50*", "71 2 0", false },                                        // a recast
        { "10 2=50", "71 2 0; 72 2 0 1", true },                                // which is kept
        { "10*", "66 2 0 1", true },                                            // a piece is taken apart
        { "2=30*", "16 7 1 -1 1 0 1; 16 4 1 1 -1 -1 -1 -1 -1", true },           // the hero gets up for diamonds
        { "40*", "16 7 1 -1 1 0 1; 16 23 0 -1 -1 -1 -1 -1 -1", true },           // or for a potion
        { "2=30*", "18 301 0 0", false },                                       // keys
        { "2=20*", "18 101 0 0", false },                                       // gold
        { "2=10*", "19 0 2 1", false },                                         // a chest for diamonds
        { "", "19 1 0 1", true },                                               // a free one
        { "5=10*", "19 1 5 1", true },                                          // ten for draws
        { "50*", "45 1 1 0", true },                                            // a box out of the bag
        { "", "far; 17 1 0 0", true },                                          // a box on the way
        { "3=100*", "60 5", true },                                             // a talent is opened
        { "3=100 9=7*", "60 5; 32 5 1; 32 5 1", true },                         // and raised twice
        { "3=100 9=7 2=100*", "60 5; 32 5 1; 26", true },                       // and taken back
        { "", "81 0 3 -1; 81 1 3 -1; 18 301 1 1", true },                       // keys for a video
        { "", "16 7 1 -1 1 0 1; 81 0 2 -1; 81 1 2 -1; 16 23 1 -1 -1 -1 -1 -1 -1", true }, // the hero gets up for one
        { "", "65 1", true },                                                   // a reward that waits
    };

    [Theory]
    [MemberData(nameof(Commands))]
    public void A_command_is_done_whole_or_not_at_all(string has, string asks, bool isOnce)
    {
        Serve(clock: new StoppedClock());
        foreach (var (name, text) in rules)
            Game.Write(name, text);
        player = Enter();

        var steps = asks.Split(';', StringSplitOptions.TrimEntries);
        Begin(has, steps);
        var before = State();
        Ask(steps[^1]);
        Assert.Empty(player.Errors);
        var after = State();
        Assert.NotEqual(before, after);

        if (isOnce)
        {
            Ask(steps[^1]);
            Assert.Single(player.Errors);
            Assert.Equal(after, State());
        }

        // Without a part of the price.
        foreach (var part in has.Split(' ').Where(part => part.EndsWith('*')))
        {
            Begin(string.Join(' ', has.Split(' ').Select(other => other == part ? other.Contains('=') ? other.Split('=')[0] + "=0" : "-" : other)), steps);
            AssertRefused(steps[^1]);
        }

        // Each number in turn is nonsense. What the server does not read changes nothing of what it does.
        var numbers = steps[^1].Split(' ');
        for (var i = 1; i < numbers.Length; i++)
            foreach (var nonsense in (long[])[-7, int.MaxValue, long.MinValue, (1L << 32) + 1])
            {
                Begin(has, steps);
                Ask(string.Join(' ', [.. numbers[..i], $"{nonsense}", .. numbers[(i + 1)..]]));
                Assert.Contains(State(), (string[])[before, after]);
            }

        Assert.DoesNotContain(Said, line => line.StartsWith("A request failed"));
    }

    /// <summary>The same character each time, with nothing but what the case gives it.</summary>
    private void Begin(string has, string[] steps)
    {
        foreach (var record in Records())
            record.CleanUp();
        Character.Run.WeeksList.Add(new DWeeksInfo { WeeksID = 0 });
        Character.Purse.SetAmount(1, 10);
        Character.Progress.Day = (uint)(Start.ToUnixTimeSeconds() / 86400);
        var slot = 0u;
        foreach (var part in has.Replace("*", "").Split(' '))
            if (part.Split('=') is [var currency, var amount])
                Character.Purse.SetAmount(int.Parse(currency), int.Parse(amount));
            else if (uint.TryParse(part, out var item))
                Character.Bag.Add(new DItem { ItemGUID = slot + 1, ItemID = item, StackCount = 1 }, slot++);
        Game.Characters.Keep(Character);
        foreach (var step in steps[..^1])
            Ask(step);
        player.Errors.Clear();
    }

    private void AssertRefused(string ask)
    {
        var before = State();
        Ask(ask);
        Assert.Single(player.Errors);
        Assert.Equal(before, State());
    }

    private void Ask(string step)
    {
        var words = step.Split(' ');
        if (words is ["swap", var from, var to])
            player.Send<PDSwapItem>(GAME_PACKET_LIST.PE_ITEM_SWAP_CS, swap => (swap.Source, swap.Target) = (Place(from), Place(to)));
        else if (words is ["socket"])
        {
            Character.Bag.GetItem(0)!.ItemSlots.OpenSlotNum = 1;
            Game.Characters.Keep(Character);
        }
        else if (words is ["far"])
        {
            Character.Run.WeeksList[0].StageNum = 5;
            Game.Characters.Keep(Character);
        }
        else
            player.Ask((PDClientToWorldClientCS.CMD_DEFINE)int.Parse(words[0]), [.. words[1..].Select(long.Parse)]);
        Run(0.04f);
    }

    private static ClientLogic.GameCommon.BOX_POS Place(string text) => text.Split('.') is [var box, var slot] ? new(byte.Parse(box), uint.Parse(slot)) : default;

    private ICustomArray[] Records() =>
    [
        Character.Purse, Character.Bag, Character.Equipment, Character.Run, Character.Progress, Character.Journey, Character.Memory, Character.Settings,
        Character.Quests, Character.Achievements, Character.Buildings, Character.Vip, Character.Welfare,
    ];

    /// <summary>So that the same request has the same outcome each time.</summary>
    private sealed class StoppedClock : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => Start;
    }

    private string State()
    {
        var (stream, buffer) = (new PacketStream(), new byte[1 << 16]);
        return string.Join(' ', Records().Select(record =>
        {
            stream.Init(buffer, buffer.Length);
            record.Write(stream);
            return Convert.ToHexString(System.Security.Cryptography.SHA256.HashData(buffer.AsSpan(0, stream.GetWriteSize())))[..16];
        }));
    }
}
