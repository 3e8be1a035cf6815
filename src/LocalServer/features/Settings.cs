using ClientLogic.Data;
using TableTool;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;
using Command = ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>The numbers that the client keeps on the server, and the player's name.</summary>
internal static class Settings
{
    private const int NothingToRefund = 0;
    private const int RenamePrice = 100;

    public static void Register(HandlerTable on)
    {
        on.Command(Command.CMD_UPDATE_CUSTOM_DATA, request => WriteSlot(request, on));
        on.Command(Command.CMD_UPDATE_PLAEYR_KEY_VALUELIST_DATA, WriteKeyValue);
        on.Command(Command.CMD_UPDATE_MONEY, Spend);
        on.Command(Command.CMD_NOTIFY_QUIT, static _ => { });
        on.Command(Command.CMD_LOAD_DBC_CONFIG_DATA, static _ => { }); // the tables have no corrections
        on.Command(Command.CMD_QUERY_REFUND, request => request.Answer(Result.CMD_QUERY_REFUND, NothingToRefund));
        on.Command(GAME_BUILD_LIST_OPTION_SDK_RECORD, request =>
        {
            var account = request.Argument(1, max: 2);
            request.Player.Run.SdkRecord.RecordFlag[account] = true;
            request.Answer(GAME_BUILD_LIST_OPTION_SDK_RECORD, account);
        });

        // The first name is free: a new character is called after its account.
        on.Command(Command.CMD_RENAME, request =>
        {
            var name = Names.Check(request.Text);
            // A client that has missed the answer asks again. The player has paid by then.
            if (name != request.Player.Name || request.Player.Progress.Renames == 0)
                Rename(request, name);
            request.Player.Settings.CustomData[PlayerSlot.HasName] = 1;
            request.Answer(Result.CMD_UPDATE_CUSTOM_DATA, PlayerSlot.HasName, 1, 0);
            request.AnswerText(Result.CMD_RE_CHAR_NAME, name);
        });
    }

    /// <summary>
    /// Notes whether the hero has a name of his own, and not that of the account. The old note can be missing, as a damaged record loses
    /// it but not the name, or wrong, as earlier versions noted a name before it was given.
    /// </summary>
    public static void PrepareEntry(Character player, string account)
    {
        var isCalledLikeAccount = player.Name.Equals(account, StringComparison.OrdinalIgnoreCase);
        var isNamed = !isCalledLikeAccount || player.Progress.Renames > 0;
        player.Settings.CustomData[PlayerSlot.HasName] = isNamed ? 1 : 0;
    }

    /// <summary>
    /// Writes a number into a slot. For some slots a rule decides about the value, and all others are written as the client asks.
    /// </summary>
    private static void WriteSlot(Request request, HandlerTable on)
    {
        var values = request.Player.Settings.CustomData;
        var isOfDay = request.Player.Settings.CustomDataFlag;
        var slot = request.Argument(0, max: values.GetSize() - 1);
        var askedValue = request.Argument(1, min: int.MinValue);
        var isForDay = request.FlagArgument(2);
        var rule = on.RuleOf(slot);
        values[slot] = rule is null ? askedValue : rule.Decide(request, askedValue);
        isOfDay[slot] = rule?.IsDaily ?? isForDay;
        request.Answer(Result.CMD_UPDATE_CUSTOM_DATA, slot, values[slot], isOfDay[slot] ? 1 : 0);
    }

    /// <summary>Writes a number into one of the lists that the client keeps under keys.</summary>
    private static void WriteKeyValue(Request request)
    {
        var lists = request.Player.KeyValues.DataList;
        var type = request.Argument(0, max: lists.GetMaxNum() - 1);
        var key = request.Argument(1);
        var index = (byte)request.Argument(2, max: 4);
        var value = request.Argument(3, min: int.MinValue);
        while (lists.GetSize() <= type)
            lists.Update(lists.GetSize(), new DCustomDataKey());
        var entries = lists[type].KeyList;
        var slot = entries.Find(new DCustomDataValue { Key = key });
        if (slot < 0)
            slot = entries.Add(new DCustomDataValue { Key = key });
        if (slot < 0)
            throw new Refusal(RefusalCode.Argument, $"list {type} is full");
        entries[slot].ValueList.Set(index, value);
        request.Answer(Result.CMD_UPDATE_PLAEYR_KEY_VALUELIST_DATA, type, key, index, value, slot);
    }

    /// <summary>Takes an amount of a currency. The client cannot add any: then it only gets the real amount.</summary>
    private static void Spend(Request request)
    {
        var currency = request.Argument(0, min: 1, max: CurrencyHelper.CharCurrencyNum - 1);
        var change = request.Argument(1, min: -int.MaxValue);
        if (change < 0)
            Bargains.TakePayment(request, currency, -change);
        else
            request.SendAmount(currency);
    }

    private static void Rename(Request request, string name)
    {
        var isForCard = request.RawArgument(0) == 1;
        if (isForCard)
            Goods.Take(request, request.Server.Constant(Tuning.RenameCard), 1);
        else
        {
            if (request.Player.Progress.Renames > 0)
                request.Pay(Currency.Diamonds, RenamePrice);
            request.Player.Progress.Renames++;
        }

        if (!request.Server.Characters.Rename(request.Player, name))
            throw new Refusal(RefusalCode.NameTaken, $"another character is called {name}");
    }
}
