using Engine;
using Game.Ui;

namespace Presses;

/// <summary>Notes each window that a player meets, from the start of the game on, and the way on which he met it.</summary>
public static class Diary
{
    /// <summary>Windows that the game does not count, and tells nobody of.</summary>
    private static readonly List<WindowID> quiet = [];

    /// <summary>Where he is: what he has pressed since he was at home.</summary>
    public static List<string> Way { get; } = [];

    public static Dictionary<WindowID, string> Met { get; } = [];

    /// <summary>For each game that begins.</summary>
    public static void Begin()
    {
        quiet.Clear();
        quiet.AddRange(UIResourceDefine.Ids.Where(static id =>
            UIResourceDefine.GetWindowData(id)!.State == WindowState.Uncounted && !Met.ContainsKey(id)));
        WindowUI.OnInGameWindowOpen += static (id, _) => Note(id);
        Singletons.Get<GameLoop>().AfterFrame += static () => quiet.FindAll(WindowUI.IsWindowOpened).ForEach(Note);
    }

    private static void Note(WindowID id)
    {
        Met.TryAdd(id, string.Join(" > ", Way));
        quiet.Remove(id);
    }
}
