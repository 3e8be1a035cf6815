namespace Screens.Home;

/// <summary>The box that opens when the player has come far enough, and how far that is.</summary>
public sealed partial class MainUIBattleLayerCtrl : Component
{
    /// <summary>A next box beyond this level means that there is none.</summary>
    private const int NoBoxLevel = 1_000_000;

    [View] private Label Text_Stage = null!, Text_StageCount = null!;
    [View] private ButtonCtrl Button_Layer = null!;
    [View] private Image BoxImage = null!;
    [View] private RedNodeCtrl mRedCtrl = null!;

    private int nextBoxLevel;

    /// <summary>Whether the player has come far enough for the next box.</summary>
    private bool isBoxReached;

    public Action? OnLayerClick { get; set; }

    private static Box_ChapterBoxModel BoxRows => Tables.Box_ChapterBox;

    public void SetLayerBtn(bool isInteractable)
    {
        Button_Layer.Interactable = isInteractable;
        BoxImage.Paint = isInteractable ? Paint.Normal : Paint.Gray;
    }

    /// <summary>How far the player is, and how far the next box: chapter * 100 + room.</summary>
    public void SetLayer(int current, int next)
    {
        nextBoxLevel = next;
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
        var next = BoxRows.GetNextLevel(Save.Progress.NextBox(force: true));
        Text_StageCount.Text = isBoxReached ? Text("宝箱可领取") : Text("Main_StageCount", $"{next / 100}-{next % 100}");
        Text_StageCount.SceneObject.SetActive(nextBoxLevel < NoBoxLevel);
    }
}
