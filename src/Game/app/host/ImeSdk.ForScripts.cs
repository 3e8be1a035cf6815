namespace Sdk;

public sealed partial class ImeSdk
{
    public static ImeSdk Instance => Singletons.Get<ImeSdk>();

    public void Init() => Call("InitSdk");

    /// <summary>Opens it with a text to go on from.</summary>
    public void ShowIme(string cur_str) => Call("OnShow", cur_str);

    public void Call(string methodName, params object[] args) => CallResult<object>(methodName, args);

    /// <summary>Each call goes to a new window of the host; without a fitting answer it gives the type's default.</summary>
    public T? CallResult<T>(string methodName, params object[] args) =>
        HostBridge.Ask(methodName, host => host.CallOnNew(CLASS_NAME, methodName, args)) is T answer ? answer : default;
}
