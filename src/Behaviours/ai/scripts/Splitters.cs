using System.Numerics;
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

/// <summary>Fires a volley every two seconds, whatever else it does. Its directions show half a second before.</summary>
public abstract class PeriodicShooter(int shotCount, Func<WordedScript.Words, ActionBase[]> steps) : Script(steps)
{
    private const float VolleyPauseSeconds = 2, WarningSeconds = 0.5f;

    /// <summary>A number from 0 to 1 for each shot, drawn anew for each volley.</summary>
    private readonly float[] draws = new float[shotCount];

    private readonly float[] headings = new float[shotCount];
    private float secondsSinceVolley;
    private bool hasWarned;

    protected virtual bool CanShoot => true;

    protected virtual Vector3 Muzzle => m_Entity.position + Vector3.UnitY;

    /// <summary>The direction of a shot in the room, as it would be fired now.</summary>
    protected abstract float GetHeading(int shot, float draw);

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (!GetIsAlive() || !m_Entity.SceneObject.ActiveInHierarchy)
            return;
        secondsSinceVolley += delta;
        var isWarning = secondsSinceVolley >= VolleyPauseSeconds - WarningSeconds;
        if (isWarning && !hasWarned)
            Draw();
        hasWarned = isWarning;
        if (isWarning && CanShoot)
            Aim();
        if (secondsSinceVolley < VolleyPauseSeconds)
            return;
        secondsSinceVolley -= VolleyPauseSeconds;
        m_Entity.m_Body?.Aims.Hide();
        if (CanShoot)
            Shoot();
    }

    private void Draw()
    {
        for (var shot = 0; shot < shotCount; shot++)
            draws[shot] = GameLogic.Random(0f, 1f);
    }

    private void Aim()
    {
        for (var shot = 0; shot < shotCount; shot++)
            headings[shot] = GetHeading(shot, draws[shot]);
        m_Entity.m_Body?.Aims.Show(headings);
    }

    private void Shoot()
    {
        foreach (var heading in headings)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, Say.Weapon(), Muzzle, heading);
    }
}
