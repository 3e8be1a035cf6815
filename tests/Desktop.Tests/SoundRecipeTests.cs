using ContentBuild;

namespace Desktop.Tests;

public sealed class SoundRecipeTests
{
    [Theory]
    [InlineData("sine 440", "a voice needs a wave")]
    [InlineData("sinus 440 0.2", "no wave 'sinus'")]
    [InlineData("sine H4 0.2", "'H4' is no note")]
    [InlineData("sine 440 -1", "'-1' must be a number")]
    [InlineData("sine 440 0.2 volume=1", "no 'volume=1'")]
    [InlineData("tune sine 0.2 | C4 X |", "'X' is no note")]
    [InlineData("loud 3", "'3' must be a number")]
    public void A_fault_is_told_with_its_line(string line, string message)
    {
        var fault = Assert.Throws<ContentException>(() => SoundRecipe.Read("a.txt", ["# A sound", "sine 440 0.1", line]));
        Assert.Equal(("a.txt", 3), (fault.File, fault.Line));
        Assert.Contains(message, fault.Message);
    }

    [Fact]
    public void Sounds_come_out_as_loud_as_asked_and_never_clip()
    {
        foreach (var wave in new[] { "sine", "saw", "noise" })
        {
            var (_, sound) = SoundRecipe.Read("a.txt", ["loud -24", $"{wave} 600 0.5 fall=1"]).Play().Single();
            Assert.Equal(-24, Loudness.Measure(sound), 0.1f);
        }

        var (_, click) = SoundRecipe.Read("a.txt", ["loud -6", "noise 9000 0.005"]).Play().Single();
        Assert.InRange(click.Max(Math.Abs), 0, Loudness.Peak + 0.001f);
    }

    [Fact]
    public void A_tune_in_a_loop_rings_on_at_its_beginning()
    {
        var (_, sound) = SoundRecipe.Read("a.txt", ["loop 1", "tune sine 0.5 fall=0 | . A4 - |"]).Play().Single();
        Assert.Equal(Synthesizer.Rate, sound.Length);
        Assert.True(sound.Take(1000).Max() > 0.05f);
    }
}
