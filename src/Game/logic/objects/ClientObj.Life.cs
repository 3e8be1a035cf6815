namespace ClientLogic.Logic;

/// <summary>The object's life is kept in bars: one that shrinks, and full ones in store.</summary>
public abstract partial class ClientObj
{
    private int currentHP;
    private int maxHP;
    private int storeHP;
    private int maxStoreHP;

    public long GetRealHP() => (long)Math.Max(storeHP, 0) * maxHP + currentHP;

    public long GetRealMaxHP() => (long)Math.Max(maxStoreHP, 0) * maxHP + maxHP;
}
