using System.Numerics;
using Engine;
using Engine.Models;
using Engine.Ui;
using Game.Battle;
using Qel.Util;

namespace Films;

/// <summary>Looks at the bodies of all who fight, and at what hangs over them.</summary>
public sealed class FighterWatch(Action<Glimpse> tell)
{
    private const float LeastAlpha = 0.1f, LeastScale = 0.05f;

    /// <summary>How many times larger or smaller a body has to be for a player to see it.</summary>
    private const float Growth = 1.25f;

    /// <summary>How far a body goes from one frame to the next when it leaps, and at most when it walks, in cells.</summary>
    private const float Leap = 1.2f, Walk = 0.4f;

    /// <summary>Frames after which everybody sees that a bar hangs over nobody.</summary>
    private const int LongestAlone = 3;

    private readonly Dictionary<EntityBase, Sight> sights = [];
    private readonly List<Graphic> graphics = [];

    /// <summary>Nobody sees them now.</summary>
    public void Forget() => sights.Clear();

    public void LookAround()
    {
        foreach (var fighter in GameLogic.Release.Entity.m_EntityAllList.Values)
            if (fighter.Exists() && fighter.m_Body is { } body && body.Exists())
            {
                if (!sights.TryGetValue(fighter, out var sight))
                    sights[fighter] = sight = new($"{fighter.ClassID} {fighter.GetType().Name}");
                Look(fighter, body, sight);
            }
    }

    private void Look(EntityBase fighter, BodyMask body, Sight sight)
    {
        var part = body.Body ?? body.Transform;
        var isShown = IsShown(body) && part.WorldScale.X > LeastScale;
        if (sight.Body.Add(isShown))
            Tell(sight, sight.Body, isShown ? "has no body" : "has a body");
        var isSeen = isShown && IsOnScreen(part.Position);
        var bar = fighter.m_HPSlider.Exists() ? fighter.m_HPSlider.SceneObject : null;
        var hasBar = bar?.Find("HPSlider") is { ActiveInHierarchy: true } health && CanvasGroup.AlphaOf(health) > LeastAlpha;
        if (sight.Bar.Add(hasBar) && !fighter.GetIsDead())
            Tell(sight, sight.Bar, hasBar ? "has no health bar" : "has a health bar");
        sight.FramesAlone = !isSeen && bar is not null && IsOnScreen(fighter.position) && ShowsAnything(bar) ? sight.FramesAlone + 1 : 0;
        if (sight.FramesAlone == LongestAlone)
            tell(new(sight.Name, "is not there, but its health bar or the aim mark is", LongestAlone, LongestAlone));
        if (!isSeen)
        {
            sight.Place = null;
            return;
        }

        if (sight.Size.Add(part.WorldScale.X) && IsOther(sight.Size.Before, sight.Size.Between) && IsOther(sight.Size.Between, sight.Size.Now))
            Tell(sight, sight.Size, $"has the size {sight.Size.Between:0.0} between {sight.Size.Before:0.0} and {sight.Size.Now:0.0}");
        LookForLeap(part.Position, sight);
    }

    private void LookForLeap(Vector3 place, Sight sight)
    {
        var step = Vector3.Distance(place, sight.Place ?? place);
        if (sight.Step > Leap && sight.StepBefore < Walk && step < Walk)
            tell(new(sight.Name, $"leaps {sight.Step:0.0} cells to {place:0.0}", 1, 1));
        sight.StepBefore = sight.Step;
        sight.Step = step;
        sight.Place = GameLogic.Release.MapCreatorCtrl.IsWithinWalls(place) ? place : null; // who gets behind them is put back
    }

    private static bool IsOther(float size, float other) => size / other is < 1 / Growth or > Growth;

    private static bool IsShown(BodyMask body)
    {
        if (!body.SceneObject.ActiveInHierarchy || body.SceneObject.GetComponent<Figure>() is not { Alpha: > LeastAlpha })
            return false;
        var part = body.Transform;
        while (part is { SceneObject.Hidden: false })
            part = part.Parent;
        return part is null;
    }

    /// <summary>Whether a bar, or something that hangs on it, is seen.</summary>
    private bool ShowsAnything(SceneObject bar)
    {
        graphics.Clear();
        bar.GetComponentsInChildren(graphics);
        return graphics.Exists(static graphic => graphic is not Label { Text: "" } && graphic.Transform.WorldScale.X > LeastScale
            && graphic.Color.A * CanvasGroup.AlphaOf(graphic.SceneObject) > LeastAlpha);
    }

    private static bool IsOnScreen(Vector3 place)
    {
        const float Ground = -1;
        var point = Vector3.Abs(Utils.WorldToUIPoint(place));
        var screen = Singletons.Get<UiScreen>().Size / 2;
        return place.Y > Ground && point.X < screen.X && point.Y < screen.Y;
    }

    private void Tell<T>(Sight sight, Track<T> track, string what) => tell(new(sight.Name, what, track.Frames, track.Age));

    /// <summary>What was seen of a fighter.</summary>
    private sealed class Sight(string name)
    {
        public string Name { get; } = name;

        public Track<bool> Body { get; } = new(false);

        public Track<bool> Bar { get; } = new(false);

        public Track<float> Size { get; } = new(1);

        public int FramesAlone { get; set; }

        /// <summary>Where its body was one frame ago; null when it was not seen.</summary>
        public Vector3? Place { get; set; }

        /// <summary>How far the body has gone in the last frame, and in the one before.</summary>
        public float Step { get; set; }

        public float StepBefore { get; set; }
    }
}
