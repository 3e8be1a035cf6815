using Game.App;
using static Game.App.NotifyConst;

namespace Screens.Tribe;

/// <summary>Celebrates a building that is new, or has a new level, and names others that have grown meanwhile.</summary>
[Window(WindowID.WindowID_BuildSuccess, "MainUI/Tribe/BuildSuccessPanel", IsPop = false)]
[Listens(Build_GetReward_OnCall, Build_LevelUp_OnCall, Build_Complete_OnCall, Windows.BuildingReady)]
public sealed partial class BuildSuccessUICtrl : MediatorCtrlBase
{
    private const int SuccessEffect = 10008023;
    private const float CloseDelaySeconds = 1, PauseSeconds = 0.2f;

    /// <summary>Buildings that bring a new currency.</summary>
    private static readonly int[] buildingsWithCurrency = [Building.PetHouse, Building.TalentAltar, Building.Forge];

    [View] private Label Text_Title = null!, Text_Level = null!, Text_Name = null!, Text_Purpose = null!, Text_Close = null!;
    [View] private Transform EffectParent = null!;
    [View] private Image BuildIcon = null!;
    [View] private ButtonCtrl Close_Btn = null!;

    private readonly EffectLoader effect = new();
    private readonly GrownHouses others = new();
    private int buildType, level;

    private bool BringsCurrency => level == 1 && buildingsWithCurrency.Contains(buildType);

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("竣工啦");
        Text_Close.Text = Text("确定");
        Text_Name.Text = Text($"Tribe_{buildType}");
        // The first level is begun with one press on the map, so the player reads only here what the building is for.
        Text_Purpose.Text = level > 1 ? Text($"部落{buildType}_{level - 1}_up") : Text($"部落{buildType}_说明").Split('\n')[0];
        if (others.Words is { Length: > 0 } words)
            Text_Purpose.Text += "\n" + words;
    }

    public override void OnHandleNotification(INotification notification)
    {
        if (notification.Name != Windows.BuildingReady)
            return;
        others.Take(buildType);
        OnLanguageChange();
    }

    protected override void OnInit()
    {
        Close_Btn.onClick = Dismiss;
        PressOnBackKey(Close_Btn);
    }

    protected override void OnOpen()
    {
        buildType = BuildSuccessProxy.Arguments?.mBuildType ?? buildType;
        level = Save.GetBuildData(buildType).Level;
        others.Clear();
        others.Take(buildType);
        ShowIcon();
        Text_Level.Transform.Parent!.SceneObject.SetActive(buildType != Building.HeroTower);
        Text_Level.Text = Math.Max(1, level).ToString();
        if (level <= 1 && buildType != Building.HeroTower)
            Save.SetTribeGuideIdx(buildType);
        effect.PlayUIEffect(SuccessEffect, EffectParent);
        TipsUIManager.Instance.Clear();
        TipsUIManager.Instance.Withdraw(Text("建造完成", Text($"Tribe_{buildType}")));
        // A press that was meant for the map must not close the window.
        CanvasGroup.IgnorePresses(SceneObject, CloseDelaySeconds);
    }

    protected override void OnClose() => effect.StopLoad();

    private void ShowIcon()
    {
        SpriteManager.GetTribeIcon(buildType, BuildIcon);
        if (buildType != Building.TalentAltar)
            return;
        var isBuilt = level > 0 && Save.Village.CanBuild(Save.Village.RowOf(Building.TalentAltar, level: 0));
        SpriteManager.GetMain(isBuilt ? "tribe_type_001" : "tribe_type_002", BuildIcon);
    }

    /// <summary>Closes the window, and tells the map to go on. If the building brings a new currency, that is presented first.</summary>
    private void Dismiss()
    {
        var building = buildType;
        var bringsCurrency = BringsCurrency;
        if (bringsCurrency)
            Save.SetShowNewCurrency(true);
        WindowUI.ShowMask(true, showRotate: false);
        Tweens.After(PauseSeconds, () =>
        {
            WindowUI.ShowMask(false, showRotate: false);
            Notice.Send(bringsCurrency ? Update_Guide_Tribe_NewCurrency : Update_Guide_Tribe, building);
        });
        if (building == Building.HuntingGround || others.Contains(Building.HuntingGround))
            Notice.Send(MainUI.MainUI_UpdatePage);
        WindowUI.CloseWindow(WindowID.WindowID_BuildSuccess);
    }
}
