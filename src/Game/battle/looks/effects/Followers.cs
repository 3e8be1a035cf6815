using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>Hides its object as soon as the object is made, because only authors need to see it.</summary>
public sealed class AutoActive : Component
{
    protected override void Awake() => SceneObject.SetActive(false);
}

/// <summary>Follows a fighter as long as the fighter is alive.</summary>
public sealed class AutoFollow : Component, IUpdate
{
    private EntityBase? entity;

    public void Init(EntityBase target) => entity = target;

    public void Update()
    {
        if (entity.IsAlive())
            Transform.Position = entity.position;
    }
}

/// <summary>Turns its object all the time.</summary>
public sealed class AutoRotate : Component, IUpdate
{
    /// <summary>Whether the object turns about the axes of the world, and not about its own.</summary>
    public bool m_RotateSpace { get; set; }

    /// <summary>Degrees a second.</summary>
    public float m_RotateSpeed { get; set; } = 20;

    public Vector3 m_Dir { get; set; } = Vector3.UnitY;

    private Quaternion startRotation;

    public void Update()
    {
        var turn = Angles.ToRotation(m_Dir * (m_RotateSpeed * GameTime.Delta));
        if (m_RotateSpace)
            Transform.Rotation = Quaternion.Concatenate(Transform.Rotation, turn);
        else
            Transform.LocalRotation = Quaternion.Concatenate(turn, Transform.LocalRotation);
    }

    protected override void Awake() => startRotation = Transform.LocalRotation;

    /// <summary>When the object is shown again, it begins at its first angle.</summary>
    protected override void OnDisable() => Transform.LocalRotation = startRotation;
}

/// <summary>The aura of a strengthened monster: it is as large as the monster, and sparks rise from the monster's skin.</summary>
public sealed class StrenghEffectCtrl : Component
{
    private const float UsualRadius = 0.5f;

    public void InitMesh(EntityBase entity)
    {
        Transform.LocalScale = new(Math.Max(1, entity.GetCollidersSize() / UsualRadius));
        SceneObject.GetComponent<Figure>()?.SurroundedBody = entity.m_Body?.SceneObject.GetComponent<Figure>();
    }
}

/// <summary>Lets particles fly on while the game is paused.</summary>
public sealed class RealTimeParticle : Component, IUpdate
{
    private readonly List<Figure> particles = [];

    /// <summary>Whether the particles of the objects below fly on too.</summary>
    public bool withChildren { get; set; } = true;

    public void Update()
    {
        if (GameTime.Scale > 0)
            return;
        foreach (var figure in particles)
            figure.SkipSeconds(GameTime.RealDelta);
    }

    protected override void Awake()
    {
        if (withChildren)
            SceneObject.GetComponentsInChildren(particles, alsoInactive: true);
        else if (SceneObject.GetComponent<Figure>() is { } figure)
            particles.Add(figure);
    }
}
