using System.Numerics;
using Engine.Drawing;
using Engine.Ui;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The window with its OpenGL context. Without a display it exists off the screen, and draws the same pictures.</summary>
public sealed unsafe class Window : IDisposable
{
    private const int LeastWidth = 90, LeastHeight = 160;

    private readonly bool isHeadless;
    private readonly float maxAspect;
    private readonly Fences? fences;
    private SDL_Window* window;
    private SDL_GLContextState* context;

    /// <param name="maxAspect">The largest width that the picture has for each
    /// unit of its height. A wider window shows it in its middle.</param>
    public Window(string title, (int Width, int Height)? size, bool isHeadless, float maxAspect = float.PositiveInfinity)
    {
        this.isHeadless = isHeadless;
        this.maxAspect = maxAspect;
        if (isHeadless)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        else
            SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
        // Otherwise each touch would come a second time as an event of the mouse, and the other way round.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"u8);
        SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0"u8);
        // The click that brings the window to the front counts, too.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1"u8);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new FatalException($"There is no display ({SDL_GetError()}); --headless plays without one.");
        try
        {
            Graphics = Open(title, size ?? DefaultSize());
        }
        catch
        {
            Close();
            throw;
        }

        if (isHeadless)
            fences = new(Graphics.Gl);
        SDL_GL_SetSwapInterval(isHeadless ? 0 : 1);
        UpdateSize();
    }

    public Graphics Graphics { get; }

    public SDL_Window* Handle => window;

    /// <summary>Whether nobody can see the window: it is minimised, or wholly covered.</summary>
    public bool IsHidden => (SDL_GetWindowFlags(window)
        & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) != 0;

    /// <summary>How many pictures the display shows in a second.</summary>
    public float PicturesPerSecond
    {
        get
        {
            const float Usual = 60;
            var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
            return mode is null || mode->refresh_rate <= 0 ? Usual : mode->refresh_rate;
        }
    }

    /// <summary>Takes over the size that the window has now.</summary>
    public void UpdateSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        Graphics.SideMargin = (width - (int)Math.Min(width, height * maxAspect)) / 2;
        Graphics.Width = Math.Max(1, width - 2 * Graphics.SideMargin);
        Graphics.Height = Math.Max(1, height);
    }

    /// <summary>Turns a point in parts of the window into parts of the picture: beside the picture X is below 0 or above 1.</summary>
    public Vector2 ToPicture(Vector2 point) =>
        point with { X = (point.X * (Graphics.Width + 2 * Graphics.SideMargin) - Graphics.SideMargin) / Graphics.Width };

    /// <summary>Tells the system where text is written, in parts of the picture, and that it is wanted; null when it is not.</summary>
    public void TakeText(Rect? field)
    {
        if (field is not { } area)
        {
            SDL_StopTextInput(window);
            return;
        }

        int width, height;
        SDL_GetWindowSize(window, &width, &height);
        var left = (area.Min.X * Graphics.Width + Graphics.SideMargin) / (Graphics.Width + 2 * Graphics.SideMargin);
        var place = new SDL_Rect
        {
            x = (int)(left * width),
            y = (int)((1 - area.Max.Y) * height),
            w = (int)(area.Width * width),
            h = (int)(area.Height * height),
        };
        SDL_SetTextInputArea(window, &place, cursor: 0);
        SDL_StartTextInput(window);
    }

    public void Show()
    {
        if (isHeadless)
            fences!.Next();
        else
            SDL_GL_SwapWindow(window);
    }

    public void Dispose()
    {
        fences?.Dispose();
        Graphics.Gl.Dispose();
        Close();
    }

    private Graphics Open(string title, (int Width, int Height) size)
    {
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        window = SDL_CreateWindow(title, size.Width, size.Height,
            SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (!isHeadless)
            SDL_SetWindowMinimumSize(window, LeastWidth, LeastHeight);
        context = window is null ? null : SDL_GL_CreateContext(window);
        return context is null
            ? throw new FatalException($"This machine has no OpenGL 3.3 ({SDL_GetError()}).")
            : new(GL.GetApi(static name => SDL_GL_GetProcAddress(name)));
    }

    /// <summary>The shape of a phone, nearly as high as the display.</summary>
    private (int Width, int Height) DefaultSize()
    {
        const int HeightWithoutDisplay = 960;
        SDL_Rect usableBounds = default;
        var hasDisplay = !isHeadless && SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &usableBounds);
        var height = hasDisplay ? usableBounds.h * 9 / 10 : HeightWithoutDisplay;
        return (height * 9 / 16, height);
    }

    private void Close()
    {
        if (context is not null)
            SDL_GL_DestroyContext(context);
        if (window is not null)
            SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
