using ClientLogic.Data;
using Game.Save;
using TableTool;

namespace LocalServer;

/// <summary>
/// Makes equipment ancient, and raises ancient pieces to their next step. Other pieces of the same place are used up for it.
/// </summary>
internal static class AncientForge
{
    /// <summary>Where the pieces that are used up begin among the arguments of the request.</summary>
    private const byte FirstPartArgument = 2;

    /// <summary>Changes the kind of the piece that the request names. The piece keeps its stars, its gems and its lock.</summary>
    /// <returns>The number of the piece.</returns>
    public static ulong ForgePiece(Request request, ItemCompound recipe)
    {
        Artisan.CheckBuilt(request);
        var (box, slot, piece) = request.FindPiece(1);
        var recipes = request.Server.Rules.ItemCompound;
        if (!recipes.IsAncient(recipe) || !recipes.IsListed(recipe.SrcMaterialItemID, request.RowOf(piece)))
            throw new Refusal(RefusalCode.Item, $"{piece.ItemID} does not become {recipe.MainItemID}");
        var price = recipe.MaterialSet.Costs();
        var partSlots = ReadPartSlots(request, recipe, piece, price);
        request.Pay(price);
        foreach (var partSlot in partSlots)
            Goods.TakeAt(request, partSlot, 1);
        request.ChangeKind(piece, recipe.MainItemID);
        Recasts.AddAncientProperty(request, piece);
        Goods.SendSlot(request, box, slot, piece);
        return piece.ItemGUID;
    }

    /// <summary>Finds the pieces of the bag that will be used up. An item that may replace such a piece is added to the price.</summary>
    /// <returns>The slots of the pieces in the bag.</returns>
    private static HashSet<int> ReadPartSlots(Request request, ItemCompound recipe, DItem piece, List<LocalSave.RewardData> price)
    {
        var recipes = request.Server.Rules.ItemCompound;
        var slots = new HashSet<int>();
        var standIns = recipe.Substitutes.Where(static item => item > 0).ToList();
        for (byte i = 0; i < (recipe.ChildMaterialItemID?.Length ?? 0); i++)
        {
            var (box, slot, part) = request.FindPiece((byte)(FirstPartArgument + i));
            if (standIns.Remove((int)part.ItemID))
            {
                price.Add(new(Rewards.Item, (int)part.ItemID, 1));
                continue;
            }

            part.CheckCanUseUp();
            var isListed = recipes.IsListed(recipe.ChildMaterialItemID, request.RowOf(part));
            if (box != Pieces.Bag || part == piece || !isListed || slots.Contains(slot))
                throw new Refusal(RefusalCode.Item, $"{part.ItemID} does not go into {recipe.MainItemID}");
            slots.Add(slot);
        }

        return slots;
    }
}
