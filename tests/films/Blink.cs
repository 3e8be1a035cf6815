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

    /// <summary>As long as a window fades.</summary>
    private const int MostFramesOfWindow = 9;

    /// <summary>A fiftieth of the camera's picture.</summary>
    private const int FewestCells = 70;

    /// <summary>How far apart two colours are when everybody sees the difference.</summary>
    private const float Difference = 40;

    private const float VeilOpacity = 0.78f;

    /// <summary>All lies beneath such a veil while a window is open.</summary>
    private static readonly Vector3 veil = new(44, 26, 66);

    /// <summary>Whether it is large enough for everybody to see it.</summary>
    public bool IsSeen => Cells.Length >= FewestCells;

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

    /// <summary>
    /// Whether a colour changes at once. One that fades changes just before or afterwards, too, though not as much: where many layers fade
    /// together, they do most of it in one frame.
    /// </summary>
    private static bool IsCut(ReadOnlySpan<Vector3> colours, int frame)
    {
        const float softShare = 0.25f;
        var change = ChangeIn(colours, frame);
        return change > Difference && Math.Max(ChangeIn(colours, frame - 1), ChangeIn(colours, frame + 1)) < softShare * change;

        static float ChangeIn(ReadOnlySpan<Vector3> colours, int frame) =>
            frame <= 0 || frame >= colours.Length ? 0 : Vector3.Distance(colours[frame - 1], colours[frame]);
    }

    /// <summary>
    /// The frames in which something is seen that comes at once in a frame and goes soon, or that has come shortly before and is gone at once.
    /// </summary>
    private static (int First, int Last)? FindSpan(ReadOnlySpan<Vector3> colours, int cut)
    {
        var before = colours[cut - 1];
        var after = colours[cut];
        var end = colours[Math.Min(cut + MostFrames, colours.Length - 1)];
        var last = cut - 1;
        while (last + 1 < colours.Length && IsForeign(colours[last + 1], before, end))
            last++;
        if (IsShort(last - cut + 1, IsCut(colours, last + 1)))
            return (cut, last);

        var start = colours[Math.Max(cut - 1 - MostFrames, 0)];
        var first = cut;
        while (first > 0 && IsForeign(colours[first - 1], start, after))
            first--;
        return IsShort(cut - first, IsCut(colours, first)) ? (first, cut - 1) : null;
    }

    /// <summary>What comes or goes softly at one end belongs to a window that opens or closes, or else to a show that takes its time.</summary>
    private static bool IsShort(int frames, bool hasTwoCuts) => frames >= FewestFrames && frames <= (hasTwoCuts ? MostFrames : MostFramesOfWindow);

    /// <summary>
    /// Whether a colour is no mixture of two others, with or without a veil that comes or goes meanwhile, and neither stays beneath such a veil
    /// nor has lain there. The further the two are apart, the less it strikes the eye.
    /// </summary>
    private static bool IsForeign(Vector3 colour, Vector3 before, Vector3 after)
    {
        const float tolerance = 0.25f;
        var change = Vector3.Distance(before, after);
        var least = Difference + tolerance * change;
        if (DistanceToLine(colour, before, after) <= least)
            return false;
        return change <= Difference
            || (DistanceToTriangle(colour, before, after, veil) > least && !IsVeiled(after, colour) && !IsVeiled(before, colour));
    }

    private static bool IsVeiled(Vector3 colour, Vector3 bare) => Vector3.Distance(colour, Vector3.Lerp(bare, veil, VeilOpacity)) < Difference;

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
