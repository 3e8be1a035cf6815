namespace LocalServer;

/// <summary>Corrects the times and days of a player, after the machine's clock was ahead and has been set right.</summary>
internal static class WrongClock
{
    /// <summary>
    /// Sets times that lie in the future to the present time. They would hold up his buildings, furnaces, keys, shops and videos until then.
    /// </summary>
    public static void CorrectTimes(GameServer server, Character player)
    {
        var now = (int)server.Now;
        var run = player.Run;
        player.Memory.Harvested = Math.Min(player.Memory.Harvested, server.Now);
        foreach (var building in player.Buildings.List.AsSpan())
        {
            var buildSeconds = server.Rules.BuildList.GetBuildDictByType(building.BuildType)
                .GetValueOrDefault(building.Level)?.BuildLevelUpTime ?? 0;
            building.UpdateTime = Math.Min(building.UpdateTime, now);
            building.LevelUpTime = Math.Min(building.LevelUpTime, now + Math.Max(buildSeconds, 0));
        }

        foreach (var furnace in run.ProcessBox.ProcessList.AsSpan())
            furnace.CreateTime = Math.Min(furnace.CreateTime, now);
        foreach (var shop in player.Shop.RandShopList.AsSpan())
            shop.LastRandShopTime = Math.Min(shop.LastRandShopTime, server.Now);
        run.UpdateAddVigorTime = Math.Min(run.UpdateAddVigorTime, now);
        run.LotteryType1FreeTime = Math.Min(run.LotteryType1FreeTime, now);
        run.LotteryType2FreeTime = Math.Min(run.LotteryType2FreeTime, now);
        run.LotteryType3FreeTime = Math.Min(run.LotteryType3FreeTime, now);
        for (byte kind = 0; kind < run.FreeStoneRefreshTime.GetMaxNum(); kind++)
            run.FreeStoneRefreshTime.Set(kind, Math.Min(run.FreeStoneRefreshTime[kind], now));
        foreach (var card in player.Vip.MonthCardList.GetBuf())
            card.ActiveTime = NotAfter(server.Now, card.ActiveTime);
        var slots = player.Settings.CustomData;
        slots[PlayerSlot.LastVideo] = Math.Min(slots[PlayerSlot.LastVideo], now);
    }

    /// <summary>Lets the player's days begin anew, since his last one lies far in the future.</summary>
    public static void CorrectDays(GameServer server, Character player)
    {
        server.FindOpenTime();
        var today = server.Now / TimeOfDay.Day;
        player.SignIns.SevenResetTime = Math.Min(player.SignIns.SevenResetTime, today);
        player.SignIns.LaceWeddingResetTime = Math.Min(player.SignIns.LaceWeddingResetTime, today);
        player.Progress.Day = today;
        Offers.CorrectLaterTimes(server, player);
        player.Progress.FirstDay = Math.Min(player.Progress.FirstDay, today);
        player.Run.MusicData.LastDaily = Math.Min(player.Run.MusicData.LastDaily, today);
        var firstCharge = player.Vip.FirstCharge;
        firstCharge.LastFirstChargeRewardTime = NotAfter(today, firstCharge.LastFirstChargeRewardTime);
        foreach (var card in player.Vip.MonthCardList.GetBuf())
            card.LastRewardTime = NotAfter(today, card.LastRewardTime);
        Leaves.CorrectLaterDays(server, today);
    }

    /// <summary>A time or a day that is not later than now. uint.MaxValue stands for never, and stays.</summary>
    private static uint NotAfter(uint now, uint time) => time == uint.MaxValue ? time : Math.Min(time, now);
}
