/*
 * Lets a bullet hit start a storm by chance, then drops lightning at random points around the
 * place of that hit. The strike timer runs from install on, and isCalm decides whether it does
 * anything. Stop ends a storm after its time, in a new room or with the skill.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>Some hits call a storm: for some seconds lightning strikes around that place.</summary>
public sealed class SkillAlone9003002 : SkillAloneBase
{
    private Sequence? stormEnd;
    private Vector3 center;
    private bool isCalm = true;

    protected override void OnInstall()
    {
        Publish("morehit", GetFloat("morehit", 1), fighter: m_Entity);
        On<Action<EntityBase, long, HitStruct>>(fighter => ref fighter.OnHitTarget, OnHitTarget);
        OnNextRoom(_ => Stop());
        Every(GetFloat("delaytime", 0.2f), Strike);
        AtEnd(Stop);
    }

    private void OnHitTarget(EntityBase entity, long hp, HitStruct hit)
    {
        // At a ratio of 0.1 about one hit in ten passes. A running storm is neither moved nor
        // prolonged.
        if (GetRatioFloat(0, 1) > GetFloat("ratio", 0.1f) || !isCalm)
            return;
        if (!IsBulletAttack(hit.bulletdata) || !CanHit())
            return;
        isCalm = false;
        center = entity.position;
        RemoveEffect();
        effect = PlayEffect(GetInt("fxid", 1000931), center);
        stormEnd = After(GetFloat("time", 5), Stop);
    }

    private void Strike()
    {
        if (isCalm)
            return;
        if (LocalModelManager.Instance.Fx_fx.GetBeanById(GetInt("effectid", 1000929)) is not { Path: { } path } row)
            return;
        // The area is a square: with a range of 3, a corner lies about 4.2 from the center.
        var range = GetRange(3);
        var position = center + new Vector3(GetRatioFloat(-range, range), 0, GetRatioFloat(-range, range));
        EffectGet(path, bolt =>
        {
            bolt.Transform.Position = position;
            GameLogic.PlayEffectSound(row.SoundID, position, bolt);
            if (bolt.GetComponentInChildren<ThunderHit>(alsoInactive: true) is not { } hits)
                return;
            hits.Init(m_Entity, mSkillLevel, mSkillType, GetHiratio(1));
            hits.SetOnAttack(static struck => struck.AddElectricExplodeBuff());
        });
    }

    private void Stop()
    {
        // Otherwise the timer of a storm cut short by a new room could end the next storm too
        // early.
        stormEnd?.Kill();
        isCalm = true;
        RemoveEffect();
    }
}
