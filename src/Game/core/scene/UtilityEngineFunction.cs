using System.Numerics;
using Engine.Drawing;
using Engine.Models;
using Utility;

namespace Assets.Scripts.Utility;

/// <summary>Casts through the world, for placing and moving things.</summary>
[ForScripts]
public static class UtilityEngineFunction
{
    /// <summary>How high a body steps without being stopped.</summary>
    private const float StepHeight = 0.1f;

    public static CastHit GetScreenPositionHitInfo(float distance, float radius, Vector2 screenPoint, WorldCamera camera, int layerMask) =>
        EnginePhysicsExpand.GetScreenPositionHitInfo(distance, radius, screenPoint, camera, layerMask);

    /// <summary>The point where a line straight down meets a body; zero when it meets none.</summary>
    public static Vector3 GetDownRayCastPoint(Vector3 source, float distance) =>
        EnginePhysicsExpand.Cast(Shape.Sphere(0), source, -Vector3.UnitY, distance, uint.MaxValue).Point;

    /// <summary>Whether something would stop a body on its way.</summary>
    /// <param name="heightOffset">What is lower than this does not count; negative for the height of a step.</param>
    public static bool ControllerRaycastForward(
        float distance, float heightOffset, CapsuleCollider capsule, Vector3 direction, int checkLayer)
    {
        var scale = capsule.Transform.WorldScale.X;
        var lift = heightOffset < 0 ? StepHeight : heightOffset;
        var radius = capsule.Radius * scale;
        var height = capsule.Height * scale;
        var from = capsule.Transform.Position + capsule.Center + new Vector3(0, lift / 2, 0);
        var hits = new List<CastHit>();
        Singletons.Get<CollisionWorld>()
            .CapsuleCast(radius, height - lift, from, EngineExpand.ToUnit(direction), radius + distance, (uint)checkLayer, hits);
        return hits.Exists(hit => hit.Collider != capsule);
    }

    /// <summary>Draws a thing once more, with a material that lies over its own. Adding it again changes nothing.</summary>
    public static void AddMaterial(IPainted? renderer, Material? material)
    {
        if (renderer is { Materials.Length: > 0 } && material is not null)
            renderer.Materials = [.. MaterialsExcept(renderer, material), material];
    }

    /// <summary>Takes a material away, and copies of it.</summary>
    public static void RemoveMateria(IPainted? renderer, Material? material)
    {
        if (renderer is { Materials.Length: > 0 } && material is not null)
            renderer.Materials = [.. MaterialsExcept(renderer, material)];
    }

    public static Vector3 GetInputWorldDirction(Transform camera, Vector3 direction) =>
        EngineExpand.GetInputWorldDirction(camera, direction);

    public static Transform? FindChild(Transform? root, string name, bool deepSearch) => EngineExpand.FindChild(root, name, deepSearch);

    public static Quaternion GetNormalRotation(Vector3 normal, Transform transform, bool frozenY) =>
        EngineExpand.GetNormalRotation(normal, transform, frozenY);

    private static IEnumerable<Material> MaterialsExcept(IPainted renderer, Material excluded) =>
        renderer.Materials.Where(material => material.Name != excluded.Name);
}
