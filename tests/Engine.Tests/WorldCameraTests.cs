using System.Numerics;
using Engine.Drawing;
using Engine.Models;

namespace Engine.Tests;

public sealed class WorldCameraTests : EngineTest
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, -5)]
    public void A_place_on_the_ground_is_found_again_from_the_window(float x, float z)
    {
        var camera = new WorldCamera { Centre = new(1, 0, 2), HalfWidth = 7, Shake = new(0.2f, 0, 0) };
        Assert.Equal(0.5f, camera.ToWindow(camera.Centre + camera.Shake).X);
        var found = camera.ToGround(camera.ToWindow(new(x, 0, z)));
        Assert.True(Vector3.Distance(new(x, 0, z), found) < 0.001f, $"{found}");
    }

    [Fact]
    public void A_window_that_is_made_narrower_still_shows_the_room_from_side_to_side()
    {
        var window = Singletons.Set(new Graphics(gl: null!) { Width = 540, Height = 960 });
        var camera = new WorldCamera { HalfWidth = 6 };
        window.Width = 400;
        Assert.Equal(new Vector2(1, 0.5f), camera.ToWindow(new(6, 0, 0)));
        Assert.Equal(14.4f, camera.HalfHeight, tolerance: 0.01f);
    }

    [Fact]
    public void A_trail_keeps_a_point_for_each_bend_and_forgets_old_ones()
    {
        var arrow = new SceneObject("arrow");
        var trail = arrow.AddComponent(new Trail { Time = 0.5f });
        void Fly(Vector3 step, int frames)
        {
            for (var i = 0; i < frames; i++)
            {
                arrow.Transform.Position += step;
                Run(1);
            }
        }

        Fly(new(0.1f, 0, 0), 10);
        Assert.Equal(2, trail.Bends.Length);
        Fly(new(0, 0, 0.1f), 10);
        Assert.Equal(3, trail.Bends.Length);
        Fly(new(0, 0, 0.1f), 30);
        Assert.Equal(2, trail.Bends.Length);
        Assert.Equal(3, Vector3.Distance(trail.Bends[0], trail.Bends[1]), 1);

        arrow.Transform.Position += new Vector3(20, 0, 0);
        Run(1);
        Assert.Equal(1, trail.Bends.Length);
    }
}
