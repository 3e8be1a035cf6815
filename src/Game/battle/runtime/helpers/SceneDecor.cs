using System.Numerics;
using Engine.Models;
using Qel.Util;

namespace Game.Battle;

/// <summary>Lets a bird fly after an object.</summary>
public sealed class SeagullFollowController : Component, IUpdate
{
    public float speed = 1;
    public float dampTime = 2;
    public Transform? targetTransform;
    public float scatter; // how far it swings to the sides
    public float scatterSpeed = 1;
    public float orthoCamScale = 1;
    public bool isUseOffset;
    public Vector3 offset;
    private ClipPlayer? animator;

    /// <summary>How steeply the bird flies down: 1 in a dive, -1 when it climbs.</summary>
    public float Steepness { get; private set; }

    public void Update()
    {
        if (!targetTransform.Exists())
            return;
        var target = targetTransform.Position + (isUseOffset ? offset * orthoCamScale : Vector3.Zero);
        target.X += scatter * MathF.Sin(BattleTime.Now * scatterSpeed);
        var toTarget = target - Transform.Position;
        if (toTarget != Vector3.Zero)
            Transform.Rotation = Quaternion.Slerp(Transform.Rotation, RotationAlong(toTarget), Math.Min(1, dampTime * BattleTime.Delta));
        var up = Vector3.Transform(Vector3.UnitY, Transform.Rotation);
        Transform.Position += up * speed * orthoCamScale * BattleTime.Delta;
        Steepness = -up.Y;
        // It beats its wings faster when it climbs, and more slowly when it dives.
        if (animator?[animator.PlayingClip] is { } flight)
            flight.Speed = 1 - Steepness / 2;
    }

    protected override void Start() => animator = SceneObject.GetComponent<ClipPlayer>();

    /// <summary>Turns the bird so that it lies flat before the viewer, with its head towards the target.</summary>
    private static Quaternion RotationAlong(Vector3 direction) =>
        Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Atan2(-direction.X, direction.Y));
}

/// <summary>A ring on the water that grows and then disappears.</summary>
public sealed class WaveControl : Component, IUpdate
{
    public float speed = 5;
    public float wavetime = 2;

    private Transform? child;
    private float age;

    public void Update()
    {
        age += Updater.delta;
        if (child is not null)
            child.LocalScale = new(age * speed, 1, age * speed);
        if (age >= wavetime)
            SceneObject.Destroy();
    }

    protected override void Start() => child = SceneObject.Find("Plane")?.Transform;
}
