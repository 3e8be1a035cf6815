using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Tribe;

/// <summary>Shows the next level of a building: what it costs, how long the work still takes, or that it is done.</summary>
public abstract partial class BuildingWorks : TribeBaseCtrl
{
    [View] private SceneObject UpParent = null!, IngParent = null!, copyitems = null!;
    [View] private Label IngTips = null!, IngCountDown = null!, LevelUp_Text = null!;
    [View] private ButtonCtrl LevelUp_Btn = null!, Complete_Btn = null!;
    [View] private Transform costParent = null!;

    /// <summary>Names the buildings that have to be raised first. If the view has no such label, they are listed with the costs.</summary>
    [View(Optional = true)] private Label? LevelUpTip;

    private readonly Countdown clock = new();
    private LocalViewObjectPool pool = null!;

    protected int mBuildType { get; set; }

    /// <summary>The price of the next level.</summary>
    protected List<LocalSave.RewardData> Costs => [.. Row.Costs.Costs()];

    protected abstract string BeginText { get; }

    protected BuildList Row => Save.Village.RowOf(mBuildType, BuildingStore.LevelOf(mBuildType));

    public void RefreshBuild()
    {
        clock.Stop();
        UpParent.SetActive(false);
        IngParent.SetActive(false);
        var record = Save.GetBuildData(mBuildType);
        if (record.BuildType != mBuildType)
            return;
        Show(record.LevelUpTime, isHighest: BuildingStore.LevelOf(mBuildType) >= Tables.BuildList.GetBuildMaxLevel(mBuildType));
    }

    public override void OnHandleNotification(INotification notification)
    {
        var isAboutBuilding = notification.Name is Build_LevelUp_OnCall or Build_Complete_OnCall or Build_QuickLevelUp_OnCall;
        if (isAboutBuilding && notification.Body is int building && IsAffectedBy(building))
            Refresh();
        else if (notification.Name == PUB_UI_UPDATE_CURRENCY && UpParent.ActiveSelf)
            CreateCostItem();
    }

    protected override void OnInit()
    {
        pool = LocalViewObjectPool.Create(SceneObject);
        pool.CreateCache<CostItemctrl>(copyitems);
        copyitems.SetActive(false);
        LevelUp_Btn.onClick = Begin;
        Complete_Btn.onClick = RequestFinish;
    }

    protected override void OnClose() => clock.Stop();

    protected override void Refresh() => RefreshBuild();

    /// <summary>Whether the page has to be updated when the given building has changed.</summary>
    protected virtual bool IsAffectedBy(int building) => building == mBuildType;

    protected abstract void Begin();

    protected virtual void RequestFinish() => Save.base_lg.Player_BuildListLevelUpComplate(mBuildType);

    /// <summary>Whether the player can pay the costs, or can get what is missing after a press on the button.</summary>
    protected virtual bool CanPay(List<LocalSave.RewardData> costs) => Purchase.CanPay(costs);

    /// <param name="isBusy">Whether work is going on.</param>
    protected virtual void ShowState(bool isHighest, bool isBusy)
    {
    }

    /// <summary>Called each second while work is going on.</summary>
    protected virtual void ShowTimeLeft(int seconds) => IngCountDown.Text = BuildingTime.Write("剩余时间：", seconds + 1);

    /// <param name="endTime">The server time at which the work is done; 0 if there is no work.</param>
    private void Show(int endTime, bool isHighest)
    {
        var secondsLeft = endTime < 1 ? 0 : BuildingTime.SecondsUntil(endTime);
        var canBegin = !isHighest && endTime < 1;
        var isBusy = !isHighest && secondsLeft > 0;
        UpParent.SetActive(canBegin);
        IngParent.SetActive(!canBegin);
        var workText = Text(isBusy ? "升级中。。。" : "升级完成");
        IngTips.Text = isHighest ? Text("已满级") : workText;
        IngCountDown.SceneObject.SetActive(isBusy);
        Complete_Btn.SceneObject.SetActive(!isHighest && !isBusy);
        ShowState(isHighest, isBusy);
        if (canBegin)
            CreateCostItem();
        else if (isBusy)
            clock.Start(secondsLeft, ShowTimeLeft, Refresh);
    }

    private void CreateCostItem()
    {
        pool.Collect<CostItemctrl>();
        var missingBuildings = Row.BuildLevelUpCond.Where(static other => Save.GetBuildData(other.Key).Level < other.Value).ToList();
        foreach (var (currency, amount) in Row.LevelUpConsumeSet)
            AddCostCell().Init(currency, amount, marksMissing: true);
        if (LevelUpTip is null)
            foreach (var (building, level) in Row.BuildLevelUpCond)
                AddCostCell().InitBuild(building, level);
        LevelUpTip?.Text = missingBuildings.Count == 0 ? "" : DescribeMissing(missingBuildings);
        var isOpen = Save.GetLevel() >= Row.PlayerLevel;
        LevelUp_Text.Text = isOpen ? BeginText : Text("%s1级解锁", Row.PlayerLevel);
        LevelUp_Btn.SetEnable(isOpen && missingBuildings.Count == 0 && CanPay(Costs), Costs);
    }

    private static string DescribeMissing(List<KeyValuePair<int, int>> buildings)
    {
        var words = Text("请先升级");
        var names = buildings.ConvertAll(static other => Text(Save.Village.RowOf(other.Key, other.Value).BuildName ?? ""));
        if (!LanguageManager.Instance.IsNeedRightToLeft)
            return words + string.Join(',', names);
        names.Reverse();
        return string.Join(',', names) + words;
    }

    private CostItemctrl AddCostCell()
    {
        var cell = pool.DeQueue<CostItemctrl>()!;
        Game.Battle.GameTools.SetParentNormal(cell.Transform, costParent);
        return cell;
    }
}
