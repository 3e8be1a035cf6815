using ClientLogic.Common.ConfigBase;

namespace Screens.Shared;

/// <summary>
/// Something on sale, and where the player stands with it. It looks at the tables and his records at each question, so it never
/// grows old.
/// </summary>
public abstract class Ware
{
    protected const byte InGameMoney = 1;

    public abstract string Name { get; }

    /// <summary>A line about it; empty for none.</summary>
    public virtual string Tip => "";

    public virtual string? Icon => null;

    /// <summary>The picture behind it; null for none of its own.</summary>
    public virtual string? Background => null;

    /// <summary>What shines around it; 0 for nothing.</summary>
    [IdOf("Fx_fx")] public virtual int Effect => 0;

    /// <summary>How many times its price it is worth, as a sticker says from 2 on.</summary>
    public virtual int Multiple => 0;

    public abstract PriceTag Price { get; }

    public abstract IReadOnlyList<LocalSave.RewardData> Rewards { get; }

    /// <summary>What comes with any payment beside the rewards, as glow cubes do.</summary>
    public virtual DBCKeyValue[]? ExtraRewards => null;

    /// <summary>How many more the player can buy; null where there is no limit.</summary>
    public abstract int? PurchasesLeft { get; }

    /// <summary>How long it can still be had; below 1 when it is gone.</summary>
    public abstract int SecondsLeft { get; }

    /// <summary>How often it can be had; empty where there is no limit.</summary>
    public virtual string LimitText => PurchasesLeft is { } left ? Text("可购买数量：%s1", left) : "";

    /// <summary>What the button says when no more can be had.</summary>
    public virtual string SoldOutText => Text("已购买");

    /// <summary>Whether there is nothing in it that the player could still use.</summary>
    public virtual bool IsOwned => false;

    /// <summary>Whether the money in it flies to the purse when it comes.</summary>
    public virtual bool FliesToPurse => false;

    public bool CanBuy => PurchasesLeft != 0 && !IsOwned && SecondsLeft > 0;

    /// <summary>What is asked before money of the game is taken; null to take it at once.</summary>
    protected virtual string? Question => null;

    /// <summary>How long it can be had.</summary>
    public virtual string TimeText(int seconds) => Amounts.TimeLeft(seconds, isShort: true);

    /// <summary>Orders it, or leads who is short of diamonds to where they are sold.</summary>
    /// <param name="closeWindow">Closes the window that would lie over the shop.</param>
    /// <param name="onOrdered">Called once the order has gone out.</param>
    public void Buy(Action? closeWindow = null, Action? onOrdered = null)
    {
        if (!CanBuy || !BagRoom.CheckFor(Rewards))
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

    /// <summary>Called when the player has too little for it.</summary>
    protected virtual void OnTooLittle(Action? leave) => ShopWay.AskRecharge(leave, question: "当前珍珠不足，是否前往充值？");

    protected virtual void Ask(string question, Action placeOrder) =>
        WindowUI.Ask(new() { content = question, callback = placeOrder });

    /// <summary>How many of it the player has bought, and of how many.</summary>
    protected static string CountText(int bought, int limit)
    {
        var count = $"{Math.Min(bought, limit)}/{limit}";
        return LanguageManager.Instance.IsNeedRightToLeft ? count + Text("购买次数：") : Text("购买次数：") + count;
    }

    /// <summary>A row says with 0 or 255 that there is no limit.</summary>
    protected static int? PurchasesLeftOf(int limit, int bought) => limit is 0 or byte.MaxValue ? null : Math.Max(0, limit - bought);
}
