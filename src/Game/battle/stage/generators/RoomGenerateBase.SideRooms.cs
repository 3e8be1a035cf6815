using Com.Manager;
using Game.Services;
using Game.Ui;

namespace Game.Battle;

// Rooms beside the numbered ones: the treasure room, and the wizard's.
public abstract partial class RoomGenerateBase
{
    private const int LandingEffect = 10007014;

    /// <summary>The speed of the view while it follows a hero who drops into a side room.</summary>
    private const float LandingCameraSpeed = 5;

    /// <summary>The kinds of curtains that hide the change of rooms.</summary>
    private const int ShortCurtain = 0, LongCurtain = 1;

    /// <summary>Leaves the numbered rooms for the treasure room of this one.</summary>
    public void EnterTreasureRoom()
    {
        Run.lastRoomID = currentRoomID;
        IsEnterTreasure = true;
        EnterSideRoom(Map.GetTreasureRoomChildID(), () =>
        {
            // The hero drops while the room is being loaded.
            WindowUI.ShowLoading(BuildSideRoom, ShowSideRoom, StartSideRoom, showType: ShortCurtain);
            GameLogic.Release.Mode.startdrop();
        });
    }

    /// <summary>Leaves the numbered rooms for the wizard's, where nobody is hurt.</summary>
    public void EnterWizArdRoom()
    {
        IsEnterWizard = true;
        EnterSideRoom(Map.WizardChildID, () => WindowUI.ShowLoading(BuildSideRoom, ShowAndDrop, StartSideRoom, showType: LongCurtain));

        static void ShowAndDrop()
        {
            ShowSideRoom();
            GameLogic.Release.Mode.startdrop();
        }
    }

    public void OpenTreasureMapDoor(float delay) => mSequencePool.Get().Wait(delay).Call(() =>
    {
        SoundManager.Instance?.PlayUI(DoorSound);
        GameNode.CameraShake(CameraShakeType.Crit);
        Run.isTreasure = false; // not earlier: if the game is closed before the reward, the fight comes again
        SendGameEnd(isWin: true);
        OpenDoorAction3();
    });

    private void EnterSideRoom(int roomChildID, Action load)
    {
        Map.NotReSetRoom = true;
        Map.lastRoomID = currentRoomID;
        RandomWizardRoom(roomChildID);
        GameLogic.Release.Game.JoyEnable(false); // until the curtain has closed, he stands beside open doors
        isKeyUsed = false;
        isInitMap = false;
        if (currentRoomID <= maxRoomID)
            load();
        OnEnterDoorAfter();
        Map.CloseCurrency();
    }

    private void BuildSideRoom()
    {
        LeaveRoom();
        if (IsEnterTreasure)
            GameLogic.SetPauseDmg(false);
        GameLogic.Release.Game.SetRoomState(RoomState.Throughing);
        GotoNextDoor(doorName: "", IsEnterWizard, onEnd: null, IsEnterTreasure);
    }

    private static void ShowSideRoom()
    {
        GameLogic.Release.Game.JoyEnable(false);
        CameraControlM.Instance.ResetCameraPosition();
        CameraControlM.Instance.SetCameraSpeed(LandingCameraSpeed);
        GameLogic.PlayEffect(LandingEffect, GameLogic.Self?.position ?? default);
    }

    private static void StartSideRoom()
    {
        GameLogic.Release.Game.JoyEnable(true);
        CameraControlM.Instance.ResetCameraSpeed();
        GameLogic.Release.Game.SetRunning();
    }
}
