/*
 * Checks both ends of an event's goods: what is handed out while it runs, and what becomes of the
 * rest once it is over. The tests choose a day with GoTo, then fill the purse, bag or bank
 * directly or play rooms through Ask, and read the purse and letters of the same character. The
 * tests of leftovers start on the last day and move one day on, because the exchange for gold
 * shows only after that change.
 */
using Game.Save;
using static ClientLogic.GameCommon.Currency;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>What the pages of events say about their goods comes true, also when the event comes again.</summary>
public sealed class PromiseTests : EventTest
{
    /// <summary>
    /// Adding Turn to a day gives the same day of the event's next coming: 12 + 28 = 40 lies in a
    /// festival again.
    /// </summary>
    private const int Turn = 28, Item = 0, Money = 1, Pot = 40016;
    private const int Begin = 7, GoIn = 0, End = 1;

    [Theory]
    [InlineData(17, Money, KitePaper, 10)]
    [InlineData(17, Money, KiteString, 15)]
    [InlineData(17, Money, CourageMedals, 50)]
    [InlineData(31, Money, KiteBamboo, 10)]
    [InlineData(24, Item, Pot, 30)]
    [InlineData(29, Money, Cookies, 10)]
    public void What_is_left_of_an_event_becomes_gold_by_letter(int lastDay, int type, int id, int price)
    {
        // Two passes, for example on days 17 and 45, so the exchange has to work at the second
        // coming too.
        for (var day = lastDay; day < lastDay + 2 * Turn; day += Turn)
        {
            GoTo(day);
            if (type == Money)
                Me.Purse.SetAmount(id, 20);
            else
                foreach (var box in (DItemBox[])[Me.Bag, Me.Bank.BankBox])
                    box.Add(new DItem { ItemGUID = 1, ItemID = (uint)id, StackCount = 10 });
            GoTo(day + 1);
            Assert.Equal((0, 0, 0), (Me.Purse.GetAmount(id), Me.Bag.GetItemCount((uint)id), Me.Bank.BankBox.GetItemCount((uint)id)));
            var letter = Game.Post.MailsOf(Me.Id).First(static mail => mail.Title.GetString() == "mail_leftovers");
            // Twenty pieces are due either way: 20 in the purse, or 10 in the bag and 10 in the
            // bank. One letter has to pay for both boxes, so the pots make 20 * 30 = 600 gold.
            Assert.Equal((Gold, 20 * price), (letter.MoneyType[0], letter.MoneyValue[0]));
        }
    }

    /// <summary>Their gold comes with a letter of its own.</summary>
    [Fact]
    public void What_is_left_in_a_letter_without_a_free_place_becomes_gold_too()
    {
        const int lastDay = 24, places = 10, price = 30;
        GoTo(lastDay);
        // Ten gifts of one diamond use up the places, so the gold for the two pots, 2 * 30 = 60,
        // has to come in another letter.
        var money = Enumerable.Repeat(new LocalSave.RewardData(Money, Diamonds, 1), places);
        var full = Game.Post.Send(Me.Id, "", "", [.. money, new(Item, Pot, 2)]);
        GoTo(lastDay + 1);
        Assert.True(Game.Post.Find(Me.Id, full.MailID)!.MailItemList.IsEmpty());
        Assert.Contains(Game.Post.MailsOf(Me.Id),
            static mail => (mail.Title.GetString(), mail.MoneyValue[0]) == ("mail_leftovers", 2 * price));
    }

    [Fact]
    public void What_lies_in_a_room_that_is_won_after_its_festival_becomes_gold_too()
    {
        const int lastDay = 17, paperForGold = 10;
        GoTo(lastDay);
        // Emptied first, so that the gold in the later letter can stem only from the room: one
        // paper at 10.
        foreach (var currency in (int[])[KitePaper, KiteBamboo, KiteString])
            Me.Purse.SetAmount(currency, 0);
        Ask(CMD_GAME_OPTION, Begin, 1, -1, 1, 0, 1);
        Ask(CMD_GAME_OPTION, GoIn, 0, 1, 1, 0, 0, 0, 1);
        // The day changes between entering and ending the room, so its paper is won when the
        // festival is already over.
        GoTo(lastDay + 1);
        Ask(CMD_GAME_OPTION, End, 1L << 32, 1, 0, 0, 0, 0, 0);
        Assert.Equal(0, Me.Purse.GetAmount(KitePaper));
        Assert.Contains(Game.Post.MailsOf(Me.Id),
            static mail => (mail.Title.GetString(), mail.MoneyValue[0]) == ("mail_leftovers", paperForGold));
    }

    [Theory]
    [InlineData(12, true)]
    [InlineData(26, true)]
    [InlineData(12 + Turn, true)]
    [InlineData(20, false)]
    public void The_goods_of_a_festival_lie_where_its_page_says(int day, bool isFestival)
    {
        const int oak = 1, forDraw = 1, hunt = 32, ground = 5;
        GoTo(day);
        Me.Buildings.List[Me.Buildings.List.Find(new BuildListInfo { BuildType = ground })].Level = 1;
        foreach (var currency in (int[])[KitePaper, KiteBamboo, KiteString])
            Me.Purse.SetAmount(currency, 0);
        Me.Purse.SetAmount(GreatDraws, 1);
        Ask(CMD_CHARGE_WISHING, oak, forDraw, 1);
        Ask(CMD_BUILD_LIST_OPTION, hunt, ground, 0, 0);
        Play(mode: 0, stage: 1, rooms: 3);
        Assert.Equal(isFestival ? (3, 1, true) : (0, 0, false),
            (Me.Purse.GetAmount(KitePaper), Me.Purse.GetAmount(KiteString), Me.Purse.GetAmount(KiteBamboo) > 0));
        // A refused command would also leave the purse empty, so the quiet day proves something
        // only without errors.
        Assert.Empty(Player.Errors);
    }

    [Fact]
    public void The_further_an_endless_run_goes_the_longer_is_the_string()
    {
        const int endless = (int)STATION_TYPE.FESTIVAL;
        GoTo(12);
        Play(endless, Game.Rules.CarnivalWeeks.GetConf(endless, 0)!.BeginStageIndex, rooms: 15);
        Assert.Empty(Player.Errors);
        Assert.Equal(1 + 2 + 3, Me.Purse.GetAmount(KiteString));
    }

    [Fact]
    public void Stars_are_won_on_the_islands_of_a_season_once_they_can_be_chosen()
    {
        const int stars = 51, first = 14001, behindLast = 14011, lastWeek = 4, won = 8;
        GoTo(7);
        // The counter adds up over the passes, so the one run that counts comes last and both
        // zeros before it keep their meaning.
        foreach (var (mode, stage, canChoose, counted) in new[]
            { (Station.Season, first, false, 0), (Station.Story, 1, true, 0), (Station.Season, first, true, 1) })
        {
            Me.Run.SetMaxWeeks(Station.Season, canChoose ? lastWeek : 0);
            Me.Run.AddWeeksInfo(Station.Season, lastWeek);
            Me.Run.GetWeeksInfo(Station.Season, lastWeek).CurStage = behindLast;
            Me.Run.SeasonGameStar.SeasonStar = 9;
            Play(mode, stage, rooms: 10);
            Ask(CMD_GAME_OPTION, won);
            Assert.Equal(counted, Me.Run.FestivalBox.QuestActivityBox.FindQuest(stars).FlagList[0]);
        }

        Assert.Empty(Player.Errors);
    }

    private void Play(int mode, int stage, int rooms)
    {
        // Mode and stage go only into the beginning; rooms are numbered from 1, and each is
        // entered before it is ended.
        Ask(CMD_GAME_OPTION, Begin, 1, -1, 1, mode, stage);
        for (var room = 1; room <= rooms; room++)
        {
            Ask(CMD_GAME_OPTION, GoIn, 0, 1, 1, 0, 0, 0, room);
            Ask(CMD_GAME_OPTION, End, 1L << 32, room, 0, 0, 0, 0, 0);
        }
    }
}
