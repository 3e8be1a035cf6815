using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

public sealed class SuperSkill1001() : SuperVolley(weapon: 8901, count: 16, firstAngle: 0);
public sealed class SuperSkill1002() : SuperBuff(buff: 1001);
public sealed class SuperSkill1006() : SuperBuff(buff: 1025);
public sealed class SuperSkill1007() : SuperBuff(buff: 1026);
public sealed class SuperSkill1008() : SuperBuff(buff: 1027);
public sealed class SuperSkill1010() : SuperBuff(buff: 1028);

/// <summary>Gives the hero a buff.</summary>
public abstract class SuperBuff([IdOf("Buff_alone")] int buff) : SuperSkillBase
{
    protected override void OnUseSkill() => GameLogic.SendBuff(m_Entity, buff);
}

/// <summary>Fires bullets all around.</summary>
/// <param name="firstAngle">The direction of the first one, in degrees.</param>
public class SuperVolley([IdOf("Weapon_weapon")] int weapon, int count, float firstAngle) : SuperSkillBase
{
    protected override void OnUseSkill()
    {
        for (var i = 0; i < count; i++)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, weapon,
                m_Entity.position + Vector3.UnitY, firstAngle + i * 360f / count, OnBullet);
    }

    protected virtual void OnBullet(BulletBase bullet)
    {
    }
}

/// <summary>Fires four bullets that bounce for long, and weaken the enemies that they hit.</summary>
public sealed class SuperSkill1009() : SuperVolley(weapon: 8902, count: 4, firstAngle: 45)
{
    protected override void OnBullet(BulletBase bullet)
    {
        const int Rebounds = 6, WeakeningBuff = 1029;
        if (bullet.mBulletTransmit is not { } shot)
            return;
        shot.ReboundWall = new(count: 1, min: Rebounds, max: Rebounds);
        shot.AddDebuffs(skillLevel: 1, skillType: 0, WeakeningBuff);
        bullet.UpdateBulletAttribute();
    }
}

/// <summary>Gives all enemies a buff, and the earth shakes.</summary>
public sealed class SuperSkill1003 : SuperSkillBase
{
    private const int EnemyBuff = 1024, BlowEffect = 1101003;

    protected override void OnUseSkill()
    {
        foreach (var enemy in GameLogic.Release.Entity.GetEntities().ToArray())
        {
            if (!enemy.Exists() || !enemy.SceneObject.ActiveInHierarchy)
                continue;
            if (enemy.GetIsDead() || GameLogic.IsSameTeam(enemy, m_Entity))
                continue;
            GameLogic.SendBuff(enemy, m_Entity, EnemyBuff);
            enemy.PlayEffect(BlowEffect);
        }

        GameNode.CameraShake(CameraShakeType.FirstDrop);
    }
}

/// <summary>Fires ten bullets in a row, wherever the hero looks.</summary>
public sealed class SuperSkill1004 : SuperSkillBase
{
    private const int Weapon = 8901, ShotCount = 10;
    private const float PauseSeconds = 0.07f;

    private readonly ActionBasic action = new();

    protected override void OnInit() => Hold(() => action.Init(ignoreTimeScale: false), action.DeInit);

    protected override void OnUseSkill()
    {
        for (var i = 0; i < ShotCount; i++)
        {
            if (i > 0)
                action.AddActionWait(PauseSeconds);
            action.AddActionDelegate(() =>
                GameLogic.Release.Bullet.CreateBullet(m_Entity, Weapon, m_Entity.position + Vector3.UnitY, m_Entity.eulerAngles.Y));
        }
    }
}

/// <summary>Heals the hero.</summary>
public sealed class SuperSkill1005 : SuperSkillBase
{
    protected override void OnUseSkill()
    {
        if (Utils.ParseStringToFloat(m_superData?.GetString("Args")) is [var percent, ..])
            m_Entity.m_EntityData.ExcuteAttributes($"HPRecover% + {ValueHelper.ConvertToString(percent)}");
    }
}

/// <summary>
/// Gives the hero the super skill that its row names. Of several such skills the first one counts: those of worn things come before those
/// of things that only help. When that one is taken off, and he puts on nothing else that brings one, the next one counts.
/// </summary>
public sealed class SkillAlone9003100 : SkillAloneBase
{
    private bool isGiven;

    protected override void OnInstall()
    {
        if (m_Entity is not EntityHero hero)
            return;
        GiveIfNoneCounts(hero);
        EachFrame(_ => GiveIfNoneCounts(hero));
        AtEnd(() =>
        {
            if (isGiven)
                hero.DeInitSuperSkill();
        });
    }

    private void GiveIfNoneCounts(EntityHero hero)
    {
        if (ScrollCircle.OnDoubleClick is not null)
            return;
        isGiven = true;
        hero.InitSuperSkill(GetInt("super"));
    }
}

/// <summary>
/// Gives the fighter masteries. Each argument has the three digits of the mastery's class, a colon, and the mastery's own argument.
/// </summary>
public sealed class SkillAlone1069 : SkillAloneBase
{
    protected override void OnInstall()
    {
        foreach (var (index, text) in (m_SkillData.Args ?? []).Index())
            if (Create(text) is { } mastery)
                mastery.Init(m_Entity, text[4..]);
            else
                SdkManager.CrashReport(ClassName, $"SkillID:{m_SkillData.SkillID} args[{index}]:{text} is invalid.");
    }

    private static SkillMasteryBase? Create(string text) =>
        text.Length > 4 && int.TryParse(text.AsSpan(0, 3), out var number) ? SkillMasteryBase.Create($"SkillMastery{number}") : null;
}

/// <summary>The mastery of a weapon. It only writes to the log so far.</summary>
public sealed class SkillMastery101 : SkillMasteryBase
{
    protected override void OnInit() => Split();

    private static void Split() => Debugger.Log("武器精通");
}
