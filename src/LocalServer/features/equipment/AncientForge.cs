using TableTool;

namespace LocalServer;

/// <summary>A piece of equipment becomes an ancient one, or takes its next step. Others of its place go into it for good.</summary>
internal static class AncientForge
{
    private const byte FirstPart = 2; // an argument

    /// <returns>The number of the piece. It stays what it was in all but its kind: with its stars, its gems and its lock.</returns>
    public static ulong Make(Request r, ItemCompound recipe)
    {
        Artisan.CheckBuilt(r);
        var (box, slot, main) = r.Piece(1);
        var recipes = r.Server.Rules.ItemCompound;
        if (!recipes.IsAncient(recipe) || !recipes.IsListed(recipe.SrcMaterialItemID, r.Row(main)))
            throw new Refusal(RefusalCode.Item, $"{main.ItemID} does not become {recipe.MainItemID}");
        var parts = new HashSet<int>();
        var price = recipe.MaterialSet.Costs();
        var standIns = recipe.StandIns.Where(static item => item > 0).ToList();
        for (byte i = 0; i < (recipe.ChildMaterialItemID?.Length ?? 0); i++)
        {
            var (partBox, partSlot, part) = r.Piece((byte)(FirstPart + i));
            if (standIns.Remove((int)part.ItemID))
            {
                price.Add(new(Rewards.Item, (int)part.ItemID, 1));
                continue;
            }

            part.CheckFree();
            var isListed = recipes.IsListed(recipe.ChildMaterialItemID, r.Row(part));
            if (partBox != Pieces.Bag || part == main || !isListed || !parts.Add(partSlot))
                throw new Refusal(RefusalCode.Item, $"{part.ItemID} does not go into {recipe.MainItemID}");
        }

        r.Pay(price);
        foreach (var part in parts)
            Goods.TakeAt(r, part, 1);
        r.Become(main, recipe.MainItemID);
        Recasts.AddPower(r, main);
        Goods.Tell(r, box, slot, main);
        return main.ItemGUID;
    }
}
