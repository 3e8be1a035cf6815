/*
 * Turns collider contacts into a list of fighters and into callbacks. Each contact goes through
 * Find, which yields a fighter or null; a fighter updates the list first and is then reported, so
 * a callback already sees the new state. The object callbacks run afterwards for every contact,
 * the owner's included. Init must come before the callbacks are set, because it clears them.
 */
namespace Game.Battle;

/// <summary>Keeps a list of all fighters in a collider, friends and enemies, and calls back when one comes or goes.</summary>
public sealed partial class ColliderCheckEntity : Component, IContacts
{
    private readonly List<EntityBase> inTriggerEntityList = [];
    /// <summary>
    /// Init leaves this list alone, so its entries outlast a change of owner.
    /// </summary>
    private readonly List<EntityBase> ignoreEntityList = [];
    private EntityBase? masterEntity;
    private Action<EntityBase>? callOnTriggerEnter, callOnTriggerExit;
    private Action<SceneObject>? onObjectEntered, onObjectLeft;

    /// <param name="entity">Its owner, who never counts.</param>
    public void Init(EntityBase? entity)
    {
        masterEntity = entity;
        callOnTriggerEnter = null;
        callOnTriggerExit = null;
        onObjectEntered = null;
        onObjectLeft = null;
        inTriggerEntityList.Clear();
    }

    public void CleanUp() => Init(null);

    public void SetOnTriggerEnterDelegate(Action<EntityBase>? call) => callOnTriggerEnter = call;

    public void SetOnTriggerExitDelegate(Action<EntityBase>? call) => callOnTriggerExit = call;

    /// <summary>The fighters inside, in the order in which they came. The list goes on changing.</summary>
    public List<EntityBase> GetInTriggerEntityList() => inTriggerEntityList;

    /// <summary>
    /// Sets the scale outright, so repeated calls don't multiply.
    /// </summary>
    public void SetSize(float scale) => Transform.LocalScale = new(scale);

    public void OnContactEnter(Collider ownBody, Collider other)
    {
        if (Find(other) is { } entity)
        {
            // Only the list is guarded: a fighter already in it, or ignored, is still reported
            // below.
            if (!inTriggerEntityList.Contains(entity) && !ignoreEntityList.Contains(entity))
                inTriggerEntityList.Add(entity);
            callOnTriggerEnter?.Invoke(entity);
        }

        onObjectEntered?.Invoke(other.SceneObject);
    }

    public void OnContactExit(Collider ownBody, Collider other)
    {
        if (Find(other) is { } entity)
        {
            inTriggerEntityList.Remove(entity);
            callOnTriggerExit?.Invoke(entity);
        }

        onObjectLeft?.Invoke(other.SceneObject);
    }

    protected override void OnDestroy() => CleanUp();

    private EntityBase? Find(Collider other)
    {
        var fighters = GameLogic.Release.Entity;
        // The second lookup runs only if the first finds nothing. Scenery gives null, and so does
        // the owner.
        var entity = fighters.GetEntityByChild(other.SceneObject) ?? fighters.GetEntityBaseByChild(other.SceneObject);
        return entity == masterEntity ? null : entity;
    }
}
