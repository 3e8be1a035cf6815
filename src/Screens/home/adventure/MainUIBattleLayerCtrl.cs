namespace Screens.Home;

/// <summary>The box that opens when the player has come far enough, and how far that is.</summary>
public sealed partial class MainUIBattleLayerCtrl : Component
{
    /// <summary>A next box beyond this level means that there is none.</summary>
    private const int NoBox = 1_000_000;

    [View] private Label Text_Stage = null!, Text_StageCount = null!;
    [View] private ButtonCtrl Button_Layer = null!;
    [View] private Image BoxImage = null!;
    [View] private RedNodeCtrl mRedCtrl = null!;

    private int nextBox;

    /// <summary>Whether the player has come far enough for the next box.</summary>
    private bool isReady;

    public Action? OnLayerClick { get; set; }

    private static Box_ChapterBoxModel Boxes => Tables.Box_ChapterBox;

    public void SetLayerBtn(bool isInteractable)
    {
        Button_Layer.Interactable = isInteractable;
        BoxImage.Paint = isInteractable ? Paint.Normal : Paint.Gray;
    }

    /// <summary>How far the player is, and how far the next box: chapter * 100 + room.</summary>
    public void SetLayer(int current, int next)
    {
        nextBox = next;
        isReady = current >= next;
        UpdateStageCount();
        mRedCtrl.SetType(RedNodeType.eRedCount);
        mRedCtrl.Value = Boxes.GetOpenCount(current, Save.mStage.BoxLayerID);
    }

    public void OnLanguageChange()
    {
        Text_Stage.Text = Text("奖励");
        UpdateStageCount();
    }

    protected override void Awake() => Button_Layer.onClick = () => OnLayerClick?.Invoke();

    private void UpdateStageCount()
    {
        var next = Boxes.GetNextLevel(Save.Progress.NextBox(force: true));
        Text_StageCount.Text = isReady ? Text("宝箱可领取") : Text("Main_StageCount", $"{next / 100}-{next % 100}");
        Text_StageCount.SceneObject.SetActive(nextBox < NoBox);
    }
}
