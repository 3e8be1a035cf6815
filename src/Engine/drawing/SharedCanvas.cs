using Silk.NET.OpenGL;

namespace Engine.Drawing;

/// <summary>
/// Pictures are drawn here larger than they are, one after the other, and then shrunk, so that their edges are smooth. The
/// canvas takes much memory, so all pictures share it: each uses its lower left corner.
/// </summary>
internal sealed class SharedCanvas(Graphics graphics) : IDisposable
{
    private const int Scale = 2;

    private readonly GL gl = graphics.Gl;
    private Target? canvas;

    /// <summary>Readies the canvas for what is drawn next, and returns how large a picture has to be drawn on it.</summary>
    public (int Width, int Height) Use(Target picture)
    {
        var width = picture.Width * Scale;
        var height = picture.Height * Scale;
        if (canvas is null || canvas.Width < width || canvas.Height < height)
        {
            var canvasWidth = Math.Max(width, canvas?.Width ?? 0);
            var canvasHeight = Math.Max(height, canvas?.Height ?? 0);
            canvas?.Dispose();
            canvas = new(graphics, canvasWidth, canvasHeight);
        }

        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(0, 0, (uint)width, (uint)height);
        canvas.UseCleared(default);
        gl.Disable(EnableCap.ScissorTest);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        return (width, height);
    }

    /// <summary>Puts what has been drawn into the picture for which <see cref="Use"/> was called.</summary>
    public void ShrinkInto(Target picture) => canvas!.ShrinkInto(picture, Scale);

    public void Dispose() => canvas?.Dispose();
}
