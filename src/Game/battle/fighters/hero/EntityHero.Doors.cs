using Com.Manager;
using Game.App;
using Game.Ui;
using Mvc.Patterns;
using Qel.Util;

namespace Game.Battle;

/// <summary>Touching a door leads to the next room.</summary>
public partial class EntityHero
{
    private const float DoorPause = 0.5f, ViewSpeed = 5;
    private const WindowID PayWindow = WindowID.WindowID_WonderfulFightInfo;
    private const string PayDoor = "WonderfulPayDoor";
    private const string NeedPayDoor = "WonderfulNeedPayDoor";

    private float canTriggerDoorTime;

    /// <summary>The door that was touched last.</summary>
    public string mEndGuideDoor { get; private set; } = "";

    public override void OnTriggerEnterExtra(Collider other)
    {
        if (other.SceneObject.Layer == LayerManager.Map && other.SceneObject.Tag == ConstString.Tags.Map_Door)
            TriggerDoor(other.SceneObject);
    }

    public void TriggerDoor(SceneObject o)
    {
        if (Updater.AliveTime < canTriggerDoorTime)
            return;
        canTriggerDoorTime = Updater.AliveTime + DoorPause;
        mEndGuideDoor = o.Name;
        var name = o.Name;
        CountDoor();
        var mustPay = Save.Notes[NeedPayDoor] == 1;
        if (mustPay)
            Save.SetUICtrlOpenEvent(new Notification(NotifyConst.On_OpenPayDoor, () => GoThrough(name)));
        if (!mustPay || !WindowUI.ShowWindow(PayWindow))
            GoThrough(name);
    }

    /// <summary>A skill makes every few doors cost something, until the price is paid.</summary>
    private void CountDoor()
    {
        var every = m_EntityData.GetArgs<int>("SkillAlone9900006", "count");
        if (every <= 0)
            return;
        var passed = Save.Notes[PayDoor] + 1;
        Save.Notes[PayDoor] = passed >= every ? 0 : passed;
        if (passed >= every)
            Save.Notes[NeedPayDoor] = 1;
    }

    private void GoThrough(string door)
    {
        if (GameLogic.Release.Mode?.RoomGenerate?.IsBattleLoad() != true)
            return;
        WindowUI.ShowLoading(
            () =>
            {
                GameLogic.Release.Game.SetRoomState(RoomState.Throughing);
                GameLogic.Release.Mode.EnterDoor(door);
            },
            () =>
            {
                GameLogic.Release.Game.JoyEnable(false, 0);
                CameraControlM.Instance.ResetCameraPosition();
                CameraControlM.Instance.SetCameraSpeed(ViewSpeed);
            },
            () =>
            {
                GameLogic.Release.Game.JoyEnable(true, 0);
                CameraControlM.Instance.ResetCameraSpeed();
                GameLogic.Release.Game.SetRoomState(RoomState.Runing);
            },
            BattleLoadProxy.LoadingType.eMiss, 0);
    }
}
