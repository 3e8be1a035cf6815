namespace Screens.Systems;

/// <summary>A button of the settings that opens another window.</summary>
public abstract partial class SettingLink(string title) : Component
{
    [View] private Label Text = null!;
    [View] private ButtonCtrl Button = null!;

    public void UpdateLanguage() => Text.Text = Text(title);

    protected abstract void Open();

    protected override void Awake() => Button.onClick = Open;
}

/// <summary>Leads to the list of the people who made the game.</summary>
public sealed class SettingProducterCtrl() : SettingLink("设置_制作人员")
{
    protected override void Open() => WindowUI.ShowWindow(WindowID.WindowID_Producer);
}

/// <summary>Leads to the web page on which players say what they think of the game, if there is one.</summary>
public sealed class SettingReportCtrl() : SettingLink("setting_report")
{
    /// <summary>Closes the settings first, since they would cover the page.</summary>
    protected override void Open()
    {
        WindowUI.CloseWindow(WindowID.WindowID_Setting);
        WindowUI.ShowWindow(WindowID.WindowID_Report);
    }

    protected override void Awake()
    {
        base.Awake();
        SceneObject.SetActive(ReportUICtrl.url.Length > 0);
    }
}
