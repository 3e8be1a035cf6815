/*
 * Strikes the holder of an Att_Thunder buff when the buff starts, then fighters near it.
 * RunFirstSteps calls ExecuteThunder in place of the ordinary first steps. ReadThunderNumbers has
 * to run first, as it turns the row's steps into the thunder fields that the strikes and jumps
 * use. Damage is a negative number, and m_Target is the giver of the buff, not the one struck.
 */
using Game.Services;

namespace Game.Battle;

/// <summary>Lightning that strikes the fighter and jumps to those around it.</summary>
public partial class BuffAloneBase
{
    public const string SelfAttackPercent = "SelfAttack%", SelfFixedDamage = nameof(SelfFixedDamage);
    public const string OtherAttackPercent = "OtherAttack%", OtherFixedDamage = nameof(OtherFixedDamage), ThunderRange = "Range";

    private const int FlashEffect = 10007036;
    private const int FlashSound = 5000010;
    private const int FlashAction = 1009597;
    private const string FirecrackerStringSkill = "SkillAlone9000520";
    private const string BetterWireSkill = "SkillAlone1009599";

    private float thunderRange, thunderOtherHit, thunderSelfHit, thunderCount;

    private void ExecuteThunder()
    {
        ReadThunderNumbers();
        if (thunderSelfHit != 0)
        {
            Data.Modify_ThunderFire(1);
            Strike(m_Entity, thunderSelfHit);
        }

        m_Entity.AddElectricExplodeBuff();
        var nearbyFighters = Qel.ListPool<EntityBase>.Get();
        GameLogic.Release.Entity.FindRoundEntities(nearbyFighters, m_Entity.position, thunderRange, m_Entity);
        // The count is a float, so a fraction rounds up: 2.5 lets the indexes 0, 1 and 2 through.
        for (var i = 0; i < nearbyFighters.Count && i < thunderCount; i++)
            JumpTo(nearbyFighters[i]);
        // Read before the release, since a list that is back in the pool may be handed out again.
        var hasJumped = nearbyFighters.Count > 0;
        Qel.ListPool<EntityBase>.Release(nearbyFighters);
        if (!hasJumped)
            return;
        SoundManager.Instance?.PlayAtPos(FlashSound, m_Entity.position);
        GameLogic.Self?.OnSkillAction?.Invoke(FlashAction);
    }

    /// <summary>
    /// Starts from zero because a reused buff object still holds its last numbers, and range and
    /// count are added up. For each of the two hits the last matching step wins.
    /// </summary>
    private void ReadThunderNumbers()
    {
        thunderRange = 0;
        thunderOtherHit = 0;
        thunderSelfHit = 0;
        thunderCount = 0;
        var attack = m_Target?.m_EntityData.GetAttackBase() ?? 0;
        foreach (var step in buff_data.GetSteps(mSkillLevel))
        {
            var value = step?.value ?? 0;
            switch (step?.hittype)
            {
                case SelfAttackPercent:
                    thunderSelfHit = value * attack;
                    break;
                case OtherAttackPercent:
                    thunderOtherHit = value * attack;
                    break;
                case SelfFixedDamage:
                    thunderSelfHit = value;
                    break;
                case OtherFixedDamage:
                    thunderOtherHit = value;
                    break;
                case ThunderRange:
                    thunderRange += value;
                    break;
                // Without such a step the count stays 0 and nobody is jumped to. A step of 2 with
                // a hero's bonus of 1 gives 3.
                case "Count":
                    thunderCount += value + (GameLogic.Self?.m_EntityData.mThunderCount ?? 0);
                    Debug.LogFormat("thunder_count:{0}", thunderCount);
                    break;
            }
        }

        // Scales both hits, but not range or count. A missing argument counts as 1, a negative
        // bonus as 0. With argument 1, hitratio 0.3 and moreHit 0.5 the factor is 1.95, so a hit
        // of -100 becomes -195.
        var factor = GetArgs(0, 1)
            * (1 + Math.Max(0, GameLogic.GetEntityDataArgs<float>(FirecrackerStringSkill, "hitratio")))
            * (1 + Math.Max(0, GameLogic.GetEntityDataArgs<float>(BetterWireSkill, "moreHit")));
        thunderSelfHit *= factor;
        thunderOtherHit *= factor;
    }

    /// <summary>
    /// Goes straight to the struck fighter's data, past the hooks OnValue and OnHitEntity and the
    /// bonuses of ExcuteElement.
    /// </summary>
    private void Strike(EntityBase target, float damage) =>
        target.m_EntityData.ExcuteBuffs(m_Target, BuffID, buff_data.Attribute ?? "", damage, mSkillType);

    private void JumpTo(EntityBase target)
    {
        Strike(target, thunderOtherHit);
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(FlashEffect) is { Path: { } path } row)
        {
            var flash = GameLogic.Release.Effect.Take(path, GameNode.m_PoolParent, active: true);
            target.m_EntityData.Modify_ThunderFire(1);
            flash.GetComponent<ThunderLineCtrl>()?.UpdateEntity(m_Entity, target, 0);
            SoundManager.Instance?.PlayAtPos(row.SoundID, flash.Transform.Position);
        }
        else
        {
            SdkManager.CrashReport(nameof(BuffAloneBase), $"PlayEffect[{FlashEffect}] is null.");
        }

        target.AddElectricExplodeBuff();
    }
}
