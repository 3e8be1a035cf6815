/*
 * Checks what the client makes of the mails, events, quests and ranks that a server tells it.
 * Mails and Event build the packets and Say delivers them; the tests then read the logic classes,
 * the notices or the cards in the scene. Pass runs the frames in which cards appear and finish and
 * an unused rank list is dropped.
 */
using Game.Save;
using Game.Services;
using TableTool;
using static ClientLogic.NetPacket.GAME_PACKET_LIST;

namespace Logic.Tests;

/// <summary>Mails, ranks and events.</summary>
public sealed class ListTests : LogicTest
{
    private void Mails(PDMailList.OPT_LIST what, long id = -1, params int[] ids) => Say<PDMailList>(PE_MAIL_LIST_SC, r =>
    {
        r.Opt = (byte)what;
        r.MailID = id;
        foreach (var mail in ids)
            r.MailList.Add(new DMailInfo { MailID = mail, ReceiverID = 1 });
    });

    /// <summary>
    /// Zero stands for no event and travels as ulong.MaxValue. The flag is set only when there is a
    /// new event.
    /// </summary>
    private void Event(uint old, uint now) => Say<PDCarnivalStatus>(PE_CARNIVAL_STATUS_SC, r =>
    {
        r.OldStatus.CarnivalID.CarnivalID = old == 0 ? ulong.MaxValue : old;
        r.NewStatus.CarnivalID.CarnivalID = now == 0 ? ulong.MaxValue : now;
        r.NewStatus.StatusFlag[0] = now != 0;
    });

    [Fact]
    public void Mails_come_in_parts_and_change_one_by_one()
    {
        Connect();
        var mails = Client.GetLogicBox().GetLogic<MailLogic>().AllMailInfo;
        Mails(PDMailList.OPT_LIST.INS_START);
        Mails(PDMailList.OPT_LIST.INS_RECEIVE, ids: [1, 2]);
        Mails(PDMailList.OPT_LIST.INS_COMPLETE, ids: [3]);
        // Held from before the changes, so the flags checked at the end must have been set on this
        // same object.
        var third = mails[3];
        Mails(PDMailList.OPT_LIST.OPT_RECV_ATTACHMENT, 3);
        Mails(PDMailList.OPT_LIST.OPT_DEL_MAIL, 1);
        // Mail 1 is already deleted, and a late change of its flags must not bring it back.
        Mails(PDMailList.OPT_LIST.OPT_UPDATE_MAIL_FLAG, 1);
        Assert.Equal([2, 3], mails.Keys.Order());
        Assert.Equal((true, true), (third.IsRead, third.IsTaken));
    }

    [Fact]
    public void An_event_starts_and_ends()
    {
        Connect();
        var events = Client.GetLogicBox().GetLogic<CarnivalLogic>();
        Event(0, 35);
        Assert.True(events.FindCarnivalStatus(35)!.IsActive());
        // Event 5 never began here, yet its end is still announced to the screens.
        Event(5, 0);
        Event(35, 0);
        // This one leaves no notice: the list checked below ends with event 35.
        Event(0, 500);
        Assert.False(events.FindCarnivalStatus(35)!.IsActive());
        Assert.Null(events.FindCarnivalStatus(128));
        Assert.Equal(["Get_SeasonRefresh_OnCall 35", "Get_SeasonRefresh_OnCall 5",
            "Get_BlessUpdate_OnCall", "Get_SeasonRefresh_OnCall 35"], Notices);
    }

    [Fact]
    public void A_quest_of_the_season_that_is_done_pops_up_once()
    {
        Connect();
        Event(0, 40);
        var tables = Path.Combine(Folder, "tables");
        Utility.FileIO.WriteFile("STRING\tBOOL\nType\tCombine\nname\tread\nQuestActivity\t1\n", Path.Combine(tables, "TableConfig.txt"));
        // Three rows of types, names and dashes come before the quests. Quest 2 differs from the
        // others in its type, 101, and has nothing in CompleteSet.
        Utility.FileIO.WriteFile("INT\tINT\tINT\tSET\tSET\nID\tType\tHotSpotCount\tCompleteSet\tRewardList\n-\t-\t-\t-\t-\n"
            + "1\t1\t20\t1=[祈祷次数](0,5)\t1=[奖励货币](28,100)\n2\t101\t0\t\t\n3\t1\t0\t1=[x](7)\t\n", Path.Combine(tables, "QuestActivity.txt"));
        var store = new LogicClientConfig();
        store.Init(tables, fault => Assert.Fail(fault.Message));
        // The shared table gives way to the three quests above, so the expected cards do not
        // depend on the game's own data.
        LogicClientConfig.Instance.RemoveTable("QuestActivity");
        LogicClientConfig.Instance.AddTable(store.GetTable("QuestActivity")!);

        // Quest 1 is reported twice but may show only one card, and quest 2 gets none.
        foreach (var quest in (ushort[])[1, 2, 3, 1])
            Say<PDHotSpotUpdate>(PE_HOT_SPOT_UPDATE_SC, r => (r.HotSpotType, r.HotSpot.HotSpotID, r.HotSpot.State) = (2, quest, 1));
        Pass(0.5f);
        var cards = Singletons.Get<Scene>().Objects.Select(sceneObject =>
            sceneObject.GetComponent<SaiJiChengJiuOne>()).OfType<SaiJiChengJiuOne>().ToList();
        Assert.Equal([1, 3], cards.Select(card => card.Quest).Order());
        // The number needed agrees with CompleteSet, where (0,5) gives 5 and (7) gives 7, and not
        // with HotSpotCount, which says 20 and 0.
        Assert.Equal([5, 7],
            cards.Select(card => QuestSource.GetQuestNeedNum(LocalModelManager.Instance.QuestActivity.GetBeanById(card.Quest)!)).Order());
        Pass(5);
        Assert.DoesNotContain(cards, card => card.IsPlay);
    }

    [Fact]
    public void A_rank_list_that_the_client_has_is_asked_for_by_its_age_until_the_window_is_long_closed()
    {
        Connect();
        Hear();
        var ranks = Client.GetLogicBox().GetLogic<RankLogic>();
        Say<PDPlayerRankResult>(PE_PLAYER_RANK_RESULT_SC, r => (r.RankType, r.LastUpdateTime) = (7, 1234));
        ranks.Rank_Request(7);
        ranks.Rank_Request(31);
        // Only list 7 is asked for, with the time of the copy at hand; the request for 31 sends
        // nothing.
        Assert.Equal(1234u, Assert.IsType<PDRank>(Assert.Single(Hear())).LastUpdateTime);

        ranks.RankUIClose();
        for (var part = 0; part < 4; part++)
        {
            // Sixteen seconds pass in four parts, with a ping result after each, since a long
            // silence would end the connection.
            Pass(4);
            Say<PDPingResult>(PE_PING_RESULT_GC);
        }

        ranks.Rank_Request(7);
        // A time of 0 shows that the old copy is gone and no longer vouches for any age.
        Assert.Equal(0u, Hear().OfType<PDRank>().Single().LastUpdateTime);
        Assert.Null(ranks.GetRank(7));
    }
}
