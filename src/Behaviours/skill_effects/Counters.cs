namespace Game.Battle;

// Effects that switch something on, or count it up, as long as the fighter has them.
public sealed class SkillAlone1009() : CounterEffect((data, sign) => data.Modify_BulletThroughCount(sign));
public sealed class SkillAlone2001() : CounterEffect((data, sign) => data.Modify_MissHP(sign > 0));
public sealed class SkillAlone9002() : ElementEffect(EElementType.eThunder);
public sealed class SkillAlone9003() : ElementEffect(EElementType.eIce);
public sealed class SkillAlone1009583() : ImmunityEffect("fearbuff");
public sealed class SkillAlone1009567() : ImmunityEffect("icebuff");
public sealed class SkillAlone1009000() : ImmunityEffect("icebuff", "fearbuff");

// What their skills do stands in the rows.
public sealed class SkillAlone1017 : SkillAloneBase;
public sealed class SkillAlone1018 : SkillAloneBase;
public sealed class SkillAlone1019 : SkillAloneBase;
public sealed class SkillAlone3004 : SkillAloneBase;
public sealed class SkillAlone3005 : SkillAloneBase;
public sealed class SkillAlone9002004 : SkillAloneBase;
public sealed class SkillAlone9002007 : SkillAloneBase;
public sealed class SkillAlone9002011 : SkillAloneBase;

/// <summary>An element for the fighter's bullets.</summary>
public abstract class ElementEffect(EElementType element) : SkillAloneBase
{
    protected override void OnInstall() => Hold(() => Data.AddElement(element), () => Data.RemoveElement(element));
}

/// <summary>Keeps some kinds of buffs away.</summary>
public abstract class ImmunityEffect(params string[] buffs) : SkillAloneBase
{
    protected override void OnInstall()
    {
        foreach (var buff in buffs)
            Publish(buff, 1, under: buff, on: m_Entity);
    }
}

/// <summary>Another weapon, for good.</summary>
public sealed class SkillAlone1020 : SkillAloneBase
{
    protected override void OnInstall() => m_Entity.ChangeWeapon(8004);
}

/// <summary>Bullets fly on through enemies with a part of their force.</summary>
public sealed class SkillAlone1021 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Through(GetFloat("ratio", 1));
        var shields = GetFloat("shielddmgratio");
        Hold(sign => Data.Modify_ShieldValueIncRatio(sign * shields));
    }

    protected override void OnInstall(object[] args) => Through(args.Length == 1 ? GetArgs<float>(args, 0) : 1);

    private void Through(float ratio) => Hold(sign => Data.Modify_ThroughEnemy(sign, sign * ratio));
}
