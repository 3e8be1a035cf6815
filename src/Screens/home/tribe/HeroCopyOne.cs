namespace Screens.Home;

/// <summary>A card that leads to the hero road or into the realm of the gods. It disappears once the player has been there.</summary>
public sealed partial class HeroCopyOne : MediatorCtrlBase
{
    [View] private Image Icon = null!;
    [View] private Label NameText = null!;
    [View] private ButtonCtrl goButton = null!;

    private int buildType;

    public HeroCopyOne() => bInitSize = false;

    public void SetBuildType(int type) => buildType = type;

    /// <summary>Shows the card if the building stands and the player has not been there yet.</summary>
    public void Refresh()
    {
        var isNew = buildType == Building.HeroTower ? Save.GetFirstEnterHeroMode() : Save.GetFirstEnterGodsPlace();
        SceneObject.SetActive(isNew && Save.Village.CanBuild(Save.Village.RowOf(buildType, level: 0)) && Save.Village.Has(buildType));
    }

    public override void OnLanguageChange()
    {
        NameText.Text = Text(buildType == Building.Realm ? "挑战神灵秘境" : "挑战英雄之路");
        SpriteManager.GetMain(buildType == Building.Realm ? "NewSeason_Back30" : "NewSeason_Back28", Icon);
    }

    protected override void OnInit() => goButton.onClick = Leave;

    private void Leave()
    {
        if (buildType == Building.Realm)
            WindowUI.ShowWindow(WindowID.WindowID_GodsPlace);
        else
            WindowUI.ShowWindow(WindowID.WindowID_TribeInfo,
                new TribeWindowProxy(new() { mBuildType = buildType, mTabIndex = -1, callback = OnLanguageChange }));
    }
}

public static class HeroCopyOneCells
{
    extension(UIResourceCreator creator)
    {
        [ForScripts]
        public HeroCopyOne? GetHeroCopyOne(Transform? parent, Action<HeroCopyOne?>? onLoaded = null) =>
            creator.Get("UIPanel/MainUI/Tribe/HeroCopyOne", parent, onLoaded);
    }
}
