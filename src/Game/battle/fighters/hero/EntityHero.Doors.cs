using Com.Manager;
using Game.App;
using Game.Ui;
using Mvc.Patterns;
using Qel.Util;

namespace Game.Battle;

/// <summary>Touching a door leads to the next room.</summary>
public partial class EntityHero
{
    private const float SecondsBetweenDoors = 0.5f;
    private const float CameraSpeed = 5;
    private const WindowID PayWindow = WindowID.WindowID_WonderfulFightInfo;

    // Notes of the battle: how many doors were passed since the last price, and whether the next one is due
    private const string DoorsPassedKey = "WonderfulPayDoor";
    private const string PriceIsDueKey = "WonderfulNeedPayDoor";
    private const string TollGateSkill = "SkillAlone9900006";

    private float nextDoorTime;

    /// <summary>The door that was touched last.</summary>
    public string mEndGuideDoor { get; private set; } = "";

    public override void OnTriggerEnterExtra(Collider other)
    {
        if (other.SceneObject.Layer == LayerManager.Map && other.SceneObject.Tag == ConstString.Tags.Map_Door)
            TriggerDoor(other.SceneObject);
    }

    public void TriggerDoor(SceneObject door)
    {
        if (Updater.AliveTime < nextDoorTime)
            return;
        nextDoorTime = Updater.AliveTime + SecondsBetweenDoors;
        var name = door.Name;
        mEndGuideDoor = name;
        CountDoor();
        var mustPay = Save.Notes[PriceIsDueKey] == 1;
        if (mustPay)
            Save.SetUICtrlOpenEvent(new Notification(NotifyConst.On_OpenPayDoor, () => GoThrough(name)));
        if (!mustPay || !WindowUI.ShowWindow(PayWindow))
            GoThrough(name);
    }

    /// <summary>Counts a door for the skill Toll Gate, with which every few doors cost something.</summary>
    private void CountDoor()
    {
        var doorsPerPrice = m_EntityData.GetArgs<int>(TollGateSkill, "count");
        var isPriceDue = Save.Notes[PriceIsDueKey] == 1; // He has left the game instead of paying.
        if (doorsPerPrice <= 0 || isPriceDue)
            return;
        var passedDoors = Save.Notes[DoorsPassedKey] + 1;
        Save.Notes[DoorsPassedKey] = passedDoors >= doorsPerPrice ? 0 : passedDoors;
        if (passedDoors >= doorsPerPrice)
            Save.Notes[PriceIsDueKey] = 1;
    }

    private void GoThrough(string door)
    {
        if (GameLogic.Release.Mode?.RoomGenerate?.IsBattleLoad() != true)
            return;
        WindowUI.ShowLoading(() => EnterRoom(door), ShowRoom, StartRoom);
    }

    private static void EnterRoom(string door)
    {
        GameLogic.Release.Game.SetRoomState(RoomState.Throughing);
        GameLogic.Release.Mode!.EnterDoor(door);
    }

    private static void ShowRoom()
    {
        GameLogic.Release.Game.JoyEnable(false);
        CameraControlM.Instance.ResetCameraPosition();
        CameraControlM.Instance.SetCameraSpeed(CameraSpeed);
    }

    private static void StartRoom()
    {
        GameLogic.Release.Game.JoyEnable(true);
        CameraControlM.Instance.ResetCameraSpeed();
        GameLogic.Release.Game.SetRoomState(RoomState.Runing);
    }
}
