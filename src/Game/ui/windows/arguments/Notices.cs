using Game.Save;

namespace Game.Ui;

/// <summary>The arguments of the window with a long text, such as news or an agreement.</summary>
public sealed class NoticeModuleProxy(NoticeModuleProxy.Transfer? data) : WindowProxy<NoticeModuleProxy, NoticeModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string titleString = "", noticeString = "";
        /// <summary>
        /// Whether the text is loaded from the web service, in the player's language. Only builds for many languages do so.
        /// </summary>
        public bool NeedRequest;
    }
}

/// <summary>The news of this version of the game, and of the next one.</summary>
public sealed class UpdateVersionModuleProxy(UpdateVersionModuleProxy.Transfer? data)
    : WindowProxy<UpdateVersionModuleProxy, UpdateVersionModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string noticeString = "", NextnoticeString = "";
        public bool IsNext;
    }
}

/// <summary>The arguments of a question for which the player also chooses a number, or sees a list of costs.</summary>
public sealed class PopWindow2Proxy(PopWindow2Proxy.Transfer? data) : WindowProxy<PopWindow2Proxy, PopWindow2Proxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public string title = "", DescStr = "", LongDescStr = "", TipsDescStr = "";
        /// <summary>
        /// What the question is about: pieces of a pet to buy, an item to use up, or a furnace to raise. The first one that is not -1
        /// counts.
        /// </summary>
        public int PetItemID = -1, DecomposeID = -1, ForgeIndex = -1;
        /// <summary>The setting that a check box changes, and the text beside it. Without a setting there is no check box.</summary>
        public string IngoreStr = "", GouXuanTextStr = "";
        public bool isShowCanel = true;
        public List<LocalSave.RewardData> NeedMatList = [];
        public Action? OnClickCall;
        /// <summary>Called in place of <see cref="OnClickCall"/>, with the number that the player has chosen.</summary>
        public Action<int>? OnClickCall2;
        public float PanelPosZ;
        public int LayerNum = -1;
        /// <summary>
        /// For a question with a list of costs: whether the player can say yes. With <see cref="Interactable"/> he can do so even if he
        /// lacks some of the costs.
        /// </summary>
        public bool IsCanSure = true, Interactable;
    }
}
