namespace LocalServer;

/// <summary>
/// Corrects the times of a player, after the machine's clock was far ahead and has been set right. Times in the future would hold up his
/// buildings, furnaces and shops until then, so they are set to the present time.
/// </summary>
internal static class WrongClock
{
    public static void CorrectTimes(GameServer server, Character player)
    {
        server.FindOpenTime();
        var now = (int)server.Now;
        var today = server.Now / TimeOfDay.Day;
        var run = player.Run;
        player.Progress.Day = today;
        player.Progress.FirstDay = Math.Min(player.Progress.FirstDay, today);
        player.Memory.Harvested = Math.Min(player.Memory.Harvested, server.Now);
        run.MusicData.LastDaily = Math.Min(run.MusicData.LastDaily, today);
        foreach (var building in player.Buildings.List.AsSpan())
        {
            var buildSeconds = server.Rules.BuildList.GetBuildDictByType(building.BuildType)
                .GetValueOrDefault(building.Level)?.BuildLevelUpTime ?? 0;
            building.UpdateTime = Math.Min(building.UpdateTime, now);
            building.LevelUpTime = Math.Min(building.LevelUpTime, now + Math.Max(buildSeconds, 0));
        }

        foreach (var furnace in run.ProcessBox.ProcessList.AsSpan())
            furnace.CreateTime = Math.Min(furnace.CreateTime, now);
        CorrectPurchaseTimes(server, player);
    }

    private static void CorrectPurchaseTimes(GameServer server, Character player)
    {
        var now = (int)server.Now;
        var today = server.Now / TimeOfDay.Day;
        var run = player.Run;
        foreach (var shop in player.Shop.RandShopList.AsSpan())
            shop.LastRandShopTime = Math.Min(shop.LastRandShopTime, server.Now);
        run.UpdateAddVigorTime = Math.Min(run.UpdateAddVigorTime, now);
        run.LotteryType1FreeTime = Math.Min(run.LotteryType1FreeTime, now);
        run.LotteryType2FreeTime = Math.Min(run.LotteryType2FreeTime, now);
        run.LotteryType3FreeTime = Math.Min(run.LotteryType3FreeTime, now);
        for (byte kind = 0; kind < run.FreeStoneRefreshTime.GetMaxNum(); kind++)
            run.FreeStoneRefreshTime.Set(kind, Math.Min(run.FreeStoneRefreshTime[kind], now));

        var firstCharge = player.Vip.FirstCharge;
        firstCharge.LastFirstChargeRewardTime = NotAfterNow(firstCharge.LastFirstChargeRewardTime, today);
        foreach (var card in player.Vip.MonthCardList.GetBuf())
        {
            card.ActiveTime = NotAfterNow(card.ActiveTime, server.Now);
            card.LastRewardTime = NotAfterNow(card.LastRewardTime, today);
        }
        Leaves.CorrectLaterDays(server, today);

        // uint.MaxValue stands for never.
        static uint NotAfterNow(uint time, uint now) => time == uint.MaxValue ? time : Math.Min(time, now);
    }
}
