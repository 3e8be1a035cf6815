using Game.App;

namespace Screens.Shared;

/// <summary>A condition for a building: an amount of a currency, or the level of another building. It is red until it is met.</summary>
public sealed partial class CostItemctrl : Component
{
    private const float ReopenDelaySeconds = 0.3f;

    [View] private Label GoldNum = null!;
    [View] private Image IconImg = null!;
    [View(Optional = true)] private ButtonCtrl? mButton, mBuildBtn;
    [View(Optional = true)] private Label? BuildBtnText;

    private int currencyType = -1, buildType = -1;

    private string BuildingName => Text($"Tribe_{buildType}");

    /// <param name="marksMissing">Whether an amount that the player does not have is red.</param>
    public void Init(int currencyID, int amount, bool marksMissing)
    {
        currencyType = currencyID;
        buildType = -1;
        Show(amount.ToString(), !marksMissing || Save.CurrencyData.ElementAtOrDefault(currencyID) >= amount);
        SpriteManager.GetUICommonCurrency((CurrencyType)Save.GetCurrencyID(currencyID), IconImg);
        mBuildBtn?.SceneObject.SetActive(false);
        mButton?.SetEnable(currencyID >= 0);
    }

    public void InitBuild(int buildType, int needLevel)
    {
        currencyType = -1;
        this.buildType = buildType;
        var isMet = Save.GetBuildData(buildType).Level >= needLevel;
        Show(Text("需求建筑等级", BuildingName, needLevel), isMet);
        SpriteManager.GetTribeSign(buildType, IconImg);
        BuildBtnText?.Text = BuildingName;
        mBuildBtn?.SceneObject.SetActive(!isMet);
        mButton?.SetEnable(false);
    }

    [ForScripts]
    public void onClose() => SceneObject.Destroy();

    protected override void Awake()
    {
        BuildBtnText?.SceneObject.SetActive(false);
        mButton?.onClick = () =>
        {
            if (currencyType >= 0)
                CommonNews.ExplainCurrency(currencyType);
        };
        mBuildBtn?.onClick = GoToBuilding;
    }

    private void Show(string text, bool isMet)
    {
        GoldNum.Text = text;
        GoldNum.Color = isMet ? Color.White : GoldTextCtrl.redColor;
    }

    /// <summary>Moves the map to the needed building, and then opens its window on the page where the player can raise it.</summary>
    private void GoToBuilding()
    {
        var building = buildType;
        if (building < 0)
            return;
        var record = Save.GetBuildData(building);
        if (record.BuildType != building)
            return;
        if (record.Level < 1)
        {
            TipsUIManager.Instance.Show(Text("建筑未解锁", BuildingName));
            return;
        }

        WindowUI.CloseWindow(WindowID.WindowID_TribeInfo);
        Notice.Send(NotifyConst.OnChange_BuildType_OnCall, building);
        Tweens.After(ReopenDelaySeconds,
            () => WindowUI.ShowWindow(WindowID.WindowID_TribeInfo, new TribeWindowProxy(new() { mBuildType = building, mTabIndex = 1 })));
    }
}
