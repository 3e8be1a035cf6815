using Silk.NET.OpenGL;

namespace Engine.Drawing;

/// <summary>
/// Where pictures are drawn larger, one after the other, before they are shrunk so that their edges are smooth. It takes much
/// memory, so all share it: each uses its lower left corner.
/// </summary>
internal sealed class SharedCanvas(Graphics graphics) : IDisposable
{
    private const int Times = 2;

    private readonly GL gl = graphics.Gl;
    private Target? canvas;

    /// <summary>What follows is drawn for this picture, into as many pixels as the answer says.</summary>
    public (int Width, int Height) Use(Target picture)
    {
        var width = picture.Width * Times;
        var height = picture.Height * Times;
        if (canvas is null || canvas.Width < width || canvas.Height < height)
        {
            var widest = Math.Max(width, canvas?.Width ?? 0);
            var highest = Math.Max(height, canvas?.Height ?? 0);
            canvas?.Dispose();
            canvas = new(graphics, widest, highest);
        }

        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(0, 0, (uint)width, (uint)height);
        canvas.UseCleared(default);
        gl.Disable(EnableCap.ScissorTest);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        return (width, height);
    }

    /// <summary>The picture gets what has been drawn for it.</summary>
    public void ShrinkInto(Target picture) => canvas!.ShrinkInto(picture, Times);

    public void Dispose() => canvas?.Dispose();
}
