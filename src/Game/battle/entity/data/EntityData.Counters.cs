// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
/// <summary>What skills add to a fighter while they are installed, and take back afterwards.</summary>
public sealed partial class EntityData
{
    /// <summary>Extra damage against whoever carries a buff, by its id.</summary>
    public Dictionary<int, float> TargetHaveBuff_AddMoreAttackDic => throw new System.NotImplementedException();
    public float HP2AttackRatio { get; private set; } = default !;
    /// <summary>Seconds between two hits that it can take.</summary>
    public float HittedInterval { get; set; } = default !;
    public int TurnTableCount { get; private set; } = default !;

    public void AddTargetBuffID2MoreAttack(int buffID, float hitratio) => throw new System.NotImplementedException();
    public void Modify_HP2Attack(float value) => throw new System.NotImplementedException();
    public void Modify_HittedInterval(float value) => throw new System.NotImplementedException();
    public void Modify_TurnTableCount(int value) => throw new System.NotImplementedException();
    public void Modify_FrontShield(int count) => throw new System.NotImplementedException();
    public bool GetFrontShield() => throw new System.NotImplementedException();
    public void Modify_Light45(int count) => throw new System.NotImplementedException();
    public bool GetLight45() => throw new System.NotImplementedException();
    public void Modify_Thunder(int count) => throw new System.NotImplementedException();
    public bool GetThunder() => throw new System.NotImplementedException();
    public void Modify_ThunderFire(int count) => throw new System.NotImplementedException();
    public bool GetThunderFire() => throw new System.NotImplementedException();
    public void Modify_GodSpear(int count) => throw new System.NotImplementedException();
    public bool GetGodSpear() => throw new System.NotImplementedException();
    public void Modify_MoreGodSpear(int count) => throw new System.NotImplementedException();
    public bool GetMoreGodSpear() => throw new System.NotImplementedException();
    public void Modify_Sawtooth(int count) => throw new System.NotImplementedException();
    public bool GetSawtooth() => throw new System.NotImplementedException();
    public void Modify_Boundary(int count) => throw new System.NotImplementedException();
    public bool GetBoundary() => throw new System.NotImplementedException();
    public void Modify_BrokenBullet(int count) => throw new System.NotImplementedException();
    public bool GetBrokenBullet() => throw new System.NotImplementedException();
    public void Modify_OnlyDemon(int count) => throw new System.NotImplementedException();
    public bool GetOnlyDemon() => throw new System.NotImplementedException();
    public void Modify_DoubleThunder(float ratio) => throw new System.NotImplementedException();
    public float GetDoubleThunder() => throw new System.NotImplementedException();
    public void Modify_ThreeThunder(int count) => throw new System.NotImplementedException();
    public int GetThreeThunder() => throw new System.NotImplementedException();
    public void Modify_BigThunder(float ratio) => throw new System.NotImplementedException();
    public float GetBigThunder() => throw new System.NotImplementedException();
    public void Modify_BigSawtooth(float ratio) => throw new System.NotImplementedException();
    public float GetBigSawtooth() => throw new System.NotImplementedException();
    public void Modify_MoreSawtooth(float ratio) => throw new System.NotImplementedException();
    public float GetMoreSawtooth() => throw new System.NotImplementedException();
    public void Modify_WaterDrop(float ratio) => throw new System.NotImplementedException();
    public float GetWaterDrop() => throw new System.NotImplementedException();
    public void Modify_ShieldValueIncRatio(float ratio) => throw new System.NotImplementedException();
    public float GetShieldValueIncRatio() => throw new System.NotImplementedException();
    public void Modify_AllDmgShieldValueIncRatio(float ratio) => throw new System.NotImplementedException();
    public float GetAllDmgShieldValueIncRatio() => throw new System.NotImplementedException();
    public void Modify_InitDamageValueIncRatio(float ratio) => throw new System.NotImplementedException();
    public float GetInitDamageValueIncRatio() => throw new System.NotImplementedException();
    /// <summary>Areas of four kinds in which the fighter stands.</summary>
    public void Modify_BoundaryCount(int type, int count) => throw new System.NotImplementedException();
    public int GetBoundaryCount(int type) => throw new System.NotImplementedException();
    public int GetAllBoundaryCount() => throw new System.NotImplementedException();
    public int ProtectCount { get; private set; } = default !;
    public int ProtectBuffId { get; private set; } = default !;

    public void Modify_Protect(int count) => throw new System.NotImplementedException();
    public int GetProtectCount() => throw new System.NotImplementedException();
    public void SetProtectBuff(int id) => throw new System.NotImplementedException();
    public int GetProtectBuff() => throw new System.NotImplementedException();
}
