using Mvc.Patterns;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Something in a room that waits until the doors open. Then the player looks on: the stick is held, the camera visits it, and it
/// opens.
/// </summary>
public sealed class Reveal
{
    private const float UntilVisit = 0.8f, UntilOpen = 1.3f, Distance = 0.5f, Visit = 2;

    private readonly SequencePool steps = new();
    private readonly JoyHold stick = new();
    private string name = "";

    /// <param name="kind">The name under which the room's generator looks for it, without the number of the room.</param>
    /// <param name="begins">Called when the doors are open. False: there is nothing to look at, and it opens at once.</param>
    public void Await(string kind, SceneObject target, Action opened, Func<bool>? begins = null)
    {
        End();
        name = kind + GameLogic.Release.Mode.GetCurrentRoomID();
        Debug.Log(name);
        Facade.Instance.RegisterProxy(new Proxy(name,
            new Ui.SleeperTransfer { Openback = () => Open(target, opened, begins?.Invoke() != false) }));
    }

    /// <summary>Calls off what was about to happen.</summary>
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

    private void Open(SceneObject target, Action opened, bool isSeen)
    {
        if (isSeen)
            Show(target);
        steps.After(isSeen ? UntilOpen : 0, () =>
        {
            Facade.Instance.RemoveProxy(name);
            opened();
        });
    }

    private void Show(SceneObject target)
    {
        stick.Hold();
        steps.After(UntilVisit, () =>
        {
            if (Singletons.Get<SettingsStore>().GetInt("CutscenesStting", 1) == 1 && target.Exists())
                CameraControlM.Instance.SetFollowTarget(target, Distance, Visit, false, stick.Free);
            else
                stick.Free();
        });
    }
}
