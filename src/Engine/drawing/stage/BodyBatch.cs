using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Models;

namespace Engine.Drawing;

/// <summary>A corner of a triangle, as the graphics card reads it.</summary>
[StructLayout(LayoutKind.Sequential)]
internal record struct BodyCorner(Vector3 Position, uint Colour, Vector4 Light);

/// <summary>
/// Posed bodies that are drawn by one call. It keeps what the camera sees: triangles that face it, and ribbons along the rims
/// for the outline.
/// </summary>
internal sealed class BodyBatch
{
    private BodyCorner[] corners = new BodyCorner[1 << 15];
    private uint[] triangles = new uint[1 << 16];

    /// <summary>Where the corners of the body that is being added lie in the picture.</summary>
    private Vector2[] picturePositions = new Vector2[1 << 12];

    /// <summary>Which triangles of the body that is being added face the camera.</summary>
    private bool[] facesCamera = new bool[1 << 12];

    private int cornerCount;
    private int indexCount;

    public ReadOnlySpan<BodyCorner> Corners => corners.AsSpan(0, cornerCount);

    public ReadOnlySpan<uint> Triangles => triangles.AsSpan(0, indexCount);

    public QuadBatch Rims { get; } = new();

    /// <summary>What looks out behind the bodies as a second line around them.</summary>
    public QuadBatch Borders { get; } = new();

    /// <summary>Width of the outline in pixels.</summary>
    public float LineWidth { get; set; } = 2.2f;

    /// <summary>Whether triangles that the camera cannot see are kept as well, because they throw shadows.</summary>
    public bool KeepsAllSides { get; set; }

    /// <summary>Whether a faint shape of the bodies shows through what hides them.</summary>
    public bool ShowsHidden { get; init; }

    public void Clear()
    {
        cornerCount = 0;
        indexCount = 0;
        Rims.Clear();
        Borders.Clear();
    }

    /// <summary>Adds a body in the pose that its bones have now.</summary>
    public void Add(Skin skin, ReadOnlySpan<Matrix4x4> bones, in Look look, float pixelsPerUnit, RoomLight light)
    {
        var firstCorner = cornerCount;
        cornerCount += skin.Corners.Length;
        Grow(ref corners, cornerCount);
        Grow(ref picturePositions, skin.Corners.Length);
        Grow(ref facesCamera, skin.Triangles.Length / 3);
        Grow(ref triangles, indexCount + skin.Triangles.Length);
        foreach (ref readonly var part in skin.Parts.AsSpan())
            PlaceCorners(skin, part, bones[part.Bone], look, firstCorner);
        AddVisibleTriangles(skin, firstCorner);
        var ink = light.Outline * 0.8f;
        var widening = 1 + look.Outline.W * 0.6f;
        foreach (ref readonly var part in skin.Parts.AsSpan())
            AddRims(skin, part, bones[part.Bone], look, firstCorner, pixelsPerUnit, ink, widening);
    }

    /// <summary>Works out where the corners of a part are and how they are lit.</summary>
    /// <param name="firstCorner">The number of the body's first corner.</param>
    private void PlaceCorners(Skin skin, in SkinPart part, in Matrix4x4 bone, in Look look, int firstCorner)
    {
        var targetCorners = corners.AsSpan(firstCorner + part.Start, part.Count);
        var sourceCorners = skin.Corners.AsSpan(part.Start, part.Count);
        var targetPicturePositions = picturePositions.AsSpan(part.Start, part.Count);
        var isPlain = look.IsPlain;
        var up = View.Up;
        for (var i = 0; i < targetCorners.Length; i++)
        {
            ref readonly var corner = ref sourceCorners[i];
            var position = Vector3.Transform(corner.Position, bone);
            var normal = Vector3.TransformNormal(corner.Normal, bone);
            var light = Tones.LightAt(normal / normal.Length());
            light.Y += look.Rim;
            light.Z *= corner.Gloss + look.Gloss;
            targetCorners[i] = new(position, isPlain ? corner.Colour : look.Recolour(corner.Colour), light);
            targetPicturePositions[i] = new(position.X, Vector3.Dot(position, up));
        }
    }

    /// <summary>Adds the triangles that face the camera.</summary>
    private void AddVisibleTriangles(Skin skin, int firstCorner)
    {
        // Locals, so that the loop does not read the fields again and again.
        var indices = skin.Triangles;
        var positions = picturePositions;
        var targetTriangles = triangles;
        var seen = facesCamera;
        var count = indexCount;
        var keepsAll = KeepsAllSides;
        for (int t = 0, number = 0; t + 2 < indices.Length; t += 3, number++)
        {
            var a = indices[t];
            var b = indices[t + 1];
            var c = indices[t + 2];
            var origin = positions[a];
            var u = positions[b] - origin;
            var v = positions[c] - origin;
            // A triangle faces the camera if its corners go round clockwise in the picture.
            var isSeen = u.X * v.Y < u.Y * v.X;
            seen[number] = isSeen;
            if (!isSeen && !keepsAll)
                continue;
            targetTriangles[count + 2] = (uint)(firstCorner + c);
            targetTriangles[count + 1] = (uint)(firstCorner + b);
            targetTriangles[count] = (uint)(firstCorner + a);
            count += 3;
        }

        indexCount = count;
    }

    /// <summary>
    /// Adds a ribbon wherever a triangle that is seen meets one that is not. Its inner side lies just inside the shape and a little
    /// nearer to the camera, its outer side a little behind, so that parts that touch have thin lines between them or none.
    /// </summary>
    private void AddRims(Skin skin, in SkinPart part, in Matrix4x4 bone,
        in Look look, int firstCorner, float pixelsPerUnit, Vector3 ink, float widening)
    {
        const float InsidePixels = 0.6f, BorderWidening = 2.6f;
        var seen = facesCamera;
        var borderInk = Ink.Pack(look.Border.AsVector3(), 1);
        foreach (ref readonly var seam in skin.Seams.AsSpan(part.SeamStart, part.SeamCount))
        {
            if (seen[seam.Left] == seen[seam.Right])
                continue;
            ref readonly var a = ref skin.Corners[seam.A];
            ref readonly var b = ref skin.Corners[seam.B];
            var positionA = corners[firstCorner + seam.A].Position;
            var positionB = corners[firstCorner + seam.B].Position;
            var awayA = PixelStep(a.RimDirection, bone, pixelsPerUnit);
            var awayB = PixelStep(b.RimDirection, bone, pixelsPerUnit);
            var width = LineWidth * a.Edge * widening + 1.1f;
            var nearShift = View.Forward * -0.03f;
            var farShift = View.Forward * 0.08f;
            var innerA = positionA - awayA * InsidePixels + nearShift;
            var innerB = positionB - awayB * InsidePixels + nearShift;
            AddLine(Rims, width, LineColour(corners[firstCorner + seam.A].Colour, ink, look.Outline));
            if (look.Border.W > 0)
                AddLine(Borders, LineWidth * a.Edge * BorderWidening + 1.1f, borderInk);

            void AddLine(QuadBatch lines, float lineWidth, uint colour) => lines.AddRim(
                innerA,
                innerB,
                positionB + awayB * (lineWidth - InsidePixels) + farShift,
                positionA + awayA * (lineWidth - InsidePixels) + farShift,
                lineWidth,
                colour);
        }
    }

    /// <summary>A pixel outwards in the picture, as a step in the world. A part shrunk to nothing loses its outline.</summary>
    private static Vector3 PixelStep(Vector3 outward, in Matrix4x4 bone, float pixelsPerUnit)
    {
        var world = Vector3.TransformNormal(outward, bone);
        var step = new Vector2(world.X, Vector3.Dot(world, View.Up));
        step *= Math.Min(1, world.Length() * 3) / (Math.Max(step.Length(), 1e-4f) * pixelsPerUnit);
        return new Vector3(step.X, 0, 0) + View.UpStep * step.Y;
    }

    /// <summary>The part's own colour, darkened towards the ink of the room.</summary>
    private static uint LineColour(uint colour, Vector3 ink, Vector4 outline)
    {
        var baseColour = new Vector3(colour & 255, (colour >> 8) & 255, (colour >> 16) & 255) * (0.22f / 255) + ink;
        return Ink.Pack(Vector3.Lerp(baseColour, outline.AsVector3(), outline.W), 1);
    }

    private static void Grow<T>(ref T[] array, int size)
    {
        if (size > array.Length)
            Array.Resize(ref array, Math.Max(size, array.Length * 2));
    }
}
