namespace Game.Battle;

/// <summary>What the bullet does to a fighter beside the damage.</summary>
public sealed partial class BulletTransmit
{
    private const float ReducedSeconds = 3;
    private const string HitCountKey = "hitCount";
    private const string PeacockFanSkill = "SkillAlone1004100";

    /// <summary>
    /// Buffs for each fighter that the bullet hits, by their id. This may be the shooter's own list, so it is copied before a change.
    /// </summary>
    private Dictionary<int, BattleStruct.DeBuffStruct>? debuffList;

    /// <summary>The arguments of the buffs. They keep the array, so for another strength a new one is made.</summary>
    private float[] debuffArgs = [1];

    /// <summary>Adds buffs for each fighter that the bullet hits.</summary>
    public void AddDebuffs(int skillLevel, int skillType, params int[] buffIDs)
    {
        debuffList = debuffList is null ? [] : new(debuffList);
        foreach (var buff in buffIDs)
            debuffList[buff] = new() { mSkillLevel = skillLevel, mSkillType = skillType };
    }

    public void AddDebuffsToTarget(EntityBase target)
    {
        if (debuffList is not { Count: > 0 })
            return;
        // A buff may change the shooter, and with it this list.
        var buffs = Qel.ListPool<KeyValuePair<int, BattleStruct.DeBuffStruct>>.Get();
        foreach (var buff in debuffList)
            buffs.Add(buff);
        if (debuffArgs[0] != mThunderRatio)
            debuffArgs = [mThunderRatio];
        foreach (var (id, debuff) in buffs)
            GameLogic.SendBuff(target, entity, id, debuff.mSkillLevel, debuff.mSkillType, debuffArgs);
        Qel.ListPool<KeyValuePair<int, BattleStruct.DeBuffStruct>>.Release(buffs);
    }

    public void SetBulletReduce(bool reduce) => bReduce = reduce;

    /// <summary>
    /// Makes the bullet weaker when others of its kind have hit the same fighter within three seconds: only the first hits with all its
    /// strength.
    /// </summary>
    public void SetBulletRatio(EntityBase target)
    {
        if (!bReduce || weapondata is null)
            return;
        var bulletKey = $"Bullet{weapondata.BulletID}";
        var hitCount = target.m_EntityData.GetArgs<int>(bulletKey, HitCountKey);
        if (hitCount > 0)
        {
            var ratio = entity?.m_EntityData.GetArgs<float>(PeacockFanSkill, $"hitratio_{hitCount}") ?? 0;
            attack = GameLogic.GetHeroBeforehit(ratio * mHitratio, checkWeapon: true);
        }

        target.m_EntityData.SetArgs(bulletKey, HitCountKey, 1, replace: true);
        AutoRemove(target, bulletKey, ReducedSeconds);
    }

    private static void AutoRemove(EntityBase entity, string bulletKey, float seconds) =>
        entity.After(seconds, () => entity.m_EntityData.SetArgs(bulletKey, HitCountKey, 0, replace: true));
}
