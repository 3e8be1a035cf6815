using System.Runtime.InteropServices;

namespace Engine.Models;

/// <summary>All that is shown in the world now. Runs that draw nothing keep it too, but nobody reads it there.</summary>
public sealed class Stage
{
    private readonly List<Figure> figures = [];
    private int shownCount;

    public ReadOnlySpan<Figure> Figures => CollectionsMarshal.AsSpan(figures);

    public Room? Room { get; internal set; }

    /// <summary>Who must always be seen: smoke and light grow faint before this body. Null for nobody.</summary>
    public Transform? KeptInSight { get; set; }

    internal List<Trail> Trails { get; } = [];

    internal List<Polyline> Lines { get; } = [];

    /// <summary>Called for each new model, so that its skin is ready before it shows; null in runs that draw nothing.</summary>
    internal Action<Model>? ModelMade { get; set; }

    internal void Add(Figure figure)
    {
        figure.Slot = figures.Count;
        shownCount++;
        figure.Seed = shownCount;
        figure.LastPosition = figure.Transform.Position;
        figures.Add(figure);
    }

    internal void Remove(Figure figure)
    {
        var lastFigure = figures[^1];
        lastFigure.Slot = figure.Slot;
        figures[lastFigure.Slot] = lastFigure;
        figures.RemoveAt(figures.Count - 1);
    }

    internal void ReportModelMade(Model model) => ModelMade?.Invoke(model);

    /// <summary>Keeps where all figures are now: they are drawn between two game frames.</summary>
    internal void RememberPositions()
    {
        foreach (var figure in figures)
            figure.LastPosition = figure.Transform.Position;
    }
}
