// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Engine.Models;

namespace Game.Battle;
/// <summary>Hides its object as soon as it is made: something that only authors see.</summary>
public sealed class AutoActive : Component
{
}

/// <summary>Stays where a fighter is, as long as that lives.</summary>
public sealed class AutoFollow : Component, IUpdate
{
    public void Init(EntityBase target) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
}

/// <summary>Turns its object all the time.</summary>
public sealed class AutoRotate : Component, IUpdate
{
    /// <summary>Turns about the axes of the world instead of its own.</summary>
    public bool m_RotateSpace { get; set; } = default !;
    /// <summary>Degrees a second.</summary>
    public float m_RotateSpeed { get; set; } = default !;
    public Vector3 m_Dir { get; set; } = default !;

    public void Update() => throw new System.NotImplementedException();
}

/// <summary>The aura of a strengthened monster, which is as large as the monster.</summary>
public sealed class StrenghEffectCtrl : Component
{
    public void InitMesh(EntityBase entity) => throw new System.NotImplementedException();
}

/// <summary>Puts all parts of an effect on one level of the drawing order.</summary>
public sealed class EffectLayerHelper : Component
{
    /// <summary>Later layers cover earlier ones.</summary>
    public int sortingLayer { get; set; } = default !;
    public int sortingOrder { get; set; } = default !;

    public void SetEffectOrder(int layer, int order) => throw new System.NotImplementedException();
    /// <summary>Finds the parts, once unless asked to again.</summary>
    public void GetAllRenderers(bool update) => throw new System.NotImplementedException();
}
