using Engine.Drawing;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The window with its OpenGL context. Without a display it exists off the screen, and draws the same pictures.</summary>
public sealed unsafe class Window : IDisposable
{
    private readonly SDL_Window* window;
    private readonly SDL_GLContextState* context;

    public Window(string title, int width, int height, bool headless)
    {
        if (headless)
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        else
            SDL_ResetHint(SDL_HINT_VIDEO_DRIVER);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"There is no display: {SDL_GetError()}");
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 24);
        window = SDL_CreateWindow(title, width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_RESIZABLE);
        context = window is null ? null : SDL_GL_CreateContext(window);
        if (context is null)
            throw new InvalidOperationException($"There is no OpenGL 3.3 here: {SDL_GetError()}");
        Graphics = new(GL.GetApi(static name => SDL_GL_GetProcAddress(name)));
        Measure();
    }

    public Graphics Graphics { get; }

    /// <summary>Takes over the size that the window has now.</summary>
    public void Measure()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        (Graphics.Width, Graphics.Height) = (width, height);
    }

    public void Show() => SDL_GL_SwapWindow(window);

    public void Dispose()
    {
        Graphics.Gl.Dispose();
        SDL_GL_DestroyContext(context);
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }
}
