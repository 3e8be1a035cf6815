using System.Numerics;

namespace Engine.Ui;

/// <summary>Where words and buttons are seen at one moment. What comes for a while finds a place here at which it hides none of them.</summary>
public sealed class SeenPlaces
{
    /// <summary>How many units further away a place may be if it hides one text less, or one face, or one button, or does not touch what holds a text.</summary>
    private const float WordsCost = 3000, FaceCost = 400, ButtonCost = 150, PlateCost = 80;

    /// <summary>How far from its words what holds them ends.</summary>
    private const float PlateMargin = 14;

    /// <summary>How far apart the places are that it tries, and what stays free at both ends of the screen.</summary>
    private const float StepHeight = 6, ScreenMargin = 10;

    /// <summary>What is higher is no button, but a page that answers touches.</summary>
    private const float HighestButton = 260;

    /// <summary>Who is smaller only walks by.</summary>
    private const float SmallestFigure = 180;

    /// <summary>What is fainter is hardly seen.</summary>
    private const float LeastAlpha = 0.1f;

    private readonly List<(Rect Area, float Cost)> seen = [];
    private readonly float highest;

    /// <param name="layer">What looks for a place; it is passed over.</param>
    public SeenPlaces(SceneObject layer)
    {
        var screen = Singletons.Get<UiScreen>();
        highest = screen.Height / 2 - ScreenMargin;
        foreach (var canvas in screen.Canvases)
            if (canvas.StandsAlone && canvas.SceneObject != layer && CanvasGroup.AlphaOf(canvas.SceneObject) > LeastAlpha)
                Collect(canvas.SceneObject, new(-screen.Size / 2, screen.Size / 2));
    }

    /// <summary>Whether some plates lie on words, faces or buttons.</summary>
    public bool AreHiddenBy(List<Rect> plates) =>
        seen.Exists(part => part.Cost >= ButtonCost && plates.Exists(part.Area.Overlaps));

    /// <summary>How far some plates have to move up together, or down if that is less than 0, to the nearest place where they hide least.</summary>
    public float FindLift(List<Rect> plates)
    {
        var bestLift = 0f;
        var leastCost = CostOf(plates, bestLift);
        for (var distance = StepHeight; distance < leastCost && distance < 2 * highest; distance += StepHeight)
        {
            Try(distance);
            Try(-distance);
        }

        return bestLift;

        void Try(float lift)
        {
            var cost = CostOf(plates, lift);
            if (cost >= leastCost)
                return;
            bestLift = lift;
            leastCost = cost;
        }
    }

    /// <summary>How far away a place is, and how much further one would go to hide nothing of what is seen there.</summary>
    private float CostOf(List<Rect> plates, float lift)
    {
        var cost = MathF.Abs(lift);
        foreach (var plate in plates)
        {
            var moved = new Rect(plate.Min + new Vector2(0, lift), plate.Max + new Vector2(0, lift));
            if (moved.Max.Y > highest || moved.Min.Y < -highest)
                return float.MaxValue;
            foreach (var (area, areaCost) in seen)
                if (area.Overlaps(moved))
                    cost += areaCost;
        }

        return cost;
    }

    /// <param name="clip">What masks leave of the screen.</param>
    private void Collect(SceneObject node, Rect clip)
    {
        if (!node.ActiveInHierarchy || node.Transform is not RectTransform rect)
            return;
        foreach (var component in node.Components)
            if (component is CanvasGroup { IsRunning: true, Alpha: <= LeastAlpha })
                return;
            else if (component is Mask { IsRunning: true } mask)
                clip = clip.Intersect(mask.ScreenRect);
        foreach (var component in node.Components)
            if (component.IsRunning)
                Add(component, clip);
        for (var i = 0; i < rect.ChildCount; i++)
            if (rect.GetChild(i).SceneObject is var child && child.GetComponent<Canvas>() is not { IsRunning: true, StandsAlone: true })
                Collect(child, clip);
    }

    private void Add(Component component, Rect clip)
    {
        if (component is Label { Color.A: > LeastAlpha } label && clip.Intersect(label.WordsOnScreen) is { IsEmpty: false } words)
        {
            seen.Add((words, WordsCost));
            seen.Add((new(words.Min - new Vector2(PlateMargin), words.Max + new Vector2(PlateMargin)), PlateCost));
        }
        else if (component is Control and not ScrollView and { Rect.ScreenRect: { Height: < HighestButton } area }
            && clip.Intersect(area) is { IsEmpty: false } button)
            seen.Add((button, ButtonCost));
        else if (component is RawImage { Rect.ScreenRect: { Height: > SmallestFigure } figure })
            seen.Add((clip.Intersect(FaceOf(figure)), FaceCost));
        else if (component is Image { BlocksTouches: true, Color.A: > LeastAlpha } sheet)
            HideBelow(clip.Intersect(sheet.Rect.ScreenRect));
    }

    /// <summary>Where the head is in the picture of a hero or a pet, who have large ones.</summary>
    private static Rect FaceOf(Rect figure)
    {
        var halfHead = new Vector2(figure.Height / 4);
        var middle = figure.Center + new Vector2(0, figure.Height / 12);
        return new(middle - halfHead, middle + halfHead);
    }

    /// <summary>Forgets what a window or its veil lies over.</summary>
    private void HideBelow(Rect sheet) => seen.RemoveAll(part => sheet.Contains(part.Area.Center));
}
