using Lua;

namespace Game.App;

/// <summary>A script function that the game keeps to call it later. After the scripts have ended it does nothing.</summary>
public sealed class ScriptFunction(ScriptState scripts, LuaFunction function)
{
    /// <summary>Calls it with values of the game.</summary>
    public void CallWith(params ReadOnlySpan<object?> values)
    {
        var args = new LuaValue[values.Length];
        for (var i = 0; i < args.Length; i++)
            args[i] = scripts.Values.ToScript(values[i]);
        scripts.TryCall(function, args);
    }

    public void Call(params ReadOnlySpan<LuaValue> args) => scripts.TryCall(function, args);
}
