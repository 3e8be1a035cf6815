/*
 * Follows the boards of bounties from the first quest to their renewal on the next day. The
 * constructor readies the house, moves to day 2 and asks for the quests, so each test starts with
 * board 1 open. Do finishes the quests of a board through the server, and the tests then claim the
 * reward, let days pass or ask for all boards again. Current shows which board is open, and it
 * moves on when a reward is claimed.
 */
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace Server.Tests;

/// <summary>The boards of bounties follow one another, pay once, and can be had again for diamonds.</summary>
public sealed class BountyTests : EventTest
{
    private const int House = 10, AskQuests = 36, Renewal = 50, AllBoards = 280;

    private int Current => Me.Quests.CurrentQuestMoneyID;

    public BountyTests()
    {
        Me.Buildings.List[Me.Buildings.List.Find(new BuildListInfo { BuildType = House })].Level = 1;
        GoTo(2);
        Ask(CMD_BUILD_LIST_OPTION, AskQuests);
    }

    [Fact]
    public void A_board_pays_once_and_makes_room_for_the_next()
    {
        Ask(CMD_QUEST_MONEY_GET_REWARD, 1, 0);
        Assert.Equal((1, 1), (Current, Player.Errors.Count)); // nothing is done yet
        // Emptied so that the 30 diamonds below can come from the board alone.
        Me.Purse.SetAmount(Currency.Diamonds, 0);
        Do(1);
        Ask(CMD_QUEST_MONEY_GET_REWARD, 1, 0);
        // The second claim for the same board is refused and pays nothing.
        Ask(CMD_QUEST_MONEY_GET_REWARD, 1, 0);
        Assert.Equal((2, 30, 2), (Current, Me.Purse.GetAmount(Currency.Diamonds), Player.Errors.Count));
    }

    [Fact]
    public void The_reward_of_a_finished_board_comes_by_letter()
    {
        Do(1);
        GoTo(3);
        // Another day passes to show that the unclaimed reward is sent once and not daily.
        GoTo(4);
        var letter = Assert.Single(Game.Post.MailsOf(Me.Id), static mail => mail.Title.GetString().StartsWith("mail_rest"));
        Assert.Equal((Currency.Diamonds, 30), (letter.MoneyType[0], letter.MoneyValue[0]));
    }

    [Fact]
    public void All_boards_come_again_once_a_day_for_diamonds()
    {
        // Refused, because the boards have not been finished yet.
        Ask(CMD_QUEST_MONEY_RESET);
        Assert.Single(Player.Errors);
        Me.Purse.SetAmount(Currency.Diamonds, 0);
        for (var round = 1; round <= 2; round++)
        {
            for (var board = 1; board <= 5; board++)
            {
                Assert.Equal(board, Current);
                Do(board);
                Ask(CMD_QUEST_MONEY_GET_REWARD, board, 0);
            }

            Ask(CMD_QUEST_MONEY_RESET);
            // The first round ends with 280 - 50 = 230 diamonds. The second adds 280 more but its
            // renewal is refused and costs nothing, which leaves 510 and one more error.
            Assert.Equal((AllBoards * round - Renewal, round), (Me.Purse.GetAmount(Currency.Diamonds), Player.Errors.Count));
        }

        GoTo(3);
        Ask(CMD_BUILD_LIST_OPTION, AskQuests);
        Assert.Equal((1, 0), (Current, Me.Quests.ResetQuestMoneyNum));
    }

    /// <summary>Hands in the quests of a board.</summary>
    private void Do(int board)
    {
        foreach (var id in Game.Rules.QuestMoney.GetBeanById(board)!.QuestList)
        {
            // The quest must be under way, so the board has to be the open one. The status is set
            // directly, and the server only sees the handing in.
            Me.Quests.GetDoingQuest((ushort)id)!.Status = (byte)QUEST_STATUS.QS_COMPLETE;
            Player.Send<PDSubmitQuest>(GAME_PACKET_LIST.PE_QUEST_SUBMIT_CS, quest => quest.QuestID = (ushort)id);
            Run(0.1f);
        }
    }
}
