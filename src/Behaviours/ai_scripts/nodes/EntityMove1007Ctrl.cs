namespace Game.Battle;

/// <summary>A collider that a fighter pushes ahead of itself; tells its move what it runs against.</summary>
public sealed class EntityMove1007Ctrl : Component, IContacts
{
    public Action<Collider>? CollisionEnterAction { get; set; }

    public void OnContactEnter(Collider own, Collider other) => CollisionEnterAction?.Invoke(other);

    public void OnContactExit(Collider own, Collider other)
    {
    }
}
