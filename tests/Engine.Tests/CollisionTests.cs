using System.Numerics;

namespace Engine.Tests;

public sealed class CollisionTests : EngineTest
{
    private readonly CollisionWorld world = Singletons.Get<CollisionWorld>();
    private readonly List<CastHit> hits = [];

    [Fact]
    public void A_cast_returns_all_hits_nearest_first_and_only_of_its_layers()
    {
        var far = Body<BoxCollider>(new(0, 0, 6));
        var near = Body<SphereCollider>(new(0, 0, 3));
        Body<BoxCollider>(new(0, 0, 4), layer: 5);
        Body<BoxCollider>(new(3, 0, 4));

        world.RayCast(default, Vector3.UnitZ, 10, 1, hits);
        Assert.Equal([near, far], hits.Select(h => h.Collider));
        Assert.Equal(2.5f, hits[0].Distance, 0.001f);
        Assert.Equal(-1, hits[0].Normal.Z, 0.001f);
        Assert.Equal(5.5f, hits[1].Distance, 0.001f);

        Assert.Equal(1, world.SphereCast(0.25f, default, Vector3.UnitZ, 2.3f, 1, hits));
        Assert.Equal(0, world.SphereCast(0.25f, default, Vector3.UnitZ, 2.2f, 1, hits));
    }

    [Fact]
    public void A_cast_without_length_finds_what_overlaps()
    {
        var body = Body<CapsuleCollider>(new(1, 0, 0));
        Assert.Equal(1, world.BoxCast(Vector3.One, new(0.2f, 0, 0), Quaternion.Identity, Vector3.UnitX, 0, 1, hits));
        Assert.Equal((body, 0), (hits[0].Collider, hits[0].Distance));
        Assert.Equal(0, world.BoxCast(Vector3.One, new(-0.2f, 0, 0), Quaternion.Identity, Vector3.UnitX, 0, 1, hits));
    }

    [Fact]
    public void Contacts_begin_and_end_once_for_both_sides()
    {
        var still = Listener(default);
        var moving = Listener(new(5, 0, 0));
        Run(2);
        moving.Transform.Position = new(0.5f, 0, 0);
        Run(3);
        Assert.Equal(["+"], still.Calls);
        Assert.Equal(["+"], moving.Calls);
        moving.Transform.Position = new(5, 0, 0);
        Run(2);
        Assert.Equal(["+", "-"], still.Calls);
        Assert.Equal(["+", "-"], moving.Calls);
    }

    [Fact]
    public void A_body_that_appears_or_vanishes_on_another_is_noticed()
    {
        var still = Listener(default);
        Run(2);
        var other = Body<SphereCollider>(default);
        Run(1);
        Assert.Equal(["+"], still.Calls);
        other.Enabled = false;
        Run(1);
        Assert.Equal(["+", "-"], still.Calls);
        other.Enabled = true;
        Run(1);
        other.SceneObject.Destroy();
        Run(2);
        Assert.Equal(["+", "-", "+", "-"], still.Calls);
    }

    [Fact]
    public void Two_bodies_can_be_told_not_to_touch()
    {
        var listener = Listener(default, layer: 1);
        var ignored = Body<SphereCollider>(default, layer: 3);
        world.Ignore(ignored, listener.SceneObject.GetComponent<Collider>()!);
        Run(2);
        Assert.Empty(listener.Calls);
    }

    [Fact]
    public void A_resized_or_scaled_body_is_hit_at_its_new_size()
    {
        var box = Body<BoxCollider>(new(0, 0, 5));
        box.Size = new(1, 1, 4);
        box.SceneObject.Transform.LocalScale = new(1, 1, 2);
        Run(1);
        world.RayCast(default, Vector3.UnitZ, 10, 1, hits);
        Assert.Equal(1, hits[0].Distance, 0.001f);
    }

    [Fact]
    public void A_body_on_another_layer_is_found_there_at_once()
    {
        var body = Body<SphereCollider>(new(0, 0, 2));
        body.SceneObject.Layer = 4;
        Assert.Equal(0, world.RayCast(default, Vector3.UnitZ, 10, 1, hits));
        Assert.Equal(1, world.RayCast(default, Vector3.UnitZ, 10, 1 << 4, hits));
    }

    /// <summary>What flies level is worked out by a formula of its own, and meets the same as what hardly rises.</summary>
    [Fact]
    public void A_level_way_meets_what_a_rising_one_does()
    {
        GameRandom.Seed(1);
        var body = Body<CapsuleCollider>(default);
        for (var i = 0; i < 2000; i++)
        {
            body.Radius = Between(0.1f, 1);
            body.Height = Between(0.2f, 2.5f);
            Run(1);
            var shape = Shape.Capsule(Between(0, 0.5f), Between(0.2f, 2));
            var from = new Vector3(Between(-3, 3), Between(-1.5f, 1.5f), Between(-3, 3));
            var length = Between(0, 4);
            var heading = Angles.Direction(Between(0, 360));
            var level = Cast(heading);
            var rising = Cast(Vector3.Normalize(heading with { Y = 1e-5f }));
            // The general solver is not sure of those who hardly touch.
            if (level.Collider != rising.Collider)
                Assert.True(Cast(heading, grown: 0.02f).Collider != Cast(heading, grown: -0.02f).Collider,
                    $"{shape} from {from} along {heading}, {length} long, at {body.Radius} x {body.Height}");
            else if (level.Distance > 0)
                Assert.True(MathF.Abs(level.Distance - rising.Distance) < 0.01f && Vector3.Distance(level.Normal, rising.Normal) < 0.05f,
                    $"{level} is not {rising}");

            CastHit Cast(Vector3 direction, float grown = 0) =>
                world.Cast(shape with { Radius = Math.Max(0, shape.Radius + grown) },
                    from, Quaternion.Identity, direction, length, 1, hits) > 0
                    ? hits[0]
                    : default;
        }

        static float Between(float least, float most) => GameRandom.Range(least, most);
    }

    [Theory]
    [InlineData(3000f)]
    [InlineData(1e12f)]
    [InlineData(float.NaN)]
    public void Who_is_lost_far_out_stops_nobody(float far)
    {
        var lost = Body<SphereCollider>(new(far, 0, 0));
        var here = Body<SphereCollider>(default);
        Run(1);
        Assert.Equal(1, world.SphereCast(1, default, Vector3.UnitZ, 0, 1, hits));
        Assert.Equal(here, hits[0].Collider);
        if (far < 1e6f)
            Assert.Equal(1, world.SphereCast(1, lost.Transform.Position, Vector3.UnitZ, 0, 1, hits));
    }

    [Fact]
    public void Moving_bodies_make_no_garbage()
    {
        var bodies = Enumerable.Range(0, 100).Select(i => Body<SphereCollider>(new(i % 10, 0, i / 10))).ToArray();
        var frame = 0;
        Move(200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Move(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Move(int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                frame++;
                foreach (var body in bodies)
                    body.Transform.Position += new Vector3(frame % 20 < 10 ? 0.1f : -0.1f, 0, 0);
                Loop.RunFrame();
            }
        }
    }

    private static T Body<T>(Vector3 at, int layer = 0) where T : Collider, new()
    {
        var sceneObject = new SceneObject("body") { Layer = layer };
        sceneObject.Transform.Position = at;
        return sceneObject.AddComponent<T>();
    }

    private static Touches Listener(Vector3 at, int layer = 0) => Body<SphereCollider>(at, layer).SceneObject.AddComponent<Touches>();
}

internal sealed class Touches : Component, IContacts
{
    public List<string> Calls { get; } = [];

    public void OnContactEnter(Collider ownBody, Collider other) => Calls.Add("+");

    public void OnContactExit(Collider ownBody, Collider other) => Calls.Add("-");
}
