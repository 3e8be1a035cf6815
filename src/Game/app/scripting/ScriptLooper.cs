using Game.App;
using Lua;

namespace Com.Manager;

/// <summary>
/// Lets scripts work every frame: it calls their global functions Update, LateUpdate and FixedUpdate, where there are any.
/// </summary>
public sealed class ScriptLooper : Component, IUpdate, ILateUpdate, IFixedUpdate
{
    public ScriptState? Scripts { get; set; }

    public void Update() => Call("Update", GameTime.Delta);

    public void LateUpdate() => Call("LateUpdate");

    public void FixedUpdate() => Call("FixedUpdate", GameTime.Delta);

    private void Call(string name, params ReadOnlySpan<LuaValue> args)
    {
        if (Scripts is null || !Scripts.Globals[name].TryRead<LuaFunction>(out var function) || Scripts.TryCall(function, args))
            return;
        Debug.LogError($"The scripts' {name} failed and is not called any more.");
        Scripts.Globals[name] = LuaValue.Nil;
    }
}
