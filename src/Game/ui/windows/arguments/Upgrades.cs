using Game.Save;

namespace Game.Ui;

/// <summary>What is called when the window that combines equipment closes.</summary>
public sealed class EquipCombineProxy(EquipCombineProxy.Transfer? data) : WindowProxy<EquipCombineProxy, EquipCombineProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public Action? onClose;
    }
}

/// <summary>An item that is improved, and the items that are used up for it.</summary>
public sealed class EquipCombineUpProxy(EquipCombineUpProxy.Transfer? data)
    : WindowProxy<EquipCombineUpProxy, EquipCombineUpProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public LocalSave.EquipOne? equip;
        public Action? onClose;
        public List<string> mats = [];

        public void AddMatUniqueID(string id) => mats.Add(id);
    }
}

/// <summary>An item that a shop offers.</summary>
public sealed class EquipBuyInfoProxy(EquipBuyInfoProxy.Transfer? data) : WindowProxy<EquipBuyInfoProxy, EquipBuyInfoProxy.Transfer>(data)
{
    public sealed class Transfer
    {
        public IOffer? itemone;
        public Action<IOffer>? callback;
    }
}
