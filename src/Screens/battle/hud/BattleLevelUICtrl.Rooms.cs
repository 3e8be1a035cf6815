using Game.Battle;

namespace Screens.Battle;

/// <summary>How far the run has come, and doors that a key turns to another room.</summary>
public partial class BattleLevelUICtrl
{
    private const float RefrsehTime = 1.5f;

    [View] private ButtonCtrl RefrsehBtn = null!;
    [View] private Label RefrsehText = null!;
    [View] private SceneObject RefrsehShadow = null!;

    /// <summary>The door that the hero stands near; -1 for none.</summary>
    private int mRoomIndex = -1;
    private bool CanRefrsehRoom = true;

    private BattleLevelWaveCtrl? mLevelWaveCtrl;

    /// <summary>The clock of a room comes with the first that has one.</summary>
    private void init_level_wave(Action onload)
    {
        if (mLevelWaveCtrl.Exists())
        {
            onload();
            return;
        }

        UIResourceCreator.Instance.Get<BattleLevelWaveCtrl>("UIPanel/BattleUI/waveparent", mHPCtrl.Transform.Parent, clock =>
        {
            mLevelWaveCtrl = clock;
            GameLogic.OnFontChange(clock?.SceneObject);
            clock?.SetActive(false);
            onload();
        });
    }

    private void EndClock()
    {
        if (!mLevelWaveCtrl.Exists())
            return;
        mLevelWaveCtrl.Deinit();
        mLevelWaveCtrl.SceneObject.Destroy();
        mLevelWaveCtrl = null;
    }

    private void UpdateLayer()
    {
        if (Run.IsTraining())
        {
            layerText.Text = "";
            return;
        }

        var room = Map.lastRoomID >= 1 ? Map.lastRoomID : Map.RoomID;
        if (Run.IsEndlessGame() || Run.IsImmortalGame())
        {
            layerText.Text = Text("第%s1关", room);
            return;
        }

        var value = $"{room}/{LocalModelManager.Instance.Stage_Level_stagechapter.GetCurrentMaxLevel(Map.StagetID)}";
        var label = Text("关卡进度：");
        layerText.Text = Texts.IsNeedRightToLeft ? value + label : label + value;
    }

    private void OnClickRefresh()
    {
        if (mRoomIndex < 0 || !CanRefrsehRoom)
            return;
        if (Save.UserInfo_GetDestinyKey() < 1)
            TipsUIManager.Instance.Show(Text("道具不足"));
        else
            Save.base_lg.Game_ReRandomDoor(Run.Level_CurrentStage, Map.RoomID);
    }

    private void OnDoorRefreshed()
    {
        GameLogic.Release.Mode.RoomGenerate?.RefreshRoomList(mRoomIndex);
        CanRefrsehRoom = false;
        mSequencePool.Get().Change(RefrsehTime, part => RefrsehShadow.Transform.LocalScale = new(1, 1 - part, 1)).Call(() => CanRefrsehRoom = true);
    }
}
