using Silk.NET.OpenGL;

namespace Engine.Drawing;

public enum TextureKind
{
    Colour,
    Mask,
    Depth,
}

/// <summary>A picture on the graphics card.</summary>
public sealed unsafe class Texture : IDisposable
{
    private readonly GL gl;
    private readonly TextureKind kind;

    public Texture(Graphics graphics, int width, int height, TextureKind kind = TextureKind.Colour, ReadOnlySpan<byte> pixels = default, bool smooth = true)
    {
        gl = graphics.Gl;
        this.kind = kind;
        (Width, Height) = (width, height);
        Id = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, Id);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        var inside = kind switch { TextureKind.Mask => InternalFormat.R8, TextureKind.Depth => InternalFormat.DepthComponent24, _ => InternalFormat.Rgba8 };
        fixed (byte* data = pixels)
            gl.TexImage2D(TextureTarget.Texture2D, 0, inside, (uint)width, (uint)height, 0, Layout, Type, data);
        var filter = (int)(smooth ? GLEnum.Linear : GLEnum.Nearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMinFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureMagFilter, filter);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
    }

    public uint Id { get; }

    public int Width { get; }

    public int Height { get; }

    private PixelFormat Layout => kind switch { TextureKind.Mask => PixelFormat.Red, TextureKind.Depth => PixelFormat.DepthComponent, _ => PixelFormat.Rgba };

    private PixelType Type => kind == TextureKind.Depth ? PixelType.UnsignedInt : PixelType.UnsignedByte;

    /// <summary>Replaces a part of the picture.</summary>
    public void Put(int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        gl.BindTexture(TextureTarget.Texture2D, Id);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (byte* data = pixels)
            gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, Layout, Type, data);
    }

    public void Dispose() => gl.DeleteTexture(Id);
}
