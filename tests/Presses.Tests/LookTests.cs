using Engine;
using Films;

namespace Screens.Tests;

/// <summary>The short form of ./bench blinks.</summary>
public sealed class LookTests : IDisposable
{
    private const int Presses = 30;

    public void Dispose() => Singletons.Reset();

    [Fact]
    public void Nothing_flashes_up_between_two_pictures()
    {
        var filmed = new HashSet<string>();
        var blinks = new List<string>();
        using var home = new FilmedHome("poor", day: 1);
        home.PressAll(Presses, filmed, (blink, film, way) => blinks.Add($"{way}: {film.NameOf(blink)} in frames {blink.First} to {blink.Last}"));
        Assert.Equal("", string.Join('\n', blinks));
        Assert.True(filmed.Count > Presses / 2, $"only {filmed.Count} presses were filmed");
    }
}
