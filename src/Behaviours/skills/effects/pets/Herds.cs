using System.Numerics;

namespace Game.Battle;

// Skills that call animals, snowmen and bees, who help for some seconds

/// <summary>Some attacks call a helper, but only one between two ticks of the skill's timer.</summary>
/// <param name="seconds">How long the helper stays.</param>
/// <param name="chance">How likely an attack calls one, from 0 to 1.</param>
public abstract class HerdCall(float seconds, float chance) : SkillAloneTime(2)
{
    private Goods_goods.GoodData? attack;
    private bool canCall = true;

    [IdOf("PartBody")] protected abstract int Body { get; }

    protected virtual Vector3 Position
    {
        get
        {
            GameLogic.Release.MapCreatorCtrl.RandomItemSides(m_Entity, GetInt("minrange", 5),
                GetInt("maxrange", 10), out var x, out var z, autoAddRange: true);
            return m_Entity.position with { X = x, Z = z };
        }
    }

    protected override void OnAttack() => canCall = true;

    protected override void OnInstall()
    {
        base.OnInstall();
        On(fighter => ref fighter.Event_OnAttack, OnBullet);
    }

    protected virtual void OnBullet()
    {
        if (!canCall || GetRatioFloat(0, 1) > GetFloat("ratio", chance))
            return;
        canCall = false;
        m_Entity.CreatePartBody(Body, Position, GetFloat("time", seconds), mSkillLevel, helper =>
        {
            helper.SetEntityType(EntityType.PartBody);
            // Later helpers are as strong as the first one.
            attack ??= Goods_goods.GetGoodData($"Attack + {GameLogic.GetHeroBeforehit(GetHiratio(0.35f), checkWeapon: true)}");
            if (attack is not null)
                helper.m_EntityData.ExcuteAttributes(attack);
            OnCalled(helper);
        });
    }

    protected virtual void OnCalled(EntityPartBodyBase part)
    {
    }
}

/// <summary>Some attacks call a snowman.</summary>
public sealed class SkillAlone9003000() : HerdCall(seconds: 8, chance: 0.1f)
{
    protected override int Body => GetInt("callid", 1810);
}

/// <summary>Attacks call one of four animals.</summary>
public sealed class SkillAlone9000516() : HerdCall(seconds: 10, chance: 1)
{
    private const int ComeEffect = 1010528;

    private static readonly int[] animals = [1812, 1817, 1818, 1819];

    protected override int Body => animals[GetRatioInt(0, animals.Length)];

    protected override void OnCalled(EntityPartBodyBase part) => part.PlayEffect(ComeEffect);
}

/// <summary>Attacks call a bull, which is stronger with each animal around.</summary>
public sealed class SkillAlone9003010() : HerdCall(seconds: 10, chance: 1)
{
    private const int ComeEffect = 3500126;

    protected override int Body => GetInt("charid", 1813);

    protected override Vector3 Position
    {
        get
        {
            GameLogic.Release.MapCreatorCtrl.RandomItemSide(m_Entity, GetInt("range", 1), out var x, out var z);
            return m_Entity.position with { X = x, Z = z };
        }
    }

    protected override void OnInstall()
    {
        Publish("cowAddAttackPecent", GetFloat("cowaddattackpecent", 10), replace: true);
        base.OnInstall();
    }

    protected override void OnCalled(EntityPartBodyBase part)
    {
        PlayEffect(ComeEffect, part.position);
        part.SetFlyStone(true);
        part.SetFlyWater(true);
    }
}

/// <summary>More animals of the herd may be there at once.</summary>
public sealed class SkillAlone9000517 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var body = GetInt("charid", 1812);
        Hold(() => m_Entity.ChangePartBodyMaxNum(body, GetInt("changecallnum", 8)),
            () => m_Entity.ChangePartBodyMaxNum(body, GetInt("defauletcallnum", 1)));
        Hold(sign => SetEntityDataArgs("IsSkillActive", sign > 0, replace: true));
    }
}

/// <summary>Lets bees come out of enemies who die.</summary>
public abstract class BeeSkill : SkillShots
{
    protected void CreatePartBody(EntityBase dead, [IdOf("PartBody")] int body, float attackRatio)
    {
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(dead, range: 1, out var x, out var z);
        var position = dead.position with { X = x, Z = z };
        m_Entity.CreatePartBody(body, position, GetFloat("holdtime", 10), GameLogic.GetHeroAttackBase(attackRatio), mSkillLevel, bee =>
        {
            GameLogic.IgnoreCollision(bee, m_Entity, ignore: true);
            GameLogic.Release.Entity.AddIgnoreCollisionToOther(bee);
        });
    }
}

/// <summary>Calls worker bees for each kill of the hero. Another skill calls more of them, and lets them burst.</summary>
public sealed class SkillAlone9000522 : BeeSkill
{
    private const string StrongStingersSkill = "SkillAlone9004058";
    private const string BusyHiveSkill = "SkillAlone9000523";

    protected override void OnInstall()
    {
        Publish("SkillAlone9000522_Attack", GetFloat("summorattackratio", 1));
        Publish("exploreSize", GetFloat("exploreSize", 1));
        On(fighter => ref fighter.OnKillTarget, dead =>
        {
            if (!dead.Exists() || dead == GameLogic.Self || dead.IsSoul)
                return;
            var attackRatio = GetFloat("summorattackratio", 1) + GameLogic.GetEntityDataArgs<float>(StrongStingersSkill, "moreHit") / 100;
            for (var i = GetNumberOfSkill(BusyHiveSkill, "num", GetInt("callnum", 1)); i > 0; i--)
                CreatePartBody(dead, GetInt("charid", 1827), attackRatio);
        });
    }
}

/// <summary>Some attacks also fire a shot that marks. Enemies who die with the mark release bees.</summary>
public sealed class SkillAlone9003013 : BeeSkill
{
    private const string WorkerBeesSkill = "SkillAlone9000522";

    protected override void OnInstall()
    {
        On(fighter => ref fighter.Event_OnAttack, () =>
        {
            if (!GetRatioIntResult(GetInt("ratio", 100)) || !CanHit() || m_Entity.m_Body is null)
                return;
            Shoot(GetInt("bulletid", 6297), Muzzle, Heading, GetHiratio(1), bullet =>
            {
                bullet.SetTarget(m_Entity);
                bullet.SetArgs(GetFloat("size", 10));
            });
        });
        On(fighter => ref fighter.OnEntityWillDead, dead =>
        {
            if (!dead.Exists() || dead == GameLogic.Self || !dead.HaveBuff(GetBuffID(9023)))
                return;
            var attackRatio = GameLogic.GetEntityDataArgs<float>(WorkerBeesSkill, "SkillAlone9000522_Attack")
                .Or(GetFloat("summorattackratio", 1));
            for (var i = GetRatioInt(1, GetInt("callnum", 5) + 1); i > 0; i--)
                CreatePartBody(dead, GetInt("charid", 1826), attackRatio);
        });
    }
}
