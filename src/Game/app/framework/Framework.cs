
/// <summary>The managers of the framework; each class has the name of its number.</summary>
public enum ManagerType
{
    None = 0,
    LoginManager = 1,
    InputManager = 2,
    CamerasManager = 3,
    ScenesManager = 4,
    PointFinderManager = 5,
    MapCopyManager = 6,
    MediaManager = 7,
    RoleManager = 8,
    EffectManager = 9,
    SkillManager = 10,
    CheckpointManager = 11,
    ChatManager = 12,
    StoryManager = 13,
    MagicObjectManager = 14,
    MissionManager = 15,
    GameObjManeger = 16,
    WizardManager = 17,
    Max = 18,
}

/// <summary>Makes the managers and passes the frames on to them. Whoever uses it gives it its turns.</summary>
public sealed class Framework : Common.Singleton<Framework>
{
    public bool IsInited { get; private set; }

    public bool IsCreated { get; private set; }

    public bool IsReleased { get; private set; }

    /// <summary>By their number; null where there is none.</summary>
    public LogicObject?[] Managers { get; } = new LogicObject?[(int)ManagerType.Max];

    /// <summary>How managers are made. Without one, a manager is missed when the framework starts.</summary>
    public Dictionary<ManagerType, Func<LogicObject>> Makers { get; } = [];

    private IEnumerable<LogicObject> Present => Managers.OfType<LogicObject>();

    public void OnInitialize()
    {
        if (IsInited)
            return;
        for (var type = ManagerType.LoginManager; type < ManagerType.Max; type++)
        {
            if (!Makers.TryGetValue(type, out var make))
            {
                Debug.LogError($"Framework OnInitialize failed : {type} is failed!");
                continue;
            }

            var manager = make();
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
        IsReleased = true;
    }

    private void Pass(Predicate<LogicObject> takesPart, Action<LogicObject> call)
    {
        if (IsReleased)
            return;
        foreach (var manager in Managers)
            if (manager is not null && takesPart(manager))
                call(manager);
    }
}
