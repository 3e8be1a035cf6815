using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>Hides its object as soon as it is made: something that only authors see.</summary>
public sealed class AutoActive : Component
{
    protected override void Awake() => SceneObject.SetActive(false);
}

/// <summary>Stays where a fighter is, as long as that lives.</summary>
public sealed class AutoFollow : Component, IUpdate
{
    private EntityBase? m_Entity;

    public void Init(EntityBase target) => m_Entity = target;

    public void Update()
    {
        if (m_Entity.Exists() && !m_Entity.GetIsDead())
            Transform.Position = m_Entity.position;
    }
}

/// <summary>Turns its object all the time.</summary>
public sealed class AutoRotate : Component, IUpdate
{
    /// <summary>Turns about the axes of the world instead of its own.</summary>
    public bool m_RotateSpace { get; set; }

    /// <summary>Degrees a second.</summary>
    public float m_RotateSpeed { get; set; } = 20;

    public Vector3 m_Dir { get; set; } = Vector3.UnitY;

    public void Update()
    {
        var turn = Angles.ToRotation(m_Dir * (m_RotateSpeed * GameTime.Delta));
        if (m_RotateSpace)
            Transform.Rotation = Quaternion.Concatenate(Transform.Rotation, turn);
        else
            Transform.LocalRotation = Quaternion.Concatenate(turn, Transform.LocalRotation);
    }
}

/// <summary>The aura of a strengthened monster, which is as large as the monster.</summary>
public sealed class StrenghEffectCtrl : Component
{
    private const float UsualRadius = 0.5f;

    public void InitMesh(EntityBase entity) => Transform.LocalScale = new(Math.Max(1, entity.GetCollidersSize() / UsualRadius));
}

/// <summary>Its particles fly on while the game is paused.</summary>
public sealed class RealTimeParticle : Component, IUpdate
{
    private readonly List<Figure> particles = [];

    /// <summary>Those of the objects below, too.</summary>
    public bool withChildren { get; set; } = true;

    public void Update()
    {
        if (GameTime.Scale > 0)
            return;
        foreach (var figure in particles)
            figure.Skip(GameTime.RealDelta);
    }

    protected override void Awake()
    {
        if (withChildren)
            SceneObject.GetComponentsInChildren(particles, alsoInactive: true);
        else if (SceneObject.GetComponent<Figure>() is { } own)
            particles.Add(own);
    }
}

/// <summary>Puts all parts of an effect on one level of the drawing order.</summary>
public sealed class EffectLayerHelper : Component
{
    internal const int LayerStep = 1000;

    private readonly List<Figure> renderers = [];

    /// <summary>Later layers cover earlier ones.</summary>
    public int sortingLayer { get; set; } = 3;

    public int sortingOrder { get; set; }

    public void SetEffectOrder(int layer, int order)
    {
        (sortingLayer, sortingOrder) = (layer, order);
        GetAllRenderers(false);
        foreach (var figure in renderers)
            figure.Order = layer * LayerStep + order;
    }

    /// <summary>Finds the parts, once unless asked to again.</summary>
    public void GetAllRenderers(bool update)
    {
        if (!update && renderers.Count > 0)
            return;
        renderers.Clear();
        SceneObject.GetComponentsInChildren(renderers, alsoInactive: true);
    }

    /// <summary>Draws the pictures of one part with another material.</summary>
    public void ChangeRenderMaterial(int index, Material material)
    {
        if ((uint)index < (uint)renderers.Count && renderers[index].Materials is [_, .. var others])
            renderers[index].Materials = [material, .. others];
    }

    protected override void OnEnable() => SetEffectOrder(sortingLayer, sortingOrder);
}

/// <summary>Puts the pictures of a model on a layer by its name, and is gone.</summary>
public sealed class MeshLayerHelper : Component
{
    private static readonly string[] layers = ["Default", "Player", "BulletEffect", "Hit"];

    public string LayerName { get; set; } = "Hit";

    public int order { get; set; }

    /// <summary>All below it, too, in the given order; else only its own picture, which keeps its order.</summary>
    public bool changechild { get; set; }

    protected override void Start()
    {
        var layer = Math.Max(0, Array.IndexOf(layers, LayerName));
        if (changechild)
            SceneObject.GetOrAddComponent<EffectLayerHelper>().SetEffectOrder(layer, order);
        else if (SceneObject.GetComponent<Figure>() is { } figure)
            figure.Order = layer * EffectLayerHelper.LayerStep + figure.Order % EffectLayerHelper.LayerStep;
        Destroy();
    }
}

/// <summary>Lets screens reach what moves an effect, and its two layers.</summary>
public sealed class EffectAnimatorHelper : Component
{
    public Engine.Models.ClipPlayer? mAnimator { get; set; }

    /// <summary>The same: one player has the clips and the states.</summary>
    public Engine.Models.ClipPlayer? mAnimation => mAnimator;

    public EffectLayerHelper? mLayerHelper1 { get; set; }

    public EffectLayerHelper? mLayerHelper2 { get; set; }
}
