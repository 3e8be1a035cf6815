/*
 * Ties bonuses of the fighter to its shooting, its hits and its magazine. Each skill subscribes in
 * OnInstall, and its callbacks then switch attributes and effects on, while timers or later events
 * take them back. Two skills read a bullet count equal to its maximum as a finished reload.
 */
namespace Game.Battle;

// What wind teaches the crossbow.

/// <summary>Bolts splash.</summary>
public sealed class SkillAlone1000916 : SkillAlone1041
{
    protected override void OnInstall()
    {
        // The weapon is checked once, at installation, not at each shot.
        if (Holds(HeldWeapon.Crossbow))
            base.OnInstall();
    }
}

/// <summary>Stronger for a moment after each reloading.</summary>
public sealed class SkillAlone1000910 : SkillAloneBase
{
    private const int Fresh = 1000910;

    private Sequence? seq;

    protected override void OnInstall()
    {
        // Looked up once, so that the same row is put on and taken off.
        var bonus = Goods_goods.GetGoodData(GetStr("addatt", "AttackValue% + 100"));
        var stronger = Switch(sign =>
        {
            Data.ReBulletFire = sign > 0 ? bonus : null;
            GameLogic.ModifyAttributes(m_Entity, bonus, sign < 0, true);
            RemoveEffect();
            if (sign > 0)
                KeepEffect(GetInt("effectid", Fresh));
        });
        On(fighter => ref fighter.OnChangeBulletNumAction, (now, most, _) =>
        {
            if (now != most || !Holds(HeldWeapon.Crossbow))
                return;
            // Without this, the timer of an earlier reload would cut the new bonus short.
            seq?.Kill();
            // Off before on, so that a reload during the bonus starts it afresh.
            stronger(false);
            stronger(true);
            seq = After(GetFloat("time", 1), () => stronger(false));
        });
    }
}

/// <summary>Each hit in a row makes the next one stronger, until the fighter walks or reloads.</summary>
public sealed class SkillAlone1000917() : OwnNumbers(("hitratio", 0.05f))
{
    protected override void OnInstall()
    {
        base.OnInstall();
        AtEnd(m_Entity.StopContinueHit);
        On(fighter => ref fighter.OnHitTarget, (_, _, _) => m_Entity.SetContinueHit(GetFloat("time", 0.5f)));
        On(fighter => ref fighter.OnMoveEvent, moves =>
        {
            if (moves)
                m_Entity.StopContinueHit();
        });
        On(fighter => ref fighter.OnChangeBulletNumAction, (now, most, _) =>
        {
            if (now == most)
                m_Entity.StopContinueHit();
        });
    }
}

/// <summary>After some bolts a bomb goes off around the fighter, and it is stronger for some seconds.</summary>
public sealed class SkillAlone1000918() : SkillAloneAttributes("Attack% + 50")
{
    private const int Usual = 24, Bomb = 1000947, Glow = 1000944, Flash = 3000019;
    private const float Fuse = 0.5f;

    /// <summary>
    /// Held apart from the glow, which KeepEffect and RemoveEffect handle.
    /// </summary>
    private readonly OwnEffect bomb = new();
    private int shots;

    protected override void OnInstall()
    {
        shots = 0;
        AtEnd(Stop);
        On(fighter => ref fighter.OnBullet, id =>
        {
            if (!CanBullet(id) || !Holds(HeldWeapon.Crossbow))
                return;
            shots++;
            // Equality lets only one bolt set off the burst: with 24, the 25th still counts but
            // does nothing, until the timer in Burst sets the count to 0.
            if (shots == GetCount(Usual))
                Burst();
        });
    }

    private void Burst()
    {
        m_Entity.PlayEffect(GetInt("atteffectid", Flash));
        m_Entity.PlayEffect(GetInt("effectid", Bomb), onLoaded: shown =>
        {
            bomb.Shown = shown;
            m_Entity.GetAttrGood(shown, mSkillLevel, mSkillType, GetHiratio(1));
        });
        KeepEffect(GetInt("hiteffectid", Glow));
        // Both delays run from the burst: by default the attribute comes at 0.5 seconds and goes
        // at 5, so it lasts 4.5.
        After(Fuse, () => AddAttributes(true));
        After(GetFloat("time", 5), () =>
        {
            shots = 0;
            Stop();
        });
    }

    /// <summary>
    /// Runs after each burst and also when the skill ends, which may be in the middle of one.
    /// </summary>
    private void Stop()
    {
        RemoveAttributes(true);
        RemoveEffect();
        bomb.End();
    }
}
