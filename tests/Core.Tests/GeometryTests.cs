/*
 * Checks the geometry behind aiming, rebounds, areas of effect, paths and picking bodies on the
 * screen. The ground is the XZ plane and height is ignored by the area tests; headings are in
 * degrees, with 0 ahead and 90 to the right. Most cases sit just inside or just outside a border,
 * so their numbers show which shape is really being tested. The wall and picking tests place
 * colliders in a scene and run one frame before asking.
 */
using System.Numerics;
using Engine;
using Engine.Tests;
using Game.Core;
using Qel.Util;
using Utility;

namespace Core.Tests;

public sealed class GeometryTests : EngineTest
{
    /// <summary>
    /// Results run on past 180 instead of turning negative: (-1, -1) gives 225. The last row is
    /// atan(1/2) = 26.565, cut and not rounded to two decimals.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 0)]
    [InlineData(1, 0, 90)]
    [InlineData(-1, -1, 225)]
    [InlineData(1, 2, 26.56f)]
    public void Headings_go_clockwise_from_ahead(float x, float y, float expected) => Assert.Equal(expected, Utils.getAngle(x, y));

    /// <summary>
    /// Five bullets over 120 degrees stand 120 / 4 = 30 apart, from -60 to 60. A single bullet
    /// leaves no gap to divide by and gets 0.
    /// </summary>
    [Fact]
    public void A_fan_of_bullets_is_even_and_a_single_one_flies_straight() =>
        Assert.Equal([-60, 0, 60, 0],
            [Utils.GetBulletAngle(0, 5, 120), Utils.GetBulletAngle(2, 5, 120),
                Utils.GetBulletAngle(4, 5, 120), Utils.GetBulletAngle(0, 1, 90)]);

    /// <summary>The wall is 4 wide and 2 deep.</summary>
    [Theory]
    [InlineData(0, -3, 30, 150)]
    [InlineData(0, 3, 170, 10)]
    [InlineData(-4, 0, 80, -80)]
    [InlineData(-5, -1, 180, -180)]
    [InlineData(1.9f, -1.3f, 45, 135)] // grazes the corner
    public void What_hits_a_wall_bounces_off_the_side_that_it_hit(float x, float z, float heading, float expected)
    {
        var wall = new SceneObject("wall").AddComponent<BoxCollider>();
        wall.Size = new(4, 2, 2);
        Run(1);
        // A hit on the front or back turns the heading into 180 - heading (30 becomes 150), and a
        // hit on the left or right into its negative (80 becomes -80). In the last row x = 1.9
        // still lies within the half width of 2, so the front counts.
        Assert.Equal(expected, Utils.ExcuteReboundWallSkill(heading, new(x, 0, z), null, wall));
    }

    [Fact]
    public void A_body_is_found_where_it_shows_on_the_screen()
    {
        var body = new SceneObject("body").AddComponent<SphereCollider>();
        body.Transform.Position = new(2, 0, 3);
        Run(1);
        var shown = Utils.World2Screen(body.Transform.Position);
        var camera = Singletons.Get<Engine.Drawing.WorldCamera>();
        // The body is projected to the screen and then searched for at that very point, so both
        // directions of the camera's mapping must agree.
        Assert.Same(body, EnginePhysicsExpand.GetScreenPositionHitInfo(20, 0, new(shown.X, shown.Y), camera, -1).Collider);
        Assert.Null(EnginePhysicsExpand.GetScreenPositionHitInfo(20, 0, Vector2.Zero, camera, -1).Collider);
    }

    [Fact]
    public void Areas_on_the_ground()
    {
        Vector3[] square = [new(0, 0, 0), new(0, 0, 2), new(2, 0, 2), new(2, 0, 0)];
        // The height of 9 plays no part, and z = 2 lies on the edge, which belongs to the area.
        Assert.True(EngineMathExpand.IsInRect(new(1, 9, 2), square[0], square[1], square[2], square[3]));
        Assert.False(EngineMathExpand.IsInRect(new(1, 0, 2.1f), square[0], square[1], square[2], square[3]));
        Assert.True(EngineMathExpand.CycleInRect(new(2.5f, 0, 1), 0.6f, square[0], square[1], square[2], square[3]));
        // The nearest corner (2, 2) is 0.71 away, more than the radius of 0.6. Merely widening the
        // square by the radius would wrongly report a hit.
        Assert.False(EngineMathExpand.CycleInRect(new(2.5f, 0, 2.5f), 0.6f, square[0], square[1], square[2], square[3]));
    }

    /// <summary>
    /// The sector reaches 10 far and 45 degrees to either side. The centre (4, 3) lies outside, (4
    /// - 3) / √2 = 0.71 from the slanted edge, so a radius of 0.5 misses and 1 touches.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 1, true)]
    [InlineData(5, 0, 1, false)]
    [InlineData(4, 3, 0.5f, false)]
    [InlineData(4, 3, 1, true)]
    [InlineData(0, 12, 1, false)]
    [InlineData(0, -0.5f, 1, true)]
    public void A_circle_meets_the_sector_ahead(float x, float z, float radius, bool expected) =>
        Assert.Equal(expected, EngineMathExpand.CycleInSectorAreaXZ(new(x, 0, z), radius, Vector3.Zero, Vector3.UnitZ, 10, 90));

    /// <summary>The sector's corner is ten steps away, and the circle beyond it touches nothing but that corner.</summary>
    [Fact]
    public void A_circle_touches_the_corner_of_a_sector()
    {
        var corner = Angles.Direction(45) * 10;
        // The offset is at right angles to the edge, so its length is the distance to the corner:
        // 0.71 is within the radius of 0.8, while 1.13 below is not.
        Assert.True(TransformTool.CycleInSector(corner + new Vector3(0.5f, 0, -0.5f), 0.8f, Vector3.Zero, Vector3.UnitZ, 10, 90));
        Assert.False(TransformTool.CycleInSector(corner + new Vector3(0.8f, 0, -0.8f), 0.8f, Vector3.Zero, Vector3.UnitZ, 10, 90));
    }

    [Fact]
    public void Two_lines_from_a_point_touch_a_circle()
    {
        // The touching points lie at x = 5² / (25/3) = 3 and y = ±√(25 - 9) = ±4. Sorting makes
        // the order of the result irrelevant.
        Assert.Equal([new(3, -4), new(3, 4)],
            EngineMathExpand.GetCycleTangentPoint(new(25 / 3f, 0), Vector2.Zero, 5)
                .Select(p => new Vector2(MathF.Round(p.X, 3), MathF.Round(p.Y, 3))).OrderBy(p => p.Y));
        // No tangent passes through a point inside the circle.
        Assert.Empty(EngineMathExpand.GetCycleTangentPoint(new(1, 0), Vector2.Zero, 5));
    }

    [Fact]
    public void A_ring_goes_on_where_it_began()
    {
        Vector3[] ring = [new(1, 0, 0), new(0, 0, 1), new(-1, 0, 0), new(0, 0, -1), new(1, 0, 0)];
        var points = EngineMathExpand.PathControlPointGenerator(ring);
        // One control point is added at each end. For a closed ring they are the neighbours across
        // the seam, so the curve passes its start smoothly.
        Assert.Equal((ring[3], ring[1]), (points[0], points[^1]));
    }

    [Fact]
    public void A_path_goes_through_its_points()
    {
        Vector3[] path = [new(0, 0, 0), new(1, 0, 0), new(1, 0, 1)];
        Assert.Equal(path[1], EngineMathExpand.PointOnPath(path, 0.5f));
        Assert.Equal(path[2], EngineMathExpand.PointOnPath(path, 1));
        // The two straight legs measure 2, and the curve through the points can only be longer.
        Assert.InRange(EngineMathExpand.PathLength(path), 2, 2.3f);
    }

    [Fact]
    public void A_circle_grows_around_another_one()
    {
        var circle = new Circle2d(Vector2.Zero, 1);
        circle.Include(new(new(4, 0), 1));
        // Together the circles span x from -1 to 5, hence centre 2 and radius 3. The next one
        // reaches 1 + 1 = 2 from that centre and changes nothing.
        Assert.Equal((new(2, 0), 3), (circle.Center, circle.Radius));
        circle.Include(new(new(2, 1), 1));
        Assert.Equal(3, circle.Radius);
    }

    [Fact]
    public void Directions()
    {
        Assert.Equal(Vector3.UnitY, TransformTool.GetAplombVector(new(3, 0, 0)));
        Assert.Equal(Vector3.UnitX, TransformTool.GetRotateVector(Vector3.UnitX, Vector3.Zero, 90));
        // Zero vectors give no direction, so the result must be a usable rotation and not NaN.
        Assert.Equal(Quaternion.Identity, TransformTool.GetUpForwardRotation(Vector3.Zero, Vector3.Zero));
        Assert.Equal(4, TransformTool.GetSectorPoint(Vector3.Zero, Vector3.UnitZ, Angles.Direction(30.1f) * 2, 10).Length);
        // A step of zero must neither divide nor loop forever; the two end points remain.
        Assert.Equal(2, TransformTool.GetSectorPoint(Vector3.Zero, Vector3.UnitZ, Vector3.UnitX, 0).Length);
        // Seen from above, the line is the Z axis, so only x = 5 counts.
        Assert.Equal(5, TransformTool.GetDisFromPointToLineXZ(new(5, 7, 3), Vector3.Zero, Vector3.UnitZ), 4);
    }
}
