using Com.Manager;
using Game.Services;
using Game.Ui;

namespace Game.Battle;

// Rooms beside the numbered ones: the treasure room, and the wizard's.
public abstract partial class RoomGenerateBase
{
    private const int LandingEffect = 10007014;

    /// <summary>How fast the view follows a hero who drops into a side room.</summary>
    private const float LandingView = 5;

    /// <summary>Leaves the numbered rooms for the treasure room of this one.</summary>
    public void EnterTreasureRoom()
    {
        Run.lastRoomID = currentRoomID;
        IsEnterTreasure = true;
        GameLogic.SetPauseDmg(false);
        EnterSideRoom(Map.GetTreasureRoomChildID(), dropFirst: true);
    }

    /// <summary>Leaves the numbered rooms for the wizard's, where nobody is hurt.</summary>
    public void EnterWizArdRoom()
    {
        IsEnterWizard = true;
        EnterSideRoom(Map.WizardChildID, dropFirst: false);
    }

    public void OpenTreasureMapDoor(float delay) => mSequencePool.Get().Wait(delay).Call(() =>
    {
        SoundManager.Instance?.PlayUI(DoorSound);
        GameNode.CameraShake(CameraShakeType.Crit);
        Run.isTreasure = false; // not sooner: whoever closes the game before this is paid has his fight again
        SendGameEnd(true);
        OpenDoorAction3();
    });

    private void EnterSideRoom(int child, bool dropFirst)
    {
        Map.NotReSetRoom = true;
        Map.lastRoomID = currentRoomID;
        RandomWizardRoom(child);
        LeaveRoom();
        isUsekey = isInitMap = false;
        if (currentRoomID <= maxRoomID)
        {
            WindowUI.ShowLoading(
                () =>
                {
                    GameLogic.Release.Game.SetRoomState(RoomState.Throughing);
                    GotoNextDoor("", IsEnterWizard, null, IsEnterTreasure);
                },
                () =>
                {
                    GameLogic.Release.Game.JoyEnable(false, 0);
                    CameraControlM.Instance.ResetCameraPosition();
                    CameraControlM.Instance.SetCameraSpeed(LandingView);
                    GameLogic.PlayEffect(LandingEffect, GameLogic.Self?.position ?? default);
                    if (!dropFirst)
                        GameLogic.Release.Mode.startdrop();
                },
                () =>
                {
                    GameLogic.Release.Game.JoyEnable(true, 0);
                    CameraControlM.Instance.ResetCameraSpeed();
                    GameLogic.Release.Game.SetRunning();
                },
                BattleLoadProxy.LoadingType.eMiss, dropFirst ? 0 : 1);
            if (dropFirst)
                GameLogic.Release.Mode.startdrop();
        }

        OnEnterDoorAfter();
        Map.CloseCurrency();
    }
}
