using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Drawing;

/// <summary>The OpenGL context that everything is drawn with, and the size of the picture. Absent in runs that draw nothing.</summary>
public sealed class Graphics(GL gl) : IDisposable
{
    private Brush? brush;

    public GL Gl { get; } = gl;

    /// <summary>The size of the picture in pixels.</summary>
    public int Width { get; set; }

    public int Height { get; set; }

    /// <summary>The pixels of the window beside the picture, on each side.</summary>
    public int SideMargin { get; set; }

    /// <summary>What shows where nothing is drawn.</summary>
    public Vector3 Background { get; set; }

    /// <summary>What everything in the world and every model in a window is drawn with; made when the first one shows.</summary>
    internal Brush Brush => brush ??= new(this);

    /// <summary>Draws into the window again, after a <see cref="Target"/>.</summary>
    public void UseWindow()
    {
        Gl.BindFramebuffer(FramebufferTarget.Framebuffer, 0);
        Gl.Viewport(SideMargin, 0, (uint)Width, (uint)Height);
    }

    public void Dispose()
    {
        brush?.Dispose();
        brush = null;
    }
}
