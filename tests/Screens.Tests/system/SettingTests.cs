using Engine;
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
}
