namespace ClientLogic.Data;

public sealed partial class MemberRealInfo
{
    public long GetRealHP() => (long)MaxHP * Math.Max(StoreNum, 0) + HP;

    public long GetRealMaxHP() => (long)Math.Max(MaxStoreNum, 0) * MaxHP + MaxHP;

    public float GetHPPct() => (float)(GetRealHP() / (double)GetRealMaxHP());
}
