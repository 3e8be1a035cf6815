using System.Numerics;
using Engine.Drawing;
using Game.Battle;

namespace Utility;

/// <summary>Finds bodies along a line through the world.</summary>
public static class EnginePhysicsExpand
{
    /// <summary>The first body on the line of sight through a point of the screen, such as that of a touch.</summary>
    /// <param name="distance">How far before the ground the search begins.</param>
    /// <param name="radius">How far beside the line of sight a body may lie.</param>
    [ForScripts]
    public static CastHit GetScreenPositionHitInfo(float distance, float radius, Vector2 screenPoint, WorldCamera camera, int layerMask)
    {
        var ground = camera.ToGround(screenPoint / new Vector2(GameLogic.Width, GameLogic.Height));
        return Cast(Shape.Sphere(radius), ground - View.Forward * distance, View.Forward, distance, (uint)layerMask);
    }

    internal static CastHit Cast(in Shape shape, Vector3 from, Vector3 direction, float length, uint layers)
    {
        var hits = new List<CastHit>();
        Singletons.Get<CollisionWorld>().Cast(shape, from, Quaternion.Identity, direction, length, layers, hits);
        return hits.FirstOrDefault();
    }
}
