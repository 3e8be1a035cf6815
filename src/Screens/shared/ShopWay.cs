using Game.App;

namespace Screens.Shared;

/// <summary>The way to the shop, for a player who has too little of something.</summary>
public static class ShopWay
{
    /// <summary>Offers to go where diamonds are sold.</summary>
    /// <param name="beforeLeaving">Closes what would lie over the shop.</param>
    public static void AskRecharge(Action? beforeLeaving = null, string question = "是否前往充值？")
    {
        if (Save.IsShowCharge())
            WindowUI.Ask(new() { content = Text(question), callback = beforeLeaving + GoToDiamondShop });
        else
            GoToDiamondShop();
    }

    /// <summary>Asks before it takes a price. A player who has too little is offered what is short, or the way to the shop.</summary>
    /// <param name="question">A text id; the price fills it.</param>
    /// <param name="beforeLeaving">Closes what would lie over the shop.</param>
    public static void AskToPay(List<LocalSave.RewardData> price, string question, Action onPaid, Action? beforeLeaving = null)
    {
        if (Save.Missing(price).Count > 0)
            Purchase.RunWhenCovered(price, onPaid, () => AskRecharge(beforeLeaving, question: "当前珍珠不足，是否前往充值？"));
        else
            WindowUI.Ask(new() { content = Text(question, Prices.Write(price)), callback = onPaid });
    }

    /// <summary>Leads to where diamonds are sold. Where nothing is sold for money, it only says that diamonds are short.</summary>
    public static void GoToDiamondShop()
    {
        if (Save.IsShowCharge())
            Notice.Send(NotifyConst.MainUI.MainUI_GotoShop, "ShopOneDiamond");
        else
            TipsUIManager.Instance.Show(ETips.Tips_DiamondNotEnough);
    }
}
