using System.Numerics;
using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// The surfer's towel: wet footprints hurt monsters, and a tide rises while the room fights. When it is high, the hero surfs: he cannot
/// attack, but nothing on the floor hurts him, and his wave pushes along everybody that it touches.
/// </summary>
public sealed class SkillAlone9003020 : SkillAloneBase
{
    private const string LastHitTimeKey = "WaterLastAttackTime";
    private const int CountdownStart = 3;
    private const float HitPauseSeconds = 0.02f, WallRange = 100;

    private readonly List<SceneObject> waters = [];
    private readonly List<CastHit> walls = [];
    private readonly OwnEffect wave = new();
    private Action<bool> switchSurfing = null!;
    private int shownCountdown;
    private float secondsSinceRise, walkedDistance, surfSecondsLeft;

    private int TideLevel { get => KeptCount; set => KeptCount = value; }

    private int SurfLevel => GetInt("surfNum", 10);

    [IdOf("Buff_alone")] private int SurfBuff => GetInt("surfBuffID", 9072);

    private string SurfBody => GetStr("surfCharID", "1001_chonglang");

    protected override void OnInstall()
    {
        switchSurfing = Switch(sign =>
        {
            if (sign > 0)
                ChangeToSurfing();
            else
                ChangeToNormalState();
        });
        ShowKeptCount(ShowTide);
        AtEnd(HideCount);
        AtEnd(DestroyAllWaters);
        OnNextRoom(_ => waters.Clear());
        On(fighter => ref fighter.Event_PositionBy, OnPositionBy);
        EachFrame(delta =>
        {
            if (surfSecondsLeft > 0)
                CountDown(delta);
            else if (GameLogic.Release.Mode?.RoomGenerate?.IsDoorOpen() != true)
                RaiseTide(delta);
        });
    }

    private void OnPositionBy(Vector3 offset)
    {
        if (m_Entity.m_MoveCtrl?.GetMoving() != true)
            return;
        walkedDistance += offset.Length();
        var stepLength = GetFloat("waterCreateDis", 1);
        if (walkedDistance < stepLength)
            return;
        walkedDistance -= stepLength;
        CreateWater();
    }

    private void CreateWater()
    {
        var seconds = GetFloat("waterLiveTime", 2);
        var area = GameLogic.PlaceArea(GetInt("waterEffectID", 3500220), m_Entity.position, m_Entity, attackRatio: 0,
            width: GetFloat("waterSize", 2), seconds: seconds, skillLevel: mSkillLevel, skillType: mSkillType);
        if (area is null)
            return;
        var water = area.SceneObject;
        waters.Add(water);
        area.SetTriggerType(BulletTriggerType.BulletTriggerType_1);
        area.SetHitTime(HitPauseSeconds, firstHit: false);
        area.SetAttackAction(OnWaterAttackTarget);
        area.SetDestroyAction(() =>
        {
            waters.Remove(water);
            var dryEffect = GetInt("waterDestroyEffectID");
            if (dryEffect > 0)
                PlayEffect(dryEffect, water.Transform.Position);
        });
    }

    private void DestroyAllWaters()
    {
        foreach (var water in waters.ToArray())
            GameLogic.EffectCache(water);
        waters.Clear();
    }

    /// <summary>Hurts a monster, but only once in a while, however many puddles it stands in.</summary>
    private void OnWaterAttackTarget(EntityBase entity)
    {
        var lastHit = GameLogic.GetEntityDataArgs<float>(entity, ClassName, LastHitTimeKey);
        if (entity.GetIsDead() || Updater.AliveTime - lastHit < GetFloat("waterHitTimeLag", 1))
            return;
        GameLogic.SetEntityDataArgs(entity, ClassName, LastHitTimeKey, Updater.AliveTime, replace: true);
        GameLogic.SendHit_Skill(entity, m_Entity, -GameLogic.GetHeroAttackBase(GetFloat("waterHitRatio", 0.1f)), mSkillType);
    }

    private void RaiseTide(float delta)
    {
        secondsSinceRise += delta;
        var pause = GetFloat("waterUpdateTime", 5);
        if (secondsSinceRise <= pause)
            return;
        secondsSinceRise -= pause;
        TideLevel++;
        if (TideLevel < SurfLevel)
        {
            ShowTide();
            return;
        }

        TideLevel = 0;
        secondsSinceRise = 0;
        HideCount();
        switchSurfing(true);
    }

    private void ShowTide() => ShowCount(TideLevel, SurfLevel);

    private void CountDown(float delta)
    {
        if (shownCountdown > 0 && shownCountdown >= surfSecondsLeft)
        {
            GameLogic.AppendTextChange($"{shownCountdown}", Color.White, HitType.SkillTips, interval: 1);
            shownCountdown--;
            SoundManager.Instance?.PlayAtPos(GetInt("timeCountDownSound"), m_Entity.position);
        }

        surfSecondsLeft -= delta;
        if (surfSecondsLeft <= 0)
            switchSurfing(false);
    }

    /// <summary>Changes what the hero can do and what can hurt him; his looks are changed elsewhere.</summary>
    private void SetSurfing(bool on)
    {
        ShowTextAtHero(on ? "冲浪开始" : "冲浪结束");
        m_Entity.SetInSurfing(on);
        m_Entity.ImmuneBodyHit(on);
        m_Entity.ImmuneTrapHit(on);
        m_Entity.ChangeHold(on ? 1 : -1, stopsWalking: false, stopsAttacking: true);
    }

    private void ChangeToNormalState()
    {
        SetSurfing(false);
        surfSecondsLeft = 0;
        wave.End();
        GameLogic.SendRemoveBuff(m_Entity, m_Entity, SurfBuff);
        SoundManager.Instance?.PlayAtPos(GetInt("surfEndSound"), m_Entity.position);
        var breakEffect = GetInt("surfDestroyEffectID");
        if (breakEffect > 0)
            PlayEffect(breakEffect, m_Entity.position);
        m_Entity.EndSkillBody(SurfBody, _ => ChangeToNormalAction());
    }

    /// <summary>Plays the clip in which he stands on his board.</summary>
    private void ChangeToSurfAction()
    {
        m_Entity.m_AniCtrl?.SendEvent(AnimationCtrlBase.Idle, force: true, playSound: true);
        SoundManager.Instance?.StopWalk();
    }

    private void ChangeToNormalAction()
    {
        var isMoving = m_Entity.m_MoveCtrl?.GetMoving() == true;
        m_Entity.m_AniCtrl?.SendEvent(isMoving ? AnimationCtrlBase.Run : AnimationCtrlBase.Idle, force: true, playSound: true);
        if (isMoving)
            SoundManager.Instance?.PlayWalk();
    }

    private void ChangeToSurfing()
    {
        SetSurfing(true);
        surfSecondsLeft = GetFloat("surfTime", 8);
        shownCountdown = CountdownStart;
        GameLogic.SendBuff(m_Entity, m_Entity, SurfBuff);
        m_Entity.m_HPSlider?.SetProcess(surfSecondsLeft, surfSecondsLeft, isAdd: false);
        m_Entity.WearSkillBody(SurfBody, _ => ChangeToSurfAction());
        m_Entity.PlayEffect(GetInt("surfEffectID", 3500221), useMap: false, onLoaded: loaded => wave.Shown = loaded);
        if (wave.Shown?.GetComponentInChildren<BulletTriggerCtrl>(alsoInactive: true) is not { } area)
            return;
        area.Init(m_Entity, mSkillLevel, mSkillType);
        area.EnaleAutoDestroy(false);
        area.SetEntityBeforehit(-GameLogic.GetHeroAttackBase(GetFloat("surfHitRatio", 1)), force: true);
        area.SetAttackAction(OnSurfHitEntity);
    }

    /// <summary>Pushes a fighter that the wave has hit along with it, but not through the outer wall.</summary>
    private void OnSurfHitEntity(EntityBase target)
    {
        var direction = Utils.GetDirection(m_Entity.eulerAngles.Y);
        var distance = GetFloat("surfBackRatio", 2);
        if (Singletons.Get<CollisionWorld>().RayCast(target.position, direction, WallRange, 1u << LayerManager.MapOutWall, walls) > 0)
            distance = Math.Min(distance, walls[0].Distance);
        var hit = new HittedData { backtatio = distance };
        hit.SetDefaultAngle(m_Entity.eulerAngles.Y);
        target.SetHitted(hit, force: false);
    }
}
