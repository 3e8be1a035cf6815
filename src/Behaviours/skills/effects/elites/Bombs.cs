/*
 * Timed attack skills of elite monsters that send bombs or harmful areas to places in the room.
 * SkillAlone9001008 holds the shared path: OnAttack repeats InstallBullet, which hands an aiming
 * callback to Throw, and Throw runs it on the bomb it created. Derived skills replace
 * InstallBullet or OnAttack and pass other defaults through the constructor. What a thrown ball or
 * bomb starts on landing goes through WhileAlive. The skills with a beam or with poison keep
 * running effects and timers in fields, and clear them in AtEnd callbacks registered in OnInstall.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Throws bombs to free places around the fighter, again and again.</summary>
/// <param name="maxRange">How many cells they fly at most, unless the skill has a "maxrange".</param>
public class SkillAlone9001008([IdOf("Weapon_weapon")] int bulletID = 8073,
    [IdOf("Buff_alone")] int buffID = 1052, int count = 3, int maxRange = 10) : SkillAloneTime
{
    private const int MarkEffect = 3500014;
    private const float MarkSize = 2.4f;

    [IdOf("Buff_alone")] protected int Buff => GetBuffID(buffID);

    protected override void OnAttack()
    {
        // The count is read once, before the first throw; zero or less throws nothing.
        for (var i = GetCount(count); i > 0; i--)
            InstallBullet();
    }

    /// <summary>
    /// Derived skills override this to change what one of the counted throws does, while OnAttack
    /// keeps the counting.
    /// </summary>
    protected virtual void InstallBullet() => Throw(m_Entity.position, bomb =>
    {
        bomb.SetArgs(1, Buff, MarkSize);
        bomb.SetEndPos(ChoosePosition());
        bomb.AddWarnEffect(MarkSize, playSound: false, MarkEffect, duration: 0);
    });

    /// <summary>
    /// Draws a new place on each call, so a caller that needs the same place twice must keep the
    /// result. The height only fills Y and has no part in the choice.
    /// </summary>
    protected Vector3 ChoosePosition(float height = 0)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(m_Entity, GetInt("minrange", 5),
            GetInt("maxrange", maxRange), out var x, out var z, autoAddRange: true);
        return new(x, height, z);
    }

    /// <summary>
    /// The aim runs inside the creation callback, and only on a BulletBombDodge. If the "bulletid"
    /// names another kind of bullet, it is created but not aimed here.
    /// </summary>
    protected void Throw(Vector3 from, Action<BulletBombDodge> aim) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, GetInt("bulletid", bulletID), from, angle: 0, bullet =>
        {
            if (bullet is BulletBombDodge bomb)
                aim(bomb);
        });

    /// <summary>Wraps the action of a bomb that lands, so that it runs only if the fighter still lives by then.</summary>
    protected Action WhileAlive(Action action) => () =>
    {
        // Both conditions are read when the wrapped action runs, not when it is wrapped, because
        // they can change while the bomb flies.
        if (IsInit && !m_Entity.GetIsDead())
            action();
    };
}

/// <summary>Throws hot pots. The skill says how hard they hit, and how large they are.</summary>
public sealed class SkillAlone9001011() : SkillAlone9001008(bulletID: 9001011, buffID: 1064, maxRange: 20)
{
    protected override void InstallBullet() => Throw(m_Entity.position, bomb =>
    {
        // One value feeds both the bomb and its warning circle, so the two stay in step.
        var scale = GetFloat("scale", 1);
        bomb.SetWarnTime(GetFloat("warntime", 0.5f));
        bomb.SetArgs(GetHiratio(1), Buff, scale);
        bomb.SetEndPos(ChoosePosition());
        bomb.AddWarnEffect(scale, playSound: false, GetInt("effectid", 3500054), duration: 0);
    });
}

/// <summary>Throws a ball. Where it lands, a beam comes out of it and turns.</summary>
public sealed class SkillAlone9001017() : SkillAlone9001008(bulletID: 9001017, maxRange: 20)
{
    private const float BallHeight = 0.5f, WarningLength = 2;

    private readonly OwnEffect ball = new(), exitEffect = new();

    protected override void OnInstall()
    {
        base.OnInstall();
        AtEnd(End);
    }

    /// <summary>
    /// Replacing OnAttack instead of InstallBullet leaves out the counting loop, so an attack
    /// throws a single ball.
    /// </summary>
    protected override void OnAttack() => Throw(m_Entity.position, bomb =>
    {
        // The place is kept in a local, because the flight and the beam must use the same one.
        var position = ChoosePosition(BallHeight);
        bomb.SetAddSpeed(GetFloat("speed", 1.05f));
        bomb.SetArgs(GetHiratio(1), Buff);
        bomb.SetEndPos(position, WhileAlive(() => Shine(position)));
    });

    private void Shine(Vector3 position)
    {
        // Clears what the previous ball left, so a new landing never adds a second beam to a
        // running one.
        End();
        ball.Shown = PlayEffect(GetInt("ballid", 3500062), position);
        var laser = GameLogic.PlaceArea<BulletTriggerCtrl>(GetInt("laserid", 3500063), position,
            m_Entity, mSkillLevel, mSkillType, GetHiratio(1));
        if (laser is null)
            return;
        // Storing the laser in the inherited field lets RemoveEffect in End take it away.
        effect = laser.SceneObject;
        var beam = laser.Transform;
        var size = GetFloat("scale", 6);
        // Rounded up to whole seconds: 5.2 becomes 6. With the defaults the beam turns 6 * 70 =
        // 420 degrees, a full circle and 60 more.
        var turnSeconds = MathF.Ceiling(GetFloat("totaltime", 6));
        var warningSeconds = GetFloat("warntime", 2);
        var growSeconds = GetFloat("time", 0.3f);
        var degreesPerSecond = GetFloat("angle", 70);
        // One second longer than the sequence below, by default 9.3 against 8.3, so that the laser
        // is still there for its last step.
        laser.SetDestroyTime(warningSeconds + growSeconds + turnSeconds + 1);
        // The collider stays off while the thin warning beam grows, and is switched on when the
        // beam starts to reach its full size.
        laser.SetCollider(false);
        beam.LocalRotation = Quaternion.Identity;
        beam.LocalScale = new(1, 1, 0);
        NewSequence()
            .Change(warningSeconds, progress => beam.LocalScale = new(1, 1, WarningLength * progress))
            .Call(() =>
            {
                exitEffect.Shown = PlayEffect(GetInt("exportid", 3500076), position);
                laser.SetCollider(true);
            })
            .Change(growSeconds, progress => beam.LocalScale = new(1, 1, float.Lerp(WarningLength, size, progress)))
            .Change(turnSeconds, progress =>
            {
                beam.LocalEulerAngles = new(0, turnSeconds * degreesPerSecond * progress, 0);
                exitEffect.Shown?.Transform.LocalEulerAngles = beam.LocalEulerAngles;
            }, Ease.Linear)
            .Call(End);
    }

    /// <summary>
    /// Runs before a new beam, after a finished one and when the skill ends, so it must also work
    /// when nothing is shown.
    /// </summary>
    private void End()
    {
        RemoveEffect();
        ball.End();
        exitEffect.End();
    }
}

/// <summary>Spills poison, which spreads in a cross as far as the room goes, and dries up all at once.</summary>
public sealed class SkillAlone9001019() : SkillAlone9001008(bulletID: 0, buffID: 1068, count: 2, maxRange: 20)
{
    private const float SpreadDelaySeconds = 2;

    private readonly SequencePool comingSpills = new();

    private float PoisonSeconds => GetFloat("time", 4);

    protected override void OnInstall()
    {
        base.OnInstall();
        AtEnd(comingSpills.Clear);
    }

    protected override void OnAttack()
    {
        // Has to come before the base call, which fills the pool with the timers of the new
        // attack.
        comingSpills.Clear();
        base.OnAttack();
    }

    protected override void InstallBullet()
    {
        GameLogic.Release.MapCreatorCtrl.RandomItem(Vector3.Zero, GetInt("maxrange", 20), out float x, out float z);
        var center = new Vector3(x, 0, z);
        // The centre lasts for the delay as well, 4 + 2 = 6 seconds by default, so it dries up
        // together with the arms.
        Spill(GetInt("effectid", 3500067), center, PoisonSeconds + SpreadDelaySeconds);
        comingSpills.After(SpreadDelaySeconds, () => Spread(center));
    }

    private void Spread(Vector3 center)
    {
        var step = GetFloat("radius", 1.5f);
        var pause = GetFloat("interval", 0.35f);
        // Drawn once, so the four arms share the same length.
        var count = GetRatioInt(GetInt("mincount", 2), GetInt("maxcount", 10));
        for (var heading = 0; heading < 360; heading += 90)
        {
            var arm = Utils.GetDirection(heading) * step;
            var lastIndex = 0;
            for (var i = 0; i < count; i++)
            {
                var position = center + arm * (i + 1);
                var delay = pause * i;
                // A cell counts as free if GetMapPos leaves it where it is, within a tiny
                // tolerance. A blocked cell is skipped, but those behind it are still tried.
                if (Vector3.DistanceSquared(position, GameLogic.Release.MapCreatorCtrl.GetMapPos(position, offset: 0)) >= 1e-10f)
                    continue;
                lastIndex = i;
                // Later cells live shorter, so that they end together. With the defaults, cell i =
                // 3 appears 1.05 seconds after the spread began and lasts 2.95, which makes 4.
                // Keep the longest delay below PoisonSeconds when changing the data.
                comingSpills.After(delay, () => Spill(GetInt("poisonid", 3500073), position, PoisonSeconds - delay)?.SetRemoveBuff(false));
            }

            Flow(center, center + arm * count, pause * lastIndex);
        }
    }

    private void Flow(Vector3 from, Vector3 to, float seconds)
    {
        if (PlayEffect(GetInt("exportid", 3500068), from) is not { } drop)
            return;
        // It ends by itself, because its maker may fall before it has arrived.
        GameLogic.EffectCache(drop, seconds);
        // Taken from the same pool as the spills, so a new attack or the end of the skill stops
        // the movement, too.
        comingSpills.Get().Change(seconds, progress => drop.Transform.Position = Vector3.Lerp(from, to, progress), Ease.Linear);
    }

    private BulletTriggerCtrl? Spill([IdOf("Fx_fx")] int effectId, Vector3 position, float seconds) =>
        GameLogic.PlaceArea(effectId, position, m_Entity, GetHiratio(1), Buff, width: 0, seconds, mSkillLevel, mSkillType);
}

/// <summary>Throws a huge bomb ahead, which takes a part of the hero's health.</summary>
public sealed class SkillAlone9001020() : SkillAlone9001008(bulletID: 9001020, buffID: 0, count: 1)
{
    private const float ThrowHeight = 4, BlastSeconds = 0.1f;

    protected override void InstallBullet() => Throw(m_Entity.position + Vector3.UnitY * ThrowHeight, bomb =>
    {
        // The distance is drawn in whole steps along the direction the fighter faces at the throw.
        var offset = Utils.GetDirection(m_Entity.eulerAngles.Y) * GetRatioInt(GetInt("minrange", 5), GetInt("maxrange", 10));
        var position = GameLogic.Release.MapCreatorCtrl.GetMapPos(m_Entity.position + offset, offset: 0);
        bomb.SetWarnTime(GetFloat("warntime", 0.5f));
        bomb.SetAddSpeed(GetFloat("speed", 1.05f));
        bomb.SetEndPos(position, WhileAlive(() => Explode(position)));
        bomb.AddWarnEffect(GetFloat("scale", 5), playSound: false, GetInt("warnid", 3500051), duration: 0);
    });

    private void Explode(Vector3 position)
    {
        var healthRatio = GetHiratio(1);
        var blast = GameLogic.PlaceArea(GetInt("exportid", 3500066), position, m_Entity, healthRatio,
            buff: 0, GetFloat("scale", 5), seconds: 0, mSkillLevel, mSkillType);
        if (blast is null)
            return;
        // Negative values are damage. The amount depends on the hero's base health, not on an
        // attack value: a ratio of 0.3 and a base of 1000 give -300.
        blast.SetEntityBeforehit(-(long)(healthRatio * GameLogic.GetHeroHpBase()), force: true);
        blast.SetCollider(true);
        // The blast can hit only during this short time, so whoever walks in later is spared.
        blast.After(BlastSeconds, () => blast.SetCollider(false));
    }
}
