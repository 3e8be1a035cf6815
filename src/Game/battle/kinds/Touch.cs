// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Qel.Util;

namespace Game.Battle;
/// <summary>Whom a fighter touches with its body, and when that hurts again.</summary>
internal sealed class Touch(EntityBase owner, Action<EntityBase> hit)
{
    public Touch(EntityMonsterBase owner) : this(owner, owner.HitEntity)
    {
    }

    /// <summary>True when the object belongs to an enemy; one who is confused takes everybody for an enemy.</summary>
    public bool Begin(SceneObject o) => throw new System.NotImplementedException();
    public void End(SceneObject o) => throw new System.NotImplementedException();
    public void End() => throw new System.NotImplementedException();
    public void Update(bool force) => throw new System.NotImplementedException();
    public static EntityBase? EnemyOf(EntityBase owner, SceneObject o) => throw new System.NotImplementedException();
}
