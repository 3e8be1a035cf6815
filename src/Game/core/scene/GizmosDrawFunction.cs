using System.Numerics;
using Game.Core;
using Utility;

/// <summary>Draws the outlines of simple bodies with lines for debugging.</summary>
[ForScripts]
public static class GizmosDrawFunction
{
    private const int CirclePoints = 30;

    /// <summary>A circle that lies across a direction. The answer is its points.</summary>
    public static Vector3[] Draw2DShpereLine(Vector3 position, Vector3 upDirection, float r)
    {
        var first = TransformTool.GetAplombVector(upDirection);
        var points = new Vector3[CirclePoints];
        for (var i = 0; i < CirclePoints; i++)
            points[i] = position + EngineExpand.RotateVectorByAxe(i * 360f / CirclePoints, upDirection, first) * r;
        for (var i = 0; i < CirclePoints; i++)
            Debug.DrawLine(points[i], points[(i + 1) % CirclePoints]);
        return points;
    }

    public static void DrawColumnLine(Vector3 bottomPosition, Vector3 upDirection, float height, float r)
    {
        var up = EngineExpand.Unit(upDirection) * height;
        foreach (var point in Draw2DShpereLine(bottomPosition, upDirection, r))
            Debug.DrawLine(point, point + up);
        Draw2DShpereLine(bottomPosition + up, upDirection, r);
    }

    /// <summary>Two upright outlines with round ends, one behind the other, and what joins them.</summary>
    public static void DrawCapsuleLine(Vector3 position, Vector3 up, Vector3 forward, float height, float width, float r)
    {
        var u = EngineExpand.Unit(up);
        var f = EngineExpand.Unit(forward);
        var w = f * width;
        var side = EngineExpand.Unit(Vector3.Cross(f, u)) * r;
        var a = position + w / 2 + u * (height / 2 - r);
        var b = a - u * (height - 2 * r);
        var c = a - w;
        var d = b - w;
        foreach (var centre in (Vector3[])[a, b, c, d])
            Draw2DShpereLine(centre, f, r);
        Debug.DrawLine(a, c);
        Debug.DrawLine(b, d);
        foreach (var (top, bottom) in ((Vector3, Vector3)[])[(a, b), (c, d)])
        {
            Debug.DrawLine(top + side, bottom + side);
            Debug.DrawLine(top - side, bottom - side);
        }
    }
}

namespace Utility
{
    /// <inheritdoc cref="GizmosDrawFunction"/>
    [ForScripts]
    public static class EngineGizmosExpand
    {
        public static Vector3[] Draw2DShpereLine(Vector3 position, Vector3 upDirection, float r) =>
            GizmosDrawFunction.Draw2DShpereLine(position, upDirection, r);

        public static void DrawColumnLine(Vector3 bottomPosition, Vector3 upDirection, float height, float r) =>
            GizmosDrawFunction.DrawColumnLine(bottomPosition, upDirection, height, r);

        public static void DrawCapsuleLine(Vector3 position, Vector3 up, Vector3 forward, float height, float width, float r) =>
            GizmosDrawFunction.DrawCapsuleLine(position, up, forward, height, width, r);
    }
}
