namespace Game.Battle;

// Skills of elite monsters that work around them. Other fighters may learn them, too.
public sealed class SkillAlone9001001() : WornEffect(effectId: 3500034);
public sealed class SkillAlone9001006() : WornEffect(effectId: 3500035);

/// <summary>Only shows an effect on the fighter.</summary>
public abstract class WornEffect([IdOf("Fx_fx")] int effectId) : SkillAloneBase
{
    protected override void OnInstall() => ShowEffect(GetInt("effectid", effectId));
}

/// <summary>Enemies and their bullets are slow near the fighter.</summary>
public sealed class SkillAlone9001005 : SkillAloneBase
{
    private const int AreaKind = 2;

    protected override void OnInstall() => ShowEffect(GetInt("effectid", 3500033), aura =>
    {
        if (aura.GetComponentInChildren<BoundaryArea>(alsoInactive: true) is not { } area)
            return;
        area.Init(m_Entity, mSkillLevel, mSkillType, GetHiratio(1), GetFloat("size", 1),
            GetStr("allspeed", "MoveSpeed% - 50"), GetFloat("bulletspeed", 0.5f),
            float.PositiveInfinity, GetInt("speedeffectid", 3500042));
        area.SetBoundaryAreaType(AreaKind, limit: 1);
    });
}

/// <summary>Gives comrades near by a buff again and again.</summary>
public sealed class SkillAlone9001004 : SkillAloneTime
{
    protected override void OnAttack()
    {
        m_Entity.PlayEffect(GetInt("effectid", 3500038));
        foreach (var mate in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, GetRange(5), sameTeam: true))
            if (mate.ClassID != GameLogic.Self?.ClassID)
                GameLogic.SendBuff(mate, m_Entity, GetBuffID(1053));
    }
}

/// <summary>
/// Draws a burning line to a comrade again and again, which hurts whoever crosses it. Two fighters have one line at a time.
/// </summary>
public sealed class SkillAlone9001002() : SkillAloneTime(defaultTime: 3)
{
    private const float LineSeconds = 10, HitRatio = 0.5f;

    protected override void OnAttack()
    {
        if (m_Entity.IsConnected())
            return;
        if (DrawOne(GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, GetRange(20), sameTeam: true)) is not { } mate)
            return;
        if (mate.IsConnected(m_Entity.ObjID))
            Debug.LogFormat("{0} is Connected!", mate._name);
        else if (mate.ClassID != GameLogic.Self?.ClassID)
            m_Entity.PlayEffect(GetInt("effectid", 3500040), onLoaded: line => Connect(line, mate));
    }

    private void Connect(SceneObject? line, EntityBase mate)
    {
        if (line?.GetComponentInChildren<LineRendererCtrl>(alsoInactive: true) is not { } beam)
            return;
        beam.UpdateEntity(m_Entity, mate, LineSeconds);
        beam.Init(m_Entity, skillLevel: 1, skillType: 0, HitRatio);
    }
}
