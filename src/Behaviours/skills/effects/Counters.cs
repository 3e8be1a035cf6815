namespace Game.Battle;

// Skills that switch something on, or count it up, as long as the fighter has them
public sealed class SkillAlone1009() : CounterEffect((data, sign) => data.Modify_BulletThroughCount(sign));
public sealed class SkillAlone1040() : CounterEffect((data, sign) => data.Modify_BulletLineCount(sign));
public sealed class SkillAlone1054() : CounterEffect((data, sign) => data.Modify_TurnTableCount(sign));
public sealed class SkillAlone1058() : CounterEffect((data, sign) => data.Modify_BulletScale(sign));
public sealed class SkillAlone1061() : CounterEffect((data, sign) => data.Modify_OnlyDemon(sign));
public sealed class SkillAlone1062() : CounterEffect((data, sign) => data.Modify_BabyResistBullet(sign));
public sealed class SkillAlone1063() : CounterEffect((data, sign) => data.Modify_FrontShield(sign));
public sealed class SkillAlone2001() : CounterEffect((data, sign) => data.Modify_MissHP(sign > 0));
public sealed class SkillAlone9001() : ElementEffect(EElementType.eFire);
public sealed class SkillAlone9002() : ElementEffect(EElementType.eThunder);
public sealed class SkillAlone9003() : ElementEffect(EElementType.eIce);
public sealed class SkillAlone9004() : ElementEffect(EElementType.ePoison);
public sealed class SkillAlone1009583() : ImmunityEffect("fearbuff");
public sealed class SkillAlone1009567() : ImmunityEffect("icebuff");
public sealed class SkillAlone1009000() : ImmunityEffect("icebuff", "fearbuff");

// Skills that give another weapon
public sealed class SkillAlone1020() : WeaponEffect(weapon: 8004);
public sealed class SkillAlone1024() : WeaponEffect(weapon: 8001);
public sealed class SkillAlone1025() : WeaponEffect(weapon: 8002);
public sealed class SkillAlone1026() : WeaponEffect(weapon: 8003);

// Skills without code: all that they do stands in their rows.
public sealed class SkillAlone1002005 : SkillAloneBase;
public sealed class SkillAlone1002006 : SkillAloneBase;
public sealed class SkillAlone1002007 : SkillAloneBase;
public sealed class SkillAlone1002008 : SkillAloneBase;
public sealed class SkillAlone1002014 : SkillAloneBase;
public sealed class SkillAlone1008900 : SkillAloneBase;
public sealed class SkillAlone1017 : SkillAloneBase;
public sealed class SkillAlone1018 : SkillAloneBase;
public sealed class SkillAlone1019 : SkillAloneBase;
public sealed class SkillAlone1049 : SkillAloneBase;
public sealed class SkillAlone1068 : SkillAloneBase;
public sealed class SkillAlone3004 : SkillAloneBase;
public sealed class SkillAlone3005 : SkillAloneBase;
public sealed class SkillAlone9000504 : SkillAloneBase;
public sealed class SkillAlone9002004 : SkillAloneBase;
public sealed class SkillAlone9002007 : SkillAloneBase;
public sealed class SkillAlone9002011 : SkillAloneBase;
public sealed class SkillAlone9100001 : SkillAloneBase;

/// <summary>Tells scripts the number of another skill.</summary>
public sealed class SkillAlone1001 : SkillAloneBase
{
    [ForScripts]
    public int skillid => (int)GetArgNumber(0);
}

/// <summary>A shield that takes a number of hits.</summary>
public sealed class SkillAlone1005 : SkillAloneShieldCountBase;

/// <summary>Gives the fighter's bullets an element.</summary>
public abstract class ElementEffect(EElementType element) : SkillAloneBase
{
    protected override void OnInstall() => Hold(() => Data.AddElement(element), () => Data.RemoveElement(element));
}

/// <summary>Keeps some kinds of buffs away from the fighter.</summary>
public abstract class ImmunityEffect(params string[] buffs) : SkillAloneBase
{
    protected override void OnInstall()
    {
        foreach (var buff in buffs)
            Publish(buff, 1, className: buff, fighter: m_Entity);
    }
}

/// <summary>Gives the fighter another weapon, for good.</summary>
public abstract class WeaponEffect([IdOf("Weapon_weapon")] int weapon) : SkillAloneBase
{
    protected override void OnInstall() => m_Entity.ChangeWeapon(weapon);
}

/// <summary>Makes the fighter's hits on shields harder.</summary>
public sealed class SkillAlone1000705 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var bonusRatio = GetFloat("shielddmgratio");
        Hold(sign => Data.Modify_ShieldValueIncRatio(sign * bonusRatio));
    }
}

/// <summary>Poison also gives another buff.</summary>
public sealed class SkillAlone1000801 : SkillAloneBase
{
    protected override void OnInstall() => Hold(() => Data.PoisonBuffID = GetBuffID(), () => Data.PoisonBuffID = 0);
}

/// <summary>Bullets split when they hit.</summary>
public sealed class SkillAlone1028 : SkillAloneBase
{
    private float HitRatio => GetArgNumber(0);

    protected override void OnInstall() =>
        Hold(() => Data.Modify_HitCreate2(count: 1, HitRatio),
            () => Data.Modify_HitCreate2(count: -1, Data.HitCreate2 > 1 ? HitRatio : 0));
}

/// <summary>Enemy bullets are slower near the hero.</summary>
public sealed class SkillAlone1031 : SkillAloneBase
{
    protected override void OnInstall() =>
        Hold(() => Data.Modify_BulletSpeedRatio(GetFloat("speedratio"), GetRange()),
            () => Data.Modify_BulletSpeedRatio(value: 1, range: 0));
}

/// <summary>Hits also hurt enemies near the target.</summary>
public class SkillAlone1041 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var hitRatio = GetHiratio(1);
        Hold(sign => Data.Modify_ButtetSputter(sign * hitRatio));
    }
}

/// <summary>Enemy bullets are slower for a while after a hit.</summary>
public sealed class SkillAlone1059 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var speed = GetFloat("speed");
        var seconds = GetFloat("time");
        Hold(sign => Data.Modify_BulletSpeedHitted(sign, sign * speed, sign * seconds));
    }
}

/// <summary>Bullets fly on through enemies with a part of their force, and hit shields harder.</summary>
public abstract class PiercingShots(Action<EntityData, float> changeShieldRatio, float shieldRatio) : SkillAloneBase
{
    protected override void OnInstall()
    {
        SetPiercingRatio(GetFloat("ratio", 1));
        var shieldBonus = GetFloat("shielddmgratio", shieldRatio);
        Hold(sign => changeShieldRatio(Data, sign * shieldBonus));
    }

    protected override void OnInstall(object[] args) => SetPiercingRatio(args.Length == 1 ? GetArgs<float>(args, 0) : 1);

    private void SetPiercingRatio(float ratio) => Hold(sign => Data.Modify_ThroughEnemy(sign, sign * ratio));
}

public sealed class SkillAlone1021() : PiercingShots(static (data, n) => data.Modify_ShieldValueIncRatio(n), shieldRatio: 0);
public sealed class SkillAlone1000904() : PiercingShots(static (data, n) => data.Modify_AllDmgShieldValueIncRatio(n), shieldRatio: 0.5f);
