using Game.App;
using Screens.Home;

namespace Screens.Systems;

/// <summary>Lists the languages of this build. A touch on one changes the whole game at once.</summary>
[Window(WindowID.WindowID_Language, "LanguageUIPanel")]
public sealed partial class LanguageUICtrl : MediatorCtrlBase
{
    [View] private Label Text_Title = null!;
    [View] private ButtonCtrl Button_Close = null!, Button_Shadow = null!;
    [View] private LanguageInfinity mInfinity = null!;
    [View] private SceneObject copyitems = null!;

    public override void OnLanguageChange() => Text_Title.Text = Text("设置_语言");

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = Button_Shadow.onClick = static () => WindowUI.CloseWindow(WindowID.WindowID_Language);
        var languages = SettingLanguageCtrl.GetLanguageList();
        mInfinity.copyItem = copyitems;
        mInfinity.updatecallback = (index, row) =>
        {
            row.Init(languages[index]);
            row.OnClickButton = OnClickLanguage;
        };
        mInfinity.Init(languages.Count);
    }

    protected override void OnOpen()
    {
        SoundManager.Instance?.PlayUI(Sounds.Open);
        mInfinity.Refresh();
    }

    private void OnClickLanguage(LanguageOneCtrl row)
    {
        LanguageManager.Instance.ChangeLanguage(row.mLanguage);
        mInfinity.Refresh();
        if (!WindowUI.IsWindowOpened(WindowID.WindowID_Main))
            return;
        // The home screen and the windows over it have written many of their texts when they opened.
        WindowUI.CloseNoGuideWindow([WindowID.WindowID_Currency, WindowID.WindowID_Setting, WindowID.WindowID_Language]);
        MainModuleMediator.ReopenPage();
    }
}

public sealed class LanguageInfinity : InfinityBase<LanguageOneCtrl>;

/// <summary>A language, under the name that it has in itself.</summary>
public sealed partial class LanguageOneCtrl : Component
{
    [View] private Toggle Button_Language = null!;
    [View] private Label Text_Language = null!;

    public Action<LanguageOneCtrl>? OnClickButton { get; set; }

    public string mLanguage { get; private set; } = "";

    public void Init(string language)
    {
        mLanguage = language;
        Text_Language.Text = LanguageManager.GetLanguageName(language);
        UpdateChoose();
    }

    public void UpdateChoose() => Button_Language.SetQuietly(mLanguage == LanguageManager.Instance.GetLanguageString());

    protected override void Awake() => Button_Language.ValueChanged = _ => OnClickButton?.Invoke(this);
}

/// <summary>The row of the settings that shows the language and leads to the others.</summary>
public sealed partial class SettingLanguageCtrl : Component
{
    /// <summary>On platforms with a higher number, the player cannot change the language.</summary>
    private const int LastPlatformWithChoice = 4;

    [View] private Label Text_LanguageContent = null!, Text_Language = null!;
    [View] private ButtonCtrl Button_Language = null!;

    /// <summary>The codes of this build's languages, in their order.</summary>
    public static List<string> GetLanguageList() => [.. LanguageManager.languagedic.Select(static language => language.Code)];

    public void UpdateLanguage()
    {
        Text_LanguageContent.Text = Text("设置_语言");
        Text_Language.Text = LanguageManager.GetLanguageName(LanguageManager.Instance.GetLanguageString());
    }

    protected override void Awake()
    {
        Button_Language.SetEnable(GameConfig.GetPlatfromID() <= LastPlatformWithChoice
            || GameConfig.IsOperation_Ostrel || GameConfig.IsShowAllLang);
        Button_Language.onClick = static () =>
        {
            if (GameConfig.IsShowAllLang)
                Sdk.SdkManager.Instance.GameCall("SdkSwitchLanguare");
            else
                WindowUI.ShowWindow(WindowID.WindowID_Language);
        };
    }
}
