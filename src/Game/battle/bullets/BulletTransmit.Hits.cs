namespace Game.Battle;

/// <summary>What happens to those whom the bullet hits, beside the damage.</summary>
public sealed partial class BulletTransmit
{
    private const float ReducedFor = 3;
    private const string HitCount = "hitCount";

    /// <summary>Buffs for everybody whom it hits, by number. It may be the shooter's own list, so it is copied before a change.</summary>
    private Dictionary<int, BattleStruct.DeBuffStruct>? debuffList;

    /// <summary>What the buffs are told. They keep it, so another strength is another array.</summary>
    private float[] debuffArgs = [1];

    public void AddDebuffs(int level, int type, params int[] buffs)
    {
        debuffList = debuffList is null ? [] : new(debuffList);
        foreach (var buff in buffs)
            debuffList[buff] = new() { mSkillLevel = level, mSkillType = type };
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
        foreach (var (id, from) in buffs)
            GameLogic.SendBuff(target, entity, id, from.mSkillLevel, from.mSkillType, debuffArgs);
        Qel.ListPool<KeyValuePair<int, BattleStruct.DeBuffStruct>>.Release(buffs);
    }

    public void SetBulletReduce(bool reduce) => bReduce = reduce;

    /// <summary>
    /// Several of these bullets hurt a fighter less than as many single ones: only the first within three seconds counts full.
    /// </summary>
    public void SetBulletRatio(EntityBase entity)
    {
        if (!bReduce || weapondata is null)
            return;
        var bullet = $"Bullet{weapondata.BulletID}";
        var hits = entity.m_EntityData.GetArgs<int>(bullet, HitCount);
        if (hits > 0)
        {
            var ratio = this.entity?.m_EntityData.GetArgs<float>("SkillAlone1004100", $"hitratio_{hits}") ?? 0;
            attack = GameLogic.GetHeroBeforehit(ratio * mHitratio, true);
        }

        entity.m_EntityData.SetArgs(bullet, HitCount, 1, true);
        AutoRemove(entity, bullet, ReducedFor);
    }

    private static void AutoRemove(EntityBase entity, string bullet, float time) =>
        entity.After(time, () => entity.m_EntityData.SetArgs(bullet, HitCount, 0, true));
}
