using Game.Save;
using Game.Services;
using Game.Ui;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Leads the hero through the rooms of a stage: starts it or takes it up again, gives each room its map, opens its doors when it is
/// cleared, and ends the stage behind the last one. Each game mode has its own subclass, which changes what is different there:
/// <list type="table">
/// <item><see cref="RoomGenerateLevel"/>: chapters, seasons and all else that is played from room to room</item>
/// <item><see cref="RoomGenerateLevelGuide"/>: the first rooms of a new player</item>
/// <item><see cref="RoomGenerateGold1"/>: gold trails; groups of monsters in each room, and a piggy bank in the last</item>
/// <item><see cref="RoomGenerateChest1"/>: chest trails; a wheel decides about each room</item>
/// <item><see cref="RoomGenerateChallenge101"/> to <see cref="RoomGenerateChallenge104"/>, <see cref="RoomGenerateBombDodge"/>,
/// <see cref="RoomGenerateFlyDodge"/>: dares; what they have in common stands in <see cref="ActivityRooms"/></item>
/// <item><see cref="RoomGenerateMatchDefenceTime"/>: duels; the same groups of monsters for both players</item>
/// </list>
/// </summary>
public abstract partial class RoomGenerateBase
{
    protected const int FirstRoomTmx = 11001;
    protected const int EmptyRoomTmx = 11001;

    /// <summary>The effect that shows when the time of a room is over.</summary>
    private const int CloseEffect = 10008065;

    private readonly Dictionary<string, SceneObject> builtMaps = [];
    private SceneObject? closingEffect;
    private int closingEffectKey = -1;
    private float roomStartTime;
    private bool isKeyUsed; // whether this is the first room of a new run, for which the player has paid
    private bool isInitMap; // whether the run was begun or taken up in this room

    /// <summary>The room in which the doors have been opened.</summary>
    private int openDoorRoomID;

    /// <summary>Delayed steps that end with the run.</summary>
    protected SequencePool mSequencePool { get; } = new();

    protected RoomControlBase? roomCtrl { get; private set; }

    protected SceneObject? currentMap { get; private set; }

    protected Action? mGuidEndAction { get; private set; }

    protected int maxRoomID { get; set; }

    protected int currentStageID { get; set; }

    protected int week_id { get; private set; }

    protected bool doorIsOpen { get; set; }

    public bool IsEnterWizard { get; private set; }

    public bool IsEnterTreasure { get; private set; }

    /// <summary>Called when the effects of the last kill are over.</summary>
    public Action? OnCreateEventOnCall { get; set; }

    protected int currentRoomID
    {
        get;
        set
        {
            field = value;
            Battle.BossHPClear();
            Battle.TowerHPClear();
        }
    }

    protected static LocalModelManager Tables => LocalModelManager.Instance;

    protected static LocalSave Save => LocalSave.Instance;

    protected static LocalSave.BattleInBase Run => LocalSave.Instance.BattleIn!;

    protected static BattleModuleData Battle => GameLogic.Hold.BattleData;

    protected static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    public void Init()
    {
        roomStartTime = Updater.AliveTime;
        Save.Resumption.Begin();
        OnInit();
    }

    public void DeInit()
    {
        CacheMap(currentMap);
        mSequencePool.Clear();
        ForgetEventEnd();
        if (closingEffect.Exists())
            closingEffect.Destroy();
        else
            GameLogic.StopLoadUIEffect(CloseEffect, closingEffectKey);
        closingEffect = null;
        closingEffectKey = -1;
        OnDeInit();
        foreach (var map in builtMaps.Values)
            if (map.Exists())
                map.Destroy();
        builtMaps.Clear();
        Battle.SetLayer(0);
    }

    public int GetCurrentRoomID() => currentRoomID;

    public void SetCurrentRoomID(int roomID)
    {
        if (roomID > 0 && roomID < maxRoomID)
            currentRoomID = roomID;
    }

    /// <summary>
    /// Makes a call after some seconds of game time, unless the run is over by then. For calls that end with the room there is
    /// <see cref="MapCreator.After"/>.
    /// </summary>
    public Sequence After(float seconds, Action call) => mSequencePool.After(seconds, call);

    public void SetGuideEndAction(Action? callback) => mGuidEndAction = callback;

    /// <summary>Ends the stage if no other room follows. Returns whether one does.</summary>
    public bool IsBattleLoad()
    {
        if (currentRoomID < maxRoomID)
            return true;
        OnEnd();
        return false;
    }

    public bool GetDoorIsOpen() => doorIsOpen;

    public bool IsDoorOpen() => roomCtrl?.IsDoorOpen() == true;

    /// <summary>
    /// Called when the hero moves. In the first second of a room this adds one second to the time that he has been there.
    /// </summary>
    public void PlayerMove()
    {
        if (Updater.AliveTime - roomStartTime < 1)
            roomStartTime -= 1;
    }

    // What game modes can change
    protected virtual void OnInit()
    {
    }

    protected virtual void OnDeInit()
    {
    }

    protected virtual bool IsLastRoom() => true;

    public virtual void PlayerDead()
    {
    }

    protected virtual void OnStartGame()
    {
    }

    protected virtual int OnGetStageID() => Battle.Level_CurrentStage;

    protected virtual int OnGetFirstRoomID() => 0;

    protected virtual int OnGetFirstRoomTMX() => FirstRoomTmx;

    protected virtual void OnStartGameEnd()
    {
    }

    protected virtual bool gotonextdoor_canopen() => GameLogic.Release.Entity.GetActiveEntityCount() == 0;

    protected virtual void OnEnterDoorBefore()
    {
    }

    protected virtual void OnEnterDoorAfter()
    {
    }

    /// <summary>Draws the map of a room.</summary>
    protected virtual int OnGetTmxID(int roomID)
    {
        SdkManager.CrashReport("RoomGenerateBase.OnGetTmxID", $"{GetType().Name} {roomID} is not found.");
        return 0;
    }

    protected virtual void OnEnd()
    {
        Save.Resumption.Forget();
        WindowUI.ShowWindow(WindowID.WindowID_GameOver);
    }
}
