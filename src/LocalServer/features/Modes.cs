using ClientLogic.GameCommon;
using Game.Save;
using TableTool;
using static ClientLogic.GameCommon.STATION_TYPE;

namespace LocalServer;

/// <summary>What each way to fight asks of the player: the stages that are open to him, and the price of a battle.</summary>
internal static class Modes
{
    /// <summary>The stage that the player asks for, if he has come so far.</summary>
    public static int Stage(Request r, int mode, byte argument)
    {
        var run = r.Player.Run;
        if (mode == Realm.Mode)
            return r.Server.Rules.Gods_Punish.GetBeanById(run.GetCurWeeks(mode))?.StageID is { } dream ? r.Number(argument, dream, dream) : throw new Refusal(RefusalCode.Closed, "no dream was chosen");
        if (r.Server.Rules.CarnivalWeeks.GetConf(mode, run.GetCurWeeks(mode)) is not { } week)
            throw new Refusal(RefusalCode.Argument, $"mode {mode} is closed");
        var first = Math.Max(1, week.BeginStageIndex);
        return r.Number(argument, first, HasChapters(mode) ? Math.Clamp(run.GetCurWeeksInfo(mode).CurStage, first, week.MaxStage) : week.MaxStage);
    }

    /// <summary>Whether its stages open one after the other.</summary>
    public static bool HasChapters(int mode) => Station.IsChapter(mode) || Station.IsSeason(mode);

    /// <summary>Takes what a battle costs, and counts it.</summary>
    public static void Enter(Request r, int mode, int stage)
    {
        var run = r.Player.Run;
        SeasonRuns.Begin(r, mode);
        switch ((STATION_TYPE)mode)
        {
            case SECRET:
                PayRealm(r);
                break;
            case FESTIVAL:
                PayGame(r, run.FestivalBox.FesivalGameTimes, Tuning.FestivalFree, Tuning.FestivalPrices);
                run.FestivalBox2.FesivalGameTimes = ++run.FestivalBox.FesivalGameTimes;
                break;
            case IMMORTAL:
                PayGame(r, run.FestivalBox.SeasonPreFesivalGameTimes, Tuning.EveFree, Tuning.EvePrices);
                run.FestivalBox2.SeasonPreFesivalGameTimes = ++run.FestivalBox.SeasonPreFesivalGameTimes;
                break;
            case SEASON or SEASON2 when run.QuestActivityGameTimes++ == 0:
            case TRAINING:
                break;
            case GUARD_TRIBE or GUARD_TRIBE2:
                Defence.Enter(r, mode);
                break;
            default:
                Stamina.Grow(r);
                r.Pay(Currency.Stamina, r.Server.Constant(Tuning.BattleStamina));
                break;
        }

        if (run.AddWeeksInfo(mode, run.GetCurWeeks(mode)) >= 0)
            run.GetCurWeeksInfo(mode).CurStage = stage;
    }

    /// <summary>Returns the keys for a chapter in which nobody has set foot.</summary>
    public static void GiveBack(Request r, int mode)
    {
        if (Station.IsChapter(mode))
            r.Earn(Currency.Stamina, r.Server.Constant(Tuning.BattleStamina));
    }

    /// <summary>A key, unless a free visit is left today, also from the souls of pets; diamonds when there is none.</summary>
    private static void PayRealm(Request r)
    {
        var run = r.Player.Run;
        if (run.IsSecretFreeTime(r.Server.Now))
        {
            run.SecretFreeTime = (int)(r.Server.Now - r.Server.Now % TimeOfDay.Day);
            return;
        }

        if (run.BabyData.BabySecretTimes < new PetSouls(r.Server.Rules, run.BabyData).UseOf(PetSouls.FreeDreams))
        {
            run.BabyData.BabySecretTimes++;
            return;
        }

        var (key, count) = (r.Server.Constant(Tuning.RealmKey), r.Server.Constant(Tuning.RealmKeys));
        if (r.Player.Bag.GetItemCount((uint)key) >= count)
            Goods.Take(r, key, count);
        else
            r.Pay(Currency.Diamonds, r.Server.Constant(Tuning.RealmPrice(run.SecretPayTimes++)));
    }

    private static void PayGame(Request r, int played, [IdOf("Config_config")] int free, [IdOf("Config_config")] int prices)
    {
        if (played < r.Server.Constant(free))
            return;
        var list = r.Server.Rules.Config_config.GetValueList(prices);
        var paid = played - r.Server.Constant(free);
        if (paid >= list.Count)
            throw new Refusal(RefusalCode.SoldOut, $"{played} games were played today");
        r.Pay(Currency.Diamonds, list[paid]);
    }
}
