using System.Numerics;
using Qel.Util;
using static Game.Battle.WeaponSounds;

namespace Game.Battle;

/// <summary>One bullet after the other, each somewhere within its own limits to both sides.</summary>
public abstract class WildBurstWeapon(float pause, params (float From, float To)[] limits) : BurstWeapon(limits.Length, pause)
{
    protected override void Salvo(int number) => CreateBulletOverride(GameLogic.Random(limits[number].From, limits[number].To));
}

public class Weapon1071() : WildBurstWeapon(0.33f, (-30, 0), (0, 30), (-15, 15));

public class Weapon1097() : WildBurstWeapon(0.22f, (-30, 0), (0, 30), (-15, 15), (-20, 20), (-30, 30));

public class Weapon1105 : Weapon1071;

/// <summary>A stream of bullets ahead, while its fighter keeps turning to its target.</summary>
public abstract class StreamWeapon(int bullets) : WeaponBase
{
    private const float HalfWidth = 45, LongestPause = 0.1f;

    private bool follows;

    protected override void OnInstall()
    {
        follows = true;
        EachFrame(Follow);
    }

    protected override void OnStartAttack()
    {
        for (var i = 0; i < bullets; i++)
        {
            action.AddActionDelegate(Shoot);
            action.AddActionWait(GameLogic.Random(0, LongestPause));
        }

        action.AddActionDelegate(() => follows = false);
    }

    private void Shoot() => CreateBulletOverride(GameLogic.Random(-HalfWidth, HalfWidth));

    private void Follow(float delta)
    {
        if (follows && m_Entity.Exists() && !m_Entity.GetIsDead() && m_Entity.m_HatredTarget is { } target)
            m_Entity.m_AttackCtrl?.RotateHero(Utils.getAngle(target.position - m_Entity.position));
    }
}

public class Weapon1089() : StreamWeapon(8);

public class Weapon1090() : StreamWeapon(5);

public class Weapon5011() : StreamWeapon(30);

/// <summary>Turns to the hero, and shoots from within a clip of its own.</summary>
public abstract class SkillBurstWeapon(int salvos, params float[] angles) : BurstWeapon(salvos, 0.3f, angles)
{
    protected override void Salvo(int number)
    {
        if (number == 0)
            m_Entity.m_AttackCtrl?.RotateHero(GameLogic.Self);
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        base.Salvo(number);
    }
}

public class Weapon1226() : SkillBurstWeapon(3, 0);

public class Weapon1227() : SkillBurstWeapon(5, 0);

public class Weapon6033() : SkillBurstWeapon(3, -30, 0, 30);

public class Weapon6034() : SkillBurstWeapon(5, -30, 0, 30);

public class Weapon6234() : SkillBurstWeapon(5, -30, 0, 30);

/// <summary>Two bullets side by side, again and again.</summary>
public class Weapon5022() : BurstWeapon(5, 0.12f)
{
    protected override void Salvo(int number)
    {
        PlaySound(Throw);
        CreateBulletOverride(Vector3.UnitX);
        CreateBulletOverride(-Vector3.UnitX);
    }
}

/// <summary>Narrow and wide fans by turns.</summary>
public class Weapon5007() : BurstWeapon(5, 0.15f)
{
    protected override void Salvo(int number)
    {
        PlaySound(Roar);
        var gap = number % 2 == 0 ? 0.2f : 0.4f;
        for (var i = -2; i <= 2; i++)
            CreateBulletOverride(new Vector3(i * gap, 0, 0), i * 20);
    }
}

/// <summary>Rings in which each bullet goes somewhat astray.</summary>
public class Weapon5026() : BurstWeapon(5, 0.15f)
{
    protected override void Salvo(int number)
    {
        PlaySound(Roar);
        for (var i = 0; i < 8; i++)
            CreateBulletOverride(i * 45 + GameLogic.Random(-30f, 30f));
    }
}

/// <summary>One shot ahead, and one just beside it.</summary>
public class Weapon5028() : BurstWeapon(2, 0.2f)
{
    protected override void Salvo(int number)
    {
        var beside = number == 0 ? 0 : GameLogic.Random(3f, 10f);
        CreateBulletOverride(number == 0 || GameLogic.Random(0, 2) == 0 ? beside : -beside);
    }
}

/// <summary>Four crosses, one bullet in each frame, and that five times.</summary>
public class Weapon1258 : WeaponBase
{
    protected override void OnStartAttack()
    {
        for (var salvo = 0; salvo < 5; salvo++)
        {
            for (var i = 0; i < 8; i++)
            {
                var angle = -90 * i;
                action.AddActionDelegate(() => CreateBulletOverride(angle));
            }

            action.AddActionWait(0.2f);
        }
    }
}

/// <summary>Five bullets across the way ahead: spaced in time, or almost at once and wider.</summary>
public class Weapon1206 : WeaponBase
{
    protected override void OnStartAttack()
    {
        var spaced = MathQel.RandomBool();
        foreach (var angle in Fan(spaced ? 60 : 80, 5))
            action.AddActionWaitDelegate(spaced ? GameRandom.Range(0.1f, 0.3f) : 0, () => CreateBulletOverride(angle));
    }
}

/// <summary>A ring with gaps, each bullet out of a clip of its own.</summary>
public class Weapon1216 : WeaponBase
{
    protected override void OnStartAttack()
    {
        foreach (var angle in Fan(360, GameRandom.Range(3, 7)))
            action.AddActionWaitDelegate(GameRandom.Range(0.1f, 0.5f), () => Shoot(angle + GameRandom.Range(0, 90)));
    }

    private void Shoot(float angle)
    {
        m_Entity.m_AniCtrl?.SetString(AnimationCtrlBase.Skill, "Attack01Prev");
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Skill, force: false, playSound: true);
        CreateBulletOverride(Utils.GetDirection(angle) * GameRandom.Range(0, 0.1f), angle);
    }
}

/// <summary>Whoever holds it has a skill more.</summary>
public class Weapon5014() : BurstWeapon(3, 0.3f, 0)
{
    private const int Skill = 1100003;

    protected override void OnInstall() => m_Entity.AddSkill(Skill);

    protected override void OnUnInstall() => m_Entity.RemoveSkill(Skill);
}
