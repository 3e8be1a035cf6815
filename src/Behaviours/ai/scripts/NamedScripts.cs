using Engine.Models;
using ActionBase = Game.Battle.ActionBasic.ActionBase;

namespace Game.Battle;

// Scripts that rows of characters name, and bases for groups of monsters.

/// <summary>The base of all bees. So far they have nothing else in common.</summary>
public abstract class AIBeeBase : AIBase;

/// <summary>Comes near and strikes.</summary>
public sealed class AIBludgeoned() : Script(s => [s.Approach(6), s.Seq(s.Attack(), s.Wait(1000))]);

/// <summary>Dashes about and calls others.</summary>
public sealed class AIBronRush() : Script(s => [s.Seq(s.Wait(500, 800), s.Seq(s.Dash())), s.Summon(Minion, waitMs: 500)], rerolls: true)
{
    private const int Minion = 3002;

    protected override void OnInitOnce() =>
        InitCallData(Minion, maxAlive: 10, count: int.MaxValue, countPerCall: 2, minRadius: 2, maxRadius: 3);
}

/// <summary>A fighter that digs itself in. The hole in the ground belongs to its script.</summary>
/// <inheritdoc cref="Script"/>
public abstract class AIGroundBase(Func<WordedScript.Words, ActionBase[]> steps, bool rerolls = false) : Script(steps, rerolls)
{
    private const string HoleModel = "Game/Models/3028_GroundBreak";

    private ClipPlayer? holeClips;
    private SceneObject? hole;

    /// <summary>Shows the hole, or lets it close.</summary>
    public virtual void GroundShow(bool value) => holeClips?.Play(value ? "3028_GroundBreak_Show" : "3028_GroundBreak_Miss");

    protected override void OnInitOnce() => CreateGroundEffect();

    protected override void OnAIDeInit() => ClearGroundGo();

    protected virtual void CreateGroundEffect()
    {
        if (hole.Exists())
            return;
        Singletons.Get<Templates>().Load(HoleModel, ground =>
        {
            if (!GetIsAlive())
            {
                ground.Destroy();
                return;
            }

            GameTools.SetParentNormal(ground, m_Entity.Transform);
            hole = ground;
            holeClips = ground.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
        });
    }

    protected void ClearGroundGo()
    {
        hole?.Destroy();
        hole = null;
        holeClips = null;
    }
}

/// <summary>Hangs in front of the hero and comes towards him, from the first frame on.</summary>
public abstract class AIHangBase() : Script(s => [s.Move(m => new AIMove1001(m))])
{
    protected override void OnInitOnce() => mRoomTime = -1; // It does not wait until the room has begun.
}

/// <summary>A fighter that shoots beams from afar, and rests after each of them.</summary>
public class AILaser : AIRemote
{
    protected override void OnInit()
    {
        base.OnInit();
        attackDis = 12;
    }

    protected override void StartAttack()
    {
        base.StartAttack();
        WaitRandom(3000, 3000);
    }

    protected override void OnBodyChange()
    {
        base.OnBodyChange();
        ClearLastBullet();
    }
}

/// <summary>A fighter that steers itself like a player: it walks a little, or shoots.</summary>
public sealed class AIHero() : Script(s => [s.Pick((20, s.Seq(s.Wander(GameLogic.Random(50, 150)))), (10, s.Attack(Weapon)))])
{
    private const int Weapon = 1001;
}

/// <summary>Wanders, shoots, and rests.</summary>
public class AISpellBall() : Script(s => [s.Wander(2000), s.Attack(), s.Wait(1500)]);

public sealed class AISpellBall3 : AISpellBall;

/// <summary>Comes near, and strikes again and again.</summary>
public sealed class AIRush()
    : Script(s => [s.Wander(2000), s.Wait(800, 1200), s.Approach(4.3f), s.FaceHero(), s.Attack(), s.Wait(800, 1200)]);

public sealed class AISuperRush() : Script(s => [s.Approach(5.3f), s.Attack(), s.Wait(1000)])
{
    protected override void OnBodyChange()
    {
        base.OnBodyChange();
        ClearLastBullet();
    }
}

public sealed class AITimeBomb : AIRemote;

/// <summary>A grave, which only its soul looks for: nothing can touch it.</summary>
public sealed class AITombstone() : AISoul(_ => [])
{
    private const int RestBuff = 4003;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        m_Entity.SetFlying(true);
        m_Entity.SetFlyWall(true);
        m_Entity.SetCollider(false);
        m_Entity.ShowHP(false);
        GameLogic.SendBuff(m_Entity, RestBuff);
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (m_Entity.GetColliderEnable())
            m_Entity.SetCollider(false);
    }
}
