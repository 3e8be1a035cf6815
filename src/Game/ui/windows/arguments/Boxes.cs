using Game.Save;

namespace Game.Ui;

/// <summary>From where the player has a piece of equipment.</summary>
public enum EquipSource
{
    EEquip_page = 0,
    EMain_battle = 1,
    EBlack_shop = 2,
    EDiamond_box_normal = 3,
    EDiamond_box_large = 4,
    EEquip_Combine = 5,
}

/// <summary>The arguments of the window that opens a box, and can open the next one at once.</summary>
public sealed class BoxOpenProxy(BoxOpenProxy.Transfer? data) : WindowProxy<BoxOpenProxy, BoxOpenProxy.Transfer>(data)
{
    public sealed class Transfer() : BoxPrices(nameof(BoxOpenProxy))
    {
        public EquipSource source;
        public List<DropData> list = [];
        public Action? retry_callback;

        protected override int NextPriceIndex => count;

        [ForScripts]
        public void AddCount() => count++;
    }
}

/// <summary>A thing that came out of a box. It is registered again for each thing that is shown.</summary>
public sealed class BoxOpenOneProxy(DropData? data) : WindowProxy<BoxOpenOneProxy, DropData>(data);

/// <summary>The content of a box, and whether the player may take it yet.</summary>
public sealed class BoxRewardModuleProxy(BoxRewardModuleProxy.Transfer? data)
    : WindowProxy<BoxRewardModuleProxy, BoxRewardModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public bool CanReward;
        public int RewardIndex;
        public string RewardDes = "";
        /// <summary>Takes the content. It is called with <see cref="RewardIndex"/>.</summary>
        public Action<int>? RewardAction;
        public List<LocalSave.RewardData>? RewardDataList = [];
    }
}

/// <summary>The arguments of the window in which several boxes of one kind are opened at once.</summary>
public sealed class RewardBoxNumProxy(RewardBoxNumProxy.Transfer? data) : WindowProxy<RewardBoxNumProxy, RewardBoxNumProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int LayerNum = -1;
        public LocalSave.EquipOne? mEquipData;
    }
}

/// <summary>The arguments of the window that shows rewards without an animation.</summary>
public sealed class RewardSimpleProxy(RewardSimpleProxy.Transfer? data) : WindowProxy<RewardSimpleProxy, RewardSimpleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public List<DropData> list = [];
    }
}
