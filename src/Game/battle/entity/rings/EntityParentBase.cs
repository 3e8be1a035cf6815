// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;

namespace Game.Battle;
/// <summary>Says to which fighter an object belongs: a shield that lets its own side's bullets through.</summary>
public sealed class EntityParentBase : Component
{
    public EntityBase? m_Entity { get; private set; } = default !;

    public void SetEntityParent(EntityBase? entity) => throw new System.NotImplementedException();
    public EntityBase? GetEntityParent() => throw new System.NotImplementedException();
    public bool IsSelf(EntityBase? entity) => throw new System.NotImplementedException();
}

/// <summary>An effect that came before the part of the body on which it is to hang.</summary>
public sealed record EffectRequest(EntityBase mEntity, Fx_fx beanById, Vector3 pos, Quaternion rota, SceneObject obj, Action<SceneObject?>? requestDelegate)
{
    public void InvokeRequest() => throw new System.NotImplementedException();
}
