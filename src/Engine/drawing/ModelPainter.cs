using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>Draws one model or effect by its path, large, into whatever is drawn to now: windows, portraits, galleries.</summary>
public sealed class ModelPainter
{
    /// <summary>The height of a model's feet above the lower edge of the picture, as a part of half its height.</summary>
    private const float FeetHeight = 0.44f;

    /// <summary>Up to this height a picture shows no more than the battle does.</summary>
    private const int SmallHeight = 300;

    private readonly Brush brush;
    private readonly WorldBatches batches = new();
    private readonly List<Figure> figures = [];
    private readonly ClipPose pose = new();
    private readonly RoomLight light;

    public ModelPainter(Graphics graphics)
    {
        brush = graphics.Brush;
        var library = Singletons.Get<ModelLibrary>();
        light = library.Room is { } room ? new(room.Recipe, room.Path) : RoomLight.Default;
    }

    /// <summary>
    /// Draws a moment of a clip, or of an effect where there is no clip, so that it fills the picture from all sides. With heading
    /// 180 the model looks at the player.
    /// </summary>
    public void Draw(string path, string clip, float time, float heading, int width, int height, float zoom = 1)
    {
        var model = Singletons.Get<ModelLibrary>().Get(path);
        model.Recipe.Clips.TryGetValue(clip, out var foundClip);
        var moment = foundClip is { Wrap: Wrap.Loop, Length: > 0 } ? time % foundClip.Length : time;
        var skin = height > SmallHeight ? model.FineSkin : model.Skin;
        pose.Set(foundClip, moment, fade: false);
        Draw(model, skin, time, heading, FitView(skin, width, height, zoom));
    }

    /// <summary>Draws an object of the scene as it is now, with all that hangs on it, as large as its model allows.</summary>
    public void Draw(SceneObject sceneObject, float heading, int width, int height, float zoom = 1)
    {
        figures.Clear();
        sceneObject.GetComponentsInChildren(figures);
        if (figures.Count == 0)
            return;
        var root = figures[0].Transform.WorldMatrix;
        var size = new Vector3(root.M11, root.M12, root.M13).Length();
        var toPicture = Matrix4x4.CreateTranslation(-root.Translation) * Matrix4x4.CreateScale(1 / size)
            * Matrix4x4.CreateRotationY(heading * Angles.ToRadians) * View.Unstretch;
        var view = FitView(figures[0].Model.FineSkin, width, height, zoom);
        foreach (var figure in figures)
        {
            figure.IsInWindow = true;
            Add(figure, toPicture, view);
        }

        DrawBatches(view);
    }

    private static View FitView(Skin skin, int width, int height, float zoom)
    {
        var (low, high) = skin.Heights;
        var radius = MathF.Max(skin.Radius, skin.Reach);
        // The model needs room for its height and its depth, or for its width. A small margin is left around it.
        var halfHeight = MathF.Max((high - low) / 2 * View.Up.Y + radius * 0.75f, radius * height / width) * 1.08f;
        halfHeight = MathF.Max(halfHeight, 0.3f) / zoom;
        // The feet of all models stand on one line, however wide they are: what a window draws under them fits each.
        var feetHeight = MathF.Max(halfHeight * FeetHeight, radius * 0.6f);
        return new(new(0, low + (halfHeight - feetHeight) / View.Up.Y, 0), halfHeight, width, height);
    }

    private void Draw(Model model, Skin skin, float time, float heading, in View view)
    {
        Span<Matrix4x4> bones = stackalloc Matrix4x4[model.Bones.Count];
        model.PlaceBones(pose, Matrix4x4.CreateRotationY(heading * Angles.ToRadians) * View.Unstretch, bones);
        Add(skin, bones, model.Recipe.Materials, Look.Plain, time, view);
        DrawBatches(view);
    }

    private void Add(Figure figure, in Matrix4x4 toPicture, in View view)
    {
        var joints = figure.Joints;
        Span<Matrix4x4> bones = stackalloc Matrix4x4[joints.Length];
        for (var i = 0; i < joints.Length; i++)
            bones[i] = joints[i].SceneObject.ActiveInHierarchy ? joints[i].WorldMatrix * toPicture : default;
        Add(figure.Model.FineSkin, bones, figure.Materials, Look.Of(figure), GameTime.Now - figure.ShownAt, view);
    }

    private void Add(Skin skin, ReadOnlySpan<Matrix4x4> bones, ReadOnlySpan<Material> materials, in Look look, float time, in View view)
    {
        var lineWidth = MathF.Max(view.Height * 0.007f, 4);
        batches.Bodies.LineWidth = lineWidth;
        batches.Glass.LineWidth = lineWidth;
        batches.AddBody(skin, bones, look, view.PixelsPerUnit, light);
        batches.AddDecor(skin, bones, materials, light, time, seed: 1);
    }

    private void DrawBatches(in View view)
    {
        batches.Draw(brush, view, light, stamps: null);
        brush.ResetState();
    }
}
