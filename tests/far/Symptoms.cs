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

    /// <summary>Gifts that nobody has claimed come by letter when their event ends. Only the server notes that.</summary>
    private static readonly string[] giftsOfEvents = ["AccReward", "AccBigReward", "EndReward"];

    /// <summary>The quests of the trail. When it ends at midnight, only the game forgets those of the day.</summary>
    private const string TrailQuests = "run.FestivalBox.FestivalPassportHotSpotBox.HotSpotList";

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
        var records = Twins.Differences(player).Except(unlike).Where(static record => !giftsOfEvents.Any(record.EndsWith)).ToList();
        if (!LocalSave.Instance.IsCarnivalOpen(GameEvent.Trail))
            records.Remove(TrailQuests);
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
}
