/*
 * Draws wire outlines from Debug.DrawLine segments, with a ring of points as the building block.
 * Draw2DShpereLine works out the ring, joins it up and returns its points; DrawColumnLine starts
 * its upright lines from them, while DrawCapsuleLine places four rings and joins them with lines
 * of its own. EngineGizmosExpand forwards the same calls unchanged from the Utility namespace.
 */
using System.Numerics;
using Game.Core;
using Utility;

/// <summary>Draws the outlines of simple bodies with lines for debugging.</summary>
[ForScripts]
public static class GizmosDrawFunction
{
    /// <summary>
    /// Neighbouring points lie 360 / 30 = 12 degrees apart.
    /// </summary>
    private const int CirclePoints = 30;

    /// <summary>Draws a circle at a right angle to a direction, and returns its points.</summary>
    public static Vector3[] Draw2DShpereLine(Vector3 position, Vector3 upDirection, float r)
    {
        var first = TransformTool.GetAplombVector(upDirection);
        var points = new Vector3[CirclePoints];
        for (var i = 0; i < CirclePoints; i++)
            points[i] = position + EngineExpand.RotateVectorByAxe(i * 360f / CirclePoints, upDirection, first) * r;
        // The remainder closes the ring: after point 29 comes 30 % 30 = 0.
        for (var i = 0; i < CirclePoints; i++)
            Debug.DrawLine(points[i], points[(i + 1) % CirclePoints]);
        return points;
    }

    public static void DrawColumnLine(Vector3 bottomPosition, Vector3 upDirection, float height, float r)
    {
        // Only the direction of upDirection counts, since height replaces its length; without a
        // length, up is zero and both rings coincide.
        var up = EngineExpand.ToUnit(upDirection) * height;
        foreach (var point in Draw2DShpereLine(bottomPosition, upDirection, r))
            Debug.DrawLine(point, point + up);
        Draw2DShpereLine(bottomPosition + up, upDirection, r);
    }

    /// <summary>Draws two upright outlines with round ends, one behind the other, and the lines that join them.</summary>
    public static void DrawCapsuleLine(Vector3 position, Vector3 up, Vector3 forward, float height, float width, float r)
    {
        var upward = EngineExpand.ToUnit(up);
        var ahead = EngineExpand.ToUnit(forward);
        var depth = ahead * width;
        // Made a unit again because the cross product is shorter than 1 when up and forward are
        // not at right angles.
        var side = EngineExpand.ToUnit(Vector3.Cross(ahead, upward)) * r;
        // Ring centres sit r inside the ends, so the outline is height tall: with height 2 and r
        // 0.5 they lie 0.5 above and below the position. A height under 2 * r puts top below
        // bottom.
        var frontTop = position + depth / 2 + upward * (height / 2 - r);
        var frontBottom = frontTop - upward * (height - 2 * r);
        var backTop = frontTop - depth;
        var backBottom = frontBottom - depth;
        foreach (var centre in (Vector3[])[frontTop, frontBottom, backTop, backBottom])
            Draw2DShpereLine(centre, ahead, r);
        Debug.DrawLine(frontTop, backTop);
        Debug.DrawLine(frontBottom, backBottom);
        DrawSides(frontTop, frontBottom);
        DrawSides(backTop, backBottom);

        void DrawSides(Vector3 top, Vector3 bottom)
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
