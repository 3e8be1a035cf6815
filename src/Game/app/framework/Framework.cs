/// <summary>The places in <see cref="Framework.Managers"/>. Each is named after the class of the manager there.</summary>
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

/// <summary>Makes the managers and passes each frame on to them. Whoever uses it has to call it in each frame.</summary>
public sealed partial class Framework : Common.Singleton<Framework>
{
    [ForScripts]
    public bool IsReleased { get; private set; }

    /// <summary>The managers by their <see cref="ManagerType"/>; null where there is none.</summary>
    [ForScripts]
    public LogicObject?[] Managers { get; } = new LogicObject?[(int)ManagerType.Max];
}
