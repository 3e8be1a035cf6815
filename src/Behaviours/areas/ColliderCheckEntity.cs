/*
 * Keeps a list of the entities inside a collider and passes their coming and going on to
 * callbacks. Both contact methods resolve the other collider through Find, which drops the owner,
 * then update the list and call the entity delegate; the scene object delegates run for whatever
 * touched. Init clears the delegates, so they must be set after it.
 */
namespace Game.Battle;

/// <summary>Knows who stands in a collider. Whom that concerns is its user's affair.</summary>
public sealed partial class ColliderCheckEntity : Component, IContacts
{
    private readonly List<EntityBase> InTriggerEntityList = [];
    private readonly List<EntityBase> IgnoreEntityList = [];
    private EntityBase? masterEntity;
    private Action<EntityBase>? callOnTriggerEnter, callOnTriggerExit;
    private Action<SceneObject>? objectEnters, objectLeaves;

    /// <param name="entity">Its owner, who never counts.</param>
    public void Init(EntityBase? entity)
    {
        masterEntity = entity;
        callOnTriggerEnter = null;
        callOnTriggerExit = null;
        objectEnters = null;
        objectLeaves = null;
        InTriggerEntityList.Clear();
    }

    public void CleanUp() => Init(null);

    public void SetOnTriggerEnterDelegate(Action<EntityBase>? call) => callOnTriggerEnter = call;

    public void SetOnTriggerExitDelegate(Action<EntityBase>? call) => callOnTriggerExit = call;

    /// <summary>Those inside, in the order in which they came; the list lives on.</summary>
    public List<EntityBase> GetInTriggerEntityList() => InTriggerEntityList;

    public void SetSize(float scal) => Transform.LocalScale = new(scal);

    public void OnContactEnter(Collider own, Collider other)
    {
        if (Find(other) is { } entity)
        {
            if (!InTriggerEntityList.Contains(entity) && !IgnoreEntityList.Contains(entity))
                InTriggerEntityList.Add(entity);
            // The call stands outside the check above, so it also runs for an entity that is
            // ignored or already listed.
            callOnTriggerEnter?.Invoke(entity);
        }

        objectEnters?.Invoke(other.SceneObject);
    }

    public void OnContactExit(Collider own, Collider other)
    {
        if (Find(other) is { } entity)
        {
            InTriggerEntityList.Remove(entity);
            callOnTriggerExit?.Invoke(entity);
        }

        objectLeaves?.Invoke(other.SceneObject);
    }

    protected override void OnDestroy() => CleanUp();

    private EntityBase? Find(Collider other)
    {
        var fighters = GameLogic.Release.Entity;
        // The second lookup runs only when the first finds nothing.
        var entity = fighters.GetEntityByChild(other.SceneObject) ?? fighters.GetEntityBaseByChild(other.SceneObject);
        return entity == masterEntity ? null : entity;
    }
}
