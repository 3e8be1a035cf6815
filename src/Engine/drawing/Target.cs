using System.Numerics;
using Silk.NET.OpenGL;

namespace Engine.Drawing;

/// <summary>A picture to draw into and to read from: the painted room, a hero in a window.</summary>
public sealed class Target : IDisposable
{
    private readonly GL gl;
    private readonly uint frame;

    public Target(Graphics graphics, int width, int height, bool hasDepth = true)
    {
        gl = graphics.Gl;
        Width = width;
        Height = height;
        frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        Colour = new(graphics, width, height);
        Attach(FramebufferAttachment.ColorAttachment0, Colour);
        if (hasDepth)
        {
            Depth = new(graphics, width, height, TextureKind.Depth, isSmooth: false);
            Attach(FramebufferAttachment.DepthAttachment, Depth);
        }

        if (gl.CheckFramebufferStatus(FramebufferTarget.Framebuffer) != GLEnum.FramebufferComplete)
            throw new InvalidOperationException($"This graphics driver cannot draw into a picture of {width} x {height}.");
    }

    public int Width { get; }

    public int Height { get; }

    public Texture Colour { get; }

    public Texture? Depth { get; }

    /// <summary>Makes this picture the one that is drawn into. Its old content stays.</summary>
    public void Use()
    {
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.Viewport(0, 0, (uint)Width, (uint)Height);
    }

    /// <summary>Makes this picture the one that is drawn into, and fills it with a colour.</summary>
    public void UseCleared(Vector4 colour)
    {
        Use();
        gl.DepthMask(true);
        gl.ClearColor(colour.X, colour.Y, colour.Z, colour.W);
        gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
    }

    /// <summary>Puts this picture into a part of another one, smoothly made larger or smaller.</summary>
    public void CopyTo(Target other, int x, int y, int width, int height) => Copy(Width, Height, other, x, y, width, height);

    /// <summary>Fills another picture with the lower left part of this one that has that many times its width and height.</summary>
    public void ShrinkInto(Target other, int factor) =>
        Copy(other.Width * factor, other.Height * factor, other, 0, 0, other.Width, other.Height);

    /// <summary>Fills the window with this picture, except for the margins at both sides.</summary>
    public void CopyToWindow(Graphics graphics)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.BlitFramebuffer(0, 0, Width, Height,
            graphics.SideMargin, 0, graphics.SideMargin + graphics.Width, graphics.Height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }

    /// <summary>Puts what the window shows into a part of this picture.</summary>
    public void CopyFromWindow(Graphics graphics, int x, int y, int width, int height)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, frame);
        gl.BlitFramebuffer(graphics.SideMargin, 0, graphics.SideMargin + graphics.Width, graphics.Height,
            x, y, x + width, y + height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }

    public void Dispose()
    {
        gl.DeleteFramebuffer(frame);
        Colour.Dispose();
        Depth?.Dispose();
    }

    private void Copy(int fromWidth, int fromHeight, Target other, int x, int y, int width, int height)
    {
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, other.frame);
        gl.BlitFramebuffer(0, 0, fromWidth, fromHeight, x, y, x + width, y + height,
            ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Linear);
    }

    private void Attach(FramebufferAttachment to, Texture texture) =>
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, to, TextureTarget.Texture2D, texture.Id, 0);
}
