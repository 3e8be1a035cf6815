using Engine;
using Engine.Drawing;

namespace Desktop.Gallery;

/// <summary>
/// Saves pictures of what the gallery shows: one piece, or sheets with everything of a hall. What changes in time has a row of
/// pictures, moment after moment.
/// </summary>
public sealed class Photographer(Exhibition exhibition, Host host, string folder)
{
    private const int Columns = 6;
    private const int Rows = 4;

    /// <summary>How many times smaller than the window a cell of a sheet is.</summary>
    private const int SheetShrink = 2;

    /// <summary>How many times smaller than the window a moment of a row is.</summary>
    private const int RowShrink = 4;

    private readonly GameLoop loop = Singletons.Get<GameLoop>();

    /// <param name="name">A piece, a hall, or everything.</param>
    public void Save(string name)
    {
        var halls = exhibition.Pieces.GroupBy(p => p.Hall).Where(hall => name == Exhibition.All || name == hall.Key.Name).ToList();
        foreach (var hall in halls)
        {
            // A piece with several moments takes a row of its own, of smaller pictures.
            var piecesPerSheet = hall.Key.PictureFrames.Count > 1 ? Rows + 2 : Columns * Rows;
            foreach (var (number, pieces) in hall.Chunk(piecesPerSheet).Index())
                SaveSheet(Path.Combine(folder, $"{hall.Key.Name}-{number + 1}.png"), pieces);
        }

        if (halls.Count == 0)
            SavePiece(name);
    }

    private void SavePiece(string name)
    {
        var file = Path.Combine(folder, Path.GetFileName(name) + ".png");
        exhibition.Open(name);
        var piece = exhibition.ShownPiece!;
        if (piece.Hall.PictureFrames is [var frame])
        {
            RunFrames(frame);
            host.SavePicture(file);
        }
        else
        {
            SaveSheet(file, [piece]);
        }
    }

    private void SaveSheet(string file, Piece[] pieces)
    {
        var pictureFrames = pieces[0].Hall.PictureFrames;
        var graphics = host.Draw();
        var hasRows = pictureFrames.Count > 1;
        var columns = hasRows ? pictureFrames.Count : Columns;
        var shrink = hasRows ? RowShrink : SheetShrink;
        var cells = pieces.Length * pictureFrames.Count;
        var width = graphics.Width / shrink;
        var height = graphics.Height / shrink;
        var rows = (cells + columns - 1) / columns;
        using var sheet = new Target(graphics, Math.Min(columns, cells) * width, rows * height, hasDepth: false);
        sheet.UseCleared(default);
        var cell = 0;
        foreach (var piece in pieces)
        {
            exhibition.Show(piece);
            var passedFrames = 0;
            foreach (var frame in pictureFrames)
            {
                RunFrames(frame - passedFrames);
                passedFrames = frame;
                host.Draw();
                sheet.CopyFromWindow(graphics, cell % columns * width, (rows - 1 - cell / columns) * height, width, height);
                cell++;
            }
        }

        sheet.Use();
        Screenshot.Save(graphics, file, sheet.Width, sheet.Height);
        Console.WriteLine($"{file}: {string.Join(", ", pieces.Select(p => p.Path))}");
    }

    private void RunFrames(int frames)
    {
        for (var i = 0; i < frames; i++)
            loop.RunFrame();
    }
}
