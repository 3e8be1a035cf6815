namespace Game.Battle;

/// <summary>Base of things that fly through the room and go back to their pool afterwards.</summary>
public abstract class GoodsCreateBase : Component, IUpdate, IContacts
{
    /// <summary>Starts the thing. Called after it has been placed and turned.</summary>
    [ForScripts]
    public void Init() => OnInit();

    public void Cache() => GameLogic.Release.GoodsCreate.Cache(SceneObject);

    protected virtual void OnAwake()
    {
    }

    protected virtual void OnStart()
    {
    }

    protected virtual void OnInit()
    {
    }

    protected virtual void OnUpdate()
    {
    }

    protected virtual void TriggerEnter(Collider other)
    {
    }

    protected override void Awake() => OnAwake();

    protected override void Start() => OnStart();

    void IUpdate.Update() => OnUpdate();

    void IContacts.OnContactEnter(Collider ownBody, Collider other)
    {
        if (!GameLogic.PausedDmg)
            TriggerEnter(other);
    }

    void IContacts.OnContactExit(Collider ownBody, Collider other)
    {
    }
}
