using ClientLogic.Common.ConfigBase;

namespace Save.Tests;

/// <summary>Bars of boxes that open by points.</summary>
public sealed class ScoreBoxTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(50, 0.125)]
    [InlineData(100, 0.25)]
    [InlineData(300, 0.625)]
    [InlineData(1000, 1)]
    public void Each_box_has_the_same_share_of_the_bar(int points, float part)
    {
        DBCKeyValue[] boxes = [.. new[] { 100, 200, 400, 800 }.Select(static (needed, box) =>
            new DBCKeyValue { KeyInt = box + 1, IntValue = needed })];
        Assert.Equal(part, Game.Save.ScoreBoxes.FilledPart(boxes, points), 0.001f);
    }
}
