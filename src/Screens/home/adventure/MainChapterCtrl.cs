using Game.Battle;
using Screens.Shared;

namespace Screens.Home;

/// <summary>The chapters that the player has reached, each on a page of its own. The shown chapter is played next.</summary>
public sealed partial class MainChapterCtrl : Component
{
    [View] private MainUILevelItem copychapter = null!;
    [View] private ScrollRectBase mScrollRect = null!;
    [View] private GridLayout mLayoutGroup = null!;
    [View] private ButtonCtrl Button_Left = null!, Button_Right = null!;

    private CopiedCells<MainUILevelItem> cells = null!;
    private int currentStage;

    public Action? OnStageUpdate { get; set; }

    private static int ReachedStage => Save.mStage.CurrentStage;

    [ForScripts]
    public void Init()
    {
        currentStage = GameLogic.Hold.BattleData.Level_CurrentStage;
        mScrollRect.SetWhole(mLayoutGroup, ReachedStage);
        cells.Show([.. Enumerable.Range(1, ReachedStage)], static (cell, chapter) =>
        {
            cell.OnButtonClick = static () => WindowUI.ShowWindow(WindowID.WindowID_StageList);
            cell.Init(chapter);
        });
        mScrollRect.SetPage(currentStage - 1, animate: false);
        UpdateButton();
    }

    protected override void Awake()
    {
        cells = new(copychapter, mScrollRect.Content!.SceneObject);
        Button_Left.onClick = () => TurnToStage(currentStage - 1);
        Button_Right.onClick = () => TurnToStage(currentStage + 1);
        mScrollRect.EndDragItem = page =>
        {
            currentStage = page + 1;
            UpdateButton();
        };
    }

    private void TurnToStage(int stage)
    {
        if (stage < 1 || stage > ReachedStage)
            return;
        currentStage = stage;
        mScrollRect.SetPage(stage - 1, animate: true);
        UpdateButton();
    }

    private void UpdateButton()
    {
        if (cells.Shown.ElementAtOrDefault(currentStage - 1) is { } cell)
        {
            cell.Init(currentStage);
            GameLogic.Hold.BattleData.Level_CurrentStage = currentStage;
            OnStageUpdate?.Invoke();
        }

        Button_Right.SceneObject.SetActive(currentStage < ReachedStage);
        Button_Left.SceneObject.SetActive(currentStage > 1);
    }
}

/// <summary>A page of the list: one chapter, with its picture.</summary>
public sealed partial class MainUILevelItem : Component
{
    [View] private ButtonCtrl Button_Click = null!;
    [View] private Transform stageparent = null!;

    private SceneObject? picture;

    public Action? OnButtonClick { get; set; }

    public int StageID { get; private set; } = 1;

    public void Init(int chapter)
    {
        StageID = chapter;
        picture?.Destroy();
        picture = null;
        var path = $"UIPanel/MainUI/Stage/Stage{chapter:D2}";
        Singletons.Get<Templates>().TryLoad(path, newPicture =>
        {
            if (newPicture is null)
            {
                SdkManager.CrashReport("MainUILevelitem", $"error1 path:[{path}] ResourceManager.Load is null");
            }
            else if (StageID != chapter || !stageparent.Exists())
            {
                newPicture.Destroy();
            }
            else
            {
                picture = newPicture;
                GameTools.SetParentNormal(newPicture, stageparent);
            }
        });
    }

    protected override void Awake() => Button_Click.onClick = () => OnButtonClick?.Invoke();
}
