using Mvc.Patterns;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Lets an object wait until the doors of the room open. Then the stick is blocked, the camera shows the object, and the object opens.
/// </summary>
public sealed class Reveal
{
    private const float SecondsToVisit = 0.8f;
    private const float SecondsToOpen = 1.3f;
    private const float CameraMoveSeconds = 0.5f;
    private const float VisitSeconds = 2;

    private readonly SequencePool steps = new();
    private readonly JoyHold stick = new();
    private string proxyName = "";

    /// <param name="kind">The name under which the room's generator finds the object, without the number of the room.</param>
    /// <param name="isWorthSeeing">Asked when the doors are open. If it says false, the object opens at once and the camera stays.</param>
    public void OpenWithDoors(string kind, SceneObject target, Action open, Func<bool>? isWorthSeeing = null)
    {
        End();
        proxyName = kind + GameLogic.Release.Mode.GetCurrentRoomID();
        Debug.Log(proxyName);
        Facade.Instance.RegisterProxy(new Proxy(proxyName, new Ui.SleeperTransfer
        {
            Openback = () => Open(target, open, isSeen: isWorthSeeing is null || isWorthSeeing()),
        }));
    }

    /// <summary>Cancels all steps that still wait.</summary>
    public void Stop()
    {
        steps.Clear();
        stick.Free();
    }

    public void End()
    {
        Stop();
        if (proxyName.Length > 0)
            Facade.Instance.RemoveProxy(proxyName);
        proxyName = "";
    }

    private void Open(SceneObject target, Action open, bool isSeen)
    {
        if (isSeen)
            Show(target);
        steps.After(isSeen ? SecondsToOpen : 0, () =>
        {
            Facade.Instance.RemoveProxy(proxyName);
            open();
        });
    }

    private void Show(SceneObject target)
    {
        stick.Hold();
        steps.After(SecondsToVisit, () =>
        {
            var showsCutscenes = Singletons.Get<SettingsStore>().GetInt("CutscenesStting") == 1;
            // What he sees from where he stands needs no visit: he may go there at once.
            if (showsCutscenes && target.Exists() && GameLogic.Release.Entity.IsBeyondScreen(target.Transform.Position))
                CameraControlM.Instance.SetFollowTarget(target, CameraMoveSeconds, VisitSeconds, force: false, stick.Free);
            else
                stick.Free();
        });
    }
}
