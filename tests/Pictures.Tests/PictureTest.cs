using System.Numerics;
using Desktop;
using Engine;
using Engine.Drawing;

namespace Pictures.Tests;

/// <summary>A small picture of the world without a window, to look at pixel by pixel.</summary>
public abstract class PictureTest : IDisposable
{
    private readonly Window window;
    private readonly StagePainter painter;
    private byte[] pixels = [];

    protected PictureTest(int width = 144, int height = 256)
    {
        (Width, Height) = (width, height);
        window = new("test", (width, height), isHeadless: true);
        Engine.Catalogue.Register();
        Singletons.Get<LogBook>().ConsoleLevel = LogLevel.Error + 1;
        Singletons.Get<LogBook>().Written += (_, text) => Errors.Add(text);
        Singletons.Set(window.Graphics);
        painter = new();
    }

    protected int Width { get; }

    protected int Height { get; }

    protected Graphics Graphics => window.Graphics;

    protected GameLoop Loop { get; } = Singletons.Get<GameLoop>();

    protected List<string> Errors { get; } = [];

    public void Dispose()
    {
        painter.Dispose();
        Singletons.Reset();
        window.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static SceneObject Make(string template, Vector3 at = default)
    {
        var sceneObject = Singletons.Get<Templates>().Make(template);
        sceneObject.Transform.Position = at;
        return sceneObject;
    }

    /// <summary>Draws the world on black.</summary>
    protected void Draw(float blend = 1)
    {
        Graphics.UseWindow();
        Graphics.Gl.ClearColor(0, 0, 0, 1);
        Graphics.Gl.Clear(Silk.NET.OpenGL.ClearBufferMask.ColorBufferBit | Silk.NET.OpenGL.ClearBufferMask.DepthBufferBit);
        painter.Draw(Graphics, blend);
        Graphics.UseWindow();
        pixels = Screenshot.Read(Graphics, Width, Height);
    }

    /// <summary>The colour at a place of the world, 0 to 1.</summary>
    protected Vector3 At(float x, float y, float z)
    {
        var part = Singletons.Get<WorldCamera>().ToWindow(new(x, y, z));
        return Pixel((int)(part.Y * Height) * Width + (int)(part.X * Width));
    }

    /// <summary>How much of the picture has such a colour, 0 to 1.</summary>
    protected float Part(Predicate<Vector3> isWanted) =>
        Enumerable.Range(0, Width * Height).Count(i => isWanted(Pixel(i))) / (float)(Width * Height);

    private Vector3 Pixel(int i) => new Vector3(pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2]) / 255;
}
