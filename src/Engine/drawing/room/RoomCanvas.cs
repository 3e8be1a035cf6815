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

    private static readonly string[] colours =
        ["floorA", "floorB", "floorC", "line", "pathA", "pathB", "outer", "bloom", "water", "deep", "foam", "shadowInk"];

    private readonly BodyBatch bodies = new() { Line = Line * Times, AllSides = true };
    private readonly Shader floor = new(graphics, "cover", "floor");
    private readonly Shader copy = new(graphics, "cover", "copy");
    private readonly Shader shrink = new(graphics, "cover", "shrink");

    public void Paint(RoomScenery scenery, RoomLight light, in View view, Target picture)
    {
        var large = view with { Width = view.Width * Times, Height = view.Height * Times };
        AddProps(scenery, light, large.Unit);
        using var prints = new Target(graphics, view.Width, view.Height, depth: false);
        prints.UseCleared(default);
        brush.DrawPrints(bodies, view);

        using var ground = new Target(graphics, view.Width, view.Height, depth: false);
        ground.Use();
        PaintGround(scenery, light, view, prints.Colour);

        using var painting = new Target(graphics, large.Width, large.Height);
        painting.UseCleared(default);
        copy.Use();
        copy.Set("color", 0, ground.Colour);
        brush.Cover(depth: false);
        brush.Draw(bodies, large, light);

        picture.UseCleared(default);
        Shrink(scenery, light, view, painting);
    }

    public void Dispose()
    {
        floor.Dispose();
        copy.Dispose();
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

    private void PaintGround(RoomScenery scenery, RoomLight light, in View view, Texture prints)
    {
        const float CellHeight = Room.CellDepth * 0.819f;
        using var pond = Pond.Paint(graphics, scenery.Columns, scenery.Rows, scenery.Water);
        floor.Use();
        floor.Set("center", Vector2.Zero);
        floor.Set("size", new Vector2(2 * view.HalfHeight * view.Width / view.Height, 2 * view.HalfHeight / CellHeight));
        floor.Set("room", new Vector2(scenery.Columns, scenery.Rows) / 2);
        floor.Set("pondSize", new Vector2(scenery.Columns, scenery.Rows));
        floor.Set("kind", light.Floor);
        foreach (var name in colours)
            floor.Set(name, light.Colour(name));
        floor.Set("prints", 0, prints);
        floor.Set("pond", 1, pond);
        brush.Cover(depth: false);
    }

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

    private static readonly string[] lampNames = [.. Enumerable.Range(0, MostLamps).Select(i => $"lamps[{i}]")];
}
