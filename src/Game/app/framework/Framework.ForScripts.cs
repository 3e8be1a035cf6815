public sealed partial class Framework
{
    public bool IsInited { get; private set; }

    public bool IsCreated { get; private set; }

    /// <summary>How managers are made. Without one, a manager is missed when the framework starts.</summary>
    public Dictionary<ManagerType, Func<LogicObject?>> Makers { get; } = [];

    public void OnInitialize()
    {
        if (IsInited)
            return;
        // Covers 1 to 17; place 0, None, stays null. A type without a maker, or whose maker
        // returns null, is logged and leaves its place null while the rest go on.
        for (var type = ManagerType.LoginManager; type < ManagerType.Max; type++)
        {
            if (!Makers.TryGetValue(type, out var make))
            {
                Debug.LogError($"Framework OnInitialize failed : {type} is failed!");
                continue;
            }

            if (make() is not { } manager)
            {
                Debug.Log($"Framework OnInitialize failed : {type} is no defined!");
                continue;
            }

            // Initialize comes before the manager has its place, so meanwhile it finds only
            // managers of lower types in Managers.
            manager.Initialize();
            Managers[(int)type] = manager;
        }

        IsInited = true;
        OnCreate();
    }

    public void OnCreate()
    {
        if (IsCreated)
            return;
        // When OnInitialize calls this, the managers are all in place, so Create can reach one of
        // a higher type.
        foreach (var manager in Present)
            manager.Create();
        TimeController.Instance.Register();
        IsCreated = true;
    }

    public void Update() => Pass(static _ => true, static manager => manager.OnUpdate());

    public void FixedUpdate() => Pass(static manager => manager.IsFixedUpdate, static manager => manager.OnFixedUpdate());

    public void LateUpdate() => Pass(static manager => manager.IsLateUpdate, static manager => manager.OnLateUpdate());

    public void OnRelease()
    {
        Pass(static manager => !manager.IsRelease, static manager => manager.OnRelease());
        // Set last, because Pass does nothing once it is true. From then on no frame and no second
        // release reaches a manager.
        IsReleased = true;
    }

    private IEnumerable<LogicObject> Present => Managers.OfType<LogicObject>();

    private void Pass(Predicate<LogicObject> takesPart, Action<LogicObject> call)
    {
        if (IsReleased)
            return;
        // The test comes right before each call, so a flag that one manager changes counts for
        // later ones in the same pass.
        foreach (var manager in Managers)
            if (manager is not null && takesPart(manager))
                call(manager);
    }
}
