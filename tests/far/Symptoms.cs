using ClientLogic.GameCommon;
using Engine;
using Engine.Ui;
using Game.Save;
using Game.Ui;
using Server.Tests;
using static Game.Ui.WindowID;

namespace Far;

/// <summary>What shows that something has gone wrong with an answer, once the line holds.</summary>
public static class Symptoms
{
    /// <summary>Seconds in which all must be well.</summary>
    private const int Patience = 15;

    /// <summary>Records in which the game notes something else than its server, also next to it.</summary>
    private static readonly string[] unlike = ["run.RunIsElite", "run.BeginTime", "run.FirstTime", "run.GuardTribe.StageList"];

    /// <summary>
    /// Records of events. When one has ended, its gifts that nobody has claimed come by letter, and only the server notes that. Only the game
    /// forgets the quests of the day then.
    /// </summary>
    private static readonly Dictionary<string, int[]> eventRecords = new()
    {
        ["run.FestivalBox.FestivalPassportHotSpotBox."] = [GameEvent.Trail],
        ["run.FestivalBox.QuestActivityEndReward"] = [GameEvent.Season],
        ["run.FestivalBox.QuestActivity2EndReward"] = [GameEvent.Season2],
        ["vip.Passport."] = [GameEvent.ElitePass],
        ["vip.Passport2."] = [GameEvent.HighTrail],
        ["vip.SmallFestPassport."] = [GameEvent.Trail],
        ["vip.DyingPassport."] = [GameEvent.Colours],
        ["vip.PassportFineFood."] = [GameEvent.BakeOff],
        ["vip.AccMoney."] = [GameEvent.Market, GameEvent.Market2],
        ["vip.AccMoney2."] = [GameEvent.Lanterns],
        ["vip.AccMoneyNew."] = [GameEvent.Glow],
        ["vip.AccMoneyNew2."] = [GameEvent.GlowOfTheDay],
        ["vip.MoneyData."] = [GameEvent.Torches, GameEvent.Torches2],
        ["vip.MoneyDataEnergy."] = [GameEvent.GlowTorches, GameEvent.GlowTorches2],
        ["vip.MoneyData2."] = [GameEvent.PicnicBasket],
        ["vip.MoneyData3."] = [GameEvent.TorchDays],
        ["vip.MoneyData4."] = [GameEvent.Basket],
        ["vip.MoneyData5."] = [GameEvent.Basket2],
    };

    /// <summary>Those that don't go away by themselves.</summary>
    public static List<string> FindLasting(FarGame game)
    {
        var symptoms = Find(game);
        for (var seconds = 0; seconds < Patience && symptoms.Count > 0; seconds++)
        {
            FarGame.Run(60);
            symptoms = Find(game);
        }

        return symptoms;
    }

    private static List<string> Find(FarGame game)
    {
        if (game.Me is not { } player)
            return ["the player is not in the world"];
        var records = Twins.Differences(player).Except(unlike).Where(static record => !IsOfPastEvent(record));
        List<string> symptoms = [.. records.Select(static record => $"the game shows another {record}")];
        foreach (var window in (WindowID[])[WindowID_NetDoing, WindowID_Mask])
            if (WindowUI.IsWindowOpened(window))
                symptoms.Add($"{window} stays");
        foreach (var node in Singletons.Get<Scene>().Objects)
            if (node.GetComponent<CanvasGroup>() is { Holds: > 0 } || node.GetComponent<Control>() is { IsWaiting: true })
                symptoms.Add($"{node.Path} takes no press any more");
        if (LocalSave.Instance.BattleIn is { Outbox.Count: > 0 and var count })
            symptoms.Add($"{count} requests of a battle never arrive");
        return symptoms;
    }

    private static bool IsOfPastEvent(string record) =>
        eventRecords.Any(entry => record.StartsWith(entry.Key) && !entry.Value.Any(LocalSave.Instance.IsCarnivalOpen));
}
