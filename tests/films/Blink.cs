using System.Numerics;

namespace Films;

/// <summary>
/// Something that is seen for a few frames only, and belongs neither to what was there before nor to what comes afterwards. What fades is a
/// mixture of both, what flashes up is not.
/// </summary>
/// <param name="First">The first frame in which it is seen.</param>
/// <param name="Last">The last one.</param>
/// <param name="Cells">Where it is seen, as numbers of <see cref="Shot.Cells"/>.</param>
public sealed record Blink(int First, int Last, int[] Cells)
{
    /// <summary>Nobody sees what is gone in the next frame, and what stays longer is no blink.</summary>
    private const int FewestFrames = 2, MostFrames = 15;

    /// <summary>How many cells change together when everybody sees it.</summary>
    private const int FewestCells = 24;

    /// <summary>How far apart two colours are when everybody sees the difference.</summary>
    private const float Difference = 40;

    /// <summary>All lies beneath such a veil while a window is open.</summary>
    private static readonly Vector3 veil = new(35, 20, 70);

    /// <summary>All that blinks in pictures of frames that follow each other, the largest first.</summary>
    public static List<Blink> FindAll(IReadOnlyList<Shot> shots)
    {
        var blinks = new Dictionary<(int Frame, bool HasCome), List<(int Cell, int First, int Last)>>();
        var colours = new Vector3[shots.Count];
        for (var cell = 0; cell < shots[0].Cells.Length; cell++)
        {
            for (var frame = 0; frame < colours.Length; frame++)
                colours[frame] = shots[frame].Cells[cell];
            for (var frame = 1; frame < colours.Length; frame++)
                if (IsCut(colours, frame) && FindSpan(colours, frame) is { } span)
                {
                    var key = (frame, span.First == frame);
                    if (!blinks.TryGetValue(key, out var cells))
                        blinks[key] = cells = [];
                    cells.Add((cell, span.First, span.Last));
                }
        }

        return
        [
            .. from cells in blinks.Values
               where cells.Count >= FewestCells
               orderby cells.Count descending
               select new Blink(cells.Min(static cell => cell.First), cells.Max(static cell => cell.Last), [.. cells.Select(static cell => cell.Cell)]),
        ];
    }

    /// <summary>Whether enough changes between two pictures for everybody to see it.</summary>
    public static bool IsChange(Shot before, Shot after) =>
        before.Cells.Zip(after.Cells).Count(static cell => Vector3.Distance(cell.First, cell.Second) > Difference) >= FewestCells;

    /// <summary>Whether a colour changes at once. One that fades changes nearly as much just before or afterwards.</summary>
    private static bool IsCut(ReadOnlySpan<Vector3> colours, int frame)
    {
        var change = ChangeIn(colours, frame);
        return change > Difference && change - Math.Max(ChangeIn(colours, frame - 1), ChangeIn(colours, frame + 1)) > Difference;

        static float ChangeIn(ReadOnlySpan<Vector3> colours, int frame) =>
            frame <= 0 || frame >= colours.Length ? 0 : Vector3.Distance(colours[frame - 1], colours[frame]);
    }

    /// <summary>
    /// The frames in which something is seen that comes at once in a frame and goes soon, or that has come shortly before and is gone at once.
    /// </summary>
    private static (int First, int Last)? FindSpan(ReadOnlySpan<Vector3> colours, int cut)
    {
        var (before, after) = (colours[cut - 1], colours[cut]);
        var end = colours[Math.Min(cut + MostFrames, colours.Length - 1)];
        var last = cut - 1;
        while (last + 1 < colours.Length && IsForeign(colours[last + 1], before, end))
            last++;
        if (last - cut + 1 >= FewestFrames)
            return (cut, last);

        var start = colours[Math.Max(cut - 1 - MostFrames, 0)];
        var first = cut;
        while (first > 0 && IsForeign(colours[first - 1], start, after))
            first--;
        return cut - first >= FewestFrames ? (first, cut - 1) : null;
    }

    /// <summary>Whether a colour is no mixture of two others, with or without a veil that comes or goes meanwhile.</summary>
    private static bool IsForeign(Vector3 colour, Vector3 before, Vector3 after)
    {
        var mayBeVeiled = Vector3.Distance(before, after) > Difference;
        return DistanceToLine(colour, before, after) > Difference && !(mayBeVeiled && DistanceToTriangle(colour, before, after, veil) <= Difference);
    }

    private static float DistanceToLine(Vector3 point, Vector3 from, Vector3 to)
    {
        var way = to - from;
        var part = way == default ? 0 : Math.Clamp(Vector3.Dot(point - from, way) / way.LengthSquared(), 0, 1);
        return Vector3.Distance(point, from + part * way);
    }

    private static float DistanceToTriangle(Vector3 point, Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        if (IsInside(a, b) && IsInside(b, c) && IsInside(c, a))
            return MathF.Abs(Vector3.Dot(point - a, Vector3.Normalize(normal)));
        return MathF.Min(DistanceToLine(point, a, b), MathF.Min(DistanceToLine(point, b, c), DistanceToLine(point, c, a)));

        bool IsInside(Vector3 from, Vector3 to) => Vector3.Dot(Vector3.Cross(to - from, point - from), normal) > 0;
    }
}
