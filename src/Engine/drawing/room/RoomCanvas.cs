using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>The steps in which a room is painted: shadows, ground, what stands on it, and all of that made smooth under its lamps.</summary>
internal sealed class RoomCanvas(Graphics graphics, Brush brush) : IDisposable
{
    /// <summary>Everything is drawn so many times larger and then shrunk.</summary>
    private const int Times = 2;

    /// <summary>Thinner than the fighters' lines.</summary>
    private const float Line = 1.7f;

    private const int MostLamps = 12;

    private static readonly string[] floorColours = ["floorA", "floorB", "floorC", "line", "pathA", "pathB", "outer", "bloom"];
    private static readonly string[] groundColours = ["line", "water", "deep", "foam", "shadowInk"];
    private static readonly string[] lampNames = [.. Enumerable.Range(0, MostLamps).Select(i => $"lamps[{i}]")];

    private readonly BodyBatch bodies = new() { Line = Line * Times, AllSides = true };
    private readonly Shader floor = new(graphics, "cover", "floor");
    private readonly Shader ground = new(graphics, "cover", "ground");
    private readonly Shader shrink = new(graphics, "cover", "shrink");
    private Target? bare;
    private (string Style, int Columns, int Rows, int Width, int Height) bareFor;

    public void Paint(RoomScenery scenery, RoomLight light, in View view, Target picture)
    {
        var large = view with { Width = view.Width * Times, Height = view.Height * Times };
        AddProps(scenery, light, large.Unit);
        using var prints = new Target(graphics, view.Width, view.Height, depth: false);
        prints.UseCleared(default);
        brush.DrawPrints(bodies, view);

        using var small = new Target(graphics, view.Width / 4, view.Height / 4, depth: false);
        prints.CopyTo(small, 0, 0, small.Width, small.Height);

        PaintFloor(scenery, light, view);
        using var surface = new Target(graphics, view.Width, view.Height, depth: false);
        surface.Use();
        PaintGround(scenery, light, view, prints.Colour, small.Colour);

        using var painting = new Target(graphics, large.Width, large.Height);
        painting.UseCleared(default);
        surface.CopyTo(painting, 0, 0, large.Width, large.Height);
        painting.Use();
        brush.Draw(bodies, large, light);

        picture.UseCleared(default);
        Shrink(scenery, light, view, painting);
    }

    public void Dispose()
    {
        bare?.Dispose();
        floor.Dispose();
        ground.Dispose();
        shrink.Dispose();
    }

    private void AddProps(RoomScenery scenery, RoomLight light, float pixelsPerUnit)
    {
        // Each piece is worked out once; the walls of a room are many, so all cores help.
        Parallel.ForEach(scenery.Props.Select(p => p.Model).Distinct(), static model => _ = model.Skin);
        var rest = new ClipPose();
        var bones = new Matrix4x4[scenery.Props.Max(p => p.Model.Bones.Count)];
        foreach (var (model, place) in scenery.Props)
        {
            model.Place(rest, place, bones);
            bodies.Add(model.Skin, bones, Look.Plain, pixelsPerUnit, light);
        }
    }

    /// <summary>The bare floor takes most of the time, and the next room usually has the same.</summary>
    private void PaintFloor(RoomScenery scenery, RoomLight light, in View view)
    {
        var wanted = (light.Name, scenery.Columns, scenery.Rows, view.Width, view.Height);
        if (bare is not null && bareFor == wanted)
            return;
        bare?.Dispose();
        bare = new(graphics, view.Width, view.Height, depth: false);
        bareFor = wanted;
        bare.Use();
        floor.Use();
        floor.Set("center", Vector2.Zero);
        floor.Set("size", SizeInCells(view));
        floor.Set("room", new Vector2(scenery.Columns, scenery.Rows) / 2);
        floor.Set("kind", light.Floor);
        foreach (var name in floorColours)
            floor.Set(name, light.Colour(name));
        brush.Cover(depth: false);
    }

    private void PaintGround(RoomScenery scenery, RoomLight light, in View view, Texture prints, Texture small)
    {
        using var pond = Pond.Paint(graphics, scenery.Columns, scenery.Rows, scenery.Water);
        ground.Use();
        ground.Set("size", SizeInCells(view));
        ground.Set("pondSize", new Vector2(scenery.Columns, scenery.Rows));
        foreach (var name in groundColours)
            ground.Set(name, light.Colour(name));
        ground.Set("bare", 0, bare!.Colour);
        ground.Set("prints", 1, prints);
        ground.Set("small", 2, small);
        ground.Set("pond", 3, pond);
        brush.Cover(depth: false);
    }

    private static Vector2 SizeInCells(in View view) =>
        new(2 * view.HalfHeight * view.Width / view.Height, 2 * view.HalfHeight / (Room.CellDepth * View.Up.Z));

    private void Shrink(RoomScenery scenery, RoomLight light, in View view, Target painting)
    {
        shrink.Use();
        shrink.Set("times", Times);
        shrink.Set("aspect", (float)view.Width / view.Height);
        shrink.Set("lampColor", light.Colour("lamp"));
        shrink.Set("night", light.Colour("night"));
        for (var i = 0; i < MostLamps; i++)
        {
            var lamp = Vector4.Zero;
            if (i < scenery.Lamps.Count)
            {
                var at = view.ToPixels(scenery.Lamps[i]);
                lamp = new(at.X / view.Width, at.Y / view.Height, light.LampReach * 22 / (2 * view.HalfHeight), light.LampStrength);
            }

            shrink.Set(lampNames[i], lamp);
        }

        shrink.Set("color", 0, painting.Colour);
        shrink.Set("depth", 1, painting.Depth!);
        brush.Cover(depth: true);
    }
}
