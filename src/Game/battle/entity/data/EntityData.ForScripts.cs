/*
 * Answers questions about the fighter from counters, hit points, shields and pets that the rest of
 * the class keeps, and passes a few changes on. AddExp goes through expBar, while Reborn writes
 * the hit points directly, without the events that ChangeHP raises.
 */
namespace Game.Battle;

public sealed partial class EntityData
{
    /// <summary>
    /// The cast comes before the division, as whole numbers would give 0 for any wound: 30 of 40 is
    /// 0.75.
    /// </summary>
    public float CurrentHpPecent => (float)CurrentHP / MaxHP;

    /// <summary>
    /// A fighter without bullets gets 0, where the division of 0 by 0 would give NaN.
    /// </summary>
    public float GetBulletNumPercent() => MaxBulletNum == 0 ? 0 : (float)CurrentBulletNum / MaxBulletNum;

    public void ClearArgs() => sharedArgs.ClearArgs();

    /// <summary>
    /// The cast to long cuts the fraction off: a ratio of 0.25 at 1003 hit points gives 250.
    /// </summary>
    public float GetSuitOtherHurt() =>
        (long)(HeroArgs<float>("SkillAlone1021013", "hitratio") * (GameLogic.Self?.m_EntityData.CurrentHP ?? 0));

    /// <summary>A skill hits the harder the more the hero is hurt.</summary>
    public bool GetKill4100011Hurt(in HitStruct data, out float hurt)
    {
        var lost = GameLogic.Self?.m_EntityData is { } hero ? hero.MaxHP - hero.CurrentHP : 0;
        // A hero at 400 of 1000 with a ratio of 0.5 gives 300. An unhurt hero, no hero or no
        // source gives 0, and so false.
        hurt = lost * (data.source?.m_EntityData.GetArgs<float>("SkillAlone4100011", "hitratio") ?? 0);
        return hurt != 0;
    }

    public List<int> mBabySkillIds { get; } = [];

    public void AddBabyLearnSkillId(int skillID)
    {
        mBabySkillIds.Add(skillID);
        BabyUpdateSkillIds();
    }

    public void BabyUpdateSkillIds()
    {
        foreach (var baby in mBabies)
            baby.UpdateSkillIds();
    }

    public int BulletLineCount => bulletLineCount;

    public bool GetGodSpear() => godSpear > 0;

    public bool GetMoreGodSpear() => moreGodSpear > 0;

    public bool GetOnlyDemon() => onlyDemon > 0;

    public int GetAllBoundaryCount()
    {
        var all = 0;
        // A count below 0 is logged and left out, so that it can't lower the sum: 2, -1 and 3 give
        // 5.
        for (var type = 0; type < boundaryCountArray.Length; type++)
            if (boundaryCountArray[type] < 0)
                Debug.LogWarningFormat("BoundaryCount小于0  ID:{0}, Count:{1}", type, boundaryCountArray[type]);
            else
                all += boundaryCountArray[type];
        return all;
    }

    public int ProtectBuffId { get; private set; }

    public void SetProtectBuff(int id) => ProtectBuffId = id;

    public int GetProtectBuff() => ProtectBuffId;

    public void AddDeBuff(EElementType element)
    {
    }

    /// <summary>Whether an attribute text can ask for this.</summary>
    public static bool IsDeed(string name) => effects.ContainsKey(name);

    /// <summary>How many different elements there are.</summary>
    public int GetElementCount() => elementCounts.Count(count => count >= 1);

    public void AddExp(float exp)
    {
        // At the highest level the experience is dropped and no notice goes out.
        if (IsMaxLevel())
            return;
        expBar.Play(exp);
        // Both values have to be copied before UpdateExp, which writes Level and Exp back into
        // expBar and would otherwise undo the gain.
        Level = expBar.currentlevel;
        Exp = expBar.currentvalue;
        UpdateExp();
    }

    public void DeinitExp() => expBar.Deinit();

    public void Reborn() => CurrentHP = MaxHP;

    public void AddShieldCountAction(Action<long> listener) => m_Entity.Shield_CountAction += listener;

    public void RemoveShieldCountAction(Action<long> listener) => m_Entity.Shield_CountAction -= listener;

    public long GetTotalDamageAbsorptionShieldValue()
    {
        var total = 0L;
        // The last name of the enum serves as the number of shield types, which are counted from
        // 0.
        for (var type = 0; type < (int)DAMAGE_ABSORPTION_SHELID_TYPE.DAMAGE_ABSORPTION_SHELID_NUM; type++)
            total += GetDamageAbsorptionShieldValue(type);
        return total;
    }

    public bool GetMissHP() => MissHP_Count > 0;

    public bool GetPlayHittedSound() => TryTakeTurn(ref lastHitSoundTime, 0.2f);
}
