namespace Game.Battle;

/// <summary>Tells a move what touches the collider that its fighter pushes ahead of itself.</summary>
public sealed class EntityMove1007Ctrl : Component, IContacts
{
    public Action<Collider>? CollisionEnterAction { get; set; }

    public void OnContactEnter(Collider ownBody, Collider other) => CollisionEnterAction?.Invoke(other);

    public void OnContactExit(Collider ownBody, Collider other)
    {
    }
}
