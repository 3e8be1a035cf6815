using Game.App;
using Game.Battle;
using static Game.App.NotifyConst;

namespace Screens.Tribe;

/// <summary>Asks whether to begin a building, or to have the work on it done at once for diamonds.</summary>
[Window(WindowID.WindowID_TribeBuildInfo, "MainUI/Tribe/TribeBuildInfo", Layer = eFront, Name = "TribeBuildInfoModuleMediator")]
[Listens(Build_GetReward_OnCall, Build_LevelUp_OnCall, Build_Complete_OnCall)]
public sealed partial class TribeBuildInfoUICtrl : BuildingWorks, IApplicationEvents
{
    /// <summary>The two questions of the window, as its arguments name them.</summary>
    internal const int AsksToBegin = 0, AsksToHurry = 1;

    /// <summary>The buildings at which the player learns how to have the work done at once.</summary>
    private static readonly int[] lessonBuildings = [Building.LumberMill, Building.Quarry, Building.TalentAltar, Building.Forge];

    [View] private Label Text_Title = null!, Purpose_Text = null!, UpMat_Text = null!,
        Complete_Text = null!, completeTips = null!, costNum = null!, completeTxt = null!;
    [View] private SceneObject BuildParent = null!, CompleteParent = null!;
    [View] private Image BuildIcon = null!;
    [View] private ButtonCtrl Close_Btn = null!, completeBtn = null!;

    private bool isLesson;

    public TribeBuildInfoUICtrl() => bInitSize = true;

    protected override string BeginText => Text("开始建造");

    /// <summary>Asks whether to have the work at a building done at once.</summary>
    public static void AskToHurry(int building) => WindowUI.ShowWindow(WindowID.WindowID_TribeBuildInfo,
        new TribeBuildWindowProxy(new() { mBuildType = building, mShowType = AsksToHurry }));

    /// <summary>How many diamonds it costs now to have the work done at once.</summary>
    public int GetCostNum() =>
        Tables.BuildSpeedUp_Model.PriceOf(BuildingTime.SecondsUntil(Save.GetBuildData(mBuildType).LevelUpTime));

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        Text_Title.Text = Text($"Tribe_{mBuildType}");
        Purpose_Text.Text = Text($"部落{mBuildType}_说明");
        UpMat_Text.Text = Text("建造需要消耗以下材料");
        Complete_Text.Text = Text("竣工");
        completeTxt.Text = Text("立即完成");
        completeTips.Text = Text("立即完成建造需要消耗珍珠");
    }

    public void OnApplicationQuit() => LeaveLesson();

    protected override void OnInit()
    {
        base.OnInit();
        ClosePanelAction = Close_Btn.onClick = CloseWindow;
        completeBtn.onClick = () =>
        {
            isLesson = false;
            QuickComplete();
        };
    }

    protected override void OnOpen()
    {
        if (TribeBuildWindowProxy.Arguments is not { } asked)
            return;
        mBuildType = asked.mBuildType;
        var asksToHurry = asked.mShowType == AsksToHurry;
        BuildParent.SetActive(!asksToHurry);
        CompleteParent.SetActive(asksToHurry);
        if (asksToHurry)
        {
            var label = Text("消耗珍珠数量");
            costNum.Text = LanguageManager.Instance.IsNeedRightToLeft ? $"{GetCostNum()} {label}" : $"{label} {GetCostNum()}";
            PointAtFinishButton();
        }
        else
        {
            SpriteManager.GetTribeIcon(mBuildType, BuildIcon);
            RefreshBuild();
        }
    }

    protected override void OnClose()
    {
        base.OnClose();
        LeaveLesson();
    }

    /// <summary>True for every building, since each of them may have been one that had to be raised first.</summary>
    protected override bool IsAffectedBy(int building) => true;

    /// <summary>Whether the player can pay with what he has. Here he cannot buy what is missing.</summary>
    protected override bool CanPay(List<LocalSave.RewardData> costs) => Save.Missing(costs).Count == 0;

    protected override void Begin()
    {
        SoundManager.Instance?.PlayUI(Sounds.Build);
        Save.base_lg.Player_BuildListLevelUp(mBuildType);
        CloseWindow();
        TipsUIManager.Instance.ShowByTID("建筑已经开始建造");
    }

    private static void CloseWindow() => WindowUI.CloseWindow(WindowID.WindowID_TribeBuildInfo);

    /// <summary>Shows the player where to press to have the work done at once.</summary>
    private void PointAtFinishButton()
    {
        isLesson = lessonBuildings.Contains(mBuildType) && Save.GetBuildData(mBuildType).Level <= 0;
        if (isLesson)
            GameLogic.Hold.Guide.mTribe.Point(mBuildType, completeBtn, QuickComplete, WindowID.WindowID_TribeBuildInfo);
    }

    /// <summary>Lets the lesson be given again if the player leaves without following it.</summary>
    private void LeaveLesson()
    {
        if (isLesson)
            Save.SetQuickComplete(mBuildType, false);
        isLesson = false;
    }

    private void QuickComplete()
    {
        if (Save.IsGuideNow)
            GameLogic.Hold.Guide.mTribe.CurrentOver(mBuildType);
        if (Save.Purse.Diamonds() < GetCostNum())
        {
            Debug.LogWarning($"当前珍珠:{Save.Purse.Diamonds()} < {GetCostNum()}");
            TipsUIManager.Instance.ShowByTID("珍珠不足，无法立即完成建造");
            return;
        }

        Save.base_lg.Player_BuildListSpeedUp(mBuildType);
        Notice.Send(Build_QuickLevelUp_OnCall, mBuildType);
        CloseWindow();
    }
}
