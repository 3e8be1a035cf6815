using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Engine.Ui;
using Game.Battle;
using Game.Ui;

namespace Films;

/// <summary>Looks at every picture and text of the windows which nothing covers.</summary>
public sealed partial class ScreenWatch(Action<Glimpse> tell)
{
    private const float LeastAlpha = 0.2f;

    /// <summary>How much there has to be of a page for nobody to notice what comes beneath it.</summary>
    private const float CoveringAlpha = 0.3f;

    /// <summary>How far something has to leap, in units, for a player to see it.</summary>
    private const float SmallStep = 8;

    /// <summary>How far from its place something may come back when it has only blinked.</summary>
    private const float SamePlace = 40;

    /// <summary>The frames behind full pages, through which nothing shines.</summary>
    private static readonly string[] walls = ["curtain", "victory"];

    private readonly UiScreen screen = Singletons.Get<UiScreen>();
    private readonly Scene scene = Singletons.Get<Scene>();
    private readonly Dictionary<Graphic, Sight> sights = [];

    /// <summary>What is seen in this frame, the lowest first.</summary>
    private readonly List<(Graphic Graphic, Look Look)> seen = [];

    private int frame;

    /// <summary>Whether a page or the curtain hides the world.</summary>
    public bool IsWorldHidden { get; private set; }

    public void LookAround()
    {
        frame++;
        IsWorldHidden = false;
        seen.Clear();
        var canvases = scene.Objects.Where(static node => node.ActiveInHierarchy)
            .Select(static node => node.GetComponent<Canvas>()).OfType<Canvas>().Where(StandsAlone).OrderBy(static canvas => canvas.Order);
        foreach (var canvas in canvases.ToList())
            Collect(canvas.SceneObject, CanvasGroup.AlphaOf(canvas.SceneObject));
        foreach (var (graphic, look) in seen)
            Note(graphic, look);
        foreach (var (graphic, sight) in sights)
            if (sight.LastFrame < frame)
                NoteAbsence(graphic, sight);
    }

    private static bool StandsAlone(Canvas canvas) => canvas.IsRoot || canvas.OverridesSorting;

    private void Collect(SceneObject node, float alpha)
    {
        if (node.GetComponent<Graphic>() is { IsRunning: true } graphic)
            Collect(graphic, alpha * graphic.Color.A);
        for (var i = 0; i < node.Transform.ChildCount; i++)
        {
            var child = node.Transform.GetChild(i).SceneObject;
            var group = child.GetComponent<CanvasGroup>();
            var childAlpha = alpha * (group is { IsRunning: true } ? group.Alpha : 1);
            if (!child.ActiveInHierarchy || childAlpha < LeastAlpha || child.GetComponent<Canvas>() is { } canvas && StandsAlone(canvas)
                || IsLive(child))
                continue;
            if (group is { IsStill: true })
                Keep(child.Transform);
            else
                Collect(child, childAlpha);
        }
    }

    private void Collect(Graphic graphic, float alpha)
    {
        var text = graphic switch
        {
            Label label => label.Text,
            Image image => image.Sprite?.Name ?? "plain",
            _ => graphic.GetType().Name,
        };
        var area = graphic.Rect.ScreenRect;
        var isOnScreen = area.Overlaps(new(-screen.Size / 2, screen.Size / 2));
        if (alpha < LeastAlpha || text.Length == 0 || !isOnScreen)
            return;
        if (alpha > CoveringAlpha && walls.Contains(text) && area.Size.Y >= screen.Height)
        {
            seen.Clear();
            IsWorldHidden = true;
        }

        seen.Add((graphic, new(text, alpha, area)));
    }

    /// <summary>What answers each step of the hero, the monsters and the thumb may come and go with them.</summary>
    private static bool IsLive(SceneObject node) => node.Name is "ArrowTip" or "EventEmoji" || node.Components.Any(static component =>
        component is HpSlider or HPChanger or BuffIconCtrl or ScrollCircle or ProgressCtrl);

    /// <summary>A window that vanishes is still seen as it was.</summary>
    private void Keep(Transform window)
    {
        foreach (var (graphic, sight) in sights)
            if (sight.LastFrame == frame - 1 && IsBelow(graphic.Transform, window))
            {
                sight.LastFrame = frame;
                NoteContent(sight, sight.Content.Now);
            }
    }

    private static bool IsBelow(Transform? node, Transform top)
    {
        while (node is not null && node != top)
            node = node.Parent;
        return node == top;
    }

    private void Note(Graphic graphic, Look look)
    {
        if (!sights.TryGetValue(graphic, out var sight))
            sights[graphic] = sight = new(graphic.SceneObject.Path);
        var hasComeBack = sight.LastFrame < frame - 1;
        if (hasComeBack)
            sight.ComeBack();
        sight.LastFrame = frame;
        NoteContent(sight, (look.Text, look.Alpha));
        if (sight.Corner.Add(look.Area.Min) && IsLeap(sight.Corner))
            Tell(sight, sight.Corner, $"leaps from {sight.Corner.Between:0} to {sight.Corner.Now:0}");
        // A bar may get shorter at any time: one end stays where it is, and so does its height.
        if (sight.Size.Add(look.Area.Size) && IsLeap(sight.Size) && sight.Size.Between.Y != sight.Size.Now.Y)
            Tell(sight, sight.Size, $"changes its size from {sight.Size.Between:0} to {sight.Size.Now:0}");
    }

    private void NoteAbsence(Graphic graphic, Sight sight)
    {
        const int Forgotten = 40;
        NoteContent(sight, default);
        if (frame - sight.LastFrame > Forgotten)
            sights.Remove(graphic);
    }

    private void NoteContent(Sight sight, (string? Text, float Alpha) content)
    {
        if (!sight.Content.Add(content))
            return;
        var before = sight.Content.Before.Text;
        var between = sight.Content.Between.Text;
        var now = sight.Content.Now.Text;
        if (between is null)
        {
            if (before == now && Vector2.Distance(sight.PlaceBefore, sight.Corner.Now) < SamePlace)
                Tell(sight, sight.Content, $"'{now}' is gone");
        }
        else if (now is null)
        {
            // What was there before may show at last what has become of it.
            if (before is null)
                Tell(sight, sight.Content, $"'{between}' flashes up");
        }
        else if (between != now && !IsCount(before, between) && !IsClock(between, now))
        {
            Tell(sight, sight.Content, $"'{between}' stands between '{before}' and '{now}'");
        }
    }

    /// <summary>Whether only a number differs, which may change at any time. One that has just come must be right.</summary>
    private static bool IsCount(string? before, string after) =>
        before is not null && Digits().Replace(before, "") == Digits().Replace(after, "");

    /// <summary>Whether a second has passed.</summary>
    private static bool IsClock(string text, string? next) => IsCount(next, text)
        && (text.Contains(':') || int.TryParse(text, out var seconds) && int.TryParse(next, out var fewer) && seconds == fewer + 1);

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();

    /// <summary>Whether something was beside the way from where it was to where it is. What has just come was nowhere.</summary>
    private static bool IsLeap(Track<Vector2> track)
    {
        var way = track.Before == default ? default : track.Before - track.Now;
        var step = track.Between - track.Now;
        var part = way == default ? 0 : Math.Clamp(Vector2.Dot(step, way) / way.LengthSquared(), 0, 1);
        return Vector2.Distance(step, way * part) > SmallStep;
    }

    private void Tell<T>(Sight sight, Track<T> track, string what) => tell(new(sight.Path, what, track.Frames, track.Age));

    private readonly record struct Look(string Text, float Alpha, Rect Area);

    /// <summary>What was seen of a node.</summary>
    private sealed class Sight(string path)
    {
        public string Path { get; } = path;

        public Track<(string? Text, float Alpha)> Content { get; } = new(default);

        public Track<Vector2> Corner { get; private set; } = new(default);

        public Track<Vector2> Size { get; private set; } = new(default);

        public int LastFrame { get; set; }

        /// <summary>Where it was when it was last gone.</summary>
        public Vector2 PlaceBefore { get; private set; }

        /// <summary>It may have another place now.</summary>
        public void ComeBack()
        {
            PlaceBefore = Corner.Now;
            Corner = new(default);
            Size = new(default);
        }
    }
}
