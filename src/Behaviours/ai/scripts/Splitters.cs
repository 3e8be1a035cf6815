using ActionBase = Game.Battle.ActionBasic.ActionBase;

namespace Game.Battle;

// Bases of monsters that differ only in their numbers

/// <summary>Bounces through the room all the time. Two smaller monsters may come out of it when it dies.</summary>
/// <param name="pieceKind">The kind of the smaller monsters; 0 for none.</param>
public abstract class Bouncer(int pieceKind = 0)
    : Script(s => [s.Move(m => new AIMove1007(m))], successors: pieceKind == 0 ? null : [(pieceKind, 2, 0)]);

/// <summary>Four hops over the cells, a rest, and a special attack.</summary>
public abstract class Hopper(int restMs, bool attacks = true, int openingMs = 0,
    [IdOf("Character_Char")] (int Id, int Count, int Range)[]? successors = null)
    : Script(
        s => [
            .. s.Times(4, () => s.Move(m => new AIMove1034(m))), s.Wait(restMs),
            .. s.If(attacks, s.SpecialAttack(s.Weapon(), turns: false)),
        ],
        openingMs: openingMs,
        successors: successors);

/// <summary>Keeps its distance, and makes its special attack for a while. An effect marks it.</summary>
public abstract class SpecialShooter(int minAttackMs, int maxAttackMs,
    [IdOf("Character_Char")] (int Id, int Count, int Range)[]? successors = null)
    : AIRemote(strike: s => [s.Pick((10, s.Seq(s.SpecialAttack(), s.Wait(minAttackMs, maxAttackMs), s.StopAttack())))],
        successors: successors)
{
    private const int SignEffect = 3500017;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        Wear(SignEffect);
    }
}

/// <summary>The soul that is left of a fighter. It can float over water.</summary>
public abstract class AISoul(Func<WordedScript.Words, ActionBase[]> steps) : Script(steps)
{
    protected override void OnInitOnce() => m_Entity.SetFlyWater(true);
}

/// <summary>Goes to its grave and brings the dead back.</summary>
public abstract class RevivingSoul(int graveKind, [IdOf("Character_Char")] int revivedKind)
    : AISoul(s => [s.Move(m => new AIMove1058(m, graveKind, revivedKind)), s.Wait(10000)]);

/// <summary>Fires a volley every two seconds, whatever else it does.</summary>
public abstract class PeriodicShooter(Func<WordedScript.Words, ActionBase[]> steps) : Script(steps)
{
    private const float VolleyPauseSeconds = 2, WarningSeconds = 0.5f;

    private float secondsSinceVolley;
    private bool hasWarned;

    protected abstract void ShootVolley();

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (!GetIsAlive() || !m_Entity.SceneObject.ActiveInHierarchy)
            return;
        secondsSinceVolley += delta;
        var isWarning = secondsSinceVolley >= VolleyPauseSeconds - WarningSeconds;
        if (isWarning && !hasWarned)
            m_Entity.m_Body?.SetWarning(WarningSeconds);
        hasWarned = isWarning;
        if (secondsSinceVolley < VolleyPauseSeconds)
            return;
        secondsSinceVolley -= VolleyPauseSeconds;
        ShootVolley();
    }

    protected void Shoot(System.Numerics.Vector3 from, float angle) =>
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Say.Weapon(), from, angle);
}
