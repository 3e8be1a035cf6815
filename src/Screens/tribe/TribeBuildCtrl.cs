using Mvc.Interfaces;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Tribe;

/// <summary>Raising a building: what it needs, how long it takes, what the next level brings.</summary>
public sealed partial class TribeBuildCtrl : TribeBaseCtrl
{
    private const int BeginSound = 1060003, EndSound = 1060005, ChiefsHut = 0;
    private const float BelowSection = -583.5f, BelowFolded = -365;

    [View] private Image Build_Icon = null!;
    [View] private Label Build_Level = null!, Next_Level = null!, Info_Title = null!, Info_Text = null!, UpMat_Text = null!, LevelUp_Text = null!,
        IngTitle = null!, IngTips = null!, IngCountDown = null!, Complete_Text = null!, AttrTitleText = null!;
    [View] private SceneObject Next_Arrow = null!, UpParent = null!, IngParent = null!, RewardParent = null!, CompleteParent = null!, AttrParent = null!, AttrCopyItem = null!, copyitems = null!;
    [View] private ButtonCtrl LevelUp_Btn = null!, Complete_Btn = null!, ReduceTimeBtn = null!, SwitchBtn1 = null!, SwitchBtn2 = null!, SwitchBtn3 = null!;
    [View] private Transform costParent = null!, SwitchImage1 = null!, SwitchImage2 = null!, SwitchImage3 = null!;
    [View] private RectTransform AttrRectTran = null!;
    [View] private ScrollView AttrScrollRect = null!;

    private readonly Countdown clock = new();
    private LocalViewObjectPool mPool = null!;
    private TextRows gains = null!;
    private Action? begun;
    private int mBuildType;

    private static LocalSave Save => LocalSave.Instance;

    /// <param name="begun">Runs when the player has had a new level begun.</param>
    public void InitType(int buildType, Action? begun) => (mBuildType, this.begun) = (buildType, begun);

    public void RefreshBuild()
    {
        clock.Stop();
        UpParent.SetActive(false);
        IngParent.SetActive(false);
        var level = BuildingStore.LevelOf(mBuildType);
        if (Save.GetBuildData(mBuildType) is var record && record.BuildType == mBuildType)
            Show(record.LevelUpTime, level, isHighest: level >= LocalModelManager.Instance.BuildList.GetBuildMaxLevel(mBuildType));
        gains.Show(Text($"部落{mBuildType}_{level}_up"));
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        (Info_Title.Text, UpMat_Text.Text, LevelUp_Text.Text) = (Text("建筑当前可获得："), Text("升级材料"), Text("升级"));
        (AttrTitleText.Text, Complete_Text.Text, IngTitle.Text) = (Text("建筑升级后将获得："), Text("竣工"), Text("升级完成"));
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification is { Name: Build_LevelUp_OnCall or Build_Complete_OnCall or Build_QuickLevelUp_OnCall, Body: int building } && building == mBuildType)
            RefreshBuild();
        else if (notification.Name == PUB_UI_UPDATE_CURRENCY && UpParent.ActiveSelf)
            CreateCostItem();
    }

    protected override void Refresh() => RefreshBuild();

    protected override void OnInit()
    {
        mPool = LocalViewObjectPool.Create(SceneObject);
        mPool.CreateCache<CostItemctrl>(copyitems);
        copyitems.SetActive(false);
        gains = new(AttrCopyItem, AttrScrollRect.Content!);
        LevelUp_Btn.onClick = () => Purchase.Then(Save.GetBuildInfo(mBuildType, BuildingStore.LevelOf(mBuildType)).Costs.Costs(), LevelUp);
        Complete_Btn.onClick = () =>
        {
            SoundManager.Instance?.PlayUI(EndSound);
            Save.base_lg.Player_BuildListLevelUpComplate(mBuildType);
        };
        ReduceTimeBtn.onClick = () => WindowUI.ShowWindow(WindowID.WindowID_TribeBuildInfo, new TribeBuildWindowProxy(new() { mBuildType = mBuildType, mShowType = 1 }));
        Fold.Bind(SwitchBtn1, SwitchImage1, RewardParent, MoveAttributes);
        Fold.Bind(SwitchBtn2, SwitchImage2, AttrParent);
        Fold.Bind(SwitchBtn3, SwitchImage3, CompleteParent, MoveAttributes);
    }

    protected override void OnOpen()
    {
        SpriteManager.GetTribeIcon(mBuildType, Build_Icon);
        RefreshBuild();
        AttrRectTran.SceneObject.SetActive(mBuildType != ChiefsHut);
    }

    protected override void OnClose() => clock.Stop();

    private void Show(int done, int level, bool isHighest)
    {
        var name = Text($"Tribe_{mBuildType}");
        (Build_Level.Text, Next_Level.Text) = (level.ToString(), (level + 1).ToString());
        Next_Arrow.SetActive(!isHighest);
        Next_Level.Transform.Parent!.SceneObject.SetActive(!isHighest);
        Info_Text.Text = isHighest ? Text("%s1已满级", name) : Text("部落升级描述", name, level, level + 1);
        var canBegin = !isHighest && done < 1;
        UpParent.SetActive(canBegin);
        IngParent.SetActive(!canBegin);
        if (canBegin)
        {
            CreateCostItem();
            return;
        }

        var left = BuildingTime.Until(done);
        var isBusy = !isHighest && left > 0;
        IngTips.Text = Text(isHighest ? "已满级" : isBusy ? "升级中。。。" : "升级完成");
        IngCountDown.SceneObject.SetActive(isBusy);
        ReduceTimeBtn.SceneObject.SetActive(isBusy && WindowUI.IsBuilt(WindowID.WindowID_TribeBuildInfo));
        Complete_Btn.SceneObject.SetActive(!isHighest && !isBusy);
        if (isBusy)
            clock.Start(left, seconds => IngCountDown.Text = BuildingTime.Write("剩余时间：", seconds + 1), RefreshBuild);
    }

    private void CreateCostItem()
    {
        mPool.Collect<CostItemctrl>();
        var row = Save.GetBuildInfo(mBuildType, BuildingStore.LevelOf(mBuildType));
        foreach (var (currency, amount) in row.LevelUpConsumeSet)
            Cell().Init(currency, amount, showNum: true);
        foreach (var (building, level) in row.BuildLevelUpCond)
            Cell().InitBuild(building, level);
        LevelUp_Btn.SetEnable(IsReady(row) && Purchase.CanPay(row.Costs.Costs()));
    }

    private CostItemctrl Cell()
    {
        var cell = mPool.DeQueue<CostItemctrl>()!;
        Game.Battle.GameTools.SetParentNormal(cell.Transform, costParent);
        return cell;
    }

    private static bool IsReady(BuildList row) => row.BuildLevelUpCond.All(static other => Save.GetBuildData(other.Key).Level >= other.Value);

    private void LevelUp()
    {
        SoundManager.Instance?.PlayUI(BeginSound);
        Save.base_lg.Player_BuildListLevelUp(mBuildType);
        begun?.Invoke();
    }

    private void MoveAttributes(bool isAway) => AttrRectTran.OffsetMax = AttrRectTran.OffsetMax with { Y = isAway ? BelowFolded : BelowSection };
}
