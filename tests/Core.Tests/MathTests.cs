/*
 * Pins down the angle, rounding, limit and defence arithmetic of MathQel and Formula with exact
 * expected values.
 */
using Engine.Tests;
using Game.App;
using Qel.Util;

namespace Core.Tests;

public sealed class MathTests : EngineTest
{
    /// <summary>
    /// From 350 to 10 the short way is 20 upwards, so a step of 5 gives 355 and one of 30 stops at
    /// 10. A negative step leads away from the target, to 345.
    /// </summary>
    [Theory]
    [InlineData(350, 10, 5, 355)]
    [InlineData(350, 10, 30, 10)]
    [InlineData(10, 350, 5, 5)]
    [InlineData(350, 10, -5, 345)]
    public void Turning_takes_the_short_way(float current, float target, float most, float expected) =>
        Assert.Equal(expected, MathQel.MoveTowardsAngle(current, target, most));

    [Fact]
    public void Rounding_and_limits()
    {
        // Halves go to the even neighbour, so 2.5 gives 2 just as 1.5 does.
        Assert.Equal([0, 2, -2, 2], new[] { 0.5f, 1.5f, -1.5f, 2.5f }.Select(MathQel.RoundToInt));
        Assert.Equal([-1, 1], [MathQel.CeilBig(-0.2f), MathQel.CeilBig(0.2f)]);
        Assert.Equal(10, MathQel.Clamp(5, 10, 0));
    }

    [Fact]
    public void Defence_counts_against_what_is_usual_in_the_room()
    {
        GameConfig.MapGood.Init([], 300);
        Assert.Equal(0.2f, Formula.GetDefence(100));
    }
}
