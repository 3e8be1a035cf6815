using Desktop;
using Engine;
using SDL;

namespace Pictures.Tests;

public sealed unsafe class WindowEventTests : IDisposable
{
    public void Dispose() => Singletons.Reset();

    /// <summary>A key that is held comes again and again: writing goes on, but only one window closes.</summary>
    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_ESCAPE, 1)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_SPACE, 1)]
    [InlineData(SDL_Scancode.SDL_SCANCODE_BACKSPACE, 4)]
    public void A_held_key_repeats_only_for_writing(SDL_Scancode code, int times)
    {
        Engine.Catalogue.Register();
        using var window = new Window("test", (90, 160), isHeadless: true);
        var events = new WindowEvents(window);
        for (var i = 0; i < 4; i++)
        {
            SDL_Event e = default;
            e.key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, scancode = code, down = true, repeat = i > 0 };
            SDL3.SDL_PushEvent(&e);
        }

        events.Pump();
        Singletons.Get<GameLoop>().RunFrame();
        Assert.Equal(times, Singletons.Get<Input>().Events.Count(static e => e.Kind == InputKind.KeyDown));
    }
}
