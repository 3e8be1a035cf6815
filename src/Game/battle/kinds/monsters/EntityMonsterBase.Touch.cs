// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>Touching a monster hurts.</summary>
public partial class EntityMonsterBase
{
    public override void OnTriggerEnterExtra(Collider other) => throw new System.NotImplementedException();
    public override void OnTriggerExitExtra(Collider other) => throw new System.NotImplementedException();
    public override void CollisionEnterExtra(Collider other) => throw new System.NotImplementedException();
    public override void CollisionExitExtra(Collider other) => throw new System.NotImplementedException();
    public void TriggerEnter(SceneObject o) => throw new System.NotImplementedException();
    public void TriggerExit(SceneObject o) => throw new System.NotImplementedException();
    /// <summary>One hit by touch. A monster on its charge hits with the weapon of the charge.</summary>
    public void HitEntity(EntityBase e) => throw new System.NotImplementedException();
    /// <summary>Called after each hit by touch.</summary>
    public virtual void OnHitEntity(EntityBase e) => throw new System.NotImplementedException();
}
