namespace Desktop.Tests;

public sealed class OptionsTests
{
    [Fact]
    public void Options_are_read_from_the_command_line()
    {
        var options = Options.Read(["--headless", "--drive", "-", "--size", "360x640", "--lang", "CN"]);
        Assert.Equal((true, "-", (360, 640), "CN"), (options.Headless, options.DriveFile, options.Size, options.Language));
    }

    [Theory]
    [InlineData("There is no option '--full'", "--full")]
    [InlineData("--drive needs a value", "--headless", "--drive")]
    [InlineData("--size takes two numbers", "--size", "360")]
    [InlineData("--shot belongs to --gallery", "--shot", "pictures")]
    public void A_wrong_option_is_one_clear_line(string message, params string[] words)
    {
        var fault = Assert.Throws<FatalException>(() => Options.Read(words));
        Assert.Contains(message, fault.Message);
        Assert.DoesNotContain('\n', fault.Message);
    }
}
