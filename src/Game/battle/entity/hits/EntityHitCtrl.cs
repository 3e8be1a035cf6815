// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;

namespace Game.Battle;
/// <summary>
/// The body of a fighter that bullets and touches meet, and three copies of it that stop at the outer wall, at stones and at water,
/// unless it flies over them.
/// </summary>
public sealed class EntityHitCtrl
{
    public event Action<Collider>? Event_TriggerEnter;
    public event Action<Collider>? Event_TriggerExit;
    public event Action<Collider>? Event_CollisionEnter;
    public void Init(EntityBase entity) => throw new System.NotImplementedException();
    public void InitCollider() => throw new System.NotImplementedException();
    public void CreateCollider(string name, int layer) => throw new System.NotImplementedException();
    public void SetCollider(bool enable) => throw new System.NotImplementedException();
    public void SetFlyOne(string layer, bool fly) => throw new System.NotImplementedException();
    /// <summary>Counted: it is an area as long as anybody wants it to be.</summary>
    public void SetTrigger(bool value) => throw new System.NotImplementedException();
    public bool GetTrigger() => throw new System.NotImplementedException();
    public bool GetColliderTrigger() => throw new System.NotImplementedException();
    public bool GetColliderEnable() => throw new System.NotImplementedException();
    public float GetColliderHeight() => throw new System.NotImplementedException();
    public float GetCollidersSize() => throw new System.NotImplementedException();
    /// <summary>Scales multiply: 1.2 and later 1/1.2 give the old size.</summary>
    public void SetBodyScale(float scale) => throw new System.NotImplementedException();
    public void SetCollidersScale(float scale) => throw new System.NotImplementedException();
    public void RemoveColliders() => throw new System.NotImplementedException();
    public List<Collider> GetAllColders() => throw new System.NotImplementedException();
    public void OnTriggerEnter(Collider other) => throw new System.NotImplementedException();
    public void OnTriggerExit(Collider other) => throw new System.NotImplementedException();
    public void OnCollisionEnter(Collider other) => throw new System.NotImplementedException();
}
