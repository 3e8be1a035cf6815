using Game.Battle;
using Game.Core;
using Game.Save;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>
/// Celebrates buildings that are ready, one after another. The windows that greet the player come first, and so do the words of
/// the chief, and a button that the guide points at: nothing else could be pressed.
/// </summary>
public static class Celebrations
{
    /// <summary>The map, and the windows in which buildings are raised.</summary>
    private static readonly WindowID[] villageWindows =
    [
        WindowID.WindowID_Main, WindowID.WindowID_TribeInfo, WindowID.WindowID_TribeBuildInfo,
        WindowID.WindowID_MainHouse, WindowID.WindowID_WoodHouse, WindowID.WindowID_StoneHouse, WindowID.WindowID_FoodHouse,
        WindowID.WindowID_Aggregation, WindowID.WindowID_WarriorBattalion,
    ];

    /// <summary>Whether the player is busy with something else than the village. No news of a building interrupts him there.</summary>
    public static bool IsPlayerElsewhere => !WindowUI.AreOnlyOpenAtHome(villageWindows);

    /// <summary>Whether a building is being celebrated, or waits for that. Its lesson comes afterwards.</summary>
    public static bool IsDue =>
        WindowUI.IsWindowOpened(WindowID.WindowID_BuildSuccess) || BuildSuccessProxy.Arguments is { Next.Count: > 0 };

    private static bool CanCelebrate =>
        !WindowUI.IsWindowOpened(WindowID.WindowID_BuildSuccess) && !WindowUI.IsWindowOpened(WindowID.WindowID_BattleLoad)
        && !WaitingOffers.IsPlayerPassing && !ApplicationEvent.IsGreeting && !LocalSave.Instance.IsGuideNow && LocalSave.Instance.ShowUpLevel < 1
        && !GameLogic.Hold.Guide.IsChiefSpeaking && !IsPlayerElsewhere;

    public static void Add(int building)
    {
        if (BuildSuccessProxy.Arguments is null)
            Facade.Instance.RegisterProxy(new BuildSuccessProxy(new()));
        BuildSuccessProxy.Arguments!.Next.Add(building);
        ShowNext();
    }

    /// <summary>
    /// Takes those that wait and have only grown, to be named in the window that is open. A new one gets a window of its own, since its
    /// lesson comes afterwards.
    /// </summary>
    public static List<int> TakeGrown()
    {
        var waiting = BuildSuccessProxy.Arguments?.Next ?? [];
        var grown = waiting.FindAll(HasGrown);
        waiting.RemoveAll(HasGrown);
        return grown;

        static bool HasGrown(int building) => LocalSave.Instance.GetBuildData(building).Level > 1;
    }

    /// <summary>Celebrates the next building; false when none is waiting, or when it cannot be celebrated now.</summary>
    public static bool ShowNext()
    {
        if (BuildSuccessProxy.Arguments is not { } ready || !CanCelebrate || ready.Next is not [var building, ..])
            return false;
        ready.mBuildType = building;
        // During a battle the window does not open. The building then waits until the player is home.
        if (!WindowUI.ShowWindow(WindowID.WindowID_BuildSuccess))
            return false;
        ready.Next.Remove(building);
        return true;
    }
}
