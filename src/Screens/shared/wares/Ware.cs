using ClientLogic.Common.ConfigBase;

namespace Screens.Shared;

/// <summary>Something on sale, and where the player stands with it. It looks at the tables and his records at each question, so it never grows old.</summary>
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
    public virtual int Effect => 0;

    /// <summary>How many times its price it is worth, as a sticker says from 2 on.</summary>
    public virtual int Multiple => 0;

    public abstract PriceTag Price { get; }

    public abstract IReadOnlyList<LocalSave.RewardData> Rewards { get; }

    /// <summary>What comes with any payment, as glow cubes.</summary>
    public virtual DBCKeyValue[]? Other => null;

    /// <summary>How many more the player can buy; null where there is no limit.</summary>
    public abstract int? Left { get; }

    /// <summary>Below 1 when it is gone.</summary>
    public abstract int SecondsLeft { get; }

    /// <summary>There is nothing in it that the player could still use.</summary>
    public virtual bool IsOwned => false;

    public bool CanBuy => Left != 0 && !IsOwned && SecondsLeft > 0;

    protected static LocalSave Save => LocalSave.Instance;

    /// <summary>What is asked before money of the game is taken; null to take it at once.</summary>
    protected virtual string? Question => null;

    /// <summary>Orders it, or leads who is short of diamonds to where they are sold.</summary>
    /// <param name="leave">Closes the window that would lie over the shop.</param>
    /// <param name="layer">Over which windows a question lies.</param>
    /// <param name="ordered">Told once the order has gone out.</param>
    public void Buy(Action? leave = null, int layer = -1, Action? ordered = null)
    {
        if (!CanBuy)
            return;
        if (Price.IsShort)
            ShopWay.AskRecharge(leave, layer);
        else if (Question is { } question)
            WindowUI.ShowWindow(WindowID.WindowID_PopWindow, new PopWindowProxy(new() { title = Text("UICommon_Tip"), content = question, LayerNum = layer, callback = Send }));
        else
            Send();

        void Send()
        {
            Order();
            ordered?.Invoke();
        }
    }

    protected abstract void Order();

    /// <summary>A row says with 0 or 255 that there is no limit.</summary>
    protected static int? LeftOf(int limit, int bought) => limit is 0 or byte.MaxValue ? null : Math.Max(0, limit - bought);
}
