using Screens.Shared;

namespace Screens.Tribe;

/// <summary>The page on which a building is raised: what it needs, how long it takes, what the next level brings.</summary>
public sealed partial class TribeBuildCtrl : BuildingWorks
{
    private const float TopBelowSection = -583.5f, TopBelowFolded = -365; // heights for the list of what a building gives

    [View] private Image Build_Icon = null!;
    [View] private Label Build_Level = null!, Next_Level = null!, Info_Title = null!, Info_Text = null!, UpMat_Text = null!,
        IngTitle = null!, Complete_Text = null!, AttrTitleText = null!, HurryPrice = null!, DurationText = null!;
    [View] private SceneObject Next_Arrow = null!, RewardParent = null!, CompleteParent = null!, AttrParent = null!, AttrCopyItem = null!;
    [View] private ButtonCtrl ReduceTimeBtn = null!, SwitchBtn1 = null!, SwitchBtn2 = null!, SwitchBtn3 = null!;
    [View] private Transform SwitchImage1 = null!, SwitchImage2 = null!, SwitchImage3 = null!;
    [View] private RectTransform AttrRectTran = null!;
    [View] private ScrollView AttrScrollRect = null!;

    /// <summary>What the next level of the chief's hut gives: a few lines, in place of the long list of the other buildings.</summary>
    [View] private RectTransform HutGains = null!;
    [View] private SceneObject HutGainRows = null!;

    private TextRows gains = null!, hutGains = null!;
    private Action? onBegun;

    protected override string BeginText => Text("升级");

    /// <param name="onBegun">Called when the player has begun a new level.</param>
    public void InitType(int buildType, Action? onBegun)
    {
        mBuildType = buildType;
        this.onBegun = onBegun;
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        Info_Title.Text = Text("建筑当前可获得：");
        UpMat_Text.Text = Text("升级材料");
        AttrTitleText.Text = Text("建筑升级后将获得：");
        Complete_Text.Text = Text("竣工");
    }

    protected override void OnInit()
    {
        base.OnInit();
        gains = new(AttrCopyItem, AttrScrollRect.Content!);
        hutGains = new(AttrCopyItem, HutGainRows.Transform);
        ReduceTimeBtn.onClick = () => TribeBuildInfoUICtrl.AskToHurry(mBuildType);
        Fold.Bind(SwitchBtn1, SwitchImage1, RewardParent, MoveAttributes);
        Fold.Bind(SwitchBtn2, SwitchImage2, AttrParent);
        Fold.Bind(SwitchBtn3, SwitchImage3, CompleteParent, MoveAttributes);
    }

    protected override void OnOpen()
    {
        SpriteManager.GetTribeIcon(mBuildType, Build_Icon);
        Refresh();
    }

    protected override void Refresh()
    {
        RefreshBuild();
        var list = mBuildType == Building.ChiefsHut ? hutGains : gains;
        list.Show(Text($"部落{mBuildType}_{BuildingStore.LevelOf(mBuildType)}_up"));
    }

    protected override void ShowState(bool isHighest, bool isBusy)
    {
        var name = Text($"Tribe_{mBuildType}");
        var level = BuildingStore.LevelOf(mBuildType);
        Build_Level.Text = level.ToString();
        Next_Level.Text = (level + 1).ToString();
        Next_Arrow.SetActive(!isHighest);
        Next_Level.Transform.Parent!.SceneObject.SetActive(!isHighest);
        AttrRectTran.SceneObject.SetActive(!isHighest && mBuildType != Building.ChiefsHut);
        HutGains.SceneObject.SetActive(!isHighest && mBuildType == Building.ChiefsHut);
        DurationText.Text = Text("建造时间：%s1", Amounts.TimeLeft(Math.Max(0, Row.BuildLevelUpTime)));
        Info_Text.Text = isHighest ? Text("%s1已满级", name) : Text("部落升级描述", name, level, level + 1);
        ReduceTimeBtn.SceneObject.SetActive(isBusy);
        IngTitle.Text = Text(isBusy ? "建造" : "升级完成");
        MoveAttributes();
    }

    protected override void ShowTimeLeft(int seconds)
    {
        base.ShowTimeLeft(seconds);
        var price = Tables.BuildSpeedUp_Model.PriceOf(seconds);
        HurryPrice.Text = price > 0 ? Prices.Write([LocalSave.RewardData.OfCurrency(Currency.Diamonds, price)]) : Text("免费");
    }

    protected override void Begin() => Purchase.RunWhenCovered(Costs, () =>
    {
        SoundManager.Instance?.PlayUI(Sounds.Raise);
        Save.base_lg.Player_BuildListLevelUp(mBuildType);
        onBegun?.Invoke();
    });

    protected override void RequestFinish()
    {
        SoundManager.Instance?.PlayOnce(Sounds.Built);
        base.RequestFinish();
    }

    /// <summary>Puts the list of what a building gives right below the section about its costs, or below that about the work.</summary>
    private void MoveAttributes()
    {
        var hasOpenSection = RewardParent.ActiveInHierarchy || CompleteParent.ActiveInHierarchy;
        var top = hasOpenSection ? TopBelowSection : TopBelowFolded;
        AttrRectTran.OffsetMax = AttrRectTran.OffsetMax with { Y = top };
        HutGains.OffsetMax = HutGains.OffsetMax with { Y = top };
    }
}
