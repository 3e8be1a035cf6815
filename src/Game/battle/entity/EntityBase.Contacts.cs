using Game.Core;

namespace Game.Battle;

/// <summary>What a fighter touches, what is tied to it, and whether a shot can reach it.</summary>
public abstract partial class EntityBase : IContacts
{
    private readonly List<uint> connections = [];
    private bool canHit = true;

    /// <summary>Signs on the fighter: one is shown while a wall keeps shots away from it, the other while none does.</summary>
    public SceneObject? CantHitTarget { get; set; }

    /// <inheritdoc cref="CantHitTarget"/>
    public SceneObject? HitTarget { get; set; }

    /// <summary>Reports a touch: as a collision when both bodies are solid, else as the entry into an area.</summary>
    void IContacts.OnContactEnter(Collider ownBody, Collider other)
    {
        if (!ownBody.IsTrigger && !other.IsTrigger)
        {
            CollisionEnterExtra(other);
            return;
        }

        OnTrigger?.Invoke(other);
        OnTriggerEnterExtra(other);
    }

    void IContacts.OnContactExit(Collider ownBody, Collider other)
    {
        if (ownBody.IsTrigger || other.IsTrigger)
            OnTriggerExitExtra(other);
        else
            CollisionExitExtra(other);
    }

    public virtual void OnTriggerEnterExtra(Collider other)
    {
    }

    public virtual void OnTriggerExitExtra(Collider other)
    {
    }

    public virtual void CollisionEnterExtra(Collider other)
    {
    }

    public virtual void CollisionExitExtra(Collider other)
    {
    }

    /// <summary>Notes that a beam ties the fighter to another one, whose id is given.</summary>
    public void AddConnect(uint objID)
    {
        if (!connections.Contains(objID))
            connections.Add(objID);
    }

    public void RemoveConnect(uint objID) => connections.Remove(objID);

    public void RemoveAllConnect() => connections.Clear();

    public bool IsConnected() => connections.Count > 0;

    public bool IsConnected(uint objID) => connections.Contains(objID);

    /// <summary>Sets whether a shot can reach the fighter now, and shows the sign for it.</summary>
    public void SetCanHit(bool value)
    {
        if (value == canHit)
            return;
        canHit = value;
        CantTitTargetShow(!value);
    }

    public void CantTitTargetShow(bool show)
    {
        CantHitTarget.SetActiveSelf(show);
        HitTarget.SetActiveSelf(!show);
    }
}
