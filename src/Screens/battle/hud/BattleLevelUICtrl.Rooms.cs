using Game.Battle;

namespace Screens.Battle;

/// <summary>Shows how far the run has come.</summary>
public partial class BattleLevelUICtrl
{
    private BattleLevelWaveCtrl? roomClock;

    /// <summary>How much lower than usual the clock for rooms stands.</summary>
    protected virtual float RoomClockDrop => 0;

    /// <summary>Runs an action once the clock for rooms is loaded. The clock is loaded for the first room that needs one.</summary>
    private void RunWithRoomClock(Action action)
    {
        if (roomClock.Exists())
        {
            action();
            return;
        }

        UIResourceCreator.Instance.Get<BattleLevelWaveCtrl>("UIPanel/BattleUI/waveparent", mHPCtrl.Transform.Parent, clock =>
        {
            roomClock = clock;
            GameLogic.OnFontChange(clock?.SceneObject);
            if (clock is not null)
                BattleText.KeepScreenClear(clock.SceneObject);
            clock?.SetActive(false);
            clock?.Transform.LocalPosition -= new System.Numerics.Vector3(0, RoomClockDrop, 0);
            action();
        });
    }

    private void RemoveRoomClock()
    {
        if (!roomClock.Exists())
            return;
        roomClock.Deinit();
        roomClock.SceneObject.Destroy();
        roomClock = null;
    }

    /// <summary>Tells how far the hero has come; empty where there is only one room.</summary>
    public static string RoomText()
    {
        var activity = Run.isEnterSourceMain() ? null : Run.ActiveData;
        if (Run.IsTraining() || Save.IsGuideGame || activity is { MaxLayer: 1 })
            return "";
        var room = Map.lastRoomID >= 1 ? Map.lastRoomID : Map.RoomID;
        if (activity is not null)
            room = GameLogic.Release.Mode.GetCurrentRoomID(); // the guard of a chest can bring the map of another room
        if (Run.IsEndlessGame() || Run.IsImmortalGame())
            return Text("第%s1关", room);
        var value = $"{room}/{activity?.MaxLayer ?? Tables.Stage_Level_stagechapter.GetCurrentMaxLevel(Map.StagetID)}";
        var label = Text("关卡进度：");
        return Texts.IsNeedRightToLeft ? value + label : label + value;
    }

    private void UpdateLayer() => layerText.Text = RoomText();
}
