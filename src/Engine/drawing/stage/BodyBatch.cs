using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Models;

namespace Engine.Drawing;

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
    private Vector2[] inPicture = new Vector2[1 << 12];

    /// <summary>Which triangles of the body that is being added face the camera.</summary>
    private bool[] facing = new bool[1 << 12];

    private int cornerCount;
    private int indexCount;

    public ReadOnlySpan<BodyCorner> Corners => corners.AsSpan(0, cornerCount);

    public ReadOnlySpan<uint> Triangles => triangles.AsSpan(0, indexCount);

    public QuadBatch Rims { get; } = new();

    /// <summary>Width of the outline in pixels.</summary>
    public float Line { get; set; } = 2.2f;

    /// <summary>Set to keep also the triangles that the camera cannot see, for they throw shadows.</summary>
    public bool AllSides { get; set; }

    public void Clear()
    {
        cornerCount = 0;
        indexCount = 0;
        Rims.Clear();
    }

    public void Add(Skin skin, ReadOnlySpan<Matrix4x4> bones, in Look look, float pixelsPerUnit, RoomLight light)
    {
        var first = cornerCount;
        cornerCount += skin.Corners.Length;
        Grow(ref corners, cornerCount);
        Grow(ref inPicture, skin.Corners.Length);
        Grow(ref facing, skin.Triangles.Length / 3);
        Grow(ref triangles, indexCount + skin.Triangles.Length);
        foreach (ref readonly var part in skin.Parts.AsSpan())
            PlaceCorners(skin, part, bones[part.Bone], look, first);
        KeepVisible(skin, first);
        var ink = light.Outline * 0.8f;
        var wider = 1 + look.Outline.W * 0.6f;
        foreach (ref readonly var part in skin.Parts.AsSpan())
            AddRims(skin, part, bones[part.Bone], look, first, pixelsPerUnit, ink, wider);
    }

    /// <summary>Works out where the corners of a part are and how they are lit.</summary>
    /// <param name="first">The number of the body's first corner.</param>
    private void PlaceCorners(Skin skin, in SkinPart part, in Matrix4x4 bone, in Look look, int first)
    {
        var to = corners.AsSpan(first + part.Start, part.Count);
        var from = skin.Corners.AsSpan(part.Start, part.Count);
        var pictured = inPicture.AsSpan(part.Start, part.Count);
        var isPlain = look.IsPlain;
        var up = View.Up;
        for (var i = 0; i < to.Length; i++)
        {
            ref readonly var corner = ref from[i];
            var position = Vector3.Transform(corner.Position, bone);
            var normal = Vector3.TransformNormal(corner.Normal, bone);
            var light = Tones.At(normal / normal.Length());
            light.Y += look.Rim;
            light.Z *= corner.Gloss + look.Gloss;
            to[i] = new(position, isPlain ? corner.Colour : look.Colour(corner.Colour), light);
            pictured[i] = new(position.X, Vector3.Dot(position, up));
        }
    }

    /// <summary>Adds the triangles that face the camera.</summary>
    private void KeepVisible(Skin skin, int first)
    {
        // Locals, so that the loop does not read the fields again and again.
        var indices = skin.Triangles;
        var places = inPicture;
        var kept = triangles;
        var seen = facing;
        var count = indexCount;
        var keepsAll = AllSides;
        for (int t = 0, number = 0; t + 2 < indices.Length; t += 3, number++)
        {
            var a = indices[t];
            var b = indices[t + 1];
            var c = indices[t + 2];
            var origin = places[a];
            var u = places[b] - origin;
            var v = places[c] - origin;
            var isSeen = u.X * v.Y < u.Y * v.X;
            seen[number] = isSeen;
            if (!isSeen && !keepsAll)
                continue;
            kept[count + 2] = (uint)(first + c);
            kept[count + 1] = (uint)(first + b);
            kept[count] = (uint)(first + a);
            count += 3;
        }

        indexCount = count;
    }

    /// <summary>
    /// Adds a ribbon wherever a triangle that is seen meets one that is not. It starts half a pixel inside the shape and just before it;
    /// its outer side lies a little behind, so that parts that touch have thin lines between them or none.
    /// </summary>
    private void AddRims(Skin skin, in SkinPart part, in Matrix4x4 bone,
        in Look look, int first, float pixelsPerUnit, Vector3 ink, float wider)
    {
        var seen = facing;
        foreach (ref readonly var seam in skin.Seams.AsSpan(part.SeamStart, part.SeamCount))
        {
            if (seen[seam.Left] == seen[seam.Right])
                continue;
            ref readonly var a = ref skin.Corners[seam.A];
            ref readonly var b = ref skin.Corners[seam.B];
            var positionA = corners[first + seam.A].Position;
            var positionB = corners[first + seam.B].Position;
            var awayA = PixelAway(a.RimDirection, bone, pixelsPerUnit);
            var awayB = PixelAway(b.RimDirection, bone, pixelsPerUnit);
            var width = Line * a.Edge * wider + 1.1f;
            var nearShift = View.Forward * -0.03f;
            var farShift = View.Forward * 0.08f;
            Rims.Rim(
                positionA - awayA * 0.6f + nearShift,
                positionB - awayB * 0.6f + nearShift,
                positionB + awayB * (width - 0.6f) + farShift,
                positionA + awayA * (width - 0.6f) + farShift,
                width,
                LineColour(corners[first + seam.A].Colour, ink, look.Outline));
        }
    }

    /// <summary>A pixel outwards in the picture, as a step in the world. A part shrunk to nothing loses its outline.</summary>
    private static Vector3 PixelAway(Vector3 away, in Matrix4x4 bone, float pixelsPerUnit)
    {
        var world = Vector3.TransformNormal(away, bone);
        var step = new Vector2(world.X, Vector3.Dot(world, View.Up));
        step *= Math.Min(1, world.Length() * 3) / (Math.Max(step.Length(), 1e-4f) * pixelsPerUnit);
        return new Vector3(step.X, 0, 0) + View.Lift * step.Y;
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
