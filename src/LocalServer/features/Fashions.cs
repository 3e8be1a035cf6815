using ClientLogic.Data;
using ClientLogic.GameCommon;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace LocalServer;

/// <summary>Fashions, which the player buys, wears and raises. In some further places a fashion also helps without being worn.</summary>
internal static class Fashions
{
    private const int ForLeaves = 0, ForCurrency = 1; // PayTypes
    private const int Promoted = 2; // the stage of a promoted fashion; a new one is at the first stage
    private const int None = -1;
    private const int VillageClothes = 1;

    /// <summary>The last of the places from which outfits help.</summary>
    private const int LastHelper = 7;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_FASHION_BUY, Buy);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_USE_FASHION, Wear);
        on.Command(GAME_BUILD_LIST_OPTION_BUILD_FASHON_LEVEL_UP, Raise);
        on.Command(GAME_BUILD_LIST_OPTION_FASHION_LEVEL_UP_QUALITY, Promote);
        on.Command(GAME_BUILD_LIST_OPTION_UNLOCK_FASHION_ASSIST, OpenPlace);
        on.Command(GAME_BUILD_LIST_OPTION_USE_FASHION_ASSIST, Help);
    }

    /// <summary>
    /// Gives every player the clothes of the village. It also corrects the stages of promoted fashions, which earlier versions counted
    /// differently.
    /// </summary>
    public static void Hand(Character player)
    {
        var box = player.Run.FashionBox;
        if (box.FashionList.Find(new DGameKeyValue { Key = VillageClothes }) < 0)
            box.FashionList.Add(new DGameKeyValue { Key = VillageClothes, Value = 1 });
        foreach (var promoted in box.FashionChildInfoList.AsSpan())
            promoted.Quality = Promoted;
    }

    /// <summary>The order for a fashion that is sold for leaves at the stall.</summary>
    public static StallOrder Order(Request r, long product)
    {
        if (product is < 0 or > int.MaxValue
            || r.Server.Rules.Fashion_fashion.GetBeanById((int)product) is not { IsOpen: 1, PayType: ForLeaves, PriceSet2: > 0 } row)
            throw new Refusal(RefusalCode.Closed, $"the stall has no outfit {product}");
        CheckNew(r, row.ID, row);
        return new((int)row.PriceSet2, row.OtherReward, buyer => Sell(buyer, row.ID, row));
    }

    /// <summary>Gives a fashion to the player. If he has it already, he gets the item that its promotion needs.</summary>
    public static void Sell(Request r, int id, Fashion_fashion row)
    {
        CheckNew(r, id, row);
        var box = r.Player.Run.FashionBox;
        var isMine = Find(r, id) is not null;
        if (isMine)
        {
            r.Bring(Rewards.Item, row.ItemID, 1);
            box.FashionBuyFlag[id] = true;
        }
        else
            box.FashionList.Add(new DGameKeyValue { Key = id, Value = 1 });
        r.Answer(GAME_BUILD_LIST_OPTION_BUILD_FASHION_BUY, 0, id, isMine ? 1 : 0);
    }

    /// <summary>Gives the player the fashion from a parcel that he has opened.</summary>
    public static void Unpack(Request r, int id)
    {
        if (r.Server.Rules.Fashion_fashion.GetBeanById(id) is not { } row || Find(r, id) is not null)
            throw new Refusal(RefusalCode.Taken, $"fashion {id} is the player's, or nobody's");
        Sell(r, id, row);
    }

    /// <summary>Sells a fashion for currencies of the game. Those for leaves are sold by <see cref="Order"/>.</summary>
    private static void Buy(Request r)
    {
        var (id, row) = Row(r, 2);
        if (row.PayType != ForCurrency)
            throw new Refusal(RefusalCode.Closed, $"fashion {id} is not sold for what the player earns");
        r.Pay(row.Prices.Costs());
        Sell(r, id, row);
    }

    private static void Wear(Request r)
    {
        var id = OwnedFashion(r, 2).Key;
        var isWorn = r.Flag(3);
        var variant = (byte)(r.Number(4, min: None, max: 1) & byte.MaxValue);
        var box = r.Player.Run.FashionBox;
        if (isWorn)
        {
            box.Wear(id, variant);
            Looks.Show(r, Looks.ShowsFashion);
        }
        else
            box.TakeOff();

        // The client notes this, too, when the answer comes. But the answer may be lost.
        r.Player.Settings.CustomData[(int)CUSTOM_DATA_LIST_DEFINE.IsWearFashion] = 1;
        r.Answer(GAME_BUILD_LIST_OPTION_BUILD_USE_FASHION, 0, id, isWorn ? 1 : 0, variant);
    }

    private static void Raise(Request r)
    {
        var fashion = OwnedFashion(r, 2);
        var row = Row(r, 2).Row;
        if (!row.LevelUpConsume.TryGetValue(fashion.Value, out var price) || fashion.Value >= r.Player.Progress.Level)
            throw new Refusal(RefusalCode.Highest, $"fashion {fashion.Key} cannot rise from level {fashion.Value}");
        r.Pay(price);
        fashion.Value++;
        r.Answer(GAME_BUILD_LIST_OPTION_BUILD_FASHON_LEVEL_UP, 0, fashion.Key, 0, 0, 0, fashion.Value);
    }

    private static void Promote(Request r)
    {
        var id = OwnedFashion(r, 1).Key;
        var row = Row(r, 1).Row;
        var list = r.Player.Run.FashionBox.FashionChildInfoList;
        if (list.Find(new PlayerFashionChildInfo { FashionID = id }) >= 0 || row.QualityLevel <= 1)
            throw new Refusal(RefusalCode.Highest, $"fashion {id} has no further stage");
        r.Pay(row.QualityCosts.Costs());
        list.Add(new PlayerFashionChildInfo { FashionID = id, Quality = Promoted });
        r.AnswerValues(GAME_BUILD_LIST_OPTION_FASHION_LEVEL_UP_QUALITY, id, Promoted);
    }

    /// <summary>Opens a place in which a fashion helps without being worn.</summary>
    private static void OpenPlace(Request r)
    {
        var slot = r.Number(1, max: LastHelper);
        var open = r.Player.Run.FashionBox.AsssistOpenFlag;
        var row = r.Server.Rules.Store.GetRow("FashionSlot", slot)
            ?? throw new Refusal(RefusalCode.Closed, $"there is no place {slot}");
        if (open[slot])
            throw new Refusal(RefusalCode.Taken, $"place {slot} is open");
        r.Pay(row.GetDBCList("MatCondSET").Costs());
        open[slot] = true;
        r.Answer(GAME_BUILD_LIST_OPTION_UNLOCK_FASHION_ASSIST, slot);
    }

    /// <summary>Puts a fashion into a place in which it helps, or empties the place.</summary>
    private static void Help(Request r)
    {
        var slot = (byte)r.Number(1, max: LastHelper);
        var box = r.Player.Run.FashionBox;
        var id = (int)r.Raw(2);
        if (id != None && (!box.AsssistOpenFlag[slot] || OwnedFashion(r, 2).Key == box.UseFashionID
            || box.FashionChildInfoList.Find(new PlayerFashionChildInfo { FashionID = id }) < 0))
            throw new Refusal(RefusalCode.Argument, $"fashion {id} cannot help from place {slot}");
        // It can only help in one place, and leaves its old one.
        if (id != None)
            box.StopHelp(id);
        box.AssistList.Set(slot, id);
        r.Answer(GAME_BUILD_LIST_OPTION_USE_FASHION_ASSIST, slot, id);
    }

    /// <summary>Refuses a purchase that would bring the player nothing.</summary>
    private static void CheckNew(Request r, int id, Fashion_fashion row)
    {
        var box = r.Player.Run.FashionBox;
        if (Find(r, id) is not null
            && (row.QualityLevel < Promoted || box.FashionBuyFlag[id]
                || box.FashionChildInfoList.Find(new PlayerFashionChildInfo { FashionID = id }) >= 0))
            throw new Refusal(RefusalCode.Taken, $"fashion {id} is the player's");
    }

    private static (int Id, Fashion_fashion Row) Row(Request r, byte argument)
    {
        var id = r.Number(argument);
        var row = r.Server.Rules.Fashion_fashion.GetBeanById(id);
        return (id, row ?? throw new Refusal(RefusalCode.Closed, $"there is no fashion {id}"));
    }

    private static DGameKeyValue OwnedFashion(Request r, byte argument) =>
        Find(r, r.Number(argument))
            ?? throw new Refusal(RefusalCode.NotDone, $"fashion {r.Raw(argument)} is not the player's");

    private static DGameKeyValue? Find(Request r, int id) =>
        r.Player.Run.FashionBox.FashionList.FirstOrNull(fashion => fashion.Key == id);
}
