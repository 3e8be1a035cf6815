/*
 * Fires additional bullets for a fighter when something happens to it or as it moves. Each skill
 * hooks itself up in OnInstall, either to one of the fighter's events (attack, kill, being hit,
 * dodge, landing a hit) or to the frame tick, and its handler creates the bullets at once or
 * queues them. The meteorite skill is different: it only enters its numbers in the fighter's data
 * and creates no bullet itself. Only the scattering skill and the walking base class keep state
 * between calls; the others work from the event and the fighter's current position. Where a skill
 * sets the damage, it does so on the bullet's transmit, as a ratio or as a share of the base
 * attack.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>With each attack two arrows fly beside the fighter's shots.</summary>
public sealed class SkillAlone1046 : SkillAloneBase
{
    private const int Weapon = 3014;

    protected override void OnInstall() => On(fighter => ref fighter.Event_OnAttack, OnAttack);

    private void OnAttack()
    {
        var heading = m_Entity.eulerAngles.Y;
        // At right angles to the heading, so the two arrows start on opposite sides and fly
        // parallel.
        var side = Utils.GetDirection(heading + 90);
        Shoot(m_Entity.position - side, heading);
        Shoot(m_Entity.position + side, heading);
    }

    private void Shoot(Vector3 from, float heading) => GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, from, heading);
}

/// <summary>An enemy that the fighter kills bursts into eight bullets.</summary>
public sealed class SkillAlone1029 : SkillAloneBase
{
    private const int Weapon = 3001, Count = 8;

    protected override void OnInstall() => On(fighter => ref fighter.OnKillAction, OnKill);

    private void OnKill(EntityBase dead, Vector3 direction)
    {
        var heading = Utils.getAngle(direction);
        for (var i = 0; i < Count; i++)
        {
            // The first bullet continues along the kill's direction and the others follow in steps
            // of 45 degrees: a kill at 30 gives 30, 75, 120 and so on.
            var bullet = GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, dead.position with { Y = 1 }, heading + 360f / Count * i);
            // The bullets start inside the dead enemy, so it is excluded as a target.
            bullet?.AddCantHit(dead);
            bullet?.mBulletTransmit?.AddAttackRatio(GetArgNumber(0, defaultValue: 1));
        }
    }
}

/// <summary>Each hit on the fighter scatters eight bullets, one after the other.</summary>
public sealed class SkillAlone1052 : SkillAloneBase
{
    private const int Weapon = 3009, Count = 8;

    private readonly List<(float Time, float Heading)> waitingShots = [];
    /// <summary>
    /// The latest time given to any shot so far; the next volley starts no earlier than this.
    /// </summary>
    private float lastShotTime;

    protected override void OnInstall()
    {
        EachFrame(_ => FireDueShots());
        On(fighter => ref fighter.OnHitted, (_, _, _) => QueueShots());
    }

    /// <summary>Queues eight bullets behind those of the last hit.</summary>
    private void QueueShots()
    {
        // Fixed before the loop, so all eight shots share one window of half a second. With a hit
        // at 10.0 and the last shot due at 10.4, the new ones fall between 10.4 and 10.9. Rapid
        // hits therefore lengthen the queue instead of piling up in one moment.
        var start = Math.Max(Updater.AliveTime, lastShotTime);
        for (var i = 0; i < Count; i++)
        {
            // Up to 30 degrees either way around steps of 45, so neighbouring sectors overlap: the
            // first covers -30 to 30, the second 15 to 75.
            var heading = GameLogic.Random(-30f, 30f) + 360f / Count * i;
            var time = start + GameLogic.Random(0f, 0.5f);
            lastShotTime = Math.Max(lastShotTime, time);
            waitingShots.Add((time, heading));
        }
    }

    private void FireDueShots()
    {
        // Times are random within a volley, so the list is not sorted and must be scanned to the
        // end. The index moves only past shots that are not yet due, because RemoveAt shifts the
        // next one into the same place.
        for (var i = 0; i < waitingShots.Count;)
        {
            var (time, heading) = waitingShots[i];
            if (Updater.AliveTime < time)
            {
                i++;
                continue;
            }

            waitingShots.RemoveAt(i);
            // Uses the position at the moment of firing, so a volley follows a fighter who has
            // moved since the hit.
            GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, m_Entity.position + Vector3.UnitY, heading);
        }
    }
}

/// <summary>Fires bullets while the fighter walks.</summary>
public abstract class WalkingShots : SkillAloneBase
{
    private float secondsSinceShot;

    protected override void OnInstall() => EachFrame(delta =>
    {
        var pause = GetArgNumber(0, defaultValue: 1);
        if (m_Entity.m_MoveCtrl?.GetMoving() != true)
            return;
        // Time counts only while walking; standing still keeps what has accrued and does not reset
        // it.
        secondsSinceShot += delta;
        if (secondsSinceShot < pause)
            return;
        // Keeps the surplus so that the rhythm does not drift: with a pause of 1, reaching 1.03
        // leaves 0.03. The pause is spent even if there is no attack control to aim with.
        secondsSinceShot -= pause;
        if (m_Entity.m_AttackCtrl is { } aim)
            Shoot(aim.GetCurrentAngle());
    });

    protected abstract void Shoot(float heading);
}

/// <summary>While it walks the fighter fires one arrow at a time.</summary>
public sealed class SkillAlone1036 : WalkingShots
{
    private const int Weapon = 3003;

    /// <summary>Where an arrow begins, seen from the body: x to the right, z ahead.</summary>
    private static readonly Vector3 muzzle = new(0, 1, 1);

    protected override void Shoot(float heading)
    {
        // TransformPoint turns the offset with the body, so the arrow begins ahead of it whichever
        // way it faces.
        if (m_Entity.m_Body is { } body)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, body.Transform.TransformPoint(muzzle), heading);
    }
}

/// <summary>While it walks the fighter fires three arrows at a time.</summary>
public sealed class SkillAlone1037 : WalkingShots
{
    private const int Weapon = 1001;

    protected override void Shoot(float heading)
    {
        for (var side = -45; side <= 45; side += 45)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, m_Entity.position + Vector3.UnitY, heading + side);
    }
}

/// <summary>For the rest of the battle some attacks let a rock fall.</summary>
public sealed class SkillAlone1070 : SkillAloneBase
{
    [IdOf("Weapon_weapon")] private int Weapon => (int)GetArgNumber(0);

    private int Chance => (int)GetArgNumber(1);

    private float HitRatio => GetArgNumber(2);

    /// <summary>
    /// The numbers are read once, here. The skill's arguments run weapon, chance, ratio, but the
    /// entry takes the ratio before the chance.
    /// </summary>
    protected override void OnInstall() => Data.AddAttackMeteorite(new(Weapon, HitRatio, Chance));
}

/// <summary>Arrows mark their target, and lightning strikes it.</summary>
public sealed class SkillAlone1072 : SkillAloneBase
{
    private const int Weapon = 3013;

    protected override void OnInstall()
    {
        Hold(sign => Data.Modify_Light45(sign));
        On(fighter => ref fighter.OnLight45, OnLight45);
    }

    private void OnLight45(EntityBase target)
    {
        // The target may be gone by the time the event arrives, and without an effect mask there
        // is no place for the bolt.
        if (!target.Exists() || target.m_Body?.EffectMask is not { } mask)
            return;
        var bolt = GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, mask.Position, angle: 0) as Bullet3013;
        bolt?.Struck = target;
        // Rounds up: a ratio of 0.25 and a base attack of 30 give 7.5, hence 8.
        bolt?.mBulletTransmit?.SetAttack(MathQel.CeilToInt(GetArgNumber(0, defaultValue: 1) * Data.GetAttackBase()));
    }
}

/// <summary>Some attacks let a bullet fall somewhere near.</summary>
public sealed class SkillAlone1078 : SkillAloneBase
{
    private const int SkyHeight = 21;

    [IdOf("Weapon_weapon")] private int Weapon => (int)GetArgNumber(0);

    private float Chance => GetArgNumber(1);

    private float HitRatio => GetArgNumber(2);

    protected override void OnInstall() => On(fighter => ref fighter.Event_OnAttack, OnAttack);

    private void OnAttack()
    {
        // The chance is in percent: at 30 about three attacks in ten go on, and at 100 no roll can
        // exceed it.
        if (GameLogic.Random(0f, 100f) > Chance)
            return;
        GameLogic.Release.MapCreatorCtrl.RandomItem(m_Entity.position, range: 100, out float x, out float z);
        // Start and end share x and z, so the bullet drops vertically from the sky height to the
        // ground.
        GameLogic.Release.Bullet.CreateSlopeBullet(m_Entity, Weapon, new(x, SkyHeight, z), new(x, 0, z), bullet =>
            bullet.mBulletTransmit?.SetAttack(MathQel.CeilToInt(HitRatio * Data.GetAttackBase())));
    }
}

/// <summary>With each attack two shots leave backwards and curve to the target.</summary>
public sealed class SkillAlone1074 : SkillAloneBase
{
    private const int Weapon = 3006;

    protected override void OnInstall() => On(fighter => ref fighter.Event_OnAttack, () =>
    {
        // Rolled once for both shots, so that they mirror each other: 170 gives 170 to one side
        // and 170 to the other.
        var offset = GameLogic.Random(160, 180);
        CreateBullet(offset);
        CreateBullet(-offset);
    });

    private void CreateBullet(float offset)
    {
        if (m_Entity.m_HatredTarget is not { } target || m_Entity.m_Body?.LeftBullet is not { } muzzle)
            return;
        // The signed offset goes along with the end position, which lets the bullet tell the two
        // sides apart. It receives the target's position, not the target.
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, muzzle.Position, m_Entity.eulerAngles.Y + offset, bullet =>
            (bullet as Bullet3006)?.SetEndPos(target.position, offset));
    }
}

/// <summary>Burrs in all four directions whenever the fighter dodges.</summary>
public sealed class SkillAlone1004 : SkillAloneBase
{
    private const int BurrWeapon = 3010;

    protected override void OnInstall() => On(fighter => ref fighter.OnMiss, () =>
    {
        // World directions 0, 90, 180 and 270, whatever way the fighter faces.
        for (var heading = 0; heading < 360; heading += 90)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, BurrWeapon, m_Entity.position + Vector3.UnitY, heading);
    });
}

/// <summary>Each hit has an echo: a bullet that leaves behind the fighter and curves to the same target. Echoes have no echo.</summary>
public sealed class SkillAlone1000704 : SkillAloneBase
{
    private const int EchoWeapon = 1000704;
    private const int GapDegrees = 5;
    private const string BrighterEchoSkill = "SkillAlone1009601";

    protected override void OnInstall()
    {
        Publish("BulletID", GetInt("weapon_id", EchoWeapon));
        On(fighter => ref fighter.OnHitAction, OnHit);
    }

    private void OnHit(EntityBase target, Vector3 direction, HitBulletStruct? hit)
    {
        var weapon = GetInt("weapon_id", EchoWeapon);
        // An echo carries this same weapon, so its own hit stops here; without this check echoes
        // would breed echoes. Hits without a bullet or weapon stop here too.
        if (hit is not { bullet: { } bullet, weapon: { } firedBy } || firedBy.WeaponID == weapon)
            return;
        if (!bullet.Exists() || bullet.IsSpecialBullet() || m_Entity.m_Body is not { EffectMask: { } backNode } body)
            return;
        var from = (body.BodyCenter ?? backNode).Position;
        // Another skill may publish a higher number; zero or less still gives one echo.
        var count = Math.Max(1, GameLogic.GetEntityDataArgs<int>(BrighterEchoSkill, "newNum"));
        for (var i = 0; i < count; i++)
        {
            // Straight behind, with each further echo turned 5 degrees more: three leave at 180,
            // 185 and 190 from the facing.
            var heading = backNode.EulerAngles.Y + 180 + GapDegrees * i;
            GameLogic.Release.PlayerBullet.CreateBullet(m_Entity, weapon, from, heading, echo => Prepare(echo, target), isMainPlayer: true);
        }
    }

    private void Prepare(BulletBase echo, EntityBase target)
    {
        echo.SetBallisiicType(GetInt("ballisiic", 4));
        echo.SetTrackTarget2(target, GetInt("curvespeed", 5),
            GetInt("curvex", 10007040), GetInt("curvey", 10007041), GetInt("curvez", 10007042));
        echo.SetPosFromTarget(GetInt("distance", 4));
        // Dividing by 100f keeps the fraction, and the cast then drops what is left: 25 percent of
        // 30 is 7.5, hence 7.
        echo.mBulletTransmit?.SetAttack((long)(GetInt("damagemin", 25) / 100f * Data.GetAttackBase()));
    }
}
