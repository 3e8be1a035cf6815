using Qel.Util;

namespace Game.Battle;

// Skills that do something when the fighter, or one of its helpers, kills somebody
public sealed class SkillAlone1001004 : SkillAlone1001003;
public sealed class SkillAlone1001005 : SkillAlone1001003;

/// <summary>From each enemy who is killed a bullet flies to the fighter, and hits those on its way as hard as the fighter does.</summary>
public class SkillAlone1001003 : SkillAloneBase
{
    private const int BirdWeapon = 1001001;

    protected override void OnInstall() => On(fighter => ref fighter.OnMonsterDeadAction, dead =>
    {
        var homeAngle = Utils.getAngle(m_Entity.position - dead.position);
        GameLogic.Release.Bullet.CreateBullet(m_Entity, GetInt("bullet", BirdWeapon), dead.position, homeAngle, bullet =>
        {
            bullet.SetTarget(m_Entity);
            bullet.mBulletTransmit?.SetAttack(MathQel.CeilToInt(Data.GetAttackBase()));
        });
    });
}

/// <summary>Each kill plays a tune.</summary>
public sealed class SkillAlone1004300 : SkillAloneBase
{
    private const int TuneSound = 103000903;

    protected override void OnInstall() =>
        On(fighter => ref fighter.OnMonsterDeadAction, _ => GameLogic.PlayEffectSound(GetInt("soundid", TuneSound), m_Entity.position));
}

/// <summary>After a kill the next shot is much stronger. An effect shows it until then.</summary>
public sealed class SkillAlone1000607 : SkillAloneBase
{
    private bool isAngry;

    protected override void OnInstall()
    {
        AtEnd(Calm);
        On(fighter => ref fighter.OnMonsterDeadAction, _ =>
        {
            Calm();
            isAngry = true;
            ShowLastingEffect(GetInt("effectid"));
        });
        On(fighter => ref fighter.OnBullet, id =>
        {
            if (!isAngry || Data.mLastBullet is not { } shot || !CanBullet(id) || shot.IsSpecialBullet())
                return;
            Data.BattleRage = Goods_goods.GetGoodData(GetStr("addatt", "AttackValue% + 100"));
            GameLogic.ModifyAttributes(m_Entity, Data.BattleRage, undo: false, force: true);
        });
        // The strong shot is on its way: the next one is normal again.
        On(fighter => ref fighter.OnBulletOnceRmove, _ =>
        {
            if (Data.BattleRage is not null)
                Calm();
        });
    }

    private void Calm()
    {
        isAngry = false;
        GameLogic.ModifyAttributes(m_Entity, Data.BattleRage, undo: true, force: true);
        Data.BattleRage = null;
        RemoveEffect();
    }
}

/// <summary>A kill sets spores free: all around are poisoned, and a cloud stays.</summary>
public sealed class SkillAlone1000807 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var range = GetRange();
        var buff = GetBuffID();
        if (range == 0 || buff == 0)
            return;
        On(fighter => ref fighter.OnMonsterDeadAction, dead =>
        {
            foreach (var neighbour in GameLogic.Release.Entity.GetRoundEntities(dead, range, includesSelf: false))
                if (neighbour.Type != EntityType.PartBody && !neighbour.IsSelf)
                    GameLogic.SendBuff(neighbour, m_Entity, buff, mSkillLevel);
            var cloud = GetInt("effectid");
            if (cloud != 0)
                GameLogic.PlaceArea<PoisonHit>(cloud, dead.position, m_Entity, mSkillLevel,
                    mSkillType, GetHiratio(1), range, GetFloat("time", 1), buff);
        });
    }
}

/// <summary>A kill leaves a cloud that acts by itself for a while. Its template has the name of the class.</summary>
public class SkillAlone1003 : SkillAloneBase
{
    private readonly List<SkillCreateBase> clouds = [];

    protected override void OnInstall()
    {
        AtEnd(Clear);
        On(fighter => ref fighter.OnMonsterDeadAction, dead => EffectGet($"Game/SkillPrefab/{ClassName}", cloudObject =>
        {
            if (cloudObject.GetComponent<SkillCreateBase>() is not { } cloud)
                return;
            cloudObject.Transform.Position = dead.position;
            cloud.Init(m_Entity, m_SkillData.Args ?? []);
            cloud.SetTimeCallback(endedCloud =>
            {
                endedCloud.Deinit();
                clouds.Remove(endedCloud);
            });
            clouds.Add(cloud);
        }));
        OnNextRoom(_ => Clear());
    }

    private void Clear()
    {
        foreach (var cloud in clouds)
            cloud.Deinit();
        clouds.Clear();
    }
}

/// <summary>A kill leaves a puff that sends a beam around itself.</summary>
public sealed class SkillAlone1012 : SkillAlone1003;

/// <summary>A kill leaves a cloud that weakens enemies who touch it.</summary>
public sealed class SkillAlone1022 : SkillAlone1003;
