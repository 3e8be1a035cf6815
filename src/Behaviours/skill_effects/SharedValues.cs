namespace Game.Battle;

// Effects that only leave numbers for others: the punishments of the gods make monsters stronger and the hero weaker.
public sealed class SkillAlone9002000() : SharedNumbers(("hitratio", 0.2f));
public sealed class SkillAlone9002001() : SharedNumbers(("recover", -0.25f));
public sealed class SkillAlone9002006() : SharedNumbers(("ratio", 1f), ("count", 2));
public sealed class SkillAlone9002012() : SharedNumbers(("buffid", 1053), ("count", 1));

/// <summary>Monsters have more health.</summary>
public sealed class SkillAlone9002005 : SkillAloneBase
{
    protected override void OnInstall() => Publish("HPMax", GetStr("HPMax", "HPMax% + 15"));
}

/// <summary>Monsters are faster.</summary>
public sealed class SkillAlone9002009 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("AttackSpeed", GetStr("AttackSpeed", "AttackSpeed% + 20"));
        Publish("MoveSpeed", GetStr("MoveSpeed", "MoveSpeed% + 20"));
    }
}

/// <summary>Some of the skills on offer are hidden.</summary>
public sealed class SkillAlone9002013 : SkillAloneBase
{
    protected override void OnInstall() => Publish("skillCount", GetCount(1));
}

/// <summary>Rooms must be survived for a time.</summary>
public sealed class SkillAlone9002014 : SkillAloneBase
{
    protected override void OnInstall() => Publish("SurvialTime", GetInt("time", 60));
}

/// <summary>Monsters have more health and hit harder.</summary>
public sealed class SkillAlone9002015 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("hitratio", GetHiratio(0.2f));
        Publish("HPMax", GetStr("HPMax", "HPMax% + 15"));
    }
}

/// <summary>Enemies in good health take more damage.</summary>
public sealed class SkillAlone1009100 : SkillAloneBase
{
    protected override void OnInstall()
    {
        var (above, more, _) = Rolled(GetFloat("hppercent", 75), GetFloat("hitratio", 40));
        Publish("hppercent", above / 100, on: m_Entity);
        Publish("hitratio", more / 100, on: m_Entity);
    }
}

/// <summary>Poison spreads from enemy to enemy.</summary>
public sealed class SkillAlone1000802 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Hold(() => Data.PoisonRange = GetRange(), () => Data.PoisonRange = 0);
        Publish("time", GetFloat("time"));
    }
}
