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
        TimeWall.CreateWall(m_Entity, Later, every: 20);
    }
}

/// <summary>
/// Calls others and strikes hard by the clock. With each fifth of its health that it loses it goes to the middle of the room and
/// lights all of it but one wedge, three times; whoever stands in the light falls.
/// </summary>
public sealed class AI5118 : AIRemote
{
    private const int LightWeapon = 8184, HeavyWeapon = 8185, callid = 4068, callCount = 8, CallBullet = 1081;
    private const int Sector = 10009041, Light = 10009042, LightSize = 20, Lights = 3;
    private const float Begins = 5, HeavyPause = 15, CallPause = 20, Part = 0.2f, SafeHalf = 20;

    private bool needCallMonster, needWeapon8185, needCreateLight;
    private float lastHPPercent = 1;
    private int eulerAngles, createLightCount;

    /// <summary>Where it stays dark: degrees around the middle of the room, as long as the light is announced.</summary>
    public int? Shelter { get; private set; }

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        InitCallData(callid, callCount, int.MaxValue, 1, 0, 5);
        m_Entity.OnHitted += OnHitted;
        m_Entity.ImmuneAllControls(true);
        TimeWall.CreateWall(m_Entity, Later, every: 10);
        After(Begins, () => needWeapon8185 = true);
        After(Begins + HeavyPause, () => needWeapon8185 = true);
        After(2 * Begins, () => needCallMonster = true);
    }

    protected override void OnAIDeInit() => m_Entity.OnHitted -= OnHitted;

    protected override void StartAttack()
    {
        if (needCreateLight)
        {
            AddCreateLightAction();
            return;
        }

        if (needCallMonster && GetCanCall(callid))
        {
            AddActionAddCall(callid, CallBullet, useNewCall: true);
            needCallMonster = false;
            After(CallPause, () => needCallMonster = true);
        }

        if (needWeapon8185)
        {
            needWeapon8185 = false;
            Add(GetActionSequence(Say.Weapon(0, HeavyWeapon), 3000, 1000));
            After(HeavyPause, () => needWeapon8185 = true);
        }

        Add(Say.Wait(200, 500), GetActionSequence(Say.Weapon(), 2000, 1000));
    }

    private ActionBase GetActionSequence([IdOf("Weapon_weapon")] int attackId, int waitTime, int movetime) =>
        Say.Seq(Say.Attack(attackId), Say.Wait(waitTime), Say.Towards(movetime));

    private void OnHitted(EntityBase? source, long hp, HitStruct data)
    {
        if (!CanCreateLight(hp) || needCreateLight)
            return;
        needCreateLight = true;
        ActionClear();
        AddCreateLightAction();
    }

    /// <summary>Another fifth of its health is gone, and this is not its end.</summary>
    private bool CanCreateLight(long hp)
    {
        var data = m_Entity.m_EntityData;
        if (m_Entity.GetIsDead() || hp >= 0 || -hp >= data.CurrentHP)
            return false;
        var left = (float)(hp + data.CurrentHP) / Math.Max(1, data.MaxHP);
        if (lastHPPercent - left < Part)
            return false;
        lastHPPercent = left;
        return true;
    }

    private void AddCreateLightAction() => Add(Say.Flee(1000, 1500), MoveToCenter(), Say.Do(_ => ReRandomAI()));

    private ActionBase MoveToCenter() => Say.Seq([
        Say.LeapToCenter(), Say.Do(static boss => boss.m_AniCtrl?.SetString(AnimationCtrlBase.Skill, "Skill02")),
        Say.Event(AnimationCtrlBase.Skill), Say.Wait(2000),
        .. Say.Times(Lights,
            () => Say.Seq(Say.Do(_ => CreateWarningArea()), Say.Wait(1000), Say.Attack(LightWeapon),
                Say.Wait(500), Say.Do(_ => CreateLight()), Say.Wait(1300))),
    ]);

    private void CreateWarningArea()
    {
        Shelter = eulerAngles = 10 * GameLogic.Random(0, 34);
        Show(Sector);
    }

    private void CreateLight()
    {
        Shelter = null;
        Show(Light);
        if (GameLogic.Self is { } hero && IsPlayerInLight(hero))
            hero.OnReduceHP(hero, -2 * hero.m_EntityData.MaxHP, null, false);
        if (++createLightCount < Lights)
            return;
        // While he still stands in the middle, the next fifth of his health already counts.
        createLightCount = 0;
        needCreateLight = false;
    }

    private bool IsPlayerInLight(EntityBase hero) => MathF.Abs(Angles.Between(eulerAngles, Utils.getAngle(hero.position))) >= SafeHalf;

    private void Show([IdOf("Fx_fx")] int effect) => GameLogic.PlayEffect(effect, Vector3.Zero, onLoaded: shown =>
        (shown.Transform.LocalScale, shown.Transform.Rotation) = (new(LightSize), Angles.ToRotation(new(0, eulerAngles, 0))));
}

/// <summary>A long wall through its maker, turned as chance has it. A moment after it shows, it strikes whoever comes into it.</summary>
public static class TimeWall
{
    private const int Effect = 10009040, Length = 60;
    private const float First = 5, Strength = 0.5f, Warning = 0.8f;

    /// <summary>The first after five seconds, then again and again.</summary>
    public static void CreateWall(EntityBase maker, SequencePool later, float every) => later.After(First, () =>
    {
        Create();
        later.Get().Wait(every).Call(Create).Loop();

        void Create()
        {
            if (GameLogic.PlaceArea<SkillAloneAttrGoodBase>(Effect, maker.position, maker, 1, 0, Strength) is not { } wall)
                return;
            wall.Transform.LocalScale = new(Length, 1, 1);
            wall.Transform.Rotation = Angles.ToRotation(new(0, GameRandom.Range(0f, 360f), 0));
            if (wall.SceneObject.GetComponent<BoxCollider>() is not { } edge)
                return;
            edge.Enabled = false;
            later.After(Warning, () => edge.Enabled = true);
        }
    });
}
