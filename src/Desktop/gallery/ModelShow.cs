using Engine;
using Engine.Drawing;
using Engine.Models;

namespace Desktop.Gallery;

/// <summary>Draws one model in a grid: a cell for each of its clips, or for moments of an effect. All run on and begin again.</summary>
public sealed class ModelShow : Component, ILayer
{
    private const int MomentCount = 9;
    private const float SecondsPerMoment = 0.1f;

    private double start = -1;
    private Cell[] cells = [];
    private ModelPainter? painter;

    public string Path { get; init; } = "";

    public bool IsEffect { get; init; }

    private int Columns => (int)MathF.Ceiling(MathF.Sqrt(cells.Length));

    private int Rows => (cells.Length + Columns - 1) / Columns;

    public void Draw(Graphics graphics, float blend)
    {
        painter ??= new(graphics);
        // The time begins with the first picture, so that each cell shows the moment that its caption names.
        if (start < 0)
            start = GameTime.RealNow;
        var width = graphics.Width / Columns;
        var height = graphics.Height / Rows;
        var time = (float)(GameTime.RealNow - start);
        foreach (var (i, cell) in cells.Index())
        {
            graphics.Gl.Viewport(i % Columns * width, (Rows - 1 - i / Columns) * height, (uint)width, (uint)height);
            painter.Draw(Path, cell.Clip, (time + cell.TimeOffset) % cell.Length,
                Lineup.HeadingToVisitor(Path) + 30 * MathF.Sin(time), width, height);
        }
    }

    protected override void Awake()
    {
        cells = [.. IsEffect ? MomentCells() : ClipCells()];
        foreach (var (i, cell) in cells.Index())
            Caption.Add(SceneObject, cell.Name, new((i % Columns + 0.5f) / Columns, 1 - (i / Columns + 1f) / Rows), fontSize: 20);
    }

    /// <summary>An effect with parts that move has one clip, which it plays when it is shown.</summary>
    private IEnumerable<Cell> MomentCells()
    {
        var clip = Singletons.Get<ModelLibrary>().Get(Path).Recipe.Clips.Keys.FirstOrDefault("");
        return Enumerable.Range(0, MomentCount)
            .Select(i => new Cell($"{i * SecondsPerMoment:0.0} s", clip, Length: 1.5f, TimeOffset: i * SecondsPerMoment));
    }

    /// <summary>A clip that does not go on by itself rests for a moment before it begins again.</summary>
    private IEnumerable<Cell> ClipCells()
    {
        const float RestSeconds = 0.5f;
        return Singletons.Get<ModelLibrary>().Get(Path).Recipe.Clips.Values
            .Select(static clip =>
                new Cell(clip.Name, clip.Name, clip.Wrap == Wrap.Loop ? clip.Length : clip.Length + RestSeconds, TimeOffset: 0))
            .DefaultIfEmpty(new(Name: "", Clip: "", Length: 10, TimeOffset: 0));
    }

    protected override void OnEnable() => Singletons.Get<Picture>().Add(order: 20, this);

    protected override void OnDisable() => Singletons.Get<Picture>().Remove(this);

    private readonly record struct Cell(string Name, string Clip, float Length, float TimeOffset);
}
