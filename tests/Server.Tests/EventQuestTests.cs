using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace Server.Tests;

/// <summary>What events ask for: it counts on its days only, pays once, and begins anew with the next run.</summary>
public sealed class EventQuestTests : EventTest
{
    private const int Paper = 20, Adventures = 1, SpentGold = 3, Tomorrow = 4;

    private FestivalHotSpotBox Quests => Me.Run.FestivalBox.HotSpotBox;

    public EventQuestTests() => GoTo(11);

    [Fact]
    public void A_quest_counts_from_its_day_on_and_pays_once()
    {
        Me.Purse.SetAmount(Currency.Stamina, 100);
        Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1);
        Ask(CMD_QUEST_FESTIVAL_GET_REWARD, Adventures);
        Assert.Equal([1805], Player.Errors);
        Ask(CMD_GAME_OPTION, 0, 0, 1, 1, 0, 0, 0, 1);
        Ask(CMD_GAME_OPTION, 1, 0, 1, 0, 0, 0, 0, 0);
        Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1);
        Ask(CMD_GAME_OPTION, 0, 0, 1, 1, 0, 0, 0, 1);
        Ask(CMD_QUEST_FESTIVAL_GET_REWARD, Adventures);
        Ask(CMD_QUEST_FESTIVAL_GET_REWARD, Adventures);
        Ask(CMD_QUEST_FESTIVAL_GET_REWARD, Tomorrow);
        Assert.Equal([1805, 2307, 1805], Player.Errors);
        Assert.Equal((10, 12),
            (Player.Results.Single(static r => r.Cmd == (int)Result.CMD_QUEST_FESTIVAL_GET_REWARD).GetArg(1), Me.Purse.GetAmount(Paper)));
    }

    [Fact]
    public void Beaten_monsters_count_in_a_run_and_defeats_are_remembered()
    {
        const int firstFight = 1002, beatMonsters = 3; // a task of the trail
        Ask(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.RoomKills, 20, 0);
        Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1);
        Ask(CMD_GAME_OPTION, 0, 0, firstFight, 1, 0, 0, 0, 1);
        Ask(CMD_UPDATE_CUSTOM_DATA, PlayerSlot.RoomKills, 4, 0);
        for (var i = 0; i < 2; i++)
            Ask(CMD_GAME_OPTION, 1, 1L << 32, 1, 0, 0, 0, 0, 0);
        Assert.Equal(4, Me.Run.FestivalBox.FestivalPassportHotSpotBox.FindQuest(beatMonsters).FlagList[0]);
        Ask(CMD_GAME_OPTION, 0, 0, 1, 1, 0, 0, 0, 2);
        Ask(CMD_GAME_OPTION, 1, 0, 2, 0, 0, 0, 0, 0);
        Assert.Equal((1, 1), (Me.Settings.CustomData[350], Me.Settings.CustomData[380]));
    }

    [Fact]
    public void What_is_spent_counts_by_its_currency()
    {
        Me.Purse.SetAmount(Currency.Diamonds, 5000);
        Me.Purse.SetAmount(Currency.Gold, 5000);
        Ask(CMD_UPDATE_MONEY, Currency.Diamonds, -3000);
        Assert.Equal((0, 0), (Quests.FindQuest(SpentGold).FlagList[0], Quests.FindQuest(SpentGold).State));
        Ask(CMD_UPDATE_MONEY, Currency.Gold, -1500);
        Ask(CMD_UPDATE_MONEY, Currency.Gold, -1500);
        Assert.Equal((2000, 1), (Quests.FindQuest(SpentGold).FlagList[0], Quests.FindQuest(SpentGold).State));
    }

    [Fact]
    public void What_is_spent_well_counts_also_for_the_gifts_of_later_days()
    {
        const int wellSpentDay = 16, laterGift = 5;
        GoTo(wellSpentDay);
        Me.Purse.SetAmount(Currency.Gold, 5000);
        Ask(CMD_UPDATE_MONEY, Currency.Gold, -1500);
        Assert.Equal(1500, Me.Run.FestivalBox.ConsumeHotSpotBox.FindQuest(laterGift).FlagList[0]);
    }

    [Fact]
    public void The_next_festival_asks_anew()
    {
        Quests.FindQuest(Adventures).State = 2;
        Me.Run.FestivalBox.HotSpotCount = 50;
        Game.Characters.NoteChanges(Me);
        GoTo(17);
        Assert.Equal((2, 50), (Quests.FindQuest(Adventures).State, Me.Run.FestivalBox.HotSpotCount));
        GoTo(39);
        Assert.Equal((0, 0), (Quests.FindQuest(Adventures).State, Me.Run.FestivalBox.HotSpotCount));
    }

    [Fact]
    public void On_the_last_day_errands_are_handed_in_and_no_longer_done()
    {
        const int lastDay = 17;
        Quests.FindQuest(Adventures).State = 1;
        GoTo(lastDay);
        Ask(CMD_UPDATE_MONEY, Currency.Gold, -100);
        Ask(CMD_QUEST_FESTIVAL_GET_REWARD, Adventures);
        Assert.Equal((0, 2), (Quests.FindQuest(SpentGold).FlagList[0], Quests.FindQuest(Adventures).State));
        GoTo(lastDay + 1);
        Ask(CMD_QUEST_FESTIVAL_GET_REWARD, Adventures);
        Assert.Equal([2322], Player.Errors);
    }

    [Fact]
    public void What_was_done_today_is_paid_by_letter_tomorrow()
    {
        const int run = 1;
        const ushort errandsRun = 301; // a feat
        var trail = Me.Run.FestivalBox;
        trail.FestivalPassportHotSpotBox.FindQuest(run).State = 1;
        GoTo(12);
        Assert.Equal((0, 15), (trail.FestivalPassportHotSpotBox.FindQuest(run).State, trail.FestivalPassportHotSpotCount));
        Assert.Equal(1, Me.Achievements.GetAchieve(errandsRun)!.AchieveFlag[0]);
        Assert.Contains(Game.Post.MailsOf(Me.Id),
            static mail => (mail.Title.GetString(), mail.MoneyType[0], mail.MoneyValue[0]) == ("mail_rest_errands", Currency.Diamonds, 2));
    }

    [Theory]
    [InlineData(-1, 100, 2322)]
    [InlineData(1, 160)]
    public void With_the_card_a_task_pays_once_more_also_by_letter(int bought, int marks, params int[] errors)
    {
        const int first = 1, left = 2, withCard = 21, over = 32;
        GoTo(18);
        var trail = Me.Run.PassportAndQuestHotSpot;
        Me.Vip.Passport2.BuyTime = bought;
        trail.FindQuest(first).State = trail.FindQuest(left).State = 1;
        Ask(CMD_PASSPORT_QUEST2_GET_REWARD, first);
        Ask(CMD_PASSPORT_QUEST2_GET_REWARD, withCard);
        GoTo(over);
        Assert.Equal(errors, Player.Errors);
        Assert.Equal(marks, Me.Run.PassportAndQuestHotSpotCount);
    }
}
