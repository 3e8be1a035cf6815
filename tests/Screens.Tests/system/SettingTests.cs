using System.Text.Json;
using Engine;
using Game.App;
using Game.Battle;
using Game.Services;
using Game.Ui;

namespace Screens.Tests;

public sealed class SettingTests : ScreenTest
{
    [Fact]
    public void Settings_count_at_once_and_are_kept()
    {
        WindowUI.CloseWindow(WindowID.WindowID_Account);
        Play("""
            open Setting
            run 1
            click mSettings[0]/Choices[1]
            click mSettings[2]/Choices[0]
            click mSettings[3]/Choices[0]
            click mSettings[6]/Choices[1]
            """);
        Assert.False(SoundManager.Instance!.GetMusic());
        Assert.True(WindowUI.CameraFreePerspective);
        StartAgain();
        Assert.False(SoundManager.Instance!.GetMusic());
        Assert.True(SoundManager.Instance.GetSound());
        Assert.True(WindowUI.CameraFreePerspective);
        Assert.Equal(1, GameLogic.QualityID);
        Assert.Equal(1, Singletons.Get<SettingsStore>().GetInt("WeaponSetLeftOrRight"));
    }

    [Fact]
    public void Another_language_changes_every_open_window_and_is_kept()
    {
        WindowUI.CloseWindow(WindowID.WindowID_Account);
        Play("""
            open Setting
            run 1
            expect Text_Title Settings
            click Button_Language
            wait Language
            run 1
            click Cells[1]/Button_Language
            close Language
            run 1
            expect Setting/mSettings[0]/Text_Name 音乐
            """);
        StartAgain();
        Play("expect enterGameText 登录");
    }

    [Fact]
    public void No_window_below_the_settings_keeps_words_of_another_language()
    {
        ComeHome();
        Play("open TribeInfo\nrun 1\nopen Setting\nopen Language\nrun 1\nclick Cells[1]/Button_Language\nclose Language\nrun 1");
        Assert.Equal([WindowID.WindowID_Main, WindowID.WindowID_Setting], WindowUI.mAllList);
    }

    [Fact]
    public void The_feedback_page_learns_who_writes()
    {
        var page = new Page();
        Singletons.Set<WebView>(page);
        WindowUI.CloseWindow(WindowID.WindowID_Account);
        Game.Save.LocalSave.Instance.SetUserID(default, "it's \"me\"", "Anna");
        Play("open Report\nrun 1");
        page.OnPageFinished!(200, "");
        page.OnMessageReceived!(new("", "game", new Dictionary<string, string> { ["score"] = "3", ["name"] = "4" }));
        page.OnMessageReceived!(new("", "game", new Dictionary<string, string> { ["score"] = "3" }));
        Assert.Equal(2, page.Scripts.Count);
        Assert.Equal("openParamOne(10);", page.Scripts[1]);
        var told = JsonSerializer.Deserialize<string>(page.Scripts[0]["get_player_info(".Length..^2])!;
        Assert.Equal("it's \"me\"", JsonDocument.Parse(told).RootElement.GetProperty("sdkloginid").GetString());
    }

    private sealed class Page : WebView
    {
        public List<string> Scripts { get; } = [];

        public override bool IsActive => true;

        public override void Load(string url)
        {
        }

        public override void EvaluateJavaScript(string script, Action<Result?> done) => Scripts.Add(script);
    }
}
