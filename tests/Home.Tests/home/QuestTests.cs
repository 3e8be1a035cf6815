using ClientLogic.Data;
using Game.Save;
using Game.Ui;
using Screens.Quests;
using Screens.Shared;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>The day's quests, from the first task to the fifth box.</summary>
public sealed class QuestTests : ScreenTest
{
    private static DPlayerQuestBox Quests => LocalSave.Instance.quest_lg.GetQuestBox();

    [Fact]
    public void Quests_are_handed_in_and_their_points_open_the_boxes()
    {
        ComeHomeWith(static player =>
        {
            foreach (var quest in player.Quests.DoingQuest.AsSpan())
                if (quest.IsValid())
                    quest.Status = (byte)QUEST_STATUS.QS_COMPLETE;
        });
        var diamonds = LocalSave.Instance.CurrencyData[Diamonds];
        Play("open 130\nrun 1\nclick Cells[0]/GotoBtn\nwait ShowGetReward\nrun 1\nback\nrun 1");
        Assert.True(Enumerable.Range(1, 5).All(static box => Quests.DailyFlag[box]));
        Assert.Equal((diamonds + 65, 1), (LocalSave.Instance.CurrencyData[Diamonds], LocalSave.Instance.GetPropByID(70001)?.Count));
        Assert.False(LocalSave.Instance.HaveQuestRewardBoxRed());
        Play("day 2\nrun 1");
        Assert.Equal((0, false), (Quests.DailyExp, Quests.DailyFlag[1]));
        Read("Visit the village");
    }

    [Fact]
    public void One_press_claims_all_feats_and_the_next_steps_of_each()
    {
        const int Enough = 100_000_000;
        ComeHomeWith(static player =>
        {
            player.Achievements.AchieveList[0].AchieveFlag[0] = Enough;
            player.Achievements.AchieveList[1].AchieveFlag[0] = Enough;
        });
        int[] firstSteps = [Me.Achievements.AchieveList[0].AchieveID, Me.Achievements.AchieveList[1].AchieveID];
        Play("open 130\nrun 1\nclick AchieveBtn\nrun 1\nclick Rows[0]/GotoBtn\nrun 3");
        foreach (var first in firstSteps)
            for (var id = first; id > 0; id = Server.Rules.Achieve.GetBeanById(id)!.NextAchieveID)
                Assert.Equal((byte)ACHIEVE_STATE.AS_SUBMIT, Me.Achievements.GetAchieve((ushort)id)!.State);
        Assert.DoesNotContain(Said, static line => line.Contains("Refused"));
    }

    [Theory]
    [InlineData("click AchieveBtn\nrun 1\nclick Item_(0)/GetRewardBtn")]
    [InlineData("click Item_(0)/CalimBtn")]
    public void One_press_claims_all_tasks_of_the_trail_and_the_gifts_that_their_marks_open(string press)
    {
        ComeHome();
        Play("day 4\nrun 1");
        var trail = Me.Run.FestivalBox;
        trail.FestivalPassportHotSpotCount = 100;
        foreach (var task in trail.FestivalPassportHotSpotBox.HotSpotList.AsSpan())
            task.State = QuestSource.Done;
        Server.Characters.NoteChanges(Me);
        ComeHomeAgain();
        Play($"run 1\nopen 140\nrun 1\nclick PassportBtn\nrun 1\n{press}\nwait ShowGetReward\nrun 1");
        Assert.True(PassKind.Trail.Points(LocalSave.Instance.RunData) > 200);
        Assert.False(PassKind.Trail.HasReward() || PassKind.Trail.FinishedTasks().Any());
    }

    [Fact]
    public void Who_claims_in_one_list_is_paid_in_all()
    {
        ComeHome();
        Play("day 4\nrun 1");
        foreach (var task in Me.Run.FestivalBox.FestivalPassportHotSpotBox.HotSpotList.AsSpan())
            task.State = QuestSource.Done;
        foreach (var quest in Me.Quests.DoingQuest.AsSpan())
            if (quest.IsValid())
                quest.Status = (byte)QUEST_STATUS.QS_COMPLETE;
        Server.Characters.NoteChanges(Me);
        ComeHomeAgain();
        Assert.True(PassKind.Trail.FinishedTasks().Any());
        Play("run 1\nopen 130\nrun 1\nclick Cells[0]/GotoBtn\nwait ShowGetReward\nrun 1");
        Assert.Empty(PassKind.Trail.FinishedTasks());
        Assert.DoesNotContain(Said, static line => line.Contains("Refused"));
    }

    [Fact]
    public void Who_claims_all_with_a_full_bag_gets_the_money_behind_a_thing()
    {
        const int Cap = 1020101;
        ComeHomeWith(static player =>
        {
            for (var guid = 1000ul; player.Bag.GetIdleNum() > 0; guid++)
                player.Bag.Add(new DItem { ItemGUID = guid, ItemID = Cap, StackCount = 1 });
        });
        List<LocalSave.RewardData> gifts = [LocalSave.RewardData.OfItem(Cap, 1), LocalSave.RewardData.OfCurrency(Diamonds, 5)];
        var claimed = new List<int>();
        Claims.TakeAll(() => gifts, gift => claimed.Add(gift.id), static gift => [gift]);
        Play("run 1");
        Assert.Equal([Diamonds], claimed);
        Read("Your bag is full");
    }

    [Fact]
    public void A_quest_leads_to_where_it_is_done()
    {
        ComeHome();
        Play("open 130\nrun 1\nclick Cells[0]/GotoBtn\nrun 0.3\nexpect mNowExpText 0"); // the points are still flying to the boxes
        Bar("click Cells[0]/GotoBtn", "is switched off"); // a double tap on what is done leads nowhere
        Assert.Equal((10, true), (Quests.DailyExp, WindowUI.IsWindowOpened(WindowID.WindowID_Achievement)));
        Play("expect mNowExpText 10\nclick Cells[2]/GotoBtn\nrun 2");
        Assert.False(WindowUI.IsWindowOpened(WindowID.WindowID_Achievement));
        Play("expect-visible Button_Start");
    }

    [Theory]
    [InlineData(10, true, "StarUpBtn")]
    [InlineData(11, true, "ResolveBtn")]
    [InlineData(106, true, "LevelUpParent")]
    [InlineData(10, false, "Button_Start")]
    [InlineData(11, false, "Button_Start")]
    [InlineData(106, false, "Button_Start")]
    public void A_quest_about_equipment_leads_to_the_button_for_it_or_to_where_equipment_comes_from(int quest, bool hasThings, string button)
    {
        const uint bow = 1010101, bowstring = 30101;
        ComeHomeWith(player =>
        {
            if (!hasThings)
                return;
            player.Equipment.EquipBoxInfo.Get(0)!.CopyFrom(new DItem { ItemGUID = 1, ItemID = bow, StackCount = 1 });
            player.Bag.Add(new DItem { ItemGUID = 2, ItemID = bow, StackCount = 1 });
            player.Bag.Add(new DItem { ItemGUID = 3, ItemID = bowstring, StackCount = 100 });
            player.Purse.SetAmount(Gold, 10_000);
        });
        new GoTo(Server.Rules.Quest.GetBeanById(quest)!).Follow();
        Play($"run 1.5\nexpect-visible {button}");
    }

    [Theory]
    [InlineData(WindowID.WindowID_DiscountGift)]
    [InlineData(WindowID.WindowID_Achievement)]
    public void The_hero_card_leads_to_feats_whatever_is_open(WindowID window)
    {
        ComeHome();
        Play($"open {(int)window}\nrun 1\nclick mPlayerBtn\nrun 1\nclick AchieveBtn\nrun 1");
        Read("Slime Tickler I", 1);
    }

    [Theory]
    [InlineData(1, "", 1)]
    [InlineData(3, "\nexpect NormalRewardParent[1]/NumText 1\nexpect AdvRewardParent[0]/NumText 2\nback\nrun 0.5\nclick RewardBoxBtn\nrun 1\nclick RefuseBtn\nrun 2", 1)]
    [InlineData(3, "\nclick AdvSureBtn\nrun 14", 3)]
    public void A_board_of_bounties_pays_and_turns_to_the_next(byte chapter, string choice, int hourglasses)
    {
        const int hourglass = 84001;
        ComeHomeWith(player =>
        {
            player.Run.GetWeeksInfo(0, 0).CurStage = chapter;
            player.Buildings.List[player.Buildings.List.Find(new BuildListInfo { BuildType = 10 })].Level = 1;
            player.Quests.QuestMoney.Add(new DBQuestMoney { QuestID = 1 });
            player.Quests.CurrentQuestMoneyID = 1;
            for (ushort quest = 101; quest <= 103; quest++)
                player.Quests.AcceptQuest(new() { QuestID = quest, Status = (byte)QUEST_STATUS.QS_COMPLETE });
        });
        var diamonds = LocalSave.Instance.CurrencyData[Diamonds];
        Play("open 147\nrun 1\nclick TaskParentTran[0]/GotoBtn\nrun 1\nclick RewardBoxBtn\nrun 2" + choice);
        Assert.Equal((diamonds + 30, hourglasses, 2),
            (LocalSave.Instance.CurrencyData[Diamonds],
                LocalSave.Instance.GetPropByID(hourglass)?.Count ?? 0, (int)Quests.CurrentQuestMoneyID));
    }

    [Fact]
    public void Of_a_board_with_drawn_quests_only_these_count()
    {
        ComeHome();
        Quests.QuestMoney.Add(new DBQuestMoney { QuestID = 1, ChildQuestIDA = 103, ChildQuestIDB = 101 });
        foreach (var quest in (ReadOnlySpan<ushort>)[101, 102, 103])
            Quests.AcceptQuest(new() { QuestID = quest, Status = (byte)QUEST_STATUS.QS_ACCEPTED });
        Assert.Equal([103, 101], Bounties.QuestsOf(Bounties.Boards[0]).Select(static quest => (int)quest.QuestID));
    }
}
