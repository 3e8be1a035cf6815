namespace Screens.Home;

/// <summary>The next box that the player gets for his progress, and how far he has to come for it.</summary>
public sealed partial class MainUIBattleLayerCtrl : Component
{
    /// <summary>A next box at this level or beyond means that there is none.</summary>
    private const int NoBoxLevel = 1_000_000;

    [View] private Label Text_Stage = null!, Text_StageCount = null!;
    [View] private ButtonCtrl Button_Layer = null!;
    [View] private Image BoxImage = null!;
    [View] private RedNodeCtrl mRedCtrl = null!;

    /// <summary>Whether the player has come far enough for the next box.</summary>
    private bool isBoxReached;

    public Action? OnLayerClick { get; set; }

    private static Box_ChapterBoxModel BoxRows => Tables.Box_ChapterBox;

    public void SetLayerBtn(bool isInteractable)
    {
        Button_Layer.Interactable = isInteractable;
        BoxImage.PaintMode = isInteractable ? PaintMode.Normal : PaintMode.Gray;
    }

    /// <summary>Sets how far the player has come, and where the next box is. Both numbers are chapter * 100 + room.</summary>
    public void SetLayer(int current, int next)
    {
        isBoxReached = current >= next;
        UpdateStageCount();
        mRedCtrl.SetType(RedNodeType.eRedCount);
        mRedCtrl.Value = BoxRows.GetOpenCount(current, Save.mStage.BoxLayerID);
    }

    public void OnLanguageChange()
    {
        Text_Stage.Text = Text("奖励");
        UpdateStageCount();
    }

    protected override void Awake() => Button_Layer.onClick = () => OnLayerClick?.Invoke();

    private void UpdateStageCount()
    {
        // The player may have opened a box since SetLayer was called.
        var next = BoxRows.GetNextLevel(Save.Progress.NextBox(force: true));
        Text_StageCount.Text = isBoxReached
            ? Text("宝箱可领取")
            : Text("Main_StageCount", LanguageManager.Instance.GetStageLayer(next));
        Text_StageCount.SceneObject.SetActive(next < NoBoxLevel);
    }
}
