namespace Game.Battle;

// Punishments of the gods: attribute texts that every new monster takes over

/// <summary>Monsters have more health.</summary>
public sealed class SkillAlone9002005 : SkillAloneBase
{
    protected override void OnInstall() => Publish("HPMax", GetStr("HPMax", "HPMax% + 15"));
}

/// <summary>Monsters walk and attack faster.</summary>
public sealed class SkillAlone9002009 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("AttackSpeed", GetStr("AttackSpeed", "AttackSpeed% + 20"));
        Publish("MoveSpeed", GetStr("MoveSpeed", "MoveSpeed% + 20"));
    }
}

/// <summary>Monsters have more health, and hit harder.</summary>
public sealed class SkillAlone9002015 : SkillAloneBase
{
    protected override void OnInstall()
    {
        Publish("hitratio", GetHiratio(0.2f));
        Publish("HPMax", GetStr("HPMax", "HPMax% + 15"));
    }
}
