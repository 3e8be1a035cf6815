using Game.Save;

namespace Game.Ui;

/// <summary>The arguments of the usual question, which the player answers with yes or no.</summary>
public sealed class PopWindowProxy(PopWindowProxy.Transfer? data) : WindowProxy<PopWindowProxy, PopWindowProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string? title;
        public string content = "";
        /// <summary>The text ids of the two buttons; empty for "yes" and "no".</summary>
        public string sureName = "", canelName = "";
        public bool isShowCanel = true;
        /// <summary>Whether the window stays open when the player says yes.</summary>
        public bool isForceShow;
        /// <summary>The price on the button, in a currency or in an item; -1 for none.</summary>
        public int MoneyNum = -1, MoneyType = -1, MatItemID = -1, MatItemNum = -1;
        public Action? callback, canelcallback;
        /// <summary>Called with true after a video. If there is no <see cref="callback"/>, it is called with false for a yes.</summary>
        public Action<bool>? callback2;
        public bool PlayEffect, IsBuleBg = true;
        /// <summary>Whether the guide to the forge points at the answer.</summary>
        public bool IsNeedGuide;
        /// <summary>Whether the answer leads to the hunting grounds.</summary>
        public bool GoToShouLie;
        /// <summary>Whether the question is about a newer game. It lies above all other windows then.</summary>
        public bool IsUpdate;
        /// <summary>The size of the letters; -1 for the usual one.</summary>
        public int fontSize = -1;
        /// <summary>The row of a video that the player can watch instead of saying yes; -1 for none.</summary>
        public int VideoID = -1;
        /// <summary>The setting that "do not ask again today" changes; empty when the player cannot choose that.</summary>
        public string IngoreStr = "";
        public int LayerNum = -1, PanelPosZ;
        public List<LocalSave.RewardData> RewardItemList = [];
        public bool RewardPosTop = true;
        /// <summary>Seconds after which the window says yes by itself; -1 for never.</summary>
        public int CountDownNum = -1;
    }
}

/// <summary>The arguments of a message with one button.</summary>
public sealed class PopWindowOneProxy(PopWindowOneProxy.Transfer? data) : WindowProxy<PopWindowOneProxy, PopWindowOneProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string title = "", content = "", sure = "", spriteName = "";
        public bool showclosebutton;
        public Action? callback;
    }
}

/// <summary>The arguments of the window that says that another account than last time has logged in.</summary>
public sealed class ChangeAccountProxy(ChangeAccountProxy.Transfer? data)
    : WindowProxy<ChangeAccountProxy, ChangeAccountProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? callback_sure, callback_confirm;
    }
}

/// <summary>The arguments of the window that says until when the server is closed.</summary>
public sealed class ServerAssertProxy(ServerAssertProxy.Transfer? data) : WindowProxy<ServerAssertProxy, ServerAssertProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public long assertendtime;
        public string Tips = "";
    }
}

/// <summary>The arguments of the window that says that the game waits for the network.</summary>
public sealed class NetDoingProxy(NetDoingProxy.Transfer? data) : WindowProxy<NetDoingProxy, NetDoingProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public NetDoingType type;
    }
}

/// <summary>What the game waits for: an answer of the server, or the end of a purchase.</summary>
public enum NetDoingType
{
    netdoing_http = 1,
    netdoing_purchase = 10,
}
