namespace ClientLogic.Logic;

/// <summary>Life is kept in bars: one that shrinks, and full ones in store.</summary>
public abstract partial class ClientObj
{
    private int curHP;
    private int maxHP;
    private int storeHP;
    private int maxStoreHP;

    public int GetCurHP() => curHP;

    public void SetCurHP(int hp) => curHP = hp;

    public int GetMaxHP() => maxHP;

    public void SetMaxHP(int max_hp) => maxHP = max_hp;

    public int GetStoreHP() => storeHP;

    public void SetStoreHP(int store_hp) => storeHP = store_hp;

    public int GetMaxStoreHP() => maxStoreHP;

    public void SetMaxStoreHP(int max_store_hp) => maxStoreHP = max_store_hp;

    public long GetRealHP() => (long)Math.Max(storeHP, 0) * maxHP + curHP;

    public long GetRealMaxHP() => (long)Math.Max(maxStoreHP, 0) * maxHP + maxHP;

    public float GetHPPct() => GetRealMaxHP() is > 0 and var max ? (float)((double)GetRealHP() / max) : 0;

    public bool IsDie() => GetRealHP() < 1;
}
