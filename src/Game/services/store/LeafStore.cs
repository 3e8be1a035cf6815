using ClientLogic.NetPacket;
using Game.Save;
using Game.Ui;
using LuaInterfaces;
using static Game.Services.GameTexts;

namespace Game.Services;

/// <summary>
/// Stands in for the store of a platform, which asks the player before he pays. Here he pays with market leaves, not with money.
/// </summary>
public static class LeafStore
{
    /// <summary>How many leaves each day brings, and how many a player can have after that.</summary>
    public const int LeavesPerDay = 7, MaxLeaves = 100;

    private const byte StallService = 250, PlaceOrder = 2;

    /// <summary>Whether the player would lose leaves of the next day, because he already has so many.</summary>
    public static bool IsPurseFull => LocalSave.Instance.CustomData[PlayerSlot.Leaves] > MaxLeaves - LeavesPerDay;

    /// <summary>
    /// Takes the price of an order, when the server has said what it costs and how many leaves the player has. He is only asked before he
    /// spends more than a day brings back, or more than half of his leaves.
    /// </summary>
    public static void AskForPayment(PDNpcService order)
    {
        const int argumentCount = 7;
        if (order.ServiceType != StallService || order.CmdArg.GetSize() < argumentCount)
            return;

        // The packet is used again for other messages, so its numbers are copied. The first five say what is ordered.
        var args = order.CmdArg.ToArray()[..argumentCount];
        var orderNumber = order.CmdStrArg.GetString();
        var price = args[5];
        var leaves = args[6];
        var isEnough = price <= leaves;
        var isSmall = price <= LeavesPerDay && price * 2 <= leaves;
        if (isSmall)
        {
            PayOrder();
            return;
        }

        if (ServerWait.HasPlayerLeft)
        {
            ForgetGoods();
            return;
        }

        WindowUI.Ask(new()
        {
            title = Text("叶子市集"),
            content = isEnough ? Text("叶子市集_询问", price, leaves) : Text("叶子市集_不够", price, leaves),
            isShowCanel = isEnough,
            callback = isEnough ? PayOrder : ForgetGoods,
            canelcallback = ForgetGoods,
        });

        void PayOrder() => LocalSave.Instance.Purse.ShowGains(() =>
            BaseInterface.SendNpcServiceCmd(StallService, PlaceOrder, args[0], args[1], args[2], args[3], args[4], orderNumber));

        // What the order would have brought must not fly in place of the next gain.
        static void ForgetGoods() => LocalSave.Instance.Purse.ForgetAwaited();
    }
}
