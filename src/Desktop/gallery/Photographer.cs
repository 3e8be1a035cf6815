using Engine;
using Engine.Drawing;

namespace Desktop.Gallery;

/// <summary>Saves pictures of what the gallery shows: one piece, or sheets with everything, a few dozen pieces on each.</summary>
public sealed class Photographer(Exhibition exhibition, Host host, string folder)
{
    private const int Columns = 6;
    private const int Rows = 4;

    /// <summary>Each cell is so many times smaller than the window.</summary>
    private const int Shrink = 2;

    /// <summary>So many game frames after a piece was put up, its layout is done and its clips are under way.</summary>
    private const int Settled = 25;

    private readonly GameLoop loop = Singletons.Get<GameLoop>();

    public void Save(string name)
    {
        if (name != Exhibition.All)
        {
            exhibition.Open(name);
            Settle();
            host.Shoot(Path.Combine(folder, Path.GetFileName(name) + ".png"));
            return;
        }

        foreach (var hall in exhibition.Pieces.GroupBy(p => p.Hall.Name))
            foreach (var (number, pieces) in hall.Chunk(Columns * Rows).Index())
                SaveSheet(Path.Combine(folder, $"{hall.Key}-{number + 1}.png"), pieces);
    }

    private void SaveSheet(string file, Piece[] pieces)
    {
        var graphics = host.Draw();
        var (width, height) = (graphics.Width / Shrink, graphics.Height / Shrink);
        var rows = (pieces.Length + Columns - 1) / Columns;
        using var sheet = new Target(graphics, Math.Min(Columns, pieces.Length) * width, rows * height, depth: false);
        sheet.UseCleared(default);
        foreach (var (i, piece) in pieces.Index())
        {
            exhibition.Show(piece);
            Settle();
            host.Draw();
            sheet.TakeWindow(graphics, i % Columns * width, (rows - 1 - i / Columns) * height, width, height);
        }

        sheet.Use();
        Screenshot.Save(graphics, file, sheet.Width, sheet.Height);
        Console.WriteLine($"{file}: {string.Join(", ", pieces.Select(p => p.Path))}");
    }

    private void Settle()
    {
        for (var i = 0; i < Settled; i++)
            loop.Frame();
    }
}
