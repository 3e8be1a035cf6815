using System.Numerics;
using Qel;

namespace Game.Battle;

// The bombs of the room and the cells that their blasts will reach, for the mode in which the hero lays bombs.
public sealed partial class MapCreator
{
    /// <summary>Numbers up to this are blasts; higher ones are things in the room.</summary>
    private const int LastBlast = 10;

    /// <summary>Among how many of the nearest safe cells one is drawn.</summary>
    private const int SafeCandidates = 3;

    private int[,] bombermanRect = new int[0, 0];
    private int[,] bombermanDanger = new int[0, 0];
    private FindPath? bombermanPath;

    /// <summary>Whether a bomb has come or gone, or the dangers were changed, since they were last calculated.</summary>
    private bool areDangersOutdated;

    public void Bomberman_Init()
    {
        bombermanRect = (int[,])tiledata!.Clone();
        bombermanDanger = (int[,])tiledata.Clone();
        bombermanPath = null;
        Bomberman_danger_reset();
    }

    /// <summary>Whether a bomb can be laid at a position.</summary>
    public bool Bomberman_is_empty(Vector3 position)
    {
        var (x, y) = GetRoomXY(position);
        return bombermanRect[x, y] == 0;
    }

    /// <summary>Notes a new bomb. Its blast reaches the given number of cells to each side.</summary>
    public void Bomberman_Use(Vector3 position, int reach) => MarkBomb(position, reach);

    /// <summary>Notes that a bomb is gone.</summary>
    public void Bomberman_Cache(Vector3 position) => MarkBomb(position, 0);

    public void Bomberman_danger_reset()
    {
        areDangersOutdated = true;
        for (var x = 0; x < bombermanDanger.GetLength(0); x++)
            for (var y = 0; y < bombermanDanger.GetLength(1); y++)
                if (bombermanDanger[x, y] <= LastBlast)
                    bombermanDanger[x, y] = 0;
    }

    /// <summary>Calculates the cells of all blasts.</summary>
    public void Bomberman_update_danger()
    {
        Bomberman_danger_reset();
        for (var x = 0; x < bombermanRect.GetLength(0); x++)
            for (var y = 0; y < bombermanRect.GetLength(1); y++)
                if (bombermanRect[x, y] > 0)
                    Bomberman_set_danger(bombermanRect[x, y], x, y);
        if (bombermanPath is null)
        {
            // This path only avoids blasts. DeInit keeps it from reading the obstacles of the next rooms.
            bombermanPath = new();
            bombermanPath.DeInit();
        }

        bombermanPath.Init(bombermanDanger);
        areDangersOutdated = false;
    }

    public void Bomberman_set_danger(int reach, int x, int y)
    {
        areDangersOutdated = true;
        for (var column = Math.Max(0, x - reach); column <= Math.Min(width - 1, x + reach); column++)
            bombermanDanger[column, y] = 1;
        for (var row = Math.Max(0, y - reach); row <= Math.Min(height - 1, y + reach); row++)
            bombermanDanger[x, row] = 1;
    }

    public bool Bomberman_is_danger(int x, int y)
    {
        RefreshDangers();
        return bombermanDanger[x, y] > 0;
    }

    public bool Bomberman_is_danger(RoomCell cell) => Bomberman_is_danger(cell.x, cell.y);

    /// <summary>One of the nearest cells that no blast reaches; any cell when there is none.</summary>
    public RoomCell Bomberman_get_safe_near(Vector3 position)
    {
        var from = GetRoomXY(position);
        RefreshDangers();
        var safe = ListPool<(int Distance, RoomCell Cell)>.Get();
        for (var x = 0; x < width; x++)
            for (var y = 0; y < height; y++)
            {
                if (bombermanDanger[x, y] != 0)
                    continue;
                var across = x - from.x;
                var down = y - from.y;
                safe.Add((across * across + down * down, new(x, y)));
            }

        safe.Sort(static (a, b) => a.Distance.CompareTo(b.Distance));
        var cell = safe.Count == 0 ? RandomRoomXY() : safe[GameLogic.Random(0, Math.Min(safe.Count, SafeCandidates))].Cell;
        ListPool<(int, RoomCell)>.Release(safe);
        return cell;
    }

    /// <summary>A path that no blast crosses, by the dangers as they were last calculated.</summary>
    public List<Grid.NodeItem> Bomberman_find_path(Vector3 startPosition, Vector3 endPosition) =>
        bombermanPath?.FindingPath(startPosition, endPosition) ?? [];

    private void RefreshDangers()
    {
        if (areDangersOutdated)
            Bomberman_update_danger();
    }

    private void MarkBomb(Vector3 position, int reach)
    {
        var (x, y) = GetRoomXY(position);
        bombermanRect[x, y] = reach;
        areDangersOutdated = true;
    }
}
