using Mvc.Patterns;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Something in a room that waits until the doors open. Then the player looks on: the stick is held, the camera visits it, and it
/// opens.
/// </summary>
public sealed class Reveal
{
    private const float UntilVisit = 0.8f, UntilOpen = 1.3f, Way = 0.5f, Visit = 2;

    private readonly SequencePool steps = new();
    private readonly JoyHold stick = new();
    private string name = "";

    /// <param name="kind">The name under which the room's generator looks for it, without the number of the room.</param>
    public void Await(string kind, SceneObject target, Action opened)
    {
        End();
        name = kind + GameLogic.Release.Mode.GetCurrentRoomID();
        Debug.Log(name);
        Facade.Instance.RegisterProxy(new Proxy(name, new Ui.SleeperTransfer { Openback = () => Open(target, opened) }));
    }

    /// <summary>What was about to happen doesn't.</summary>
    public void Stop()
    {
        steps.Clear();
        stick.Free();
    }

    public void End()
    {
        Stop();
        if (name.Length > 0)
            Facade.Instance.RemoveProxy(name);
        name = "";
    }

    private void Open(SceneObject target, Action opened)
    {
        stick.Hold();
        steps.After(UntilVisit, () =>
        {
            if (Singletons.Get<SettingsStore>().GetInt("CutscenesStting") == 1 && target.Exists())
                CameraControlM.Instance.SetFollowTarget(target, Way, Visit, false, stick.Free);
            else
                stick.Free();
        });
        steps.After(UntilOpen, () =>
        {
            Facade.Instance.RemoveProxy(name);
            opened();
        });
    }
}
