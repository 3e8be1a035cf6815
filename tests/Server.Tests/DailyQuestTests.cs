using static ClientLogic.GameCommon.Currency;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>What the village asks for each day, over the game's own tables.</summary>
public sealed class DailyQuestTests : EventTest
{
    private const int AskQuests = 36, OpenBox = 35;

    private int[] Today =>
        [.. Me.Quests.DoingQuest.AsSpan().ToArray().Where(static quest => quest.IsValid())
            .Select(static quest => (int)quest.QuestID).Order()];

    [Fact]
    public void Each_day_brings_the_same_four_quests_and_one_of_each_other_kind()
    {
        Me.Progress.Level = 8;
        var days = new HashSet<string>();
        for (var day = 2; day < 12; day++)
        {
            GoTo(day);
            Ask(CMD_BUILD_LIST_OPTION, AskQuests);
            var kinds = Today.Select(id => Game.Rules.Quest.GetBeanById(id)!.Type).Order();
            Assert.Equal([1, 1, 1, 1, 2, 3, 4, 5], kinds);
            Assert.Equal(120, Today.Sum(id => Game.Rules.Quest.GetBeanById(id)!.Reward![0].GetArg(0, 0)));
            Assert.Equal((byte)QUEST_STATUS.QS_COMPLETE, Me.Quests.GetDoingQuest(1)!.Status); // to have come is enough
            days.Add(string.Join(' ', Today));
        }

        Assert.True(days.Count > 5);
    }

    [Fact]
    public void What_lay_in_the_boxes_of_the_day_comes_by_letter()
    {
        GoTo(2);
        Me.Quests.DailyExp = 65; // the quest of having come brings 10 more
        Ask(CMD_BUILD_LIST_OPTION, OpenBox, 2);
        GoTo(3);
        GoTo(4);
        var letter = Assert.Single(Game.Post.MailsOf(Me.Id), static mail => mail.Title.GetString().StartsWith("mail_rest"));
        Assert.Equal([(70001u, 1), (30102u, 3)],
            letter.MailItemList.AsSpan().ToArray().Where(static attachment => attachment.Item.IsValid())
                .Select(static attachment => (attachment.Item.ItemID, (int)attachment.Item.StackCount)));
        Assert.Equal((Diamonds, 15), (letter.MoneyType[0], letter.MoneyValue[0]));
    }

    [Fact]
    public void Two_adventures_a_wish_and_some_training_open_all_five_boxes_once()
    {
        const int kills = 4, training = 9, wish = 13, others = 30, bag = 2;
        Ask(CMD_BUILD_LIST_OPTION, AskQuests);
        Assert.Equal((byte)QUEST_STATUS.QS_COMPLETE, Me.Quests.GetDoingQuest(1)!.Status); // on the very first day, too
        for (var day = 2; !Array.TrueForAll([kills, training, wish], id => Today.Contains(id)); day++)
        {
            GoTo(day);
            Ask(CMD_BUILD_LIST_OPTION, AskQuests);
        }

        Me.Equipment.EquipBoxInfo.GetItem(0)!.CopyFrom(new DItem { ItemGUID = 1, ItemID = 1010101, StackCount = 1 });
        Me.Bag.Add(new DItem { ItemGUID = 2, ItemID = (uint)Game.Rules.Equip_equip.GetBeanById(1010101)!.UpgradeNeed, StackCount = 99 }, 0);
        Me.Purse.SetAmount(Gold, 10_000);
        for (var level = 0; level < 3; level++)
            Ask(CMD_EQUIP_SLOT_UP_LEVELUP, 0, bag, 0, level);
        Ask(CMD_CHARGE_WISHING, 0, 0, 1);
        for (var adventure = 0; adventure < 2; adventure++)
        {
            Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1);
            for (var room = 1; room <= 10; room++)
            {
                Ask(CMD_GAME_OPTION, 0, 0, 1001 + room, 1, 0, 0, 0, room);
                Ask(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.RoomKills, 3, 0);
                Ask(CMD_GAME_OPTION, 1, 1L << 32, room, 0, 0, 0, 0, 0);
            }

            Ask(CMD_GAME_OPTION, 8);
        }

        Assert.Empty(Player.Errors);
        var opened = new List<int>();
        foreach (var quest in (int[])[1, 2, 3, kills, training, wish, others])
        {
            Player.Send<PDSubmitQuest>(PE_QUEST_SUBMIT_CS, q => q.QuestID = (ushort)quest);
            Run(0.1f);
            Assert.Empty(Player.Errors);
            while (opened.Count < Me.Quests.DailyExp / 20)
            {
                Ask(CMD_BUILD_LIST_OPTION, OpenBox, opened.Count + 1);
                opened.Add(Me.Quests.DailyExp);
            }
        }

        Assert.Equal((5, 100, 0), (opened.Count, Me.Quests.DailyExp, Player.Errors.Count));
        var diamonds = Me.Purse.GetAmount(Diamonds);
        for (var box = 1; box <= 5; box++)
            Ask(CMD_BUILD_LIST_OPTION, OpenBox, box);
        Assert.Equal((diamonds, 5), (Me.Purse.GetAmount(Diamonds), Player.Errors.Count));
    }
}
