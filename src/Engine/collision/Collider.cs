using System.Numerics;

namespace Engine;

/// <summary>
/// Gives an object a body that casts find and that has contacts with other bodies. The body is on the layer of its object. Bodies do
/// not push each other: whatever moves checks its way with a cast, and stops by itself.
/// </summary>
public abstract class Collider : Component
{
    private Vector3 center;
    private float castMargin;
    private int seenVersion = -1;
    private bool hasChanged = true;

    /// <summary>The middle of the body in the object's own space.</summary>
    public Vector3 Center
    {
        get => center;
        set => SetField(ref center, value);
    }

    /// <summary>How much farther out casts meet the body than other bodies touch it.</summary>
    public float CastMargin
    {
        get => castMargin;
        set => SetField(ref castMargin, value);
    }

    /// <summary>Whether the body is an area, not an obstacle. Casts and contacts treat both alike; the game tells them apart.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>The number by which contacts and hits at the same distance are ordered.</summary>
    internal int Id { get; set; }

    internal uint LayerBit => 1u << SceneObject.Layer;

    internal Shape Shape { get; private set; }

    internal Shape CastShape { get; private set; }

    internal Pose Pose { get; private set; }

    internal Vector3 Min { get; private set; }

    internal Vector3 Max { get; private set; }

    internal GridArea Area { get; set; } = GridArea.None;

    /// <summary>The number of the last search that met this body: one in several cells is looked at only once.</summary>
    internal int LastSearch { get; set; }

    /// <summary>The step in which it last moved or changed.</summary>
    internal int ChangedStep { get; private set; }

    /// <summary>Takes over the object's place; answers whether anything has changed.</summary>
    internal bool FollowObject(int step)
    {
        ref readonly var world = ref Transform.WorldMatrix;
        if (!hasChanged && seenVersion == Transform.Version)
            return false;
        hasChanged = false;
        seenVersion = Transform.Version;
        ChangedStep = step;
        Shape = MakeShape(Vector3.Abs(Transform.WorldScale));
        CastShape = Shape with { Radius = Shape.Radius + castMargin };
        Pose = new(Vector3.Transform(center, world), Transform.Rotation);
        var extent = Pose.ExtentOf(CastShape);
        Min = Pose.Position - extent;
        Max = Pose.Position + extent;
        return true;
    }

    /// <summary>The shape at a scale of the object.</summary>
    protected abstract Shape MakeShape(Vector3 scale);

    protected void SetField<T>(ref T field, T value)
    {
        field = value;
        hasChanged = true;
    }

    protected override void OnEnable()
    {
        hasChanged = true;
        Singletons.Get<CollisionWorld>().Add(this);
    }

    protected override void OnDisable() => Singletons.Get<CollisionWorld>().Remove(this);
}

public sealed class BoxCollider : Collider
{
    private Vector3 size = Vector3.One;

    public Vector3 Size
    {
        get => size;
        set => SetField(ref size, value);
    }

    protected override Shape MakeShape(Vector3 scale) => Shape.Box(size * scale);
}

public sealed class SphereCollider : Collider
{
    private float radius = 0.5f;

    public float Radius
    {
        get => radius;
        set => SetField(ref radius, value);
    }

    protected override Shape MakeShape(Vector3 scale) => Shape.Sphere(radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z)));
}

/// <summary>An upright capsule.</summary>
public sealed class CapsuleCollider : Collider
{
    private float radius = 0.5f;
    private float height = 1;

    public float Radius
    {
        get => radius;
        set => SetField(ref radius, value);
    }

    public float Height
    {
        get => height;
        set => SetField(ref height, value);
    }

    protected override Shape MakeShape(Vector3 scale) => Shape.Capsule(radius * Math.Max(scale.X, scale.Z), height * scale.Y);
}

/// <summary>Called when another body touches the collider on the same object, and when it leaves.</summary>
public interface IContacts
{
    void OnContactEnter(Collider ownBody, Collider other);

    void OnContactExit(Collider ownBody, Collider other);
}
