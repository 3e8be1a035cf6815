using Game.Save;

namespace Game.Ui;

/// <summary>The question that nearly every screen asks.</summary>
public sealed class PopWindowProxy(PopWindowProxy.Transfer? data) : WindowProxy<PopWindowProxy, PopWindowProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string? title;
        public string content = "";
        /// <summary>Text ids; empty for "yes" and "no".</summary>
        public string sureName = "", canelName = "";
        public bool isShowCanel = true;
        /// <summary>Set: a yes leaves the window open.</summary>
        public bool isForceShow;
        /// <summary>A price on the button, in money or else in items.</summary>
        public int MoneyNum = -1, MoneyType = -1, MatItemID = -1, MatItemNum = -1;
        public Action? callback, canelcallback;
        /// <summary>Called with false after a yes when there is no <see cref="callback"/>, with true after a video.</summary>
        public Action<bool>? callback2;
        public bool PlayEffect, IsBuleBg = true, IsNeedGuide, GoToShouLie;
        /// <summary>Set: it is about a newer game and lies over all other windows.</summary>
        public bool IsUpdate;
        public int fontSize = -1;
        /// <summary>The row of a video that can be watched instead.</summary>
        public int VideoID = -1;
        /// <summary>The setting behind "not again today"; empty for none.</summary>
        public string IngoreStr = "";
        public int LayerNum = -1, PanelPosZ;
        public List<LocalSave.RewardData> RewardItemList = [];
        public bool RewardPosTop = true;
        /// <summary>Seconds after which it says yes by itself.</summary>
        public int CountDownNum = -1;
    }
}

/// <summary>A notice with one button.</summary>
public sealed class PopWindowOneProxy(PopWindowOneProxy.Transfer? data) : WindowProxy<PopWindowOneProxy, PopWindowOneProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string title = "", content = "", sure = "", spriteName = "";
        public bool showclosebutton;
        public Action? callback;
    }
}

/// <summary>Another player than the last one has logged in.</summary>
public sealed class ChangeAccountProxy(ChangeAccountProxy.Transfer? data)
    : WindowProxy<ChangeAccountProxy, ChangeAccountProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? callback_sure, callback_confirm;
    }
}

/// <summary>The server is being mended until a time.</summary>
public sealed class ServerAssertProxy(ServerAssertProxy.Transfer? data) : WindowProxy<ServerAssertProxy, ServerAssertProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public long assertendtime;
        public string Tips = "";
    }
}

/// <summary>The game waits for the network.</summary>
public sealed class NetDoingProxy(NetDoingProxy.Transfer? data) : WindowProxy<NetDoingProxy, NetDoingProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public NetDoingType type;
    }
}

public enum NetDoingType
{
    netdoing_http = 1,
    netdoing_purchase = 10,
}
