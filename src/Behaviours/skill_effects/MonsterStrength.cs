namespace Game.Battle;

// Attribute texts that every new monster takes over, as punishments of the gods.

/// <summary>More health.</summary>
public sealed class SkillAlone9002005 : SkillAloneBase
{
    protected override void OnInstall() => Publish("HPMax", GetStr("HPMax", "HPMax% + 15"));
}

/// <summary>Faster.</summary>
public sealed class SkillAlone9002009 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("AttackSpeed", GetStr("AttackSpeed", "AttackSpeed% + 20"));
        Publish("MoveSpeed", GetStr("MoveSpeed", "MoveSpeed% + 20"));
    }
}

/// <summary>More health, and harder hits.</summary>
public sealed class SkillAlone9002015 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("hitratio", GetHiratio(0.2f));
        Publish("HPMax", GetStr("HPMax", "HPMax% + 15"));
    }
}
