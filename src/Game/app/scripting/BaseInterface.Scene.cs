using Com.Main;
using Components;
using Engine.Models;
using Game.App;
using Game.Ui;

namespace LuaInterfaces;

/// <summary>What scripts do with the picture.</summary>
public static partial class BaseInterface
{
    public static void SetHasNotchInScreen(bool hasNotchInScreen)
    {
        WindowUI.HasNotchInScreen = hasNotchInScreen;
        Debug.Log($"hasNotchInScreen:{WindowUI.HasNotchInScreen}");
    }

    /// <summary>Scripts hear of events through their own function of this name; here nothing is registered.</summary>
    public static void RegisterEvent(int type, ScriptFunction func)
    {
    }

    public static void SetCameraPos(float x, float y, float z) => AppFacade.getInstance().CameraMgr?.gameCamera.SetPos(x, y, z);

    public static void SetCameraRot(float x, float y, float z)
    {
        // The room is drawn for one slant of the view.
    }

    /// <summary>Plays the animations of all objects that carry a <see cref="SceneObjectHelper"/>.</summary>
    public static void PlaySceneObjectAnimotor() => SceneObjectHelper.PlayAllAnimotor();

    /// <summary>Plays a clip from its beginning.</summary>
    public static void PlayAnimotor(ClipPlayer? ani, string name)
    {
        ani?.Stop();
        ani?.Play(name);
    }
}
