using System.Diagnostics;
using Desktop;
using Engine;
using SDL;
using Silk.NET.OpenGL;
using static SDL.SDL3;

try
{
    using var window = new Window("Mirel", 720, 1280, args.Contains("--headless"));
    var loop = Singletons.Get<GameLoop>();
    var watch = Stopwatch.StartNew();
    for (var last = 0.0; !Quit();)
    {
        var now = watch.Elapsed.TotalSeconds;
        loop.Advance(now - last);
        last = now;
        window.Measure();
        window.Graphics.UseWindow();
        window.Graphics.Gl.ClearColor(0.47f, 0.75f, 0.93f, 1);
        window.Graphics.Gl.Clear(ClearBufferMask.ColorBufferBit | ClearBufferMask.DepthBufferBit);
        window.Show();
    }

    Singletons.Reset();
    return 0;
}
catch (InvalidOperationException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}

static unsafe bool Quit()
{
    SDL_Event e;
    var quit = false;
    while (SDL_PollEvent(&e))
        quit |= e.Type == SDL_EventType.SDL_EVENT_QUIT;
    return quit;
}
