namespace Engine.Tests;

public sealed class CurveTests
{
    [Fact]
    public void A_curve_goes_through_its_keys_and_stays_behind_them()
    {
        var curve = new Curve(new(2, 4, 2, 0), new(0, 0, 0, 2), new(3, 4, 0, 0));
        Assert.Equal([0, 0, 2, 4, 4, 4], new[] { -1f, 0, 1, 2, 2.5f, 9 }.Select(curve.Evaluate));
        Assert.Equal(3, curve.Length);
        Assert.Equal(0, new Curve().Evaluate(1));
    }

    [Fact]
    public void An_infinite_slope_is_a_step()
    {
        var curve = new Curve(new(0, 1, 0, float.PositiveInfinity), new(1, 5, 0, 0));
        Assert.Equal([1, 1, 5], new[] { 0, 0.99f, 1 }.Select(curve.Evaluate));
    }
}
