using System.Numerics;

namespace Game.Battle;

// Skills with which elite monsters flash to another place, or are more than one

/// <summary>The fighter flashes to another place again and again.</summary>
public sealed class SkillAlone9001003() : SkillAloneTime(defaultTime: 5)
{
    protected override void OnAttack()
    {
        if (m_Entity.position.Y > 0)
            return;
        var flashEffect = GetInt("effectid", 9000201);
        GameLogic.Release.MapCreatorCtrl.RandomItemSides(m_Entity, GetInt("minrange", 5),
            GetInt("maxrange", 10), out var x, out var z, autoAddRange: true);
        PlayEffect(flashEffect, m_Entity.position);
        m_Entity.SetPosition(new(x, 0, z));
        PlayEffect(flashEffect, m_Entity.position);
        m_Entity.Event_OnFlash?.Invoke();
    }
}

/// <summary>When the fighter dies, small monsters come out of it.</summary>
public sealed class SkillAlone9001009 : SkillAloneBase
{
    private const float Offset = 3;

    /// <summary>Skills end when their fighter dies, but also when its room is cleared away: then nobody comes.</summary>
    protected override void OnUninstall()
    {
        if (!m_Entity.GetIsDead())
            return;
        for (var i = GetCount(6); i > 0; i--)
        {
            var beside = new Vector3(GetRatioFloat(-Offset, Offset), 0, GetRatioFloat(-Offset, Offset));
            var position = GameLogic.Release.MapCreatorCtrl.GetFreePosition(m_Entity.position + beside);
            GameLogic.Release.MapCreatorCtrl.CreateEntityOneWorld(
                new() { entityid = GetInt("callid", 3151), x = position.X, y = position.Z });
        }
    }
}

/// <summary>Weak copies of the fighter appear one after the other. They die with it.</summary>
public sealed class SkillAlone9001010() : SkillAloneTime(defaultTime: 5)
{
    private const int AppearEffect = 3500023;
    private const float Offset = 3, FadeDelaySeconds = 0.2f;

    private readonly List<EntityBase> clones = [];

    protected override void OnInstall()
    {
        base.OnInstall();
        AtEnd(KillAll);
    }

    protected override void OnAttack()
    {
        clones.RemoveAll(static clone => !clone.IsAlive());
        if (clones.Count >= GetCount(5))
            return;
        var beside = new Vector3(GetRatioFloat(-Offset, Offset), 0, GetRatioFloat(-Offset, Offset));
        var position = GameLogic.Release.MapCreatorCtrl.GetFreePosition(m_Entity.position + beside);
        PlayEffect(AppearEffect, position);
        GameLogic.Release.MapCreatorCtrl.CreateEntityOneWorld(new() { entityid = m_Entity.ClassID, x = position.X, y = position.Z },
            OnCreated);
    }

    private void OnCreated(EntityBase clone)
    {
        if (!IsInit || GameLogic.EntityIsMissOrDead(m_Entity))
        {
            clone.DeInit();
            return;
        }

        clones.Add(clone);
        clone.IsSoul = true;
        clone.m_EntityData.ExcuteAttributes("HPMax", 1 - clone.m_EntityData.MaxHP);
        GameLogic.SetEntityDataArgs(clone, "real_hitratio", "hitratio", GetHiratio(0.2f), replace: false);
        clone.After(FadeDelaySeconds, () => clone.m_Body?.ShowTransparentShader());
    }

    private void KillAll()
    {
        foreach (var clone in clones)
            clone.KillSelf(showHpChange: false);
        clones.Clear();
    }
}
