using Game.Save;
using static ClientLogic.GameCommon.Currency;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;
using static ClientLogic.NetPacket.MAIL_OPERATE_TYPE;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>Quests, achievements and mails: what they ask for, and that each gives its goods once.</summary>
public sealed class GoalTests : ServerTest
{
    private const int AskQuests = 36, OpenBox = 35;

    private TestPlayer player = null!;

    private Character Character => Game.Players[player.Guid].Character!;

    private void Begin()
    {
        Serve();
        Game.Rules.Store.Write("Quest", """
            INT ID | INT DayTotalTimes | INT Type | INT PreQuest | SET AcceptCheck | SET SubmitCheck | SET HookEvent | SET HookEventFunc | SET Reward
            1      | 1                 | 1        |              |                 | (0,2)           | a=9           | a=(0)             | [奖任务经验](10);[奖货币](3,100)
            2      |                   | 1        | 1            |                 | (0,1)           | a=9           | a=(0)             | [奖物品](30101,2)
            3      |                   | 1        |              | 1(50,99)        | (0,1)           | a=9           | a=(0)             |
            """);
        Game.Rules.Store.Write("QuestReward", "INT ID | INT Exp | SET Rewards \n 1 | 10 | [奖励货币](2,5) \n 2 | 20 | [奖励货币](2,5)");
        Game.Rules.Store.Write("Achieve", """
            INT ID | INT NextAchieveID | SET CompleteSet | SET HookEvent | SET HookEventFunc | SET AwardSet
            1      | 2                 | 0=(1)           | a=9           | a=(0)             | [货币奖励](3,10)
            2      |                   | 0=(3)           | a=9           | a=(0)             | [货币奖励](3,20)
            """);
        player = Enter();
        player.Ask(CMD_BUILD_LIST_OPTION, AskQuests);
        player.Send<PDGetAchieve>(PE_GET_ACHIEVE_CS);
        Run(0.1f);
    }

    private void Win()
    {
        player.Ask(CMD_GAME_OPTION, 7, 1, -1, 1, 0, 1);
        for (var room = 1; room <= 10; room++)
        {
            player.Ask(CMD_GAME_OPTION, 0, 0, 1, 1, 0, 0, 0, room);
            player.Ask(CMD_GAME_OPTION, 1, 1L << 32, room, 0, 0, 0, 0, 0);
        }

        player.Ask(CMD_GAME_OPTION, 8);
        Run(0.1f);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void A_quest_follows_the_battles_and_pays_once_and_the_next_one_begins()
    {
        Begin();
        var quests = Character.Quests;
        Assert.Equal((true, false, false),
            (quests.GetDoingQuest(1) is not null, quests.GetDoingQuest(2) is not null, quests.GetDoingQuest(3) is not null));
        HandIn(1);
        Assert.Single(player.Errors);
        player.Errors.Clear();

        Win();
        Win();
        var gold = Character.Purse.GetAmount(Gold);
        HandIn(1);
        HandIn(1);
        Assert.Equal((gold + 100, 10, 1), (Character.Purse.GetAmount(Gold), quests.DailyExp, player.Errors.Count));
        Assert.NotNull(quests.GetDoingQuest(2));

        player.Errors.Clear();
        foreach (var box in (int[])[1, 1, 2, 3, 0])
            player.Ask(CMD_BUILD_LIST_OPTION, OpenBox, box);
        Run(0.1f);
        Assert.Equal((105, 4), (Character.Purse.GetAmount(Diamonds), player.Errors.Count));
    }

    /// <summary>He may have nothing left to do for it.</summary>
    [Fact]
    public void A_goal_that_a_later_version_sets_lower_is_reached_by_who_has_done_as_much()
    {
        Begin();
        Character.Achievements.GetAchieve(1)!.AchieveFlag[0] = 1;
        player.Send<PDGetAchieve>(PE_GET_ACHIEVE_CS);
        player.Send<PDAchieveSubmit>(PE_ACHIEVE_SUBMIT_CS, static a => a.AchieveID = 1);
        Run(0.1f);
        Assert.Empty(player.Errors);
    }

    [Fact]
    public void Achievements_follow_each_other_and_keep_what_was_counted()
    {
        Begin();
        Win();
        Win();
        var gold = Character.Purse.GetAmount(Gold);
        foreach (var id in (ushort[])[1, 1, 2, 9])
            player.Send<PDAchieveSubmit>(PE_ACHIEVE_SUBMIT_CS, a => a.AchieveID = id);
        Run(0.1f);
        Assert.Equal((gold + 10, 3, 2),
            (Character.Purse.GetAmount(Gold), player.Errors.Count, Character.Achievements.GetAchieve(2)!.AchieveFlag[0]));
        player.Errors.Clear();
        Win();
        gold = Character.Purse.GetAmount(Gold);
        player.Send<PDAchieveSubmit>(PE_ACHIEVE_SUBMIT_CS, a => a.AchieveID = 2);
        Run(0.1f);
        Assert.Equal(gold + 20, Character.Purse.GetAmount(Gold));
    }

    [Fact]
    public void What_comes_with_a_mail_is_taken_once_and_before_it_can_be_deleted()
    {
        Begin();
        var mail = Game.Post.Send(player.Guid, "Hello", "Welcome back",
            new LocalSave.RewardData(1, Diamonds, 50), new LocalSave.RewardData(0, 30101, 3));
        var other = Game.Post.Send(player.Guid + 1, "Hello", "Not for you", new LocalSave.RewardData(1, Diamonds, 50));
        foreach (var (id, wish) in new[]
        {
            (mail.MailID, MOT_DELETE), (mail.MailID, MOT_READ), (mail.MailID, MOT_RECEIVE_ITEM), (mail.MailID, MOT_RECEIVE_ITEM),
            (other.MailID, MOT_RECEIVE_ITEM), (mail.MailID, MOT_NOTHING), (mail.MailID, MOT_DELETE), (mail.MailID, MOT_DELETE),
        })
            player.Send<PDMailOperate>(PE_MAIL_OPERATE_CS, m => (m.MailID, m.OperateType) = (id, (byte)wish));
        Run(0.1f);
        Assert.Equal([2511, 2507, 2501, 100, 2501], player.Errors);
        // Only the welcome is left.
        Assert.Equal((150, 3, 1),
            (Character.Purse.GetAmount(Diamonds), Character.Bag.GetItemCount(30101), Game.Post.MailsOf(player.Guid).Count));
        Assert.Single(Game.Post.MailsOf(player.Guid + 1));
    }

    private void HandIn(ushort quest)
    {
        player.Send<PDSubmitQuest>(PE_QUEST_SUBMIT_CS, q => q.QuestID = quest);
        Run(0.1f);
    }
}
