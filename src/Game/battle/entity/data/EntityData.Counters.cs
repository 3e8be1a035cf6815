namespace Game.Battle;

/// <summary>Counters and factors that skills raise while they are installed, and lower again at their end.</summary>
public sealed partial class EntityData
{
    private readonly int[] boundaryCountArray = new int[4];

    // How many skills switch each of these on
    private int frontShield, light45, thunder, thunderFire, godSpear, moreGodSpear, sawtooth, boundary, brokenBullet, onlyDemon;

    // The sums of what skills add to each of these
    private int threeThunder;
    private float doubleThunder, bigThunder, bigSawtooth, moreSawtooth, waterDrop;
    private float shieldValueIncRatio, allDamageShieldValueIncRatio, initDamageValueIncRatio;

    /// <summary>Extra damage against fighters that have a buff, by the buff's id.</summary>
    public Dictionary<int, float> TargetHaveBuff_AddMoreAttackDic => field ??= [];

    /// <summary>How much harder the fighter hits while it is badly hurt: 0.2 is a fifth.</summary>
    public float HP2AttackRatio { get; private set; }

    /// <summary>Seconds between two hits that it can take.</summary>
    public float HittedInterval { get; set; }

    /// <summary>How many more times the player may turn a wheel of prizes.</summary>
    public int TurnTableCount { get; private set; }

    /// <summary>How many buffs are there that each protect the fighter from one hit.</summary>
    public int ProtectCount { get; private set; }

    public void AddTargetBuffID2MoreAttack(int buffID, float hitRatio) =>
        TargetHaveBuff_AddMoreAttackDic[buffID] = TargetHaveBuff_AddMoreAttackDic.GetValueOrDefault(buffID) + hitRatio;

    public void Modify_HP2Attack(float value) => HP2AttackRatio += value;

    public void Modify_HittedInterval(float value) => HittedInterval += value;

    public void Modify_TurnTableCount(int value) => TurnTableCount += value;

    public void Modify_FrontShield(int count) => frontShield += count;

    public bool GetFrontShield() => frontShield > 0;

    public void Modify_Light45(int count) => light45 += count;

    public bool GetLight45() => light45 > 0;

    public void Modify_Thunder(int count) => thunder += count;

    public bool GetThunder() => thunder > 0;

    public void Modify_ThunderFire(int count) => thunderFire += count;

    public bool GetThunderFire() => thunderFire > 0;

    public void Modify_GodSpear(int count) => godSpear += count;

    public void Modify_MoreGodSpear(int count) => moreGodSpear += count;

    public void Modify_Sawtooth(int count) => sawtooth += count;

    public bool GetSawtooth() => sawtooth > 0;

    public void Modify_Boundary(int count) => boundary += count;

    public bool GetBoundary() => boundary > 0;

    public void Modify_BrokenBullet(int count) => brokenBullet += count;

    public bool GetBrokenBullet() => brokenBullet > 0;

    public void Modify_OnlyDemon(int count) => onlyDemon += count;

    public void Modify_DoubleThunder(float ratio) => doubleThunder += ratio;

    public float GetDoubleThunder() => doubleThunder;

    public void Modify_ThreeThunder(int count) => threeThunder += count;

    public int GetThreeThunder() => threeThunder;

    public void Modify_BigThunder(float ratio) => bigThunder += ratio;

    public float GetBigThunder() => bigThunder;

    public void Modify_BigSawtooth(float ratio) => bigSawtooth += ratio;

    public float GetBigSawtooth() => bigSawtooth;

    public void Modify_MoreSawtooth(float ratio) => moreSawtooth += ratio;

    public float GetMoreSawtooth() => moreSawtooth;

    public void Modify_WaterDrop(float ratio) => waterDrop += ratio;

    public float GetWaterDrop() => waterDrop;

    public void Modify_ShieldValueIncRatio(float ratio) => shieldValueIncRatio += ratio;

    public float GetShieldValueIncRatio() => shieldValueIncRatio;

    public void Modify_AllDmgShieldValueIncRatio(float ratio) => allDamageShieldValueIncRatio += ratio;

    public float GetAllDmgShieldValueIncRatio() => allDamageShieldValueIncRatio;

    public void Modify_InitDamageValueIncRatio(float ratio) => initDamageValueIncRatio += ratio;

    public float GetInitDamageValueIncRatio() => initDamageValueIncRatio;

    /// <summary>Counts the areas of one of four kinds in which the fighter stands.</summary>
    public void Modify_BoundaryCount(int type, int count) => boundaryCountArray[type] += count;

    public int GetBoundaryCount(int type) => boundaryCountArray[type];

    public void Modify_Protect(int count) => ProtectCount += count;

    public int GetProtectCount() => ProtectCount;
}
