using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>The furnace of the workshop takes equipment by recipes, and gives something else for it.</summary>
internal static class Furnace
{
    private const int LeastLevel = 5;
    private const byte FirstPiece = 2; // an argument

    public static void Register(HandlerTable on) => on.Command(GAME_BUILD_LIST_OPTION_FORMULA_USE, Melt);

    private static void Melt(Request r)
    {
        Artisan.CheckBuilt(r);
        var id = r.Number(1, 1, int.MaxValue);
        var recipe = r.Server.Rules.Formula.GetBeanById(id) ?? throw new Refusal(RefusalCode.Argument, $"the furnace has no recipe {id}");
        var pieces = Enumerable.Range(FirstPiece, recipe.Count).Select(argument => r.Piece((byte)argument))
            .DistinctBy(static piece => piece.Slot).ToList();
        var rows = pieces.ConvertAll(piece => r.Row(piece.Item));
        if (recipe.Reward is not { } reward || pieces.Exists(static piece => piece.Box != Pieces.Bag)
            || rows.Exists(static row => row.StepLevel < LeastLevel) || !recipe.Takes(rows, isWhole: true))
            throw new Refusal(RefusalCode.Item, $"recipe {id} takes other pieces");
        foreach (var piece in pieces)
        {
            piece.Item.CheckFree();
            Goods.TakeAt(r, piece.Slot, 1);
        }

        Goods.Give(r, reward.Item, reward.Count);
        r.Answer(GAME_BUILD_LIST_OPTION_FORMULA_USE, id);
    }
}
