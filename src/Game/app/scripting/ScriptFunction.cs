using Lua;

namespace Game.App;

/// <summary>A script function that the game keeps to call it later. After the scripts have ended it does nothing.</summary>
public sealed class ScriptFunction(ScriptState scripts, LuaFunction function)
{
    public void Call(params ReadOnlySpan<LuaValue> args) => scripts.TryCall(function, args);
}
