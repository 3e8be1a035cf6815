using ClientLogic.Data;
using ClientLogic.GameCommon;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>Fashions, which the player buys, wears and raises. In some further places a fashion also helps without being worn.</summary>
internal static class Fashions
{
    private const int ForLeaves = 0, ForCurrency = 1; // PayTypes
    private const int PromotedQuality = 2; // the stage of a promoted fashion; a new one is at the first stage
    private const int None = -1;
    private const int VillageClothes = 1;

    /// <summary>The last of the places from which fashions help.</summary>
    private const int LastHelperPlace = 7;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_FASHION_BUY, Buy);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_USE_FASHION, Wear);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_FASHON_LEVEL_UP, RaiseLevel);
        on.Command(GAME_BUILD_LIST_OPTION_FASHION_LEVEL_UP_QUALITY, Promote);
        on.Command(GAME_BUILD_LIST_OPTION_UNLOCK_FASHION_ASSIST, OpenHelperPlace);
        on.Command(GAME_BUILD_LIST_OPTION_USE_FASHION_ASSIST, PlaceHelper);
    }

    /// <summary>
    /// Gives every player the clothes of the village, which he wears until he chooses others. It also corrects the stages of promoted
    /// fashions, which earlier versions counted differently.
    /// </summary>
    public static void GiveVillageClothes(Character player)
    {
        var box = player.Run.FashionBox;
        if (box.FashionList.Find(new DGameKeyValue { Key = VillageClothes }) < 0)
            box.FashionList.Add(new DGameKeyValue { Key = VillageClothes, Value = 1 });
        var hasChosen = player.Settings.CustomData[(int)CUSTOM_DATA_LIST_DEFINE.IsWearFashion] == 1;
        if (!hasChosen)
        {
            box.Wear(VillageClothes, variant: 0);
            player.Settings.CustomData[(int)CUSTOM_DATA_LIST_DEFINE.IsWearFashion] = 1;
        }

        foreach (var promoted in box.FashionChildInfoList.AsSpan())
            promoted.Quality = PromotedQuality;
    }

    /// <summary>The order for a fashion that is sold for leaves at the stall.</summary>
    public static StallOrder CreateOrder(Request request, long product)
    {
        if (product is < 0 or > int.MaxValue
            || request.Server.Rules.Fashion_fashion.GetBeanById((int)product) is not { IsOpen: 1, PayType: ForLeaves, PriceSet2: > 0 } row)
            throw new Refusal(RefusalCode.Closed, $"the stall has no outfit {product}");
        CheckWorthBuying(request, row.ID, row);
        return new((int)row.PriceSet2, row.OtherReward, buyer =>
        {
            GiveFashion(buyer, row.ID, row);
            buyer.Count(Deed.StallBargain);
        });
    }

    /// <summary>Gives a fashion to the player. If he has it already, he gets the item that its promotion needs.</summary>
    public static void GiveFashion(Request request, int id, Fashion_fashion row)
    {
        CheckWorthBuying(request, id, row);
        var box = request.Player.Run.FashionBox;
        var isOwned = FindOwned(request, id) is not null;
        if (isOwned)
        {
            request.Give([new(Rewards.Item, row.ItemID, 1)], Rewards.ShownAsMessage);
            box.FashionBuyFlag[id] = true;
        }
        else
            box.FashionList.Add(new DGameKeyValue { Key = id, Value = 1 });
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_FASHION_BUY, 0, id, isOwned ? 1 : 0);
    }

    /// <summary>Gives the player the fashion from a parcel that he has opened.</summary>
    public static void Unpack(Request request, int id)
    {
        if (request.Server.Rules.Fashion_fashion.GetBeanById(id) is not { } row || FindOwned(request, id) is not null)
            throw new Refusal(RefusalCode.Taken, $"fashion {id} is the player's, or nobody's");
        GiveFashion(request, id, row);
    }

    /// <summary>Sells a fashion for currencies of the game. Those for leaves are sold by <see cref="CreateOrder"/>.</summary>
    private static void Buy(Request request)
    {
        var (id, row) = ReadFashion(request, argument: 2);
        if (row.PayType != ForCurrency)
            throw new Refusal(RefusalCode.Closed, $"fashion {id} is not sold for what the player earns");
        request.Pay(row.Prices.Costs());
        GiveFashion(request, id, row);
    }

    private static void Wear(Request request)
    {
        var id = OwnedFashion(request, argument: 2).Key;
        var isWorn = request.FlagArgument(3);
        var variant = (byte)(request.Argument(4, min: None, max: 1) & byte.MaxValue);
        var box = request.Player.Run.FashionBox;
        if (isWorn)
        {
            box.Wear(id, variant);
            Looks.SetShownLook(request, Looks.ShowsFashion);
        }
        else
            box.TakeOff();

        // The client notes this, too, when the answer comes. But the answer may be lost.
        request.Player.Settings.CustomData[(int)CUSTOM_DATA_LIST_DEFINE.IsWearFashion] = 1;
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_USE_FASHION, 0, id, isWorn ? 1 : 0, variant);
    }

    private static void RaiseLevel(Request request)
    {
        var fashion = OwnedFashion(request, argument: 2);
        var row = ReadFashion(request, argument: 2).Row;
        if (!row.LevelUpConsume.TryGetValue(fashion.Value, out var price) || fashion.Value >= request.Player.Progress.Level)
            throw new Refusal(RefusalCode.Highest, $"fashion {fashion.Key} cannot rise from level {fashion.Value}");
        request.Pay(price);
        fashion.Value++;
        request.Answer(GAME_BUILD_LIST_OPTION_BUILD_FASHON_LEVEL_UP, 0, fashion.Key, 0, 0, 0, fashion.Value);
    }

    private static void Promote(Request request)
    {
        var id = OwnedFashion(request, argument: 1).Key;
        var row = ReadFashion(request, argument: 1).Row;
        var promotedFashions = request.Player.Run.FashionBox.FashionChildInfoList;
        if (promotedFashions.Find(new PlayerFashionChildInfo { FashionID = id }) >= 0 || row.QualityLevel <= 1)
            throw new Refusal(RefusalCode.Highest, $"fashion {id} has no further stage");
        request.Pay(row.QualityCosts.Costs());
        promotedFashions.Add(new PlayerFashionChildInfo { FashionID = id, Quality = PromotedQuality });
        request.AnswerValues(GAME_BUILD_LIST_OPTION_FASHION_LEVEL_UP_QUALITY, id, PromotedQuality);
    }

    /// <summary>Opens a place in which a fashion helps without being worn.</summary>
    private static void OpenHelperPlace(Request request)
    {
        var slot = request.Argument(1, max: LastHelperPlace);
        var openPlaces = request.Player.Run.FashionBox.AsssistOpenFlag;
        var row = request.Server.Rules.Store.GetRow("FashionSlot", slot)
            ?? throw new Refusal(RefusalCode.Closed, $"there is no place {slot}");
        if (openPlaces[slot])
            throw new Refusal(RefusalCode.Taken, $"place {slot} is open");
        request.Pay(row.GetDBCList("MatCondSET").Costs());
        openPlaces[slot] = true;
        request.Answer(GAME_BUILD_LIST_OPTION_UNLOCK_FASHION_ASSIST, slot);
    }

    /// <summary>Puts a fashion into a place in which it helps, or empties the place.</summary>
    private static void PlaceHelper(Request request)
    {
        var slot = (byte)request.Argument(1, max: LastHelperPlace);
        var box = request.Player.Run.FashionBox;
        var fashionID = (int)request.RawArgument(2);
        if (fashionID != None && (!box.AsssistOpenFlag[slot] || OwnedFashion(request, 2).Key == box.UseFashionID
            || box.FashionChildInfoList.Find(new PlayerFashionChildInfo { FashionID = fashionID }) < 0))
            throw new Refusal(RefusalCode.Argument, $"fashion {fashionID} cannot help from place {slot}");
        // A fashion can only help in one place, so it leaves its old one.
        if (fashionID != None)
            box.RemoveAssistant(fashionID);
        box.AssistList.Set(slot, fashionID);
        request.Answer(GAME_BUILD_LIST_OPTION_USE_FASHION_ASSIST, slot, fashionID);
    }

    /// <summary>Refuses a purchase that would bring the player nothing.</summary>
    private static void CheckWorthBuying(Request request, int id, Fashion_fashion row)
    {
        var box = request.Player.Run.FashionBox;
        if (FindOwned(request, id) is not null
            && (row.QualityLevel < PromotedQuality || box.FashionBuyFlag[id]
                || box.FashionChildInfoList.Find(new PlayerFashionChildInfo { FashionID = id }) >= 0))
            throw new Refusal(RefusalCode.Taken, $"fashion {id} is the player's");
    }

    /// <summary>The fashion that a request names; it is refused when there is none.</summary>
    private static (int Id, Fashion_fashion Row) ReadFashion(Request request, byte argument)
    {
        var id = request.Argument(argument);
        var row = request.Server.Rules.Fashion_fashion.GetBeanById(id);
        return (id, row ?? throw new Refusal(RefusalCode.Closed, $"there is no fashion {id}"));
    }

    private static DGameKeyValue OwnedFashion(Request request, byte argument) =>
        FindOwned(request, request.Argument(argument))
            ?? throw new Refusal(RefusalCode.NotDone, $"fashion {request.RawArgument(argument)} is not the player's");

    private static DGameKeyValue? FindOwned(Request request, int id) =>
        request.Player.Run.FashionBox.FashionList.FirstOrNull(fashion => fashion.Key == id);
}
