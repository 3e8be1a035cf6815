using ClientLogic.GameCommon;
using Game.Battle;
using Game.Save;
using TableTool;

namespace Save.Tests;

/// <summary>Chapters, offers and announcements that the device remembers.</summary>
public sealed class ProgressTests : SaveTest
{
    [Fact]
    public void Rooms_are_counted_over_all_chapters()
    {
        Player.Init();
        var chapters = LocalModelManager.Instance.Stage_Level_stagechapter;
        var first = chapters.GetAllMaxLevel(1);
        Assert.True(first > 1);
        Player.mStage.GetStageLayer(first - 1, out var stage, out var layer);
        Assert.Equal((1, first - 1), (stage, layer));
        Player.mStage.GetLayerBoxStageLayer(first, out stage, out layer);
        Assert.Equal((1, first), (stage, layer));
        Player.mStage.GetStageLayer(100_000, out stage, out layer);
        Assert.Equal((chapters.GetMaxChapter(0), chapters.GetCurrentMaxLevel(stage)), (stage, layer));
    }

    [Fact]
    public void A_best_result_is_told_once()
    {
        Player.mStage.UpdateMaxLevel(3, 9);
        Assert.True(Player.mStage.bNewBestLevel);
        Player.mStage.bNewBestLevel = false;
        Player.mStage.UpdateMaxLevel(3, 9);
        Assert.False(Player.mStage.bNewBestLevel);
        Assert.Equal((3, 9), (Player.CustomData[302], Player.CustomData[308]));
    }

    /// <summary>The server remembers that the first one was opened, and only the device that it was not announced yet.</summary>
    [Fact]
    public void The_first_chapter_is_announced_although_the_game_was_closed_before()
    {
        Player.userInfo.Level = 2;
        GameLogic.Hold.BattleData.Level_CurrentStage = 0;
        GameLogic.Hold.BattleData.SetLayer(LocalModelManager.Instance.Stage_Level_stagechapter.GetCurrentMaxLevel(0));
        Frames(90);
        Assert.True(Player.Progress.OpenFirstChapter());
        Frames(90);
        Restart();
        Player.CustomData[PlayerSlot.FirstIn] = 1;
        Assert.True(Player.Progress.OpenFirstChapter());
    }

    /// <summary>Chapters are numbered through all journeys.</summary>
    [Theory]
    [InlineData(0, 8, 26)]
    [InlineData(1, 9, 26)]
    [InlineData(2, 17, 78)]
    public void A_diamond_buys_as_much_gold_as_the_last_chapter_says(int journey, int chapter, int gold)
    {
        Run.WeeksList.Add(new() { WeeksID = journey, CurStage = chapter });
        Run.SetMaxWeeks(0, journey);
        Assert.Equal(gold, Player.GoldRates.GetDiamond2Gold());
    }

    /// <summary>A pack holds as much as some hours of harvest bring.</summary>
    [Theory]
    [InlineData(0, 8)]
    [InlineData(1, 24)]
    [InlineData(2, 72)]
    public void Gold_that_is_short_costs_as_much_as_a_pack_that_holds_it(int pack, int hours)
    {
        const int points = 5;
        Run.TalentData.Add(new() { GroupID = HarvestRules.Talent - 1, Point = 1 });
        Run.TalentData.Add(new() { GroupID = HarvestRules.Talent, Point = points });
        var gold = 60L * hours * HarvestRules.GoldPerMinute(LocalModelManager.Instance, points);
        var price = LocalModelManager.Instance.Shop_Shop.get_buy_gold_diamond(pack);
        Assert.Equal(price, Player.GoldRates.GetNeedDiamond(gold));
        Assert.InRange(Player.GoldRates.GetNeedDiamond(gold * 3 / 4), price / 4, price - 1);
    }

    /// <summary>Runs are saved while they are played, whichever journey or week they belong to.</summary>
    [Fact]
    public void A_battle_of_another_mode_takes_no_box_of_the_adventure()
    {
        foreach (var week in LocalModelManager.Instance.CarnivalWeeks.GetAllBeans().Where(static week => week.StationType != Station.Story))
        {
            Run.AddWeeksInfo(week.StationType, week.WeekID);
            Run.SetCurWeeks(week.StationType, week.WeekID);
            Player.SetHeroMode(week.StationType);
            Player.Writer.Write(FileUtils.GetFullPath("stage.txt"), Player.mStage);
        }

        Player.SetHeroMode(Station.Story);
        Assert.Equal(1, Player.Progress.NextBox(force: true));
    }

    [Fact]
    public void An_offer_keeps_only_sound_rewards()
    {
        Player.StageDiscount_Init(
            """{"purchased_info":{"product_id":"offer004"},"current_purchase":{"product_id":"offer012","reward_info":["1,3,500","1,0,5","3,30101","x,y,z"]},"more":1}""");
        Assert.Equal((12, 4, true),
            (Player.StageDiscount_GetCurrentID(), Player.StageDiscount_GetLastID(), Player.StageDiscount_IsValid()));
        Assert.Equal(500, Assert.Single(Player.StageDiscount_GetList()!).count);
        Player.StageDiscount_Init("{broken");
        Assert.Equal((9999, 100), (Player.StageDiscount_GetCurrentID(), Player.StageDiscount_GetLastID()));
    }

    [Fact]
    public void Marked_mails_come_first_then_the_newest()
    {
        foreach (var (id, time, read) in new[] { (1u, 5ul, false), (2u, 9ul, true), (3u, 8ul, true), (1u, 99ul, false) })
            Player.Mail.AddMail(new() { m_nMailID = id, m_i64PubTime = time, IsReaded = read });
        Assert.Equal([1u, 2u, 3u], Player.Mail.list.Select(mail => mail.m_nMailID));
        Assert.Equal(1, Player.Mail.GetRedCount());
    }

    [Fact]
    public void A_settled_purchase_is_found_whatever_its_letters()
    {
        Player.mPurchase.AddPurchase("""{"transactionID":"AB-1"}""");
        Player.mPurchase.AddPurchase("nothing");
        Player.mPurchase.RemovePurchase("other");
        Player.mPurchase.RemovePurchase("ab-1");
        Assert.Equal(["nothing"], Player.mPurchase.mList);
    }

    [Fact]
    public void Offered_skills_stay_with_their_god()
    {
        Player.SetSkillChoose(7, 2, 55);
        Player.SetSkillChooseGod(9);
        Player.SetSkillChoose(9, 0, 66);
        Player.SetSkillChoose(9, 3, 77);
        Assert.Equal((55, 66, -1, -1),
            (Player.GetSkillChoose(7, 2), Player.GetSkillChoose(9, 0), Player.GetSkillChoose(9, 3), Player.GetSkillChoose(8, 0)));
        Player.CleanSkillChooseGod();
        Assert.Equal(-1, Player.GetSkillChooseGod(7));
    }

    [Fact]
    public void Events_are_open_while_the_server_says_so()
    {
        Assert.False(Player.IsCarnivalOpen(16));
        Player.carnival_lg.FindCarnivalStatus(16)!.StatusFlag[0] = true;
        Assert.True(Player.IsCarnivalOpen(16));
        Assert.False(Player.IsCarnivalOpen(128));
        Assert.False(Player.HaveKaiFuDayChargeRed());
    }

    [Fact]
    public void A_level_is_celebrated_once_for_each_character()
    {
        Player.SetLevel(4, request: false, showLevelUp: true);
        Assert.Equal((4, 4, 0), (Player.GetLevel(), Player.ShowUpLevel, Player.GetShowUpLevel()));
        Player.SetLevel(5, request: false, showLevelUp: false);
        Assert.Equal((-1, 5), (Player.ShowUpLevel, Player.GetShowUpLevel()));
    }

    [Fact]
    public void What_seasons_close_is_open_in_other_modes()
    {
        Player.SetHeroMode(0);
        Assert.Equal((true, true, true),
            (Player.IsSeasonRotaryTableOpen(), Player.IsSeasonVideoRebornOpen(), Player.IsSeasonVideoSelectSkillOpen()));
        Assert.False(Player.IsShowCharge());
        Player.view_control_mask = 2 | 64;
        Assert.Equal((true, true, false), (Player.IsShowCharge(), Player.IsViewControlMaskIsValid(64), Player.IsViewControlMaskIsValid(1)));
    }
}
