using ClientLogic.GameCommon;
using Game.Battle;
using Screens.Shared;

namespace Screens.Quests;

/// <summary>The feats of the chapter that is played next. The player can start a battle to try one of them.</summary>
[Window(WindowID.WindowID_BattleAchieve, "BattleAchieveUIPanel")]
public sealed partial class BattleAchieveUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!;
    [View] private ButtonCtrl Button_Close = null!;
    [View] private SceneObject mGrid = null!;
    [View] private BattleAchieveOneCtrl copyachieve = null!;

    private CopiedCells<BattleAchieveOneCtrl> cells = null!;

    private static int Stage => GameLogic.Hold.BattleData.Level_CurrentStage;

    public override void OnLanguageChange() => Text_Title.Text = Tables.Stage_Level_stagechapter.GetChapterFullName(Stage);

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_BattleAchieve);
        cells = new(copyachieve, mGrid);
    }

    protected override void OnOpen()
    {
        var feats = Tables.Achieve_Achieve.GetStageList(Stage, withGlobal: false);
        cells.Show([.. feats.OrderBy(Save.Achieve_IsFinish).ThenBy(static id => id)], static (row, id) =>
        {
            row.Init(id);
            row.OnButtonClick = Start;
        });
    }

    private static void Start(int featID)
    {
        if (new ModeStart(STATION_TYPE.NORMAL, WindowID.WindowID_BattleAchieve) { Feat = featID }.Begin(Stage))
            WindowUI.CloseWindow(WindowID.WindowID_Achieve);
    }
}

/// <summary>A feat that can be tried; one that is done stays green.</summary>
public sealed partial class BattleAchieveOneCtrl : Component
{
    [View] private ButtonCtrl mButton = null!;
    [View] private Label Text_Content = null!;
    [View] private Image Image_BG = null!, Image_Finish = null!;

    public Action<int>? OnButtonClick { get; set; }

    public void Init(int id)
    {
        var feat = Save.Achieve_Get(id);
        var isDone = Save.Achieve_IsFinish(id);
        SpriteManager.GetUICommon(isDone ? "ButtonSmall_Green" : "ButtonSmall_Yellow", Image_BG);
        Image_Finish.SceneObject.SetActive(isDone);
        Text_Content.Text = string.Format(Text("挑战{0}:{1}"), feat.mData?.Index, feat.mCondition?.GetConditionString());
        mButton.onClick = () =>
        {
            if (!isDone)
                OnButtonClick?.Invoke(id);
        };
    }
}
