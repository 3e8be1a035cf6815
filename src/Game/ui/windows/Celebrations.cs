using Game.Core;
using Mvc.Patterns;

namespace Game.Ui;

/// <summary>Each building that is ready is celebrated: one after the other, and behind what greets the player.</summary>
public static class Celebrations
{
    private static bool IsFree => !WindowUI.IsWindowOpened(WindowID.WindowID_BuildSuccess) && !ApplicationEvent.IsGreeting;

    public static void Add(int building)
    {
        if (BuildSuccessProxy.Given is null)
            Facade.Instance.RegisterProxy(new BuildSuccessProxy(new()));
        BuildSuccessProxy.Given!.Next.Enqueue(building);
        ShowNext();
    }

    /// <summary>Tells whether there was one that waited.</summary>
    public static bool ShowNext()
    {
        if (BuildSuccessProxy.Given is not { } ready || !IsFree || !ready.Next.TryPeek(out var building))
            return false;
        ready.mBuildType = building;
        // In a battle it cannot open, and waits for the way home.
        return WindowUI.ShowWindow(WindowID.WindowID_BuildSuccess) && ready.Next.TryDequeue(out _);
    }
}
