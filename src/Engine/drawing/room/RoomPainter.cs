using System.Numerics;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>
/// Paints the room once, with all that stands still in it, into a picture with depth. Every picture of the world then starts from
/// there. When the set of still things changes it is painted anew.
/// </summary>
internal sealed class RoomPainter(Graphics graphics, Brush brush) : IDisposable
{
    private readonly RoomCanvas canvas = new(graphics, brush);
    private readonly Shader show = new(graphics, "cover", "room");
    private readonly Shader zoom = new(graphics, "cover", "zoom");
    private readonly List<Vector3> water = [];
    private Room? paintedRoom;
    private int paintedState;
    private int seenState;
    private Target? picture;
    private View whole;

    public RoomLight Light { get; private set; } = RoomLight.Default;

    /// <summary>Paints the room if it has changed. While things still come and go, that waits for the next picture.</summary>
    public void Prepare(Stage stage, float halfHeight, int width, int height)
    {
        if (stage.Room is not { } room)
        {
            DropPicture();
            return;
        }

        var view = ViewOf(room, halfHeight, width, height);
        var state = SceneHash(stage);
        var isSame = room == paintedRoom && view == whole;
        var isChanging = state != seenState;
        if (isSame && (state == paintedState || isChanging))
        {
            seenState = state;
            return;
        }

        if (view.Width != whole.Width || view.Height != whole.Height)
            DropPicture();
        picture ??= new(graphics, view.Width, view.Height);
        paintedRoom = room;
        whole = view;
        paintedState = state;
        seenState = state;
        Light = new(Singletons.Get<ModelLibrary>().Get(room.Style).Recipe, room.Style);
        var scenery = new RoomScenery(room, stage, view);
        canvas.Paint(scenery, Light, view, picture);
        water.Clear();
        water.AddRange(scenery.Water.Select(scenery.PositionOf));
    }

    /// <summary>Draws the part of the painting that a view shows.</summary>
    public void Draw(in View view)
    {
        if (picture is null)
            return;
        var offset = (view.Centre - whole.Centre) * whole.PixelsPerUnit;
        var scale = whole.PixelsPerUnit / view.PixelsPerUnit;
        var corner = new Vector2(whole.Width - view.Width * scale, whole.Height - view.Height * scale) / 2
            + new Vector2(offset.X, Vector3.Dot(offset, View.Up));
        var isUnscaled = MathF.Abs(scale - 1) < 0.001f;
        var isInside = corner is { X: >= 0, Y: >= 0 } && corner.X + view.Width * scale <= whole.Width
            && corner.Y + view.Height * scale <= whole.Height;
        var shader = isUnscaled && isInside ? show : zoom;
        shader.Use();
        shader.Set("color", 0, picture.Colour);
        shader.Set("depth", 1, picture.Depth!);
        // The pixels of the window are counted from its own edge, which lies beside the picture of the game.
        var edge = view.Width == graphics.Width ? new Vector2(graphics.SideMargin * scale, 0) : default;
        shader.Set("shift", (isUnscaled ? new(MathF.Round(corner.X), MathF.Round(corner.Y)) : corner) - edge);
        if (shader == zoom)
            zoom.Set("scale", scale);
        brush.FillPicture(depth: true);
    }

    /// <summary>Adds what drifts through the air of this kind of room, and the light on its water.</summary>
    public void AddAir(WorldBatches batches, float time)
    {
        if (paintedRoom is null)
            return;
        foreach (var spray in Light.AirSprays)
            RoomAir.AddDrift(batches, spray, whole, time);
        for (var i = 0; i < water.Count; i++)
            RoomAir.AddGlints(batches, water[i], i, time);
    }

    public void Dispose()
    {
        DropPicture();
        canvas.Dispose();
        show.Dispose();
        zoom.Dispose();
    }

    private void DropPicture()
    {
        picture?.Dispose();
        picture = null;
        paintedRoom = null;
        whole = default;
    }

    /// <summary>All that can be seen while the camera follows someone through the room, at the size at which it rests.</summary>
    private static View ViewOf(Room room, float halfHeight, int width, int height)
    {
        var unit = height / (2 * halfHeight);
        var across = room.Columns / 2f + halfHeight * width / height + 0.5f;
        var upwards = room.Rows / 2f * Room.CellDepth * View.Up.Z + halfHeight + 0.5f;
        var pixelWidth = (int)(across * unit) * 2;
        var pixelHeight = (int)(upwards * unit) * 2;
        return new(room.Transform.Position, pixelHeight / (2 * unit), pixelWidth, pixelHeight);
    }

    /// <summary>A number that changes with every thing that comes, goes or moves.</summary>
    private static int SceneHash(Stage stage)
    {
        var state = 0;
        foreach (var figure in stage.Figures)
            if (figure.Model.IsStill)
                state += HashCode.Combine(figure.Model, figure.Transform.WorldMatrix.Translation, figure.Transform.WorldMatrix.M11);
        return state;
    }
}
