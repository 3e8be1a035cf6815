namespace LocalServer;

/// <summary>
/// A clock was far ahead, and is right again. What was timed by the wrong one would wait for that day to come, so it counts from now.
/// </summary>
internal static class WrongClock
{
    public static void Forget(GameServer server, Character player)
    {
        var (now, today, run) = ((int)server.Now, server.Now / TimeOfDay.Day, player.Run);
        player.Progress.Day = today;
        player.Progress.FirstDay = Math.Min(player.Progress.FirstDay, today);
        run.MusicData.LastDaily = Math.Min(run.MusicData.LastDaily, today);
        foreach (var building in player.Buildings.List.AsSpan())
        {
            var work = server.Rules.BuildList.GetBuildDictByType(building.BuildType).GetValueOrDefault(building.Level)?.BuildLevelUpTime ?? 0;
            (building.UpdateTime, building.LevelUpTime) = (Math.Min(building.UpdateTime, now), Math.Min(building.LevelUpTime, now + Math.Max(work, 0)));
        }

        foreach (var furnace in run.ProcessBox.ProcessList.AsSpan())
            furnace.CreateTime = Math.Min(furnace.CreateTime, now);
        foreach (var shop in player.Shop.RandShopList.AsSpan())
            shop.LastRandShopTime = Math.Min(shop.LastRandShopTime, server.Now);
        run.UpdateAddVigorTime = Math.Min(run.UpdateAddVigorTime, now);
        (run.LotteryType1FreeTime, run.LotteryType2FreeTime, run.LotteryType3FreeTime) =
            (Math.Min(run.LotteryType1FreeTime, now), Math.Min(run.LotteryType2FreeTime, now), Math.Min(run.LotteryType3FreeTime, now));
    }
}
