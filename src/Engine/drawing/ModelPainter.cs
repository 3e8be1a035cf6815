using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>Draws one model or effect by its path, large, into whatever is drawn to now: windows, portraits, galleries.</summary>
public sealed class ModelPainter : IDisposable
{
    private readonly Brush brush;
    private readonly WorldBatches batches = new();
    private readonly RoomLight light;

    public ModelPainter(Graphics graphics)
    {
        brush = new(graphics);
        var library = Singletons.Get<ModelLibrary>();
        light = library.Room is { } room ? new(room.Recipe, room.Path) : RoomLight.Default;
    }

    /// <summary>
    /// Draws a moment of a clip, or of an effect where there is no clip. The model looks at the camera with heading 180. A picture
    /// that is twice as high as the model is wide fits most; <paramref name="zoom"/> changes that.
    /// </summary>
    public void Draw(string path, string clip, float time, float heading, int width, int height, float zoom = 1)
    {
        var model = Singletons.Get<ModelLibrary>().Get(path);
        model.Recipe.Clips.TryGetValue(clip, out var found);
        if (found is { Wrap: Wrap.Loop, Length: > 0 })
            time %= found.Length;
        var skin = model.FineSkin;
        var tall = model.Number("height", skin.Height);
        var half = MathF.Max(MathF.Max(tall * View.Up.Y, skin.Radius * 2 * height / width) * 0.62f, 0.5f) / zoom;
        var view = new View(new(0, tall * 0.5f, 0), half, width, height);
        Draw(model, skin, new ClipPose(found, time), time, heading, view);
    }

    public void Dispose() => brush.Dispose();

    private void Draw(Model model, Skin skin, ClipPose pose, float time, float heading, in View view)
    {
        Span<Matrix4x4> bones = stackalloc Matrix4x4[model.Bones.Count];
        model.Place(pose, Matrix4x4.CreateRotationY(heading * Angles.ToRadians) * View.Round, bones);
        batches.Bodies.Line = Math.Max(1.9f * view.Unit / 58, 1.5f);
        batches.Bodies.Add(skin, bones, Look.Plain, view.Unit, light);
        batches.AddDecor(skin, bones, light, time, seed: 1);
        batches.Draw(brush, view, light, null);
        brush.Rest();
    }
}
