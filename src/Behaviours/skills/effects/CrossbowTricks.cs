/*
 * Bonuses and blasts are tied here to the events of a fighter's shots, hits, steps and reloads.
 * Handlers are attached in OnInstall, and timers take the bonuses away again. A reload is
 * recognised by the number of bolts being equal to the maximum. The check for the crossbow is made
 * at installation in one skill and at each event in two others, while the skill for hits in a row
 * makes none.
 */
namespace Game.Battle;

// Skills of the wind for fighters with a crossbow

/// <summary>Hits of the crossbow also hurt enemies near by.</summary>
public sealed class SkillAlone1000916 : SkillAlone1041
{
    protected override void OnInstall()
    {
        // The weapon is checked when the skill is installed, not at each hit. Without a crossbow
        // at that moment nothing is attached.
        if (HoldsWeapon(HeldWeapon.Crossbow))
            base.OnInstall();
    }
}

/// <summary>The fighter is stronger for a moment after each reloading.</summary>
public sealed class SkillAlone1000910 : SkillAloneBase
{
    private const int ReloadEffect = 1000910;

    private Sequence? bonusEnd;

    protected override void OnInstall()
    {
        var bonus = Goods_goods.GetGoodData(GetStr("addatt", "AttackValue% + 100"));
        var setStronger = Switch(sign =>
        {
            Data.ReBulletFire = sign > 0 ? bonus : null;
            GameLogic.ModifyAttributes(m_Entity, bonus, sign < 0, force: true);
            RemoveEffect();
            if (sign > 0)
                ShowLastingEffect(GetInt("effectid", ReloadEffect));
        });
        On(fighter => ref fighter.OnChangeBulletNumAction, (boltsLeft, maxBolts, _) =>
        {
            if (boltsLeft != maxBolts || !HoldsWeapon(HeldWeapon.Crossbow))
                return;
            // The old timer would cut the new bonus short: after reloads at 0 and 0.6 seconds,
            // with a time of 1, it would end at 1 instead of 1.6.
            bonusEnd?.Kill();
            // Off and then on, so that a reload during the bonus does not add it twice and the
            // effect starts afresh.
            setStronger(false);
            setStronger(true);
            bonusEnd = After(GetFloat("time", 1), () => setStronger(false));
        });
    }
}

/// <summary>Each hit in a row makes the next one stronger, until the fighter walks or reloads.</summary>
public sealed class SkillAlone1000917() : OwnNumbers(("hitratio", 0.05f))
{
    protected override void OnInstall()
    {
        base.OnInstall();
        // The row of hits is kept by the entity, not by this skill, so it has to be ended when the
        // skill goes.
        AtEnd(m_Entity.StopContinueHit);
        On(fighter => ref fighter.OnHitTarget, (_, _, _) => m_Entity.SetContinueHit(GetFloat("time", 0.5f)));
        On(fighter => ref fighter.OnMoveEvent, isMoving =>
        {
            if (isMoving)
                m_Entity.StopContinueHit();
        });
        On(fighter => ref fighter.OnChangeBulletNumAction, (boltsLeft, maxBolts, _) =>
        {
            if (boltsLeft == maxBolts)
                m_Entity.StopContinueHit();
        });
    }
}

/// <summary>After some bolts a bomb explodes around the fighter, who is then stronger for some seconds.</summary>
public sealed class SkillAlone1000918() : SkillAloneAttributes("Attack% + 50")
{
    private const int BombEffect = 1000947, GlowEffect = 1000944, FlashEffect = 3000019;
    private const int DefaultShotCount = 24;
    private const float FuseSeconds = 0.5f;

    private readonly OwnEffect bomb = new();
    private bool isBursting;

    protected override void OnInstall()
    {
        AtEnd(Stop);
        On(fighter => ref fighter.OnBullet, id =>
        {
            if (isBursting || !CanBullet(id) || !HoldsWeapon(HeldWeapon.Crossbow))
                return;
            // With a count of 24, shots 1 to 23 return below, and the 24th sets the count back to
            // 0 and bursts. Shots during a burst are not counted.
            KeptCount++;
            if (KeptCount < GetCount(DefaultShotCount))
                return;
            KeptCount = 0;
            Burst();
        });
    }

    private void Burst()
    {
        isBursting = true;
        m_Entity.PlayEffect(GetInt("atteffectid", FlashEffect));
        m_Entity.PlayEffect(GetInt("effectid", BombEffect), onLoaded: shownBomb =>
        {
            // The bomb has its own holder because the glow is shown at the same time; Stop ends
            // both.
            bomb.Shown = shownBomb;
            m_Entity.GetAttrGood(shownBomb, mSkillLevel, mSkillType, GetHiratio(1));
        });
        ShowLastingEffect(GetInt("hiteffectid", GlowEffect));
        // Both timers start now, so with a time of 5 the bonus lasts 4.5 seconds.
        After(FuseSeconds, () => AddAttributes(force: true));
        After(GetFloat("time", 5), Stop);
    }

    private void Stop()
    {
        isBursting = false;
        RemoveAttributes(force: true);
        RemoveEffect();
        bomb.End();
    }
}
