using Game.Save;

namespace Game.Ui;

/// <summary>Where a piece of equipment was won.</summary>
public enum EquipSource
{
    EEquip_page = 0,
    EMain_battle = 1,
    EBlack_shop = 2,
    EDiamond_box_normal = 3,
    EDiamond_box_large = 4,
    EEquip_Combine = 5,
}

/// <summary>A box, and the next one of its kind.</summary>
public sealed class BoxOpenProxy(BoxOpenProxy.Transfer? data) : WindowProxy<BoxOpenProxy, BoxOpenProxy.Transfer>(data)
{
    public sealed class Transfer() : BoxPrices(nameof(BoxOpenProxy))
    {
        public EquipSource source;
        public List<DropData> list = [];
        public Action? retry_callback;

        protected override int Draw => count;

        [ForScripts]
        public void AddCount() => count++;
    }
}

/// <summary>One thing out of a box; registered anew for each that is shown.</summary>
public sealed class BoxOpenOneProxy(DropData? data) : WindowProxy<BoxOpenOneProxy, DropData>(data);

/// <summary>What waits in a box, and whether it may be taken yet.</summary>
public sealed class BoxRewardModuleProxy(BoxRewardModuleProxy.Transfer? data)
    : WindowProxy<BoxRewardModuleProxy, BoxRewardModuleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public bool CanReward;
        public int RewardIndex;
        public string RewardDes = "";
        /// <summary>Takes it; told <see cref="RewardIndex"/>.</summary>
        public Action<int>? RewardAction;
        public List<LocalSave.RewardData>? RewardDataList = [];
    }
}

/// <summary>Several boxes of one kind, opened at once.</summary>
public sealed class RewardBoxNumProxy(RewardBoxNumProxy.Transfer? data) : WindowProxy<RewardBoxNumProxy, RewardBoxNumProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public int LayerNum = -1;
        public LocalSave.EquipOne? mEquipData;
    }
}

/// <summary>Rewards without any show.</summary>
public sealed class RewardSimpleProxy(RewardSimpleProxy.Transfer? data) : WindowProxy<RewardSimpleProxy, RewardSimpleProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public List<DropData> list = [];
    }
}
