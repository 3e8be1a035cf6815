namespace Qel.Util;

public sealed partial class Updater
{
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
