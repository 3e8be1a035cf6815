using System.Numerics;
using Qel.Util;

namespace Game.Battle;

// The clock that cannot die, and its keeper. Both lay walls of time across the room.

/// <summary>Nobody can hit it; it shoots, and lays a wall every twenty seconds.</summary>
public sealed class AI5117() : AIRemote(strike: s => [s.Attack(8183)])
{
    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        InitEntity();
        m_Entity.ImmuneAllControls(true);
        TimeWall.CreateWall(m_Entity, Sequences, pauseSeconds: 20);
    }
}

/// <summary>
/// Calls others and strikes hard by the clock. Whenever it has lost another fifth of its health it leaps to the middle of the room, and
/// lights the whole room three times, except for one wedge. A hero who stands in the light dies.
/// </summary>
public sealed class AI5118 : AIRemote
{
    private const int LightWeapon = 8184, HeavyWeapon = 8185, CallBullet = 1081;
    private const int WedgeEffect = 10009041, LightEffect = 10009042;
    private const int Minion = 4068;
    private const int MaxMinions = 8, LightSize = 20, LightCount = 3;
    private const float FirstPauseSeconds = 5, HeavyPauseSeconds = 15, CallPauseSeconds = 20;
    private const int WedgeStepDegrees = 10, WedgeStepCount = 34;
    private const float Fifth = 0.2f, HalfWedgeDegrees = 20;

    private readonly OwnEffect wedgeMark = new();
    private bool shouldCall, shouldStrikeHard, shouldShine;

    /// <summary>The part of its health that was left when it went to shine the last time.</summary>
    private float healthAtLastShine = 1;

    private int wedgeAngle, shownLightCount;

    /// <summary>The direction of the wedge that will stay dark, seen from the middle of the room; null while no light is due.</summary>
    public int? ShelterAngle { get; private set; }

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        InitCallData(Minion, MaxMinions, count: int.MaxValue, countPerCall: 1, minRadius: 0, maxRadius: 5);
        m_Entity.OnHitted += OnHitted;
        m_Entity.ImmuneAllControls(true);
        TimeWall.CreateWall(m_Entity, Sequences, pauseSeconds: 10);
        After(FirstPauseSeconds, () => shouldStrikeHard = true);
        After(FirstPauseSeconds + HeavyPauseSeconds, () => shouldStrikeHard = true);
        After(2 * FirstPauseSeconds, () => shouldCall = true);
    }

    protected override void OnAIDeInit()
    {
        m_Entity.OnHitted -= OnHitted;
        wedgeMark.End();
    }

    protected override void StartAttack()
    {
        if (shouldShine)
        {
            StartShining();
            return;
        }

        if (shouldCall && GetCanCall(Minion))
        {
            AddActionAddCall(Minion, CallBullet, useNewCall: true);
            shouldCall = false;
            After(CallPauseSeconds, () => shouldCall = true);
        }

        if (shouldStrikeHard)
        {
            shouldStrikeHard = false;
            Add(Strike(Say.Weapon(0, HeavyWeapon), restMs: 3000));
            After(HeavyPauseSeconds, () => shouldStrikeHard = true);
        }

        Add(Say.Wait(200, 500), Strike(Say.Weapon(), restMs: 2000));
    }

    private ActionBase Strike([IdOf("Weapon_weapon")] int weapon, int restMs) =>
        Say.Seq(Say.Attack(weapon), Say.Wait(restMs), Say.WalkToTarget(1000));

    private void OnHitted(EntityBase? source, long hpChange, HitStruct data)
    {
        if (!TryCountLostFifth(hpChange) || shouldShine)
            return;
        shouldShine = true;
        ActionClear();
        StartShining();
    }

    /// <summary>
    /// Notes that it has lost another fifth of its health. False when it has lost less since it last went to shine, or dies of this hit.
    /// </summary>
    private bool TryCountLostFifth(long hpChange)
    {
        var data = m_Entity.m_EntityData;
        var healthLeft = hpChange + data.CurrentHP;
        if (m_Entity.GetIsDead() || hpChange >= 0 || healthLeft <= 0)
            return false;
        var health = (float)healthLeft / Math.Max(1, data.MaxHP);
        if (healthAtLastShine - health < Fifth)
            return false;
        healthAtLastShine = health;
        return true;
    }

    private void StartShining() => Add(Say.Flee(1000, 1500), ShineFromCenter(), Say.Do(_ => ReRandomAI()));

    private ActionBase ShineFromCenter() => Say.Seq([
        Say.LeapToCenter(), Say.Do(static boss => boss.m_AniCtrl?.SetString(AnimationCtrlBase.Skill, "Skill02")),
        Say.Event(AnimationCtrlBase.Skill), Say.Wait(2000),
        .. Say.Times(LightCount, () => Say.Seq(
            Say.Do(_ => ShowWedge()), Say.Wait(1000), Say.Attack(LightWeapon), Say.Wait(500), Say.Do(_ => Shine()), Say.Wait(1300))),
    ]);

    private void ShowWedge()
    {
        wedgeAngle = WedgeStepDegrees * GameLogic.Random(0, WedgeStepCount);
        ShelterAngle = wedgeAngle;
        wedgeMark.Shown = Show(WedgeEffect);
    }

    private void Shine()
    {
        ShelterAngle = null;
        wedgeMark.End();
        Show(LightEffect);
        if (GameLogic.Self is { } hero && IsInLight(hero))
            hero.OnReduceHP(hero, -2 * hero.m_EntityData.MaxHP);
        shownLightCount++;
        if (shownLightCount < LightCount)
            return;
        // While it still stands in the middle, the next fifth of its health already counts.
        shownLightCount = 0;
        shouldShine = false;
    }

    private bool IsInLight(EntityBase hero) => MathF.Abs(Angles.Between(wedgeAngle, Utils.getAngle(hero.position))) >= HalfWedgeDegrees;

    private SceneObject? Show([IdOf("Fx_fx")] int effect) => GameLogic.PlayEffect(effect, Vector3.Zero, onLoaded: light =>
    {
        light.Transform.LocalScale = new(LightSize);
        light.Transform.Rotation = Angles.ToRotation(new(0, wedgeAngle, 0));
    });
}

/// <summary>A long wall through its maker, at a random angle. A moment after it has appeared, the wall hurts whoever touches it.</summary>
public static class TimeWall
{
    private const int WallEffect = 10009040;
    private const int Length = 60;
    private const float FirstPauseSeconds = 5, WarningSeconds = 0.8f, HitRatio = 0.5f;

    /// <summary>Lays the first wall after five seconds, and then one after the other.</summary>
    /// <param name="pauseSeconds">Seconds between two walls.</param>
    public static void CreateWall(EntityBase maker, SequencePool later, float pauseSeconds) => later.After(FirstPauseSeconds, () =>
    {
        Create();
        later.Get().Wait(pauseSeconds).Call(Create).Loop();

        void Create()
        {
            var wall = GameLogic.PlaceArea<SkillAloneAttrGoodBase>(
                WallEffect, maker.position, maker, skillLevel: 1, skillType: 0, HitRatio);
            if (wall is null)
                return;
            wall.Transform.LocalScale = new(Length, 1, 1);
            wall.Transform.Rotation = Angles.ToRotation(new(0, GameRandom.Range(0f, 360f), 0));
            if (wall.SceneObject.GetComponent<BoxCollider>() is not { } collider)
                return;
            collider.Enabled = false;
            later.After(WarningSeconds, () => collider.Enabled = true);
        }
    });
}
