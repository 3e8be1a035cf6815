using System.Numerics;
using Films;

namespace Pictures.Tests;

/// <summary>What is named in made-up pictures, and what passes as a change that a player expects.</summary>
public sealed class BlinkTests
{
    private const int Width = 60, Height = 80, Frames = 60;

    private static readonly Vector3 page = new(120, 200, 90), window = new(250, 240, 220), veil = new(44, 26, 66), icon = new(210, 60, 50);

    [Theory]
    [InlineData(2, true)]
    [InlineData(9, true)]
    [InlineData(1, false)]
    [InlineData(20, false)]
    public void What_flashes_up_is_named_unless_nobody_sees_it_or_everybody_can_look_at_it(int frames, bool isNamed)
    {
        var blinks = Film((frame, _, _) => frame >= 20 && frame < 20 + frames ? window : page);
        Assert.Equal(isNamed ? [(20, 20 + frames - 1)] : [], blinks.Select(static blink => (blink.First, blink.Last)).Distinct());
    }

    [Fact]
    public void A_window_may_fade_in_over_a_page_that_is_veiled_meanwhile() => Assert.Empty(Film(static (frame, x, _) =>
    {
        var veiled = Vector3.Lerp(page, veil, 0.8f * Part(frame, 20, 4));
        return x < 40 ? Vector3.Lerp(veiled, window, Part(frame, 20, 6)) : veiled;
    }));

    [Fact]
    public void A_thing_may_cross_the_picture() => Assert.Empty(Film(static (frame, x, _) => x / 2 >= frame - 10 && x / 2 < frame - 4 ? icon : page));

    [Fact]
    public void A_window_that_is_emptied_before_it_has_faded_is_named()
    {
        var blink = Film(static (frame, x, y) =>
            Vector3.Lerp(frame < 20 && x is > 10 and < 40 && y is > 10 and < 50 ? icon : window, page, Part(frame, 20, 8)))[0];
        Assert.Equal(20, blink.First);
        Assert.InRange(blink.Last, 22, 28);
    }

    [Fact]
    public void What_leaps_to_its_place_is_named()
    {
        var blinks = Film(static (frame, x, _) => frame < 20 ? page : x - (frame < 24 ? 8 : 32) is > 0 and < 20 ? icon : page);
        Assert.Equal((20, 23), Assert.Single(blinks.Select(static blink => (blink.First, blink.Last)).Distinct()));
    }

    /// <summary>How much of a change has come.</summary>
    private static float Part(int frame, int start, int length) => Math.Clamp((float)(frame - start) / length, 0, 1);

    private static List<Blink> Film(Func<int, int, int, Vector3> colourAt) =>
        Blink.FindAll([.. Enumerable.Range(0, Frames).Select(frame => Paint((x, y) => colourAt(frame, x, y)))]);

    private static Shot Paint(Func<int, int, Vector3> colourAt)
    {
        var pixels = new byte[Width * Height * 4];
        for (var i = 0; i < Width * Height; i++)
        {
            var colour = colourAt(i % Width, i / Width);
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2]) = ((byte)colour.X, (byte)colour.Y, (byte)colour.Z);
        }

        return new(pixels, Width, Height);
    }
}
