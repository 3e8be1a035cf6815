/*
 * Copies shots of one size row by row into a single buffer, eight side by side, and writes it as a
 * PNG.
 */
using Engine.Drawing;

namespace Films;

/// <summary>Puts pictures side by side, for a person to look at.</summary>
public static class Sheet
{
    private const int Columns = 8, Gap = 4;

    public static void Save(string file, IReadOnlyList<Shot> shots)
    {
        // The first shot sets the grid for all, so the list must not be empty.
        var width = shots[0].Width + Gap;
        var height = shots[0].Height + Gap;
        var rows = (shots.Count + Columns - 1) / Columns;
        var sheet = new byte[Columns * width * rows * height * 4];
        for (var i = 0; i < shots.Count; i++)
            for (var y = 0; y < shots[i].Height; y++)
            {
                var line = (rows - 1 - i / Columns) * height + y;
                shots[i].Pixels.AsSpan(y * shots[i].Width * 4, shots[i].Width * 4).CopyTo(sheet.AsSpan((line * Columns + i % Columns) * width * 4));
            }

        using var stream = File.Create(file);
        PngFile.Write(stream, sheet, Columns * width, rows * height);
    }
}
