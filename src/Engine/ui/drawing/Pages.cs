using System.IO.MemoryMappedFiles;
using Engine.Drawing;
using Silk.NET.OpenGL;

namespace Engine.Ui;

/// <summary>
/// The pages of pictures and letters, as the layers of one texture. A page of the atlases is read when something on it is
/// first shown.
/// </summary>
internal sealed unsafe class Pages(Graphics graphics) : IDisposable
{
    /// <summary>The same numbers stand in ContentBuild.Atlas.</summary>
    public const int Size = 2048;
    public const int Levels = 3;

    private readonly GL gl = graphics.Gl;
    private readonly ContentFolder content = Singletons.Get<ContentFolder>();
    private readonly Dictionary<int, int> layers = [];
    private readonly int count = Singletons.Get<ContentFolder>().Paths("art").Count(static path => path.StartsWith("page"));
    private uint texture;
    private int room;
    private int used;

    public void Use()
    {
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2DArray, texture);
    }

    /// <summary>The layer that holds a page of the atlases.</summary>
    public int LayerOf(int page) => layers.TryGetValue(page, out var layer) ? layer : layers[page] = Read(page);

    /// <summary>Reads one more page before anything on it is shown: no window has to wait for it.</summary>
    public void ReadAhead()
    {
        for (var page = 0; page < count; page++)
            if (!layers.ContainsKey(page))
            {
                LayerOf(page);
                return;
            }
    }

    /// <summary>A further layer, empty. All pages of the atlases are shown sooner or later, and letters need one; to grow takes long.</summary>
    public int Add()
    {
        if (used == room)
            Grow(room == 0 ? count + 1 : room + 2);
        return used++;
    }

    public void Put(int layer, int x, int y, int width, int height, ReadOnlySpan<byte> pixels, int level = 0)
    {
        Use();
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (byte* data = pixels)
            gl.TexSubImage3D(TextureTarget.Texture2DArray, level, x, y, layer, (uint)width, (uint)height, 1, PixelFormat.Rgba, PixelType.UnsignedByte, data);
    }

    public void Dispose() => gl.DeleteTexture(texture);

    private int Read(int page)
    {
        var layer = Add();
        if (Singletons.Get<LoosePictures>().Put(this, layer, page))
            return layer;
        if (!content.TryFind("art", $"page{page}", out var file))
        {
            Log.Error($"The page {page} of the pictures is missing; what lies on it is not shown.");
            return layer;
        }

        // The file holds the bytes as the graphics card takes them.
        using var map = MemoryMappedFile.CreateFromFile(file, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        using var view = map.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
        byte* data = null;
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref data);
        var at = data;
        for (var (level, size) = (0, Size); level < Levels; at += size * size * 4, level++, size /= 2)
            Put(layer, 0, 0, size, size, new(at, size * size * 4), level);
        view.SafeMemoryMappedViewHandle.ReleasePointer();

        return layer;
    }

    private void Grow(int to)
    {
        var made = gl.GenTexture();
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2DArray, made);
        for (var (level, size) = (0, Size); level < Levels; level++, size /= 2)
            gl.TexImage3D(TextureTarget.Texture2DArray, level, InternalFormat.Rgba8, (uint)size, (uint)size, (uint)to, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMaxLevel, Levels - 1);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapNearest);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        gl.TexParameter(TextureTarget.Texture2DArray, TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        if (texture != 0)
            Move(made);
        (texture, room) = (made, to);
    }

    /// <summary>Takes the layers over into a larger texture.</summary>
    private void Move(uint made)
    {
        var frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, frame);
        for (var layer = 0; layer < used; layer++)
            for (var (level, size) = (0, Size); level < Levels; level++, size /= 2)
            {
                gl.FramebufferTextureLayer(FramebufferTarget.ReadFramebuffer, FramebufferAttachment.ColorAttachment0, texture, level, layer);
                gl.BindTexture(TextureTarget.Texture2DArray, made);
                gl.CopyTexSubImage3D(TextureTarget.Texture2DArray, level, 0, 0, layer, 0, 0, (uint)size, (uint)size);
            }

        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, 0);
        gl.DeleteFramebuffer(frame);
        gl.DeleteTexture(texture);
    }
}
