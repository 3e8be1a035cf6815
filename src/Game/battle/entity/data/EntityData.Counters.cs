namespace Game.Battle;

/// <summary>What skills add to a fighter while they are installed, and take back afterwards.</summary>
public sealed partial class EntityData
{
    private readonly int[] mBoundaryCountArray = new int[4];
    private int mFrontShield, mLight45, mThunder, mThunderFire, mGodSpear, mMoreGodSpear, mSawtooth, mBoundary, mBrokenBullet, mOnlyDemon;
    private int mThreeThunder;
    private float mDoubleThunder, mBigThunder, mBigSawtooth, mMoreSawtooth, mWaterDrop;
    private float mShieldValueIncRatio, mAllDmgShieldValueIncRatio, mInitDamageValueIncRatio;

    /// <summary>Extra damage against whoever carries a buff, by its id.</summary>
    public Dictionary<int, float> TargetHaveBuff_AddMoreAttackDic => field ??= [];

    public float HP2AttackRatio { get; private set; }

    /// <summary>Seconds between two hits that it can take.</summary>
    public float HittedInterval { get; set; }

    public int TurnTableCount { get; private set; }

    public void AddTargetBuffID2MoreAttack(int buffID, float hitratio) =>
        TargetHaveBuff_AddMoreAttackDic[buffID] = TargetHaveBuff_AddMoreAttackDic.GetValueOrDefault(buffID) + hitratio;

    public void Modify_HP2Attack(float value) => HP2AttackRatio += value;

    public void Modify_HittedInterval(float value) => HittedInterval += value;

    public void Modify_TurnTableCount(int value) => TurnTableCount += value;

    public void Modify_FrontShield(int count) => mFrontShield += count;

    public bool GetFrontShield() => mFrontShield > 0;

    public void Modify_Light45(int count) => mLight45 += count;

    public bool GetLight45() => mLight45 > 0;

    public void Modify_Thunder(int count) => mThunder += count;

    public bool GetThunder() => mThunder > 0;

    public void Modify_ThunderFire(int count) => mThunderFire += count;

    public bool GetThunderFire() => mThunderFire > 0;

    public void Modify_GodSpear(int count) => mGodSpear += count;

    public void Modify_MoreGodSpear(int count) => mMoreGodSpear += count;

    public void Modify_Sawtooth(int count) => mSawtooth += count;

    public bool GetSawtooth() => mSawtooth > 0;

    public void Modify_Boundary(int count) => mBoundary += count;

    public bool GetBoundary() => mBoundary > 0;

    public void Modify_BrokenBullet(int count) => mBrokenBullet += count;

    public bool GetBrokenBullet() => mBrokenBullet > 0;

    public void Modify_OnlyDemon(int count) => mOnlyDemon += count;

    public void Modify_DoubleThunder(float ratio) => mDoubleThunder += ratio;

    public float GetDoubleThunder() => mDoubleThunder;

    public void Modify_ThreeThunder(int count) => mThreeThunder += count;

    public int GetThreeThunder() => mThreeThunder;

    public void Modify_BigThunder(float ratio) => mBigThunder += ratio;

    public float GetBigThunder() => mBigThunder;

    public void Modify_BigSawtooth(float ratio) => mBigSawtooth += ratio;

    public float GetBigSawtooth() => mBigSawtooth;

    public void Modify_MoreSawtooth(float ratio) => mMoreSawtooth += ratio;

    public float GetMoreSawtooth() => mMoreSawtooth;

    public void Modify_WaterDrop(float ratio) => mWaterDrop += ratio;

    public float GetWaterDrop() => mWaterDrop;

    public void Modify_ShieldValueIncRatio(float ratio) => mShieldValueIncRatio += ratio;

    public float GetShieldValueIncRatio() => mShieldValueIncRatio;

    public void Modify_AllDmgShieldValueIncRatio(float ratio) => mAllDmgShieldValueIncRatio += ratio;

    public float GetAllDmgShieldValueIncRatio() => mAllDmgShieldValueIncRatio;

    public void Modify_InitDamageValueIncRatio(float ratio) => mInitDamageValueIncRatio += ratio;

    public float GetInitDamageValueIncRatio() => mInitDamageValueIncRatio;

    /// <summary>Areas of four kinds in which the fighter stands.</summary>
    public void Modify_BoundaryCount(int type, int count) => mBoundaryCountArray[type] += count;

    public int GetBoundaryCount(int type) => mBoundaryCountArray[type];

    public int ProtectCount { get; private set; }

    public void Modify_Protect(int count) => ProtectCount += count;

    public int GetProtectCount() => ProtectCount;
}
