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
    private readonly Shader exactShader = new(graphics, "cover", "room");
    private readonly Shader zoomShader = new(graphics, "cover", "zoom");
    private readonly List<Vector3> water = [];
    private Room? paintedRoom;
    private int paintedState;
    private int lastState;
    private Target? picture;
    private View wholeView;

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
        var isSame = room == paintedRoom && view == wholeView;
        var isChanging = state != lastState;
        if (isSame && (state == paintedState || isChanging))
        {
            lastState = state;
            return;
        }

        if (view.Width != wholeView.Width || view.Height != wholeView.Height)
            DropPicture();
        picture ??= new(graphics, view.Width, view.Height);
        paintedRoom = room;
        wholeView = view;
        paintedState = state;
        lastState = state;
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
        UsePainting(picture, view);
        brush.FillPicture(writesDepth: true);
    }

    /// <summary>Between two places only the room has a depth again: what is drawn next hides all else there.</summary>
    public void DrawDepth(in View view, Vector3 low, Vector3 high)
    {
        if (picture is null)
            return;
        UsePainting(picture, view);
        var margin = MarginOf(view);
        brush.FillDepth(view.ToPixels(low) + margin, view.ToPixels(high) + margin);
    }

    /// <summary>Adds what drifts through the air of this kind of room, and the light on its water.</summary>
    public void AddAir(WorldBatches batches, float time)
    {
        if (paintedRoom is null)
            return;
        foreach (var spray in Light.AirSprays)
            RoomAir.AddDrift(batches, spray, wholeView, time);
        for (var i = 0; i < water.Count; i++)
            RoomAir.AddGlints(batches, water[i], i, time);
    }

    public void Dispose()
    {
        DropPicture();
        canvas.Dispose();
        exactShader.Dispose();
        zoomShader.Dispose();
    }

    /// <summary>The pixels of the window are counted from its own edge, which lies beside the picture of the game.</summary>
    private Vector2 MarginOf(in View view) => view.Width == graphics.Width ? new(graphics.SideMargin, 0) : default;

    /// <summary>Chooses the shader that draws the part of the painting that a view shows.</summary>
    private void UsePainting(Target picture, in View view)
    {
        var offset = (view.Centre - wholeView.Centre) * wholeView.PixelsPerUnit;
        var scale = wholeView.PixelsPerUnit / view.PixelsPerUnit;
        // Where the lower left corner of the view lies in the painting, in pixels of the painting.
        var corner = new Vector2(wholeView.Width - view.Width * scale, wholeView.Height - view.Height * scale) / 2
            + new Vector2(offset.X, Vector3.Dot(offset, View.Up));
        var isUnscaled = MathF.Abs(scale - 1) < 0.001f;
        var isInside = corner is { X: >= 0, Y: >= 0 } && corner.X + view.Width * scale <= wholeView.Width
            && corner.Y + view.Height * scale <= wholeView.Height;
        var shader = isUnscaled && isInside ? exactShader : zoomShader;
        shader.Use();
        shader.Set("color", 0, picture.Colour);
        shader.Set("depth", 1, picture.Depth!);
        shader.Set("shift", (isUnscaled ? new(MathF.Round(corner.X), MathF.Round(corner.Y)) : corner) - MarginOf(view) * scale);
        if (shader == zoomShader)
            zoomShader.Set("scale", scale);
    }

    private void DropPicture()
    {
        picture?.Dispose();
        picture = null;
        paintedRoom = null;
        wholeView = default;
    }

    /// <summary>All that can be seen while the camera follows someone through the room, at the size at which it rests.</summary>
    private static View ViewOf(Room room, float halfHeight, int width, int height)
    {
        var pixelsPerUnit = height / (2 * halfHeight);
        var halfWidth = room.Columns / 2f + halfHeight * width / height + 0.5f;
        var wholeHalfHeight = room.Rows / 2f * Room.CellDepth * View.Up.Z + halfHeight + 0.5f;
        var pixelWidth = (int)(halfWidth * pixelsPerUnit) * 2;
        var pixelHeight = (int)(wholeHalfHeight * pixelsPerUnit) * 2;
        return new(room.Transform.Position, pixelHeight / (2 * pixelsPerUnit), pixelWidth, pixelHeight);
    }

    /// <summary>A number that changes with the room, and with every thing that comes, goes or moves.</summary>
    private static int SceneHash(Stage stage)
    {
        var state = stage.Room!.Number;
        foreach (var figure in stage.Figures)
            if (figure.Model.IsStill)
                state += HashCode.Combine(figure.Model, figure.Transform.WorldMatrix.Translation, figure.Transform.WorldMatrix.M11);
        return state;
    }
}
