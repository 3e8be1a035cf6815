namespace Game.Battle;

/// <summary>Tells a move what the collider that its fighter pushes ahead of itself runs against.</summary>
public sealed class EntityMove1007Ctrl : Component, IContacts
{
    public Action<Collider>? CollisionEnterAction { get; set; }

    public void OnContactEnter(Collider ownBody, Collider other) => CollisionEnterAction?.Invoke(other);

    public void OnContactExit(Collider ownBody, Collider other)
    {
    }
}
