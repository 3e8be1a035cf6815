using Game.Save;
using Engine;
using Screens.Console;

namespace Screens.Tests;

public sealed class GMTests : ScreenTest
{
    protected override bool HasMasters => true;

    private static long Diamonds => LocalSave.Instance.GetDiamond();

    [Fact]
    public void A_game_master_gives_himself_what_he_likes()
    {
        ComeHome();
        Play("open Setting\nrun 1\nclick GM\nrun 0.5\nclick Menus[1]\nrun 0.2");
        var before = Diamonds;
        GMCtrl.Instance!.AddDiamond();
        Play("type inputText 500,1\nrun 0.2\nclick Commands[2]\nrun 1");
        Assert.Equal(before + 1500, Diamonds);

        Play("click Menus[4]\nrun 0.2\nclick Commands[1]\nrun 0.2\nexpect Commands[0]/Text Poppy Speck[品质:2]\nclick Menus[1]\nrun 0.2");

        // two are found: pearls, and those that are collected
        Play("type inputText 珍珠\nclick SearchBtn\nrun 0.2\nclick Commands[1]\nrun 0.5");
        Assert.Equal(80, LocalSave.Instance.CurrencyData[32]);
        Play("type inputText 12\nclick CancleSearchBtn");
        GMCtrl.Instance.CreateNomalList();
        Play("type inputText 设置等级\nclick SearchBtn\nrun 0.2\ntype inputText 12\nclick Commands[0]\nrun 1");
        Assert.Equal(12, LocalSave.Instance.GetLevel());
        LocalSave.Instance.base_lg.Player_BuildOpenBuild(3);
        Play("run 0.5");
        Assert.Equal(1, LocalSave.Instance.GetBuildData(3).Level);

        Play("type inputText 解锁章节\nclick SearchBtn\nrun 0.2\ntype inputText 5\nclick Commands[0]\nrun 1");
        Assert.Equal(5, LocalSave.Instance.base_lg.GetMainPlayer().GetGameRunData().GetWeeksInfo(0, 0).CurStage);
    }

    [Fact]
    public void He_cooks_at_once_and_need_not_begin_a_video()
    {
        ComeHome();
        var server = LocalSave.Instance.base_lg;
        server.Item_CookingProduction(7);
        server.Item_CookingProduction(7);
        server.Item_CookingUse(7);
        for (var video = 0; video < 5; video++)
            server.ViewVideoEnd(video, -1);
        Play("run 1");
        var kitchen = LocalSave.Instance.RunData.CookingBox;
        Assert.Equal((7, 1, 2), (kitchen.CookingList[0].CookingID, kitchen.CookingList[0].HaveNum, kitchen.CookingNum));
        Assert.DoesNotContain(Said, static line => line.Contains("was not begun"));
    }

    [Fact]
    public void He_calls_a_god_and_leaps_into_a_later_room_and_the_server_follows()
    {
        const string openConsole = "\nclick Button_Pause\nrun 0.5\nclick GM\nrun 0.5\n";
        ComeHome();
        Play("click Button_2/Button\nrun 1.5\nclick Button_Start\nwait Battle\nrun 4" + openConsole);
        Play("back\nrun 0.5\nclick GM\nrun 0.5"); // the battle is still paused below
        Play("type inputText 技能三选一\nclick SearchBtn\nrun 0.2\ntype inputText 1\nclick Commands[0]\nrun 4");
        Play("click SkillItemList[1]/Button_Click\nrun 3" + openConsole);
        Play("type inputText 跳转地图\nclick SearchBtn\nrun 0.2\ntype inputText 4\nclick Commands[0]\nrun 1");
        Assert.Equal(5, Me.Journey.Room);
    }

    [Fact]
    public void Commands_that_need_a_battle_fail_without_harm_at_home()
    {
        ComeHome();
        Play("open Setting\nrun 1\nclick GM\nrun 0.5\ntype inputText 自杀\nclick SearchBtn\nrun 0.2\nclick Commands[0]\nrun 0.2\nexpect-visible gm");
        Play("click Menus[3]\nrun 0.2\ntype inputText 3001 5\nclick Commands[3]\nrun 0.2");
        Assert.Empty(Game.Battle.GameLogic.Release.Entity.GetEntities());
    }
}

public sealed class NoMasterTests : ScreenTest
{
    [Fact]
    public void Nobody_else_sees_the_console_and_the_server_refuses_its_commands()
    {
        ComeHome();
        Play("open Setting\nrun 1");
        Assert.Null(GMCtrl.Instance);
        Assert.DoesNotContain(Singletons.Get<Scene>().Objects, static o => o is { Name: "GM", ActiveInHierarchy: true });
        var diamonds = LocalSave.Instance.GetDiamond();
        var level = LocalSave.Instance.GetLevel();
        LocalSave.Instance.base_lg.Item_GMCreateCurrenty(0, 500, 2, 0);
        LocalSave.Instance.base_lg.Item_GMCreateItem(70003, 5, 0);
        LocalSave.Instance.base_lg.Player_GMLevelUp(30);
        LocalSave.Instance.base_lg.Player_GMAddExp(30_000);
        LocalSave.Instance.base_lg.GM_BuildResetUpdateTime();
        LocalSave.Instance.base_lg.Player_BuildOpenBuild(3);
        LocalSave.Instance.base_lg.Baby_BuyGMSetStar(1040101, 50);
        LocalSave.Instance.base_lg.Baby_GMStarCount();
        Play("run 1");
        Assert.Null(LocalSave.Instance.GetPropByID(70003));
        Assert.Equal(0, LocalSave.Instance.GetBuildData(3).Level);
        Assert.Equal(0, LocalSave.Instance.RunData.BabyLevelUpTalentTimes);
        Assert.Equal((diamonds, level), (LocalSave.Instance.GetDiamond(), LocalSave.Instance.GetLevel()));
    }
}
