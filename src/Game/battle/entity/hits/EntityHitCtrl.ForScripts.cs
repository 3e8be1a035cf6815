/*
 * Raises the body's contact events for whoever has subscribed, and reports a body without any
 * collider as a trigger.
 */
namespace Game.Battle;

public sealed partial class EntityHitCtrl
{
    public bool GetTrigger() => ((Collider?)boxCollider ?? (Collider?)capsuleCollider ?? sphereCollider)?.IsTrigger ?? true;

    public void OnTriggerEnter(Collider other) => Event_TriggerEnter?.Invoke(other);

    public void OnTriggerExit(Collider other) => Event_TriggerExit?.Invoke(other);

    public void OnCollisionEnter(Collider other) => Event_CollisionEnter?.Invoke(other);
}
