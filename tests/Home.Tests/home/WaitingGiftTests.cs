using ClientLogic.Data;
using ClientLogic.GameCommon;
using Game.App;
using Game.Save;
using Game.Ui;
using static ClientLogic.GameCommon.Currency;

namespace Screens.Tests;

/// <summary>What waits for a player who comes back, and is his with one press.</summary>
public sealed class WaitingGiftTests : ScreenTest
{
    private const int Wood = 40, LeftoverDiamonds = 7, LetterGold = 300;

    protected override bool WelcomesSleepers => true;

    [Fact]
    public void One_press_takes_what_houses_tasks_passes_and_letters_hold_and_one_window_lists_it()
    {
        ComeHomeWith(Prepare);
        var diamonds = Me.Purse.GetAmount(Diamonds);
        Play("click rewardBtn\nwait ShowGetReward\nrun 3");
        Read($"{Wood}", 1);
        Assert.Equal(Wood, Me.Purse.GetAmount(WoodKeys));
        var badges = LocalSave.Instance.Badges;
        Assert.False(badges.HasGoal() || badges.HasTrail() || badges.HasElitePass() || badges.HasChapterBox());
        Assert.True(Me.Purse.GetAmount(Diamonds) >= diamonds + LeftoverDiamonds);
        Assert.DoesNotContain(LocalSave.Instance.GetMailList().Values, static letter => !letter.IsTaken && letter.MailHaveReward);
        Assert.DoesNotContain(Said, static line => line.Contains("Refused"));
        Play("back\nrun 1\nexpect-visible FirstWay");
    }

    [Fact]
    public void What_was_asked_for_when_the_line_broke_comes_once()
    {
        ComeHomeWith(Prepare);
        IsLineSlow = true;
        Play("click rewardBtn\nrun 0.2");
        LoseAnswer();
        ComeHomeAgain();
        if (WindowUI.IsWindowOpened(WindowID.WindowID_OffLine))
            Play("click rewardBtn\nrun 2");
        LocalSave.Instance.base_lg.Player_BuildListGetReward(Building.LumberMill);
        Play("run 1");
        Assert.Equal(Wood, Me.Purse.GetAmount(WoodKeys));
    }

    [Fact]
    public void Whose_device_has_slept_is_welcomed_once_like_who_logs_in()
    {
        ComeHomeWith(static player => player.Model.Name.SetString("Acorn"));
        Play("run 1\nday 2\nrun 2\nexpect OffLine/Info_Time 04:00:00");
        Notice.Send(NotifyConst.Windows.Returned); // when something new has opened, the server tells everything again
        Play("click rewardBtn\nrun 3");
        Assert.Equal((0, false), (Me.Memory.Away, WindowUI.IsWindowOpened(WindowID.WindowID_OffLine)));
    }

    [Fact]
    public void Who_sleeps_on_before_he_claims_reads_for_how_long_in_all()
    {
        ComeHomeWith(Prepare);
        Play("expect OffLine/Info_Time 02:00:00\nday 2\nrun 2\nexpect OffLine/Info_Time 04:00:00\nclick rewardBtn\nwait ShowGetReward");
        Assert.False(LocalSave.Instance.Badges.HasFirstMorning()); // today's gift was in the heap
    }

    private void Prepare(LocalServer.Character player)
    {
        player.Memory.Away = 7200;
        player.Run.GetCurWeeksInfo(0).CurStage = 2;
        var mill = player.Buildings.List.FirstOrNull(static house => house.BuildType == Building.LumberMill)!;
        mill.Level = 1;
        mill.ValueList.Set(0, Wood);
        mill.UpdateTime = (int)Server.Now;
        foreach (var quest in player.Quests.DoingQuest.AsSpan())
            if (quest.IsValid())
                quest.Status = (byte)QUEST_STATUS.QS_COMPLETE;
        Server.Post.Send(player.Id, "mail_rest", "mail_rest_text", [LocalSave.RewardData.OfCurrency(Diamonds, LeftoverDiamonds)]);
        Server.Post.Send(player.Id, "mail_day2", "mail_day2_text", [LocalSave.RewardData.OfCurrency(Gold, LetterGold)]);
    }
}
