using ClientLogic.Data;
using ClientLogic.GameCommon;

namespace ClientLogic.NetPacket;

/// <summary>Packet 542: an item as the client now holds it.</summary>
[PacketBody]
public sealed partial class PDUpdateItemCS
{
    [Wire] public BOX_POS BoxPos = BOX_POS.None;
    [Wire] public readonly DItem Item = new();
}

/// <summary>Packet 537: the whole bag.</summary>
[PacketBody]
public sealed partial class PDGetBagResult
{
    [Wire] public readonly DItemBox Bag = new(DItemBox.BAG_SIZE);
    [Wire] public bool IsSort; // the bag has just been sorted
}

/// <summary>Packet 881: the whole box of produced things.</summary>
[PacketBody]
public sealed partial class PDGetProduceResult
{
    [Wire] public readonly DItemBox ProduceBox = new(100);
}

/// <summary>Packet 539: everything that the player wears.</summary>
[PacketBody]
public sealed partial class PDGetEquipBoxResult
{
    [Wire] public readonly PlayerEquipBoxAll EquipBox = new();
}
