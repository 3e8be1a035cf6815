using ClientLogic.Common.ConfigBase;

namespace Screens.Shared;

/// <summary>
/// Something on sale, and whether the player can buy it. All properties are read from the tables and the player's records each time, so
/// they are always up to date.
/// </summary>
public abstract class Ware
{
    protected const byte InGameMoney = 1;

    public abstract string Name { get; }

    /// <summary>A line about the ware; empty for none.</summary>
    public virtual string Tip => "";

    public virtual string? Icon => null;

    /// <summary>The picture behind the ware; null to leave it out.</summary>
    public virtual string? Background => null;

    /// <summary>The effect around the ware; 0 for none.</summary>
    [IdOf("Fx_fx")] public virtual int Effect => 0;

    /// <summary>How many times its price the ware is worth. From 2 on, a sticker says so.</summary>
    public virtual int Multiple => 0;

    /// <summary>What that sticker says.</summary>
    public virtual string MultipleText => Text("%s1倍超值", Multiple);

    public abstract PriceTag Price { get; }

    /// <summary>Whether a tag on the button says that the price has fallen.</summary>
    public virtual bool HasFallenPrice => false;

    public abstract IReadOnlyList<LocalSave.RewardData> Rewards { get; }

    /// <summary>What the player gets for the payment itself, besides the rewards, such as glow cubes.</summary>
    public virtual DBCKeyValue[]? ExtraRewards => null;

    /// <summary>How many more the player can buy; null where there is no limit.</summary>
    public abstract int? PurchasesLeft { get; }

    /// <summary>Seconds until the sale ends; below 1 when it is over.</summary>
    public abstract int SecondsLeft { get; }

    /// <summary>Says how often the ware can still be bought; empty if there is no limit.</summary>
    public virtual string LimitText => PurchasesLeft is { } left ? Text("可购买数量：%s1", left) : "";

    /// <summary>The text on the button when no more can be bought.</summary>
    public virtual string SoldOutText => Text("已购买");

    /// <summary>Whether the player already has everything in the ware, and cannot use it a second time.</summary>
    public virtual bool IsOwned => false;

    public bool CanBuy => PurchasesLeft != 0 && !IsOwned && SecondsLeft > 0;

    /// <summary>Whether others that are sold beside it can no longer be bought once it is.</summary>
    public virtual bool ExcludesOthers => false;

    /// <summary>Whether the player has to make room in his bag first. Of other wares, what does not fit comes by letter.</summary>
    protected virtual bool NeedsRoom => false;

    /// <summary>The question before the player pays in a currency of the game; null to take the price without a question.</summary>
    protected virtual string? Question => null;

    /// <summary>Writes how long the ware is still on sale.</summary>
    public virtual string TimeText(int seconds) => Amounts.TimeLeft(seconds, isShort: true);

    /// <summary>Orders the ware. A player who has too little is led to where diamonds are sold.</summary>
    /// <param name="closeWindow">Closes the window that would cover the shop.</param>
    /// <param name="onOrdered">Called once the order has gone out.</param>
    public void Buy(Action? closeWindow = null, Action? onOrdered = null)
    {
        if (!CanBuy || (NeedsRoom && !BagRoom.CheckFor(Rewards)))
            return;
        if (Price.IsTooHigh)
            OnTooLittle(closeWindow);
        else if (Question is { } question)
            Ask(question, Send);
        else
            Send();

        void Send()
        {
            Order();
            onOrdered?.Invoke();
        }
    }

    protected abstract void Order();

    /// <summary>Called when the player cannot pay the price.</summary>
    protected virtual void OnTooLittle(Action? leave) => ShopWay.AskRecharge(leave, question: "当前珍珠不足，是否前往充值？");

    protected virtual void Ask(string question, Action placeOrder) =>
        WindowUI.Ask(new() { content = question, callback = placeOrder });

    /// <summary>Writes how often the player has bought the ware, and how often he can buy it in all.</summary>
    protected static string CountText(int bought, int limit)
    {
        var count = $"{Math.Min(bought, limit)}/{limit}";
        return LanguageManager.Instance.IsNeedRightToLeft ? count + Text("购买次数：") : Text("购买次数：") + count;
    }

    /// <summary>How many more the player can buy; null if there is no limit, for which tables write 255.</summary>
    protected static int? PurchasesLeftOf(int limit, int bought) => limit == byte.MaxValue ? null : Math.Max(0, limit - bought);
}
