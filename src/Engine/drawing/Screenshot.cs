using Silk.NET.OpenGL;

namespace Engine.Drawing;

/// <summary>Saves what has been drawn. Take it before the window shows the picture: afterwards it is undefined.</summary>
public static class Screenshot
{
    public static unsafe byte[] Read(Graphics graphics, int width, int height)
    {
        var pixels = new byte[width * height * 4];
        fixed (byte* data = pixels)
            graphics.Gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        // The window ignores alpha, so the file must too.
        for (var i = 3; i < pixels.Length; i += 4)
            pixels[i] = 255;
        return pixels;
    }

    public static void Save(Graphics graphics, string file, int width, int height)
    {
        var pixels = Read(graphics, width, height);
        if (Path.GetDirectoryName(file) is { Length: > 0 } folder)
            Directory.CreateDirectory(folder);
        using var stream = File.Create(file);
        PngFile.Write(stream, pixels, width, height);
    }
}
