using Com.Event;

namespace Client;

/// <summary>What can happen in the client as a whole.</summary>
public enum GLOBAL_EVENT_TYPE
{
    CREAT_MAIN_PLAYER = 0,
    DELETE_MAIN_PLAYER = 1,
    PLAYER_SKILL_UPDATE = 2,
    GAME_STAGE_EXIT = 3,
    GAME_STAGE_ENTER = 4,
    PLAYER_START_PATH = 5,
    PLAYER_STOP_RUN = 6,
    AREA_ENTER = 7,
    AREA_EXIT = 8,
    NUM = 9,
}

/// <summary>The events that concern the whole client.</summary>
public sealed partial class EventManager : Common.Singleton<EventManager>
{
    private readonly EventCenter center = new("global", (int)GLOBAL_EVENT_TYPE.NUM);

    public void Register(GLOBAL_EVENT_TYPE type, EventHandle handle) => center.Register((int)type, handle);

    public void Clear() => center.Clear();
}
