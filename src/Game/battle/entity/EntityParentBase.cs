using System.Numerics;

namespace Game.Battle;

/// <summary>Says to which fighter an object belongs, such as a shield that lets the bullets of its own side through.</summary>
public sealed class EntityParentBase : Component
{
    public EntityBase? m_Entity { get; private set; }

    public void SetEntityParent(EntityBase? entity) => m_Entity = entity;

    [ForScripts]
    public EntityBase? GetEntityParent() => m_Entity;

    public bool IsSelf(EntityBase? entity) => m_Entity.Exists() && m_Entity == entity;
}

/// <summary>An effect that was loaded before the body on which it has to hang. It is shown when the body is there.</summary>
public sealed record EffectRequest(EntityBase mEntity, Fx_fx beanById, Vector3 pos,
    Quaternion rota, SceneObject obj, Action<SceneObject?>? requestDelegate)
{
    public void InvokeRequest()
    {
        if (mEntity.Exists() && requestDelegate is not null && obj.Exists())
            mEntity.OnEffectLoaded(beanById, pos, rota, obj, requestDelegate);
    }
}
