using Com.Base;
using Com.Core.UI;
using Com.Delegate;
using Common;
using Game.App;

namespace Com.Manager;

/// <summary>Who asks for a panel: the game, a script, the names over fighters, or the numbers of hits.</summary>
public enum PANEL_REQUEST_TYPE
{
    NONE = 0,
    CS = 1,
    LUA = 2,
    HEAD_PANEL = 3,
    HIT_NUM = 4,
}

/// <summary>What happens with a panel when it is loaded: where it is put, and who is told.</summary>
public partial class BaseRequest : IPoolObject
{
    public PanelInstance? PanelIns { get; set; }

    public PanelManager.UI_LAYER UILayer { get; set; }

    public bool ResetPos { get; set; } = true;

    public virtual void Spwan() => ResetPos = true;

    public virtual void Recycle() => PanelIns = null;

    /// <summary>Hands the panel to the code that has asked for it.</summary>
    public virtual void HandleRequest(BaseUI? ui)
    {
    }
}

/// <summary>A panel that the game itself asked for.</summary>
public sealed class CSRequest : BaseRequest
{
    public CallBack<BaseUI?>? Handle { get; set; }

    public bool Clone { get; set; }

    public bool Active { get; set; } = true;

    public IPanelRequestObject? RequestObj { get; set; }

    public int Type { get; set; }

    public object? Par { get; set; }

    public override PANEL_REQUEST_TYPE GetRequestType() => PANEL_REQUEST_TYPE.CS;

    public override void Spwan()
    {
        base.Spwan();
        Clone = false;
        Active = true;
        Type = 0;
    }

    public override void Recycle()
    {
        base.Recycle();
        Handle = null;
        RequestObj = null;
        Par = null;
    }

    public override void HandleRequest(BaseUI? ui)
    {
        if (ui.Exists())
            RequestObj?.OnGetPanel(Type, ui, Par);
    }
}

/// <summary>A panel that a script asked for.</summary>
public sealed class LuaRequest : BaseRequest
{
    public ScriptFunction? LuaFunc { get; set; }

    public override PANEL_REQUEST_TYPE GetRequestType() => PANEL_REQUEST_TYPE.LUA;

    public override void Recycle()
    {
        base.Recycle();
        LuaFunc = null;
    }

    public override void HandleRequest(BaseUI? ui)
    {
        if (ui.Exists())
            LuaFunc?.CallWith(ui.SceneObject);
    }
}
