using Game.Battle;

namespace Save.Tests;

/// <summary>What a battle knows of itself before anybody fights.</summary>
public sealed class BattleStateTests : SaveTest
{
    private static BattleModuleData Battle => GameLogic.Hold.BattleData;

    [Fact]
    public void Windows_over_a_battle_pause_it_until_the_last_has_closed()
    {
        GameLogic.SetPause(false);
        GameLogic.SetPause(true);
        GameLogic.SetPause(true);
        GameLogic.SetPause(false);
        Assert.True(GameLogic.Paused);
        Assert.Equal(0, Engine.GameTime.Scale);
        GameLogic.ResetPause();
        Assert.False(GameLogic.Paused);
        Assert.Equal(1, Engine.GameTime.Scale);
    }

    [Fact]
    public void A_stage_is_never_beyond_what_the_player_has_reached()
    {
        Player.Init();
        var last = TableTool.LocalModelManager.Instance.Stage_Level_stagechapter.GetMaxChapter(0);
        Assert.True(last >= 1);
        Battle.Level_CurrentStage = last + 1;
        Assert.Equal(0, Player.CustomData[315]);
        Player.CustomData[315] = 8;
        Assert.Equal(1, Battle.Level_CurrentStage);
        Player.SetHeroMode(3);
        Player.CustomData[368] = 4;
        Assert.Equal(4, Battle.Level_CurrentStage);
    }

    [Fact]
    public void Bosses_share_a_bar()
    {
        Assert.Equal(0, Battle.GetBossHPPercent());
        Battle.AddBossMaxHP(300);
        Battle.AddBossMaxHP(100);
        Battle.BossChangeHP(-100);
        Assert.Equal(0.75f, Battle.GetBossHPPercent());
        Battle.BossChangeHP(-300);
        Assert.Equal(0, Battle.GetBossHPPercent());
    }

    [Fact]
    public void Hits_count_up_to_a_room()
    {
        foreach (var room in new[] { 1, 2, 2, 3 })
            Battle.AddHittedCount(room);
        Assert.Equal((3, 4), (Battle.GetHittedCount(2), Battle.GetHittedCount()));
    }

    [Fact]
    public void Hits_behind_the_last_room_of_a_feat_do_it_no_harm()
    {
        const int SixHitsInThreeRooms = 3001;
        Game.Catalogue.Register();
        var condition = Player.Achieve_Get(SixHitsInThreeRooms).mCondition!;
        for (var hit = 0; hit < 7; hit++)
            Battle.AddHittedCount(4);
        Assert.True(condition.IsFinish());
        for (var hit = 0; hit < 7; hit++)
            Battle.AddHittedCount(3);
        Assert.False(condition.IsFinish());
    }

    [Theory]
    [InlineData(9, FoodOneType.eGold01)]
    [InlineData(10, FoodOneType.eGold02)]
    [InlineData(1000, FoodOneType.eGold04)]
    public void Much_gold_looks_big(int amount, FoodOneType look) =>
        Assert.Equal(look, new BattleDropData(FoodType.eGold, amount).childtype);

    [Fact]
    public void Each_battle_begins_afresh()
    {
        Battle.InitShop();
        Battle.SetFirstShopBuy(1);
        Battle.AddKillBoss(3001);
        Battle.SetWin(false);
        GameLogic.Hold.BattleDataReset();
        Assert.Equal((false, true, 0, true), (Battle.GetFirstShopBuy(1), Battle.GetFirstShopBuy(2), Battle.GetKillBoss(), Battle.Win));
    }

    [Fact]
    public void A_battle_leaves_nothing_behind()
    {
        var goods = GameLogic.Release.GoodsCache;
        var bullets = GameLogic.Release.Bullet;
        GameLogic.Release.Release();
        Assert.Same(goods, GameLogic.Release.GoodsCache);
        Assert.NotSame(bullets, GameLogic.Release.Bullet);
        Assert.Null(GameLogic.Self);
    }
}
