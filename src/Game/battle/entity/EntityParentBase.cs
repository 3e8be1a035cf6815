using System.Numerics;

namespace Game.Battle;

/// <summary>Says to which fighter an object belongs: a shield that lets its own side's bullets through.</summary>
public sealed class EntityParentBase : Component
{
    public EntityBase? m_Entity { get; private set; }

    public void SetEntityParent(EntityBase? entity) => m_Entity = entity;

    [ForScripts]
    public EntityBase? GetEntityParent() => m_Entity;

    public bool IsSelf(EntityBase? entity) => m_Entity.Exists() && m_Entity == entity;
}

/// <summary>An effect that came before the part of the body on which it is to hang.</summary>
public sealed record EffectRequest(EntityBase mEntity, Fx_fx beanById, Vector3 pos,
    Quaternion rota, SceneObject obj, Action<SceneObject?>? requestDelegate)
{
    public void InvokeRequest()
    {
        if (mEntity.Exists() && requestDelegate is not null && obj.Exists())
            mEntity.OnEffectLoaded(beanById, pos, rota, obj, requestDelegate);
    }
}
