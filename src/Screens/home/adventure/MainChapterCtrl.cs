using Game.Battle;
using Screens.Shared;

namespace Screens.Home;

/// <summary>The chapters that the player has reached, a page for each. The one that is shown is played next.</summary>
public sealed partial class MainChapterCtrl : Component
{
    [View] private MainUILevelItem copychapter = null!;
    [View] private ScrollRectBase mScrollRect = null!;
    [View] private GridLayout mLayoutGroup = null!;
    [View] private ButtonCtrl Button_Left = null!, Button_Right = null!;

    private CopiedCells<MainUILevelItem> list = null!;
    private int currentstage;

    public Action? OnStageUpdate { get; set; }

    private static int Reached => Save.mStage.CurrentStage;

    [ForScripts]
    public void Init()
    {
        currentstage = GameLogic.Hold.BattleData.Level_CurrentStage;
        mScrollRect.SetWhole(mLayoutGroup, Reached);
        list.Show([.. Enumerable.Range(1, Reached)], static (cell, chapter) =>
        {
            cell.OnButtonClick = static () => WindowUI.ShowWindow(WindowID.WindowID_StageList);
            cell.Init(chapter);
        });
        mScrollRect.SetPage(currentstage - 1, animate: false);
        UpdateButton();
    }

    protected override void Awake()
    {
        list = new(copychapter, mScrollRect.Content!.SceneObject);
        Button_Left.onClick = () => Turn(currentstage - 1);
        Button_Right.onClick = () => Turn(currentstage + 1);
        mScrollRect.EndDragItem = page =>
        {
            currentstage = page + 1;
            UpdateButton();
        };
    }

    private void Turn(int stage)
    {
        if (stage < 1 || stage > Reached)
            return;
        currentstage = stage;
        mScrollRect.SetPage(stage - 1, animate: true);
        UpdateButton();
    }

    private void UpdateButton()
    {
        if (list.Shown.ElementAtOrDefault(currentstage - 1) is { } cell)
        {
            cell.Init(currentstage);
            GameLogic.Hold.BattleData.Level_CurrentStage = currentstage;
            OnStageUpdate?.Invoke();
        }

        Button_Right.SceneObject.SetActive(currentstage < Reached);
        Button_Left.SceneObject.SetActive(currentstage > 1);
    }
}

/// <summary>One chapter among them, with its picture.</summary>
public sealed partial class MainUILevelItem : Component
{
    [View] private ButtonCtrl Button_Click = null!;
    [View] private Transform stageparent = null!;

    private SceneObject? stageitem;

    public Action? OnButtonClick { get; set; }

    public int StageID { get; private set; } = 1;

    public void Init(int chapter)
    {
        StageID = chapter;
        stageitem?.Destroy();
        stageitem = null;
        var path = $"UIPanel/MainUI/Stage/Stage{chapter:D2}";
        Singletons.Get<Templates>().TryLoad(path, made =>
        {
            if (made is null)
            {
                SdkManager.CrashReport("MainUILevelitem", $"error1 path:[{path}] ResourceManager.Load is null");
            }
            else if (StageID != chapter || !stageparent.Exists())
            {
                made.Destroy();
            }
            else
            {
                stageitem = made;
                GameTools.SetParentNormal(made, stageparent);
            }
        });
    }

    protected override void Awake() => Button_Click.onClick = () => OnButtonClick?.Invoke();
}
