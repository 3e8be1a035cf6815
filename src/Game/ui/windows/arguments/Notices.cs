using Game.Save;

namespace Game.Ui;

/// <summary>A long text to read: news, or something that the player agrees to.</summary>
public sealed class NoticeModuleProxy(NoticeModuleProxy.Transfer? data) : WindowProxy<NoticeModuleProxy, NoticeModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string titleString = "", noticeString = "";
        /// <summary>Set: a build for many languages asks the web service for the text in that of the player.</summary>
        public bool NeedRequest;
    }
}

/// <summary>What is new in this version of the game, or in the next one.</summary>
public sealed class UpdateVersionModuleProxy(UpdateVersionModuleProxy.Transfer? data)
    : WindowProxy<UpdateVersionModuleProxy, UpdateVersionModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string noticeString = "", NextnoticeString = "";
        public bool IsNext;
    }
}

/// <summary>A question that needs more than words: a number, or a list of what it costs.</summary>
public sealed class PopWindow2Proxy(PopWindow2Proxy.Transfer? data) : WindowProxy<PopWindow2Proxy, PopWindow2Proxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string title = "", DescStr = "", LongDescStr = "", TipsDescStr = "";
        /// <summary>
        /// What it is about: pieces of a pet to buy, an item to use up, or a furnace to raise. The first that is set counts.
        /// </summary>
        public int PetItemID = -1, DecomposeID = -1, ForgeIndex = -1;
        /// <summary>The setting behind the tick, and the words beside it; without a setting there is no tick.</summary>
        public string IngoreStr = "", GouXuanTextStr = "";
        public bool isShowCanel = true;
        public List<LocalSave.RewardData> NeedMatList = [];
        public Action? OnClickCall;
        /// <summary>Called with the number that the player chose; comes before <see cref="OnClickCall"/>.</summary>
        public Action<int>? OnClickCall2;
        public float PanelPosZ;
        public int LayerNum = -1;
        /// <summary>
        /// With a list of costs: off, the answer is never yes; <see cref="Interactable"/>, it may be yes whatever is short.
        /// </summary>
        public bool IsCanSure = true, Interactable;
    }
}
