using Game.App;
using Game.Battle;

namespace Screens.Systems;

public sealed class SettingMusicCtrl() : SettingSwitch("设置_音乐")
{
    protected override bool IsOn
    {
        get => SoundManager.Instance?.GetMusic() ?? false;
        set => SoundManager.Instance?.ChangeMusic(); // only called with a new value, so it is enough to switch over
    }
}

public sealed class SettingSoundCtrl() : SettingSwitch("设置_音效")
{
    protected override bool IsOn
    {
        get => SoundManager.Instance?.GetSound() ?? false;
        set => SoundManager.Instance?.ChangeSound(); // only called with a new value, so it is enough to switch over
    }
}

/// <summary>The quality of the drawing in battles. A change takes effect with the next battle.</summary>
public sealed class SettingQualityCtrl() : SettingCtrl("设置_画面质量", names)
{
    private static readonly string[] names = ["设置_画面质量_低", "设置_画面质量_中", "设置_画面质量_高"];

    protected override int Chosen
    {
        get => GameLogic.QualityID - 1;
        set => GameLogic.QualityID = value + 1;
    }

    /// <summary>The text id of a quality, from 1.</summary>
    [ForScripts]
    public static string GetQualityString(int quality) => names[quality - 1];

    /// <summary>Changes to the next higher quality, or from the highest to the lowest.</summary>
    [ForScripts]
    public void OnClickButton() => Chosen = (Chosen + 1) % names.Length;
}

/// <summary>Keeps the top of the screen free, for devices whose camera reaches into it.</summary>
public sealed class SettingFullScreenCtrl() : SettingSwitch("全面屏适配")
{
    /// <summary>Only a screen that is taller than usual has space to spare.</summary>
    protected override bool IsUseful => GameLogic.Height > GameLogic.DesignHeight;

    protected override bool IsOn
    {
        get => WindowUI.HasNotchInScreen;
        set
        {
            WindowUI.HasNotchInScreen = value;
            Settings.Set("hasNotchInScreen", value ? 1 : 0);
            Notice.Send(NotifyConst.MainUI.MainUI_FullScreen);
        }
    }
}

/// <summary>The side on which the buttons of the weapons lie in battle.</summary>
public sealed class SettingWeaponCtrl() : SettingCtrl("弩位置设置", "右侧", "左侧")
{
    protected override int Chosen
    {
        get => Settings.GetInt("WeaponSetLeftOrRight");
        set => Settings.Set("WeaponSetLeftOrRight", value);
    }
}

/// <summary>Whether the view of a battle stops at the edges of the room.</summary>
public sealed class SettingCameraCtrl() : SettingSwitch("自适应镜头")
{
    protected override bool IsOn
    {
        get => WindowUI.CameraFreePerspective;
        set
        {
            WindowUI.CameraFreePerspective = value;
            Settings.Set("CameraFreePerspective", value ? 1 : 0);
        }
    }
}

/// <summary>Whether time slows down when the last monster of a room falls, and the view visits what wakes up then.</summary>
public sealed class SettingCutscenesCtrl() : SettingSwitch("过场动画")
{
    protected override bool IsOn
    {
        get => Settings.GetInt("CutscenesStting") == 1;
        set => Settings.Set("CutscenesStting", value ? 1 : 0);
    }
}
