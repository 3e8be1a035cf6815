using Mvc.Interfaces;
using Screens.Shared;

namespace Screens.Tribe;

/// <summary>What one building has made and what its next level takes, a tab for each. Some buildings offer more before that.</summary>
/// <param name="window">The window that it fills; null for a page of another one.</param>
public abstract partial class BuildingPanel(int building, [TextId] string title, WindowID? window = null) : MediatorCtrlBase
{
    private const int StoreTab = 0, WorksTab = 1;

    [View] private Toggle All_Btn = null!, Build_Btn = null!;
    [View] private SceneObject AllParent = null!, BuildParent = null!;
    [View] private Label Text_Title = null!;
    [View(Optional = true)] private ButtonCtrl? Close_Btn;

    private TabHub hub = null!;

    /// <summary>The tab that it opens with.</summary>
    protected virtual int FirstTab => StoreTab;

    /// <summary>What only this building offers. Its tabs count from 2.</summary>
    protected virtual IEnumerable<Tab> Others => [];

    /// <summary>The page with a building's store, for any window of tabs.</summary>
    /// <param name="isOwnWindow">Set: it is the building's own window. Only there keys are taken from the chief's hut, and anything while a building grows.</param>
    public static TabPage Store(int building, SceneObject holder, bool isOwnWindow = false) =>
        new("MainUI/Tribe/TribeViewpanel", holder, page => ((TribeViewCtrl)page).InitType(building, isOwnWindow));

    /// <summary>The page on which a building is raised.</summary>
    /// <param name="begun">Runs when the player has had a new level begun.</param>
    public static TabPage Works(int building, SceneObject holder, Action? begun = null) =>
        new("MainUI/Tribe/TribeBuildpanel", holder, page => ((TribeBuildCtrl)page).InitType(building, begun));

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text(title);
        hub.WriteNames();
        hub.Page?.OnLanguageChange();
    }

    public override void OnHandleNotification(INotification notification) => hub.Tell(notification);

    protected override void OnInit()
    {
        if (window is { } own)
            ClosePanelAction = Close_Btn?.onClick = () => WindowUI.CloseWindow(own);
        hub = new([.. Others, new(StoreTab, All_Btn, () => Store(building, AllParent, isOwnWindow: true)) { Name = "总览" }, new(WorksTab, Build_Btn, () => Works(building, BuildParent)) { Name = "建造" }]) { Changed = OnTab };
    }

    /// <summary>The player has come to a tab.</summary>
    protected virtual void OnTab(int tab)
    {
    }

    protected override void OnOpen() => hub.Open(FirstTab);

    protected override void OnClose() => hub.Close();
}
