using ClientLogic.Data;
using ClientLogic.GameCommon;
using TableTool;

namespace LocalServer;

/// <summary>The pieces of equipment that requests are about, and their rows.</summary>
internal static class Pieces
{
    public const int Worn = (int)ITEM_BOX_TYPE.IB_EQUIP, Bag = (int)ITEM_BOX_TYPE.IB_BAG;

    /// <summary>Where equipment is worn.</summary>
    public const int Places = 8;

    public const uint Empty = uint.MaxValue;

    /// <summary>The lock that the player himself puts on an item.</summary>
    public const int PlayersLock = 1;

    /// <summary>How far luck goes. Small numbers are counts and seconds: they are always as written.</summary>
    private const int MostLuck = 15, LeastDrawn = 10, Whole = 100;

    /// <summary>The item that two arguments name: its box and its slot there.</summary>
    public static DItem Item(this Request r, byte first = 0)
    {
        var box = (byte)r.Number(first, Worn, Bag);
        var slot = (uint)r.Number((byte)(first + 1), 0, int.MaxValue);
        var item = r.Player.Slot(new(box, slot));
        if (!item.IsValid())
            throw new Refusal(RefusalCode.Item, $"slot {slot} of box {box} is empty");
        return item;
    }

    /// <summary>The item whose number an argument names: its box, its slot there, and itself.</summary>
    public static (int Box, int Slot, DItem Item) Piece(this Request r, byte number)
    {
        var id = (ulong)r.Raw(number);
        foreach (var (box, items) in new[] { (Bag, r.Player.Bag.GetItemList()), (Worn, r.Player.Equipment.EquipBoxInfo.GetItemList()) })
        {
            var slot = Array.FindIndex(items, item => item.IsValid() && item.ItemGUID == id);
            if (slot >= 0)
                return (box, slot, items[slot]);
        }

        throw new Refusal(RefusalCode.Item, $"the player has no item {id}");
    }

    public static DItem Slot(this Character player, BOX_POS position) => position.BoxType switch
    {
        Worn => player.Equipment.EquipBoxInfo.Get(position.BoxIndex),
        Bag => player.Bag.Get(position.BoxIndex),
        Bank.Box => player.Bank.BankBox.Get(position.BoxIndex),
        _ => null,
    } ?? throw new Refusal(RefusalCode.Item, $"there is no place {position}");

    public static Equip_equip Row(this Request r, DItem item) => r.Server.Rules.Equip_equip.GetBeanById((int)item.ItemID)
        ?? throw new Refusal(RefusalCode.Item, $"there is no item {item.ItemID}");

    /// <summary>Refuses to use up a piece that is locked or holds gems.</summary>
    public static void CheckFree(this DItem item)
    {
        if (item.Locker.IsLock(PlayersLock))
            throw new Refusal(RefusalCode.Locked, $"item {item.ItemID} is locked");
        if (item.HasGems())
            throw new Refusal(RefusalCode.Item, $"item {item.ItemID} holds gems");
    }

    /// <summary>By how many per cent the gift of a new piece is stronger than its row says, or weaker.</summary>
    public static int DrawLuck(Character player) => player.Draw(0, 2 * MostLuck) - MostLuck;

    /// <summary>How strong the gift of a piece is.</summary>
    public static void TeachTo(this Equip_equip row, DItem item, int luck = 0)
    {
        foreach (var (index, strength) in row.Strengths.Index())
            item.Skills.SkillParam.Set(index, row.IsDrawn(index) ? strength * (Whole + luck) / Whole : strength);
    }

    /// <summary>The piece becomes one of another kind, with all that such a piece has. A lucky one stays lucky.</summary>
    public static void Become(this Request r, DItem item, int kind)
    {
        var old = r.Row(item);
        var drawn = Array.FindIndex([.. old.Strengths.Index()], strength => old.IsDrawn(strength.Index));
        var luck = 0;
        if (drawn >= 0)
            luck = (int)MathF.Round((float)Whole * item.Skills.SkillParam[drawn] / old.Strengths[drawn]) - Whole;
        item.ItemID = (uint)kind;
        var row = r.Row(item);
        row.TeachTo(item, Math.Clamp(luck, -MostLuck, MostLuck));
        Recasts.Lift(r.Player, row, item);
    }

    /// <summary>
    /// Earlier versions gave pieces away without their gifts, and left what they had drawn behind when they became better ones.
    /// </summary>
    public static void Complete(GameServer server, Character player)
    {
        foreach (var item in player.Bag.GetItemList().Concat(player.Equipment.EquipBoxInfo.GetItemList()))
        {
            if (!item.IsValid() || server.Rules.Equip_equip.GetBeanById((int)item.ItemID) is not { } row)
                continue;
            if (item.Skills.SkillParam[0] < 0)
                row.TeachTo(item);
            Recasts.Lift(player, row, item);
        }
    }

    /// <summary>
    /// Whether luck changes this number. It leaves those alone that the gift does not ask
    /// the piece for, and those of which more is not better: they have "=" before them.
    /// </summary>
    private static bool IsDrawn(this Equip_equip row, int index) =>
        row.Strengths[index] >= LeastDrawn && !row.SkillsUp![index].StartsWith('=');

    public static bool HasGems(this DItem item) => item.ItemSlots.ItemIDList.GetBuf().Any(gem => gem is not (0 or Empty));
}
