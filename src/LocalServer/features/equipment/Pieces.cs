using ClientLogic.Data;
using ClientLogic.GameCommon;
using TableTool;

namespace LocalServer;

/// <summary>Finds the items that a request names, and draws the strength of the gift (the special skill) of a piece.</summary>
internal static class Pieces
{
    public const int Worn = (int)ITEM_BOX_TYPE.IB_EQUIP, Bag = (int)ITEM_BOX_TYPE.IB_BAG;

    /// <summary>The number of places where equipment is worn.</summary>
    public const int PlaceCount = 8;

    /// <summary>Stands for a socket without a gem.</summary>
    public const uint Empty = uint.MaxValue;

    /// <summary>The lock that the player himself puts on an item.</summary>
    public const int PlayersLock = 1;

    /// <summary>By how many per cent luck can make a gift stronger or weaker.</summary>
    private const int MaxLuckPercent = 15;

    /// <summary>Luck only changes numbers from this one on. Smaller ones are counts or seconds.</summary>
    private const int MinLuckyNumber = 10;

    /// <summary>Finds an item by two arguments of the request: its box, and its slot there.</summary>
    public static DItem Item(this Request request, byte firstArgument = 0)
    {
        var box = (byte)request.Argument(firstArgument, min: Worn, max: Bag);
        var slot = (uint)request.Argument((byte)(firstArgument + 1));
        var item = request.Player.ItemAt(new(box, slot));
        if (!item.IsValid())
            throw new Refusal(RefusalCode.Item, $"slot {slot} of box {box} is empty");
        return item;
    }

    /// <summary>Finds an item by its number, which is an argument of the request.</summary>
    public static (int Box, int Slot, DItem Item) FindPiece(this Request request, byte argument)
    {
        var id = (ulong)request.RawArgument(argument);
        foreach (var (box, items) in new[]
        {
            (Bag, request.Player.Bag.GetItemList()),
            (Worn, request.Player.Equipment.EquipBoxInfo.GetItemList()),
        })
        {
            var slot = Array.FindIndex(items, item => item.IsValid() && item.ItemGUID == id);
            if (slot >= 0)
                return (box, slot, items[slot]);
        }

        throw new Refusal(RefusalCode.Item, $"the player has no item {id}");
    }

    public static DItem ItemAt(this Character player, BOX_POS position) => position.BoxType switch
    {
        Worn => player.Equipment.EquipBoxInfo.Get(position.BoxIndex),
        Bag => player.Bag.Get(position.BoxIndex),
        Bank.Box => player.Bank.BankBox.Get(position.BoxIndex),
        _ => null,
    } ?? throw new Refusal(RefusalCode.Item, $"there is no place {position}");

    public static Equip_equip RowOf(this Request request, DItem item) => request.Server.Rules.Equip_equip.GetBeanById((int)item.ItemID)
        ?? throw new Refusal(RefusalCode.Item, $"there is no item {item.ItemID}");

    /// <summary>Refuses to use up a piece that is locked or holds gems.</summary>
    public static void CheckCanUseUp(this DItem item)
    {
        if (item.Locker.IsLock(PlayersLock))
            throw new Refusal(RefusalCode.Locked, $"item {item.ItemID} is locked");
        if (item.HasGems())
            throw new Refusal(RefusalCode.Item, $"item {item.ItemID} holds gems");
    }

    /// <summary>
    /// Draws by how many per cent the gift of a new piece is stronger than its row says. A negative number makes it weaker.
    /// </summary>
    public static int DrawLuck(Character player) => player.Draw(0, 2 * MaxLuckPercent) - MaxLuckPercent;

    /// <summary>Writes the numbers of the gift, such as its damage, into a piece.</summary>
    /// <param name="luck">By how many per cent they differ from the row.</param>
    public static void WriteGiftTo(this Equip_equip row, DItem item, int luck = 0)
    {
        foreach (var (index, strength) in row.Strengths.Index())
            item.Skills.SkillParam.Set(index, row.IsChangedByLuck(index) ? strength * (100 + luck) / 100 : strength);
    }

    /// <summary>Changes the kind of a piece. Its gift and properties become those of the new kind, and its luck stays the same.</summary>
    public static void ChangeKind(this Request request, DItem item, int kind)
    {
        var oldRow = request.RowOf(item);
        int[] oldNumbers = [.. item.Skills.SkillParam.GetBuf()];
        var luckyIndex = Array.FindIndex([.. oldRow.Strengths.Index()], strength => oldRow.IsChangedByLuck(strength.Index));
        var luck = 0;
        if (luckyIndex >= 0)
            luck = (int)MathF.Round(100f * item.Skills.SkillParam[luckyIndex] / oldRow.Strengths[luckyIndex]) - 100;
        item.ItemID = (uint)kind;
        var row = request.RowOf(item);
        row.WriteGiftTo(item, Math.Clamp(luck, -MaxLuckPercent, MaxLuckPercent));
        // No gift becomes weaker, though it may come from a better piece or from earlier tables.
        if (row.AdditionSkillIds.SequenceEqual(oldRow.AdditionSkillIds))
            foreach (var (index, _) in row.Strengths.Index())
                if (row.IsChangedByLuck(index))
                    item.Skills.SkillParam.Set(index, Math.Max(oldNumbers[index], item.Skills.SkillParam[index]));
        Recasts.RaiseToMinimum(request.Player, row, item);
    }

    /// <summary>
    /// Repairs the equipment of games from earlier versions. New pieces had no gift there or a much weaker one, and pieces that became
    /// better kept their low properties.
    /// </summary>
    public static void RepairEquipment(GameServer server, Character player)
    {
        DItem[] items = [.. player.Bag.GetItemList(), .. player.Equipment.EquipBoxInfo.GetItemList(), .. player.Bank.BankBox.GetItemList()];
        foreach (var item in items)
        {
            if (!item.IsValid() || server.Rules.Equip_equip.GetBeanById((int)item.ItemID) is not { } row)
                continue;
            row.RepairGift(item.Skills);
            Recasts.RaiseToMinimum(player, row, item);
        }

        foreach (var artifact in player.Run.Artizan.Artizan.AsSpan())
            server.Rules.Equip_equip.GetBeanById((int)artifact.ItemID)?.RepairGift(artifact.EquipSkData);
    }

    /// <summary>Raises the numbers of a gift that earlier tables had set much lower.</summary>
    private static void RepairGift(this Equip_equip row, EquipSkill gift)
    {
        var numbers = gift.SkillParam;
        foreach (var (index, strength) in row.Strengths.Index())
        {
            // Neither bad luck nor a gift from a piece of an earlier stage makes it so low.
            var isOutdated = row.IsChangedByLuck(index) && numbers[index] < strength / 3;
            if (numbers[index] < 0 || isOutdated)
                numbers.Set(index, strength);
        }
    }

    public static bool HasGems(this DItem item) => item.ItemSlots.ItemIDList.GetBuf().Any(gem => gem is not (0 or Empty));

    /// <summary>
    /// Whether luck changes a number of the gift. It doesn't change small ones, and those that the table marks with "=", because more would
    /// not be better there.
    /// </summary>
    private static bool IsChangedByLuck(this Equip_equip row, int index) =>
        row.Strengths[index] >= MinLuckyNumber && !row.SkillsUp![index].StartsWith('=');
}
