using Game.App;
using Screens.Shared;
using static Game.App.NotifyConst;

namespace Screens.Tribe;

/// <summary>Shows what one building has made, and on another tab what its next level takes. Some buildings have more tabs.</summary>
/// <param name="window">The window of the building; null when it is a page of another window.</param>
[Listens(Build_GetReward_OnCall, Build_LevelUp_OnCall, Build_Complete_OnCall)]
public abstract partial class BuildingPanel(int building, [TextId] string title, WindowID? window = null) : MediatorCtrlBase
{
    private const int StoreTab = 0, WorksTab = 1;

    [View] private Toggle All_Btn = null!, Build_Btn = null!;
    [View] private SceneObject AllParent = null!, BuildParent = null!;
    [View] private Label Text_Title = null!;
    [View] private ButtonCtrl Close_Btn = null!;

    private TabHub hub = null!;

    /// <summary>The tab that is open first.</summary>
    protected virtual int FirstTab => StoreTab;

    protected virtual string StoreView => "TribeViewpanel";

    /// <summary>The tabs that only this building has. They count from 2.</summary>
    protected virtual IEnumerable<Tab> OtherTabs => [];

    /// <summary>The page with a building's store, for any window of tabs.</summary>
    /// <param name="isOwnWindow">
    /// Whether this is the building's own window. Only there can the player take keys from the chief's hut, and products while work is
    /// going on.
    /// </param>
    /// <param name="view">The view of the page. Buildings with two products have another one.</param>
    public static TabPage StoreTabPage(int building, SceneObject holder, bool isOwnWindow = false, string view = "TribeViewpanel") =>
        new("MainUI/Tribe/" + view, holder, page => ((TribeViewCtrl)page).InitType(building, isOwnWindow));

    /// <summary>The page on which a building is raised.</summary>
    /// <param name="onBegun">Called when the player has begun a new level.</param>
    public static TabPage WorksTabPage(int building, SceneObject holder, Action? onBegun = null) =>
        new("MainUI/Tribe/TribeBuildpanel", holder, page => ((TribeBuildCtrl)page).InitType(building, onBegun));

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text(title);
        hub.WriteNames();
        hub.Page?.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification) => hub.HandleNotification(notification);

    protected override void OnInit()
    {
        ClosePanelAction = Close_Btn.onClick = Leave;
        hub = new(
        [
            .. OtherTabs,
            new(StoreTab, All_Btn, () => StoreTabPage(building, AllParent, isOwnWindow: true, StoreView)) { Name = "总览" },
            new(WorksTab, Build_Btn, () => WorksTabPage(building, BuildParent)) { Name = "建造" },
        ])
        {
            Changed = OnTabChanged,
        };
    }

    /// <summary>Called when the player has chosen a tab.</summary>
    protected virtual void OnTabChanged(int tab)
    {
    }

    protected override void OnOpen()
    {
        if (window is not null)
            SinkBelowNotch();
        hub.Open(FirstTab);
    }

    /// <summary>Closes the window, or leads from the page back to the map.</summary>
    private void Leave()
    {
        if (window is { } ownWindow)
            WindowUI.CloseWindow(ownWindow);
        else
            Notice.Send(Update_TribePage_OnCall, body: true);
    }

    protected override void OnClose() => hub.Close();
}
