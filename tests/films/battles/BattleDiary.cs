using Engine;
using Game.Battle;
using Game.Ui;

namespace Films;

/// <summary>What happens in a battle, so that a fault can be told with what came before it.</summary>
public sealed class BattleDiary
{
    private static readonly WindowID[] pages =
        [WindowID.WindowID_Main, WindowID.WindowID_BattleLoad, WindowID.WindowID_BattleReborn, WindowID.WindowID_GameOver];

    private readonly List<(int Frame, string What)> entries = [];
    private HashSet<WindowID> windows = [];
    private Dictionary<EntityBase, int> fighters = [];
    private int frame;

    /// <summary>0 at home.</summary>
    public int Room { get; private set; }

    /// <summary>The frames in which the whole picture becomes another: at results, revivals and curtains, and on the way home.</summary>
    public List<int> Turns { get; } = [];

    public void Note(string what) => entries.Add((frame, what));

    /// <summary>The last things that had happened until a frame, with how many frames before it.</summary>
    public string TellUntil(int last)
    {
        const int Told = 3;
        return string.Join(", ", entries.Where(entry => entry.Frame <= last).TakeLast(Told).Select(entry => $"{entry.What} {last - entry.Frame}"));
    }

    public void LookAround(int frame)
    {
        this.frame = frame;
        var windowsNow = WindowUI.mAllList.ToHashSet();
        foreach (var window in windows.Except(windowsNow))
            NoteWindow(window, "closes");
        foreach (var window in windowsNow.Except(windows))
            NoteWindow(window, "opens");
        windows = windowsNow;
        var room = GameLogic.InGame ? GameLogic.Release.Mode?.RoomGenerate?.GetCurrentRoomID() ?? 0 : 0;
        if (room != Room)
            Note($"room {room}");
        Room = room;
        var fightersNow = GameLogic.InGame ? FindFighters() : [];
        foreach (var (fighter, number) in fighters)
            if (!fightersNow.ContainsKey(fighter))
                Note($"{number} falls");
        foreach (var (fighter, number) in fightersNow)
            if (!fighters.ContainsKey(fighter))
                Note($"{number} comes");
        fighters = fightersNow;
    }

    private void NoteWindow(WindowID window, string what)
    {
        Note($"{window.ToString().Replace("WindowID_", "")} {what}");
        if (pages.Contains(window))
            Turns.Add(frame);
    }

    private static Dictionary<EntityBase, int> FindFighters() => GameLogic.Release.Entity.m_EntityAllList.Values
        .Where(static fighter => fighter.Exists() && !fighter.GetIsDead()).ToDictionary(static fighter => fighter, static fighter => fighter.ClassID);
}
