using System.Numerics;
using Game.App;
using Game.Save;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Starts and ends a battle. Doors, drops and the hero's death are passed on to the rooms. Each battle has
/// a new manager.
/// </summary>
public sealed partial class ReleaseModeManager
{
    private const string HeroPath = "Game/Player/PlayerNode", JoyPath = "Game/UI/MoveJoy";
    private const int HeroID = 1001;
    private const int DropSound = 5000009;

    /// <summary>Where the hero waits until the first room places it.</summary>
    private static readonly Vector3 farAway = new(0, 1000, 0);

    private readonly DeadGoodMgr deadGoodMgr = new();
    private SceneObject? goodsParent;
    private SceneObject? moveJoy;
    private GameMode mode = GameMode.eLevel;
    private bool isInit;

    /// <summary>Called when the hero has come to a room after the first.</summary>
    public event Action<RoomGenerateBase.Room>? OnGotoNextRoom;

    /// <summary>Makes the rooms. It is null until the hero is made.</summary>
    public RoomGenerateBase? RoomGenerate { get; private set; }

    public void Init()
    {
        if (isInit)
            return;
        isInit = true;
        Debug.Log("ReleaseModeManager->Init");
        GameLogic.SetInGame(true);
        Updater.GetUpdater();
        ChooseMode();
        GameLogic.Hold.BattleDataReset();
        GameLogic.SelfAttribute.ClearBattle();
        GameLogic.Release.Form.InitData();
        OnGotoNextRoom += OnGotoNextRoomEvent;
        OnGotoNextRoom += SkillAloneAttrGoodBase.OnGotoNextRoom;
        SkillAloneAttrGoodBase.InitData();
        deadGoodMgr.Init();
        CreatePlayer();
    }

    public void DeInit()
    {
        SkillAloneAttrGoodBase.DeInitData();
        OnGotoNextRoom = null;
        deadGoodMgr.DeInit();
        RoomGenerate?.DeInit();
        RoomGenerate = null;
        isInit = false;
    }

    public int GetCurrentRoomID() => RoomGenerate?.GetCurrentRoomID() ?? 0;

    [ForScripts]
    public GameMode GetMode() => mode;

    public SceneObject? GetMoveJoy() => moveJoy;

    public void SetGoodsParent(SceneObject? parent) => goodsParent = parent;

    public void EnterDoor(string doorName) => RoomGenerate?.EnterDoor(doorName, isEndGuide: false);

    public void PlayerDead() => RoomGenerate?.PlayerDead();

    /// <summary>Raises the event that the hero has come to a new room.</summary>
    public void GotoNextRoom(RoomGenerateBase.Room room) => OnGotoNextRoom?.Invoke(room);

    /// <summary>Lets things fly out of a position and land around it.</summary>
    public void CreateGoods(Vector3 center, List<BattleDropData> goods, int radius)
    {
        SoundManager.Instance?.PlayAtPos(DropSound, center);
        deadGoodMgr.StartDrop(center, goods, radius, goodsParent);
    }

    /// <summary>Lets the hero come down from the sky.</summary>
    public void startdrop()
    {
        CameraControlM.Instance.ResetCameraPosition();
        var drop = new HeroDropCtrl();
        drop.Init();
        drop.StartDrop();
    }

    public void OnGotoNextRoomEvent(RoomGenerateBase.Room room) => deadGoodMgr.DeInit();

    public void CreatePlayer() => GameLogic.EntityGet(HeroPath, node =>
    {
        node.Transform.SetParent(GameNode.m_Battle.Transform);
        var sheet = GameLogic.SelfAttribute;
        sheet.Init(isUI: false);
        var hero = node.GetOrAddComponent<EntityHero>();
        hero.Init(HeroID, skillLevel: 1);
        hero.SetPosition(farAway);
        sheet.InitCardSkill();
        sheet.InitFashionSkill();
        sheet.UpdateBabyWakeLevelSkill();
        sheet.EquipSuit_Skill();
        sheet.BabySoul_SKill();
        sheet.InitSeasonSkill();
        CameraControlM.Instance.ResetCameraPosition();
        OnCreatePlayer();
    });

    public void OnCreatePlayer()
    {
        LocalSave.Instance.Resumption.Restore();
        CreateJoy();
        SwitchMode();
        Notice.Send(NotifyConst.On_Battle_ShenQi_Update_OnCall);
    }

    public void CreateJoy()
    {
        moveJoy = Singletons.Get<Templates>().Make(JoyPath);
        GameTools.SetParentNormal(moveJoy, GameNode.m_Joy);
        GameLogic.Release.Game.ShowJoy(true);
    }

    /// <summary>Sets the mode of the chapters, unless the battle was started from an activity, which has chosen its own.</summary>
    private void ChooseMode()
    {
        var battle = GameLogic.Hold.BattleData;
        if (battle.isEnterSourceMain())
            battle.SetMode(GameMode.eLevel, BattleSource.eWorld);
        mode = battle.GetMode();
    }
}
