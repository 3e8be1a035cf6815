using Game.Core;
using Screens.Equipment;
using Screens.Systems;

namespace Screens.Home;

// Pages that the home screen does not show at present. Their views still name these classes.

/// <summary>A page that only says "coming soon".</summary>
public sealed partial class MainUIPage3Ctrl : MediatorCtrlBase
{
    [View] private Label Text_Soon = null!;

    public override void OnLanguageChange() => Text_Soon.Text = Text("Main_CommingSoon");
}

/// <summary>The settings as a page.</summary>
public sealed partial class MainUIPage4Ctrl : MediatorCtrlBase
{
    [View] private SceneObject window = null!;
    [View] private RectTransform titleparent = null!;
    [View] private Label Text_Setting = null!, Text_UserID = null!, Text_Version = null!;
    [View] private SettingLanguageCtrl mLanguageCtrl = null!;
    [View] private List<SettingCtrl> mSettings = [];
    [View] private List<SettingLink> mLinks = [];

    public override void OnLanguageChange()
    {
        Text_Setting.Text = Text("设置_标题");
        foreach (var setting in mSettings)
            setting.UpdateLanguage();
        foreach (var link in mLinks)
            link.UpdateLanguage();
        mLanguageCtrl.UpdateLanguage();
        Text_UserID.Text = AttributeTexts.Labelled(Text("设置_玩家ID"), Save.GetUserName());
        Text_Version.Text = AttributeTexts.Labelled(Text("AppVersion"), PlatformHelper.GetAppVersionName());
    }

    protected override void OnInit()
    {
        titleparent.AnchoredPosition += new System.Numerics.Vector2(0, PlatformHelper.GetFringeHeight());
        window.SetActive(false);
    }

    protected override void OnOpen()
    {
        window.SetActive(true);
        OnLanguageChange();
    }
}

/// <summary>An empty page for clothes.</summary>
public sealed partial class MainUIPageFashionCtrl : MediatorCtrlBase
{
    [View] private SceneObject window = null!;

    public override void OnLanguageChange()
    {
        // It shows no words.
    }

    protected override void OnInit() => window.SetActive(false);

    protected override void OnOpen() => window.SetActive(true);
}
