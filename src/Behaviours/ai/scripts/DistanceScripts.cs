using System.Numerics;
using Qel.Util;
using ActionBase = Game.Battle.ActionBasic.ActionBase;

namespace Game.Battle;

/// <summary>
/// Chooses its steps anew in each round, by how far away the hero is. Derived classes change the distances or single steps.
/// </summary>
/// <param name="reach">The distance up to which it attacks.</param>
public abstract class DistanceScript(float reach, [IdOf("Character_Char")] (int Id, int Count, int Range)[]? successors = null)
    : WordedScript(successors)
{
    /// <summary>How far away the hero was when this round began.</summary>
    protected float targetDis { get; private set; }

    protected float attackDis { get; set; }

    [IdOf("Weapon_weapon")] protected int Weapon => m_Entity.m_Data?.WeaponID ?? 0;

    protected override void OnInitOnce()
    {
        bReRandom = true;
        attackDis = reach;
    }

    protected override void OnInit()
    {
        if (GameLogic.Self is not { } hero || !m_Entity.Exists())
            return;
        targetDis = Vector3.Distance(hero.position, m_Entity.position);
        InitAction();
    }

    protected abstract void InitAction();

    protected virtual void MoveToFar() => AddAction(new AIMove2000(m_Entity, 1000, 2000));

    protected void WaitRandom(int minMs, int maxMs) => AddAction(GetActionWaitRandom("", minMs, maxMs));

    /// <summary>Adds the steps of its strike; an attack with its own weapon when a class names none.</summary>
    protected void AddStrike(Func<WordedScript.Words, ActionBase[]>? strike) => Add(strike?.Invoke(Say) ?? [Say.Attack()]);
}

/// <summary>A fighter that strikes from near: it comes up to the hero, strikes and goes off again.</summary>
/// <param name="reach">How near it comes to strike.</param>
/// <inheritdoc cref="DistanceScript.AddStrike"/>
public class AINear(float reach = 6, Func<WordedScript.Words, ActionBase[]>? strike = null,
    [IdOf("Character_Char")] (int Id, int Count, int Range)[]? successors = null) : DistanceScript(reach, successors)
{
    private readonly WeightRandomCount movePicker = new(maxInARow: 2, idCount: 2);

    /// <summary>Whether it also comes near at the end of each round.</summary>
    protected bool needNear { get; set; }

    protected float waringDis { get; set; } = 10;

    protected override void InitAction()
    {
        if (targetDis > waringDis)
        {
            RanMoveToPlayer();
            return;
        }

        if (targetDis < attackDis)
        {
            StartAttack();
            RanMoveToFar();
        }
        else if (targetDis > attackDis)
        {
            RanMoveToPlayer();
        }

        if (needNear)
            MoveToPlayer();
    }

    protected virtual void StartAttack() => AddStrike(strike);

    protected virtual void MoveToRan() => AddAction(new AIMove1002(m_Entity, 800, 1200, range: 0));

    protected virtual void MoveToPlayer() => AddAction(new AIMove1022(m_Entity, attackDis, maxSeconds: 5));

    protected void RanMoveToPlayer() => MoveOrWander(MoveToPlayer);

    protected void RanMoveToFar() => MoveOrWander(MoveToFar);

    /// <summary>Makes this move or wanders, at random, but never the same three times in a row.</summary>
    private void MoveOrWander(Action move)
    {
        if (movePicker.GetRandom() == 1)
            move();
        else
            MoveToRan();
    }
}

/// <summary>A fighter that shoots from afar and keeps its distance.</summary>
public class AIRemote(float reach = 16, Func<WordedScript.Words, ActionBase[]>? strike = null,
    [IdOf("Character_Char")] (int Id, int Count, int Range)[]? successors = null) : DistanceScript(reach, successors)
{
    /// <inheritdoc cref="AINear.needNear"/>
    protected bool needNear { get; set; }

    /// <summary>The distance from the hero below which it backs off.</summary>
    protected float waringDis { get; set; } = 8;

    protected override void InitAction()
    {
        if (targetDis < waringDis)
        {
            MoveToFar();
            StartAttack();
            return;
        }

        if (targetDis != attackDis)
            MoveToRan();
        if (targetDis < attackDis)
            StartAttack();
        if (needNear)
            MoveToPlayer();
    }

    protected virtual void StartAttack() => AddStrike(strike);

    protected virtual void MoveToRan() => AddAction(new AIMove1002(m_Entity, 800, 1200, range: 0));

    protected virtual void MoveToPlayer() => AddAction(new AIMove1022(m_Entity, attackDis, maxSeconds: 1000));
}

/// <summary>A fighter that runs at the hero, and now and then shoots instead.</summary>
/// <param name="reach">How near it comes to strike.</param>
/// <param name="strike">What it does near the hero.</param>
/// <param name="farAttack">What it does now and then in place of running; a shot and a short rest when a class names nothing.</param>
/// <param name="moveDistance">The distance from which on the hero is far.</param>
/// <param name="farShotChance">How often in a hundred it shoots at a hero who is far.</param>
public class AIMoveTo(float reach = 6,
    Func<WordedScript.Words, ActionBase[]>? strike = null, Func<WordedScript.Words, ActionBase[]>? farAttack = null,
    float moveDistance = 10, int farShotChance = 55, [IdOf("Character_Char")] (int Id, int Count, int Range)[]? successors = null)
    : DistanceScript(reach, successors)
{
    /// <summary>How often in a hundred it shoots at a hero who is near.</summary>
    private const int NearShotChance = 30;

    protected override void InitAction()
    {
        if (targetDis <= attackDis)
            StartAttack(0);
        else
            StartMoveTo();
    }

    /// <summary>Called when the hero is farther away than it can strike.</summary>
    protected virtual void StartMoveTo()
    {
        if (GetRatioIntResult(targetDis >= moveDistance ? farShotChance : NearShotChance))
            RanMoveToTarget(attackID: 0, minRestMs: 100, maxRestMs: 400);
        else
            MoveToPlayer(2);
    }

    /// <param name="attackID">The weapon; 0 for its strike, if it has one.</param>
    protected virtual void StartAttack([IdOf("Weapon_weapon")] int attackID) =>
        Add(attackID != 0 ? [Say.Attack(attackID)] : strike?.Invoke(Say) ?? []);

    /// <summary>Shoots in place of running.</summary>
    /// <param name="attackID">The weapon; 0 for its own.</param>
    /// <param name="minRestMs">Milliseconds that it rests afterwards.</param>
    protected virtual void RanMoveToTarget([IdOf("Weapon_weapon")] int attackID, int minRestMs, int maxRestMs) =>
        Add(farAttack?.Invoke(Say) ?? [Say.Attack(attackID == 0 ? Weapon : attackID), Say.Wait(minRestMs, maxRestMs)]);

    protected virtual void MoveToRan(int minMs, int maxMs) => AddAction(new AIMove1002(m_Entity, minMs, maxMs, range: 0));

    /// <param name="maxSeconds">The most seconds that it runs.</param>
    protected virtual void MoveToPlayer(float maxSeconds) => AddAction(new AIMove1059(m_Entity, attackDis, maxSeconds));
}
