namespace Qel.Util;

public sealed partial class Updater
{
    // A battle begins and ends with its hub: neither has anything to do here.

    public void Init()
    {
    }

    public void OnRelease()
    {
    }

    public static void AddUpdateUI(Action<float> callback, bool IgnoreTimeScale = false) =>
        (IgnoreTimeScale ? GetUpdater().updateUIIgnoreTime : GetUpdater().updateUI).Add(callback);

    public static void RemoveUpdateUI(Action<float> callback)
    {
        State.updater?.updateUI.Remove(callback);
        State.updater?.updateUIIgnoreTime.Remove(callback);
    }

    public static void AddLateUpdate(Action callback) => GetUpdater().lateUpdate.Add(callback);

    public static void RemoveLateUpdate(Action callback) => State.updater?.lateUpdate.Remove(callback);

    public static void AddFixedUpdate(Action callback) => GetUpdater().fixedUpdate.Add(callback);

    public static void RemoveFixedUpdate(Action callback) => State.updater?.fixedUpdate.Remove(callback);
}
