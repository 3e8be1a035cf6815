using System.Numerics;

namespace Game.Battle;

/// <summary>
/// The charming wig: each monster that the hero's weapon hurts for the first time becomes a fan and makes him stronger. With enough
/// fans he is a star for a while, and beams link him with everybody near by.
/// </summary>
public sealed class SkillAlone9003015 : SkillAloneBase
{
    private const string FanKey = "BeCharmed";
    private const int StarIcon = 90030151;
    private const float BeamHeight = 0.1f, HitPauseSeconds = 0.1f, BeamSeconds = 100;

    private readonly Dictionary<EntityBase, SceneObject> beams = [];
    private readonly List<EntityBase> changedFighters = [];
    private Action<int> setFanBonus = null!;
    private bool isStar, isShining;

    /// <summary>The fans since he was a star.</summary>
    private int FanCount
    {
        get => KeptCount;
        set
        {
            KeptCount = value;
            setFanBonus(value);
        }
    }

    private int NeededFanCount => GetInt("shadowmaxvalue", 10);

    [IdOf("Fx_fx")] private int ChangeEffect => GetInt("changeeffectid", 3500139);

    [IdOf("Buff_alone")] private int BeamBuff => GetInt("attackbuffid", 9025);

    private string StarBody => GetStr("modelid", "1001_109");

    protected override void OnInstall()
    {
        setFanBonus = StackAttribute($"Attack% + {GetInt("attackpecent", 10)}");
        setFanBonus(FanCount);
        ShowKeptCount(() => ShowCount(FanCount, NeededFanCount));
        AtEnd(HideCount);
        AtEnd(ChangeToDefaultBody);
        On(fighter => ref fighter.OnHitTarget, OnHitTarget);
        On(fighter => ref fighter.OnEntityWillDead, RemoveBeam);
        OnNextRoom(_ => RemoveAllBeams());
        EachFrame(UpdateBeams);
    }

    private void OnHitTarget(EntityBase target, long change, HitStruct hit)
    {
        if (isStar || !target.Exists() || hit.before_hit >= 0 || !IsBulletAttack(hit.bulletdata))
            return;
        var isFan = GameLogic.GetEntityDataArgs<int>(target, ClassName, FanKey) == 1;
        if (isFan)
            return;
        GameLogic.SetEntityDataArgs(target, ClassName, FanKey, 1, replace: true);
        GameLogic.SendBuff(target, m_Entity, GetInt("charmbuffid", 9024));
        FanCount++;
        ShowCount(FanCount, NeededFanCount);
        if (FanCount >= NeededFanCount)
            BecomeStar();
    }

    private void BecomeStar()
    {
        isStar = true;
        FanCount = 0;
        m_Entity.WearSkillBody(StarBody, OnChangeBodyComplete);
    }

    private void OnChangeBodyComplete(EntityBase entity)
    {
        if (!isStar)
            return;
        var seconds = GetFloat("changeholdtime", 30);
        HideCount();
        m_Entity.ShowSkillIcon(StarIcon, seconds);
        entity.PlayEffect(ChangeEffect);
        isShining = true;
        After(seconds, ChangeToDefaultBody);
    }

    private void ChangeToDefaultBody()
    {
        if (!isStar)
            return;
        isShining = false;
        RemoveAllBeams();
        m_Entity.HideSkillIcon(StarIcon);
        m_Entity.EndSkillBody(StarBody, ChangeToDefaultBodyComplete);
    }

    private void ChangeToDefaultBodyComplete(EntityBase entity)
    {
        isStar = false;
        if (!IsInit)
            return;
        ShowCount(FanCount, NeededFanCount);
        entity.PlayEffect(ChangeEffect);
    }

    /// <summary>Gives everybody near by a beam, and takes the beams of those who have gone away.</summary>
    private void UpdateBeams(float delta)
    {
        if (!isShining)
            return;
        if (m_Entity.GetIsDead())
        {
            RemoveAllBeams();
            return;
        }

        var range = GetRange(15);
        foreach (var entity in GameLogic.Release.Entity.GetEntities())
        {
            if (entity == m_Entity || !entity.IsAlive())
                continue;
            if (beams.ContainsKey(entity) != IsNear(entity, range))
                changedFighters.Add(entity);
        }

        foreach (var entity in changedFighters)
            if (beams.ContainsKey(entity))
                RemoveBeam(entity);
            else
                CreateBeam(entity);
        changedFighters.Clear();
    }

    private bool IsNear(EntityBase entity, float range) => Vector3.DistanceSquared(entity.position, m_Entity.position) <= range * range;

    private void CreateBeam(EntityBase fan)
    {
        if (PlayEffect(GetInt("lineeffectid", 3500141), m_Entity.position with { Y = BeamHeight }) is not { } beam)
            return;
        beams[fan] = beam;
        if (beam.GetComponent<LineRendererCtrl>() is not { } line)
            return;
        const float NoDamage = 0;
        line.Init(m_Entity, skillLevel: 1, skillType: 0, NoDamage);
        line.SetIngoreBaseEntity(true);
        line.SetPosOffset(new(0, 0.5f, 0), default);
        line.SetPassTime(HitPauseSeconds, (_, _) =>
        {
            if (isShining && !fan.HaveBuff(BeamBuff))
                GameLogic.SendBuff(fan, m_Entity, BeamBuff);
        });
        line.UpdateEntity(m_Entity, fan, BeamSeconds);
    }

    private void RemoveBeam(EntityBase fan)
    {
        if (!beams.Remove(fan, out var beam))
            return;
        GameLogic.SendRemoveBuff(fan, m_Entity, BeamBuff);
        GameLogic.EffectCache(beam);
    }

    private void RemoveAllBeams()
    {
        foreach (var fan in beams.Keys.ToArray())
            RemoveBeam(fan);
    }
}
