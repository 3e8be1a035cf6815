using Game.App;

namespace Com.Manager;

public sealed partial class LuaManager
{
    public bool IsInited => lua is not null;

    public ScriptState? GetLuaState() => lua;

    /// <summary>Scripts have no memory of their own: what they no longer use goes with that of the game.</summary>
    public void LuaGC()
    {
    }

    /// <summary>Scripts have a looper of their own.</summary>
    public void OnHeartBeat()
    {
    }
}
