using Engine;
using Engine.Ui;

namespace Films;

/// <summary>What is seen while something happens, frame by frame.</summary>
public sealed class Film
{
    /// <summary>In frames. What rests for longer than a blink lasts has come to its end.</summary>
    private const int Shortest = 40, Longest = 240, Rest = 18;

    private readonly Camera camera;
    private readonly List<Dictionary<SceneObject, Actor>> actors = [];

    private Film(Camera camera) => this.camera = camera;

    public List<Shot> Shots { get; } = [];

    /// <summary>Begins with what is seen before something happens, and goes on until all is at rest.</summary>
    public static Film Take(Camera camera, Action act)
    {
        var loop = Singletons.Get<GameLoop>();
        var film = new Film(camera);
        film.Look();
        loop.AfterFrame += film.Look;
        act();
        while (film.Shots.Count < Longest && !film.IsAtRest())
            loop.RunFrame();
        loop.AfterFrame -= film.Look;
        return film;
    }

    /// <summary>All that blinks, the largest first. What moves on from frame to frame, such as a list that scrolls, may cover anything.</summary>
    public IEnumerable<Blink> FindBlinks() =>
        from blink in Blink.FindAll(Shots)
        let moving = PlacesOfMoving(blink.First - 1, blink.Last + 1)
        let still = blink with { Cells = [.. blink.Cells.Where(cell => !moving.Exists(place => place.Contains(Shots[0].PlaceOf(cell))))] }
        where still.IsSeen
        select still;

    /// <summary>The pictures of a blink, with those just before and after it.</summary>
    public List<Shot> Cut(Blink blink)
    {
        const int around = 2;
        var first = Math.Max(0, blink.First - around);
        return Shots.GetRange(first, Math.Min(Shots.Count, blink.Last + 1 + around) - first);
    }

    /// <summary>What is there only during a blink, or is missing only then, or else what covers most of it.</summary>
    public string NameOf(Blink blink)
    {
        var before = actors[Math.Max(0, blink.First - 1)].Values;
        var during = actors[(blink.First + blink.Last) / 2].Values;
        var after = actors[Math.Min(actors.Count - 1, blink.Last + 1)].Values;
        var passing = during.Except(before).Except(after).Concat(before.Except(during)).Concat(after.Except(during)).ToList();
        return $"{(passing.Count > 0 ? passing : [.. during]).MaxBy(Share)}".ReplaceLineEndings(" ").Replace('\t', ' ');

        float Share(Actor actor)
        {
            var covered = blink.Cells.Count(cell => actor.Place.Contains(Shots[0].PlaceOf(cell)));
            var room = actor.Place.Width * actor.Place.Height * Shots[0].Cells.Length;
            return covered / (blink.Cells.Length + room);
        }
    }

    /// <summary>Where something is that has moved in these frames, and in each of them: what leaps does it once.</summary>
    private List<Rect> PlacesOfMoving(int first, int last)
    {
        var places = new List<Rect>();
        for (var frame = Math.Max(1, first); frame <= Math.Min(last, actors.Count - 2); frame++)
            foreach (var (node, actor) in actors[frame])
                if (actors[frame - 1].TryGetValue(node, out var before) && actors[frame + 1].TryGetValue(node, out var after)
                    && before.Place != actor.Place && actor.Place != after.Place)
                    places.AddRange([before.Place, actor.Place, after.Place]);
        return places;
    }

    private void Look()
    {
        if (Shots.Count >= Longest)
            return;
        Shots.Add(camera.Take());
        actors.Add(Actor.All());
    }

    private bool IsAtRest() => Shots.Count >= Shortest
        && Shots.TakeLast(Rest).Zip(Shots.TakeLast(Rest + 1)).All(static pair => !Blink.IsChange(pair.First, pair.Second));

    /// <summary>A text or picture that is seen, and where, in parts of the picture.</summary>
    private sealed record Actor(SceneObject Node, string Look, Rect Place)
    {
        private const float Faint = 0.1f;

        public static Dictionary<SceneObject, Actor> All()
        {
            var actors = new Dictionary<SceneObject, Actor>();
            var screen = Singletons.Get<UiScreen>();
            foreach (var root in Singletons.Get<Scene>().Objects.Where(static node => node.Transform.Parent is null))
                Collect(root, actors, screen);
            return actors;
        }

        public override string ToString() => $"{Node.Path} {Look}";

        private static void Collect(SceneObject node, Dictionary<SceneObject, Actor> actors, UiScreen screen)
        {
            if (!node.ActiveSelf || node.GetComponent<CanvasGroup>() is { Alpha: < Faint })
                return;
            if (node.Transform is RectTransform rect && node.GetComponent<Graphic>() is { IsRunning: true, Color.A: > Faint } graphic)
            {
                var place = rect.ScreenRect;
                actors.Add(node, new(node, LookOf(graphic), new(screen.ToWindow(place.Min), screen.ToWindow(place.Max))));
            }

            for (var i = 0; i < node.Transform.ChildCount; i++)
                Collect(node.Transform.GetChild(i).SceneObject, actors, screen);
        }

        private static string LookOf(Graphic graphic) => graphic switch
        {
            Label label => $"'{label.Text}'",
            Image { Sprite: { } sprite } => sprite.Name,
            _ => "",
        };
    }
}
