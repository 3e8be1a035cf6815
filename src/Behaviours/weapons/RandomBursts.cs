using System.Numerics;
using Qel.Util;
using static Game.Battle.WeaponSounds;

namespace Game.Battle;

/// <summary>Fires one bullet after the other, each at a random angle within limits of its own.</summary>
public abstract class WildBurstWeapon(float pause, params (float From, float To)[] limits)
    : TimedBurst(limits.Length, pause, FanAngles(width: 60, count: 3))
{
    protected override void FireSalvo(int number) => CreateBulletOverride(GameLogic.Random(limits[number].From, limits[number].To));
}

public class Weapon1071() : WildBurstWeapon(pause: 0.33f, (-30, 0), (0, 30), (-15, 15));

public class Weapon1097() : WildBurstWeapon(pause: 0.22f, (-30, 0), (0, 30), (-15, 15), (-20, 20), (-30, 30));

public class Weapon1105 : Weapon1071;

/// <summary>Fires a stream of bullets ahead, while its fighter keeps turning to its target.</summary>
/// <param name="pause">Seconds between two bullets; 0 for random pauses.</param>
public abstract class StreamWeapon(int bulletCount, float pause = 0) : WeaponBase
{
    private const float HalfWidthDegrees = 45, MaxPauseSeconds = 0.1f;

    private static readonly float[] stream = FanAngles(2 * HalfWidthDegrees, count: 5);

    private bool isFollowing;

    public override ReadOnlySpan<float> Aims => stream;

    public override bool HasShotsLeft => action.HasCallsLeft;

    protected override void OnInstall()
    {
        isFollowing = true;
        EachFrame(Follow);
    }

    protected override void OnStartAttack()
    {
        for (var i = 0; i < bulletCount; i++)
        {
            action.AddActionDelegate(Shoot);
            if (pause == 0)
                action.AddActionWait(GameLogic.Random(0, MaxPauseSeconds));
            else if (i < bulletCount - 1)
                action.AddActionWait(pause);
        }

        action.AddActionDelegate(() => isFollowing = false);
    }

    private void Shoot() => CreateBulletOverride(GameLogic.Random(-HalfWidthDegrees, HalfWidthDegrees));

    private void Follow(float delta)
    {
        if (!isFollowing || !m_Entity.IsAlive())
            return;
        if (m_Entity.m_HatredTarget is { } target)
            m_Entity.m_AttackCtrl?.RotateHero(Utils.getAngle(target.position - m_Entity.position));
    }
}

public class Weapon1089() : StreamWeapon(bulletCount: 8);

public class Weapon1090() : StreamWeapon(bulletCount: 5);

public class Weapon5011() : StreamWeapon(bulletCount: 30);

public class Weapon5044() : StreamWeapon(bulletCount: 7, pause: 0.2f);

public class Weapon5127() : StreamWeapon(bulletCount: 13);

public class Weapon7006() : StreamWeapon(bulletCount: 11, pause: 0.1f);

/// <summary>Turns to the hero, and shoots from within a clip of its own.</summary>
public abstract class SkillBurstWeapon(int salvoCount, params float[] angles) : BurstWeapon(salvoCount, pause: 0.3f, angles)
{
    protected override void FireSalvo(int number)
    {
        if (number == 0)
            m_Entity.m_AttackCtrl?.RotateHero(GameLogic.Self);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        base.FireSalvo(number);
    }
}

public class Weapon1226() : SkillBurstWeapon(salvoCount: 3, 0);

public class Weapon1227() : SkillBurstWeapon(salvoCount: 5, 0);

/// <summary>Fires a single salvo, at once.</summary>
public class Weapon6028() : SkillBurstWeapon(salvoCount: 1, -30, 0, 30)
{
    protected override void OnStartAttack() => FireSalvo(0);
}

public class Weapon6033() : SkillBurstWeapon(salvoCount: 3, -30, 0, 30);

public class Weapon6034() : SkillBurstWeapon(salvoCount: 5, -30, 0, 30);

public class Weapon6234() : SkillBurstWeapon(salvoCount: 5, -30, 0, 30);

/// <summary>Fires two bullets side by side, five times. From a narrow muzzle they hit whoever stands still.</summary>
/// <param name="sideDistance">How far each begins beside the muzzle, in units of the muzzle.</param>
public abstract class PairBurst(float sideDistance) : BurstWeapon(salvoCount: 5, pause: 0.12f)
{
    private readonly float[] offsets = [sideDistance, -sideDistance];

    public override ReadOnlySpan<float> RowOffsets => offsets;

    protected override void FireSalvo(int number)
    {
        PlaySound(ThrowSound);
        foreach (var offset in offsets)
            CreateBulletOverride(new Vector3(offset, 0, 0));
    }
}

public class Weapon5022() : PairBurst(sideDistance: 1);
public class Weapon5067() : PairBurst(sideDistance: 0.5f);

/// <summary>Fires fans whose bullets begin close together and farther apart by turns.</summary>
public class Weapon5007() : BurstWeapon(salvoCount: 5, pause: 0.15f, -40, -20, 0, 20, 40)
{
    protected override void FireSalvo(int number)
    {
        PlaySound(RoarSound);
        var gap = number % 2 == 0 ? 0.2f : 0.4f;
        for (var i = 0; i < Aims.Length; i++)
            CreateBulletOverride(new Vector3((i - 2) * gap, 0, 0), Aims[i]);
    }
}

/// <summary>Fires rings in which each bullet goes a little astray.</summary>
public class Weapon5026() : BurstWeapon(salvoCount: 5, pause: 0.15f, RingAngles(8))
{
    protected override void FireSalvo(int number)
    {
        PlaySound(RoarSound);
        foreach (var angle in Aims)
            CreateBulletOverride(angle + GameLogic.Random(-30f, 30f));
    }
}

/// <summary>Fires one shot ahead, and one just beside it.</summary>
public class Weapon5028() : BurstWeapon(salvoCount: 2, pause: 0.2f)
{
    protected override void FireSalvo(int number)
    {
        if (number == 0)
        {
            CreateBulletOverride();
            return;
        }

        var sideAngle = GameLogic.Random(3f, 10f);
        var isOnRight = GameLogic.Random(0, 2) == 0;
        CreateBulletOverride(isOnRight ? sideAngle : -sideAngle);
    }
}

/// <summary>Fires two shots with twice the usual spread.</summary>
public class Weapon1008() : BurstWeapon(salvoCount: 2, pause: 0.2f)
{
    protected override void FireSalvo(int number) => CreateBulletOverride(RandomSpread());
}

/// <summary>Fires in four directions at once. Each bullet goes a little astray.</summary>
public class Weapon9002() : BurstWeapon(salvoCount: 15, pause: 0.2f, RingAngles(4))
{
    protected override void FireSalvo(int number)
    {
        foreach (var angle in Aims)
            CreateBulletOverride(angle + GameRandom.Range(-10, 10));
    }
}

/// <summary>Fires eight bullets crosswise, one in each frame, and that five times.</summary>
public class Weapon1258 : WeaponBase
{
    private const int SalvoCount = 5, BulletsPerSalvo = 8;

    public override ReadOnlySpan<float> Aims => [0, 90, 180, 270];

    protected override void OnStartAttack()
    {
        for (var salvo = 0; salvo < SalvoCount; salvo++)
        {
            for (var i = 0; i < BulletsPerSalvo; i++)
            {
                var angle = -90 * i;
                action.AddActionDelegate(() => CreateBulletOverride(angle));
            }

            action.AddActionWait(0.2f);
        }
    }
}

/// <summary>Fires a fan of bullets: one after the other, or almost at once and wider.</summary>
public abstract class UnevenFan(int bulletCount) : WeaponBase
{
    private readonly float[] angles = FanAngles(width: 60, bulletCount);

    public override ReadOnlySpan<float> Aims => angles;

    protected override void OnStartAttack()
    {
        var isSpaced = MathQel.RandomBool();
        foreach (var angle in FanAngles(width: isSpaced ? 60 : 80, bulletCount))
            action.AddActionWaitDelegate(isSpaced ? GameRandom.Range(0.1f, 0.3f) : 0, () => CreateBulletOverride(angle));
    }
}

public class Weapon1206() : UnevenFan(bulletCount: 5);

public class Weapon8082() : UnevenFan(bulletCount: 3);

/// <summary>Fires while its fighter is still raising the weapon.</summary>
public class Weapon8085 : WeaponBase
{
    private static readonly float[] angles = FanAngles(width: 120, count: 5);

    public override ReadOnlySpan<float> Aims => angles;

    protected override void OnInstall()
    {
        foreach (var angle in angles)
            action.AddActionWaitDelegate(GameRandom.Range(0.3f, 0.6f), () => CreateBulletOverride(angle));
    }

    protected override void OnStartAttack()
    {
    }
}

/// <summary>Fires a ring with gaps, and plays a clip with each bullet. The first and the last bullet go backwards.</summary>
public abstract class RaggedRing(string clip) : WeaponBase
{
    public override ReadOnlySpan<float> Aims => [0, 90, 180, 270];

    protected override void OnStartAttack()
    {
        var count = GameRandom.Range(3, 7);
        for (var i = 0; i < count; i++)
        {
            var angle = 360f / (count - 1) * i - 180;
            action.AddActionWaitDelegate(GameRandom.Range(0.1f, 0.5f), () => Shoot(angle + GameRandom.Range(0, 90)));
        }
    }

    private void Shoot(float angle)
    {
        m_Entity.m_AniCtrl?.SetString(AnimationCtrlBase.Skill, clip);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        CreateBulletOverride(Utils.GetDirection(angle) * GameRandom.Range(0, 0.1f), angle);
    }
}

public class Weapon1216() : RaggedRing("Attack01Prev");

public class Weapon8068() : RaggedRing("AttackPrev");

/// <summary>Fires three quick shots ahead, with random pauses.</summary>
public class Weapon5129 : WeaponBase
{
    protected override void OnStartAttack()
    {
        for (var i = 0; i < 3; i++)
            action.AddActionWaitDelegate(GameRandom.Range(0.05f, 0.2f), () => CreateBulletOverride(GameRandom.Range(-25f, 25f)));
    }
}

/// <summary>Fires pairs of bullets: one ahead, and the other at the same angle beside it each time.</summary>
public class Weapon5130 : WeaponBase
{
    protected override void OnStartAttack()
    {
        var sideAngle = GameRandom.Range(60f, 120f);
        for (var pairs = GameRandom.Range(8, 10); pairs > 0; pairs--)
            action.AddActionWaitDelegate(GameRandom.Range(0.2f, 0.4f), () =>
            {
                CreateBulletOverride();
                CreateBulletOverride(sideAngle);
            });
    }
}
