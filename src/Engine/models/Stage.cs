using System.Runtime.InteropServices;

namespace Engine.Models;

/// <summary>All figures that are shown now.</summary>
public sealed class Stage
{
    private readonly List<Figure> figures = [];

    public ReadOnlySpan<Figure> Figures => CollectionsMarshal.AsSpan(figures);

    internal void Add(Figure figure)
    {
        figure.Slot = figures.Count;
        figure.PlaceBefore = figure.Transform.Position;
        figures.Add(figure);
    }

    internal void Remove(Figure figure)
    {
        var last = figures[^1];
        figures[last.Slot = figure.Slot] = last;
        figures.RemoveAt(figures.Count - 1);
    }
}
