/*
 * Fires shots in fixed or random patterns, mostly by giving the base class a list of steps. The
 * first shooters put their pattern in Volley, the turrets share a base that dresses them up in
 * OnInitOnce, and one turret times its stream in OnUpdate instead of in steps. Scripts that hold
 * thunder or aiming lines let go of them in OnAIDeInit.
 */
using System.Numerics;
using Qel.Util;
using ActionBase = Game.Battle.ActionBasic.ActionBase;

namespace Game.Battle;

// They fire their shots themselves.

/// <summary>Two shots to both sides of the nearest enemy.</summary>
public sealed class AI3063() : BeatShooter(s => [s.Wander(2000)])
{
    protected override void Volley()
    {
        if (GameLogic.FindTarget(m_Entity, false, null) is not { } target)
            return;
        // Each shot strays by up to 7 degrees on its own, around 15 to its side. With the target
        // at 90 they leave at 68 to 82 and at 98 to 112, so neither flies straight at it.
        var angle = Utils.getAngle(target.position - m_Entity.position);
        Shoot(m_Entity.position + Vector3.UnitY, angle + GameLogic.Random(-7f, 7f) - 15);
        Shoot(m_Entity.position + Vector3.UnitY, angle + GameLogic.Random(-7f, 7f) + 15);
    }
}

/// <summary>Ten shots anywhere.</summary>
public class AI3064() : BeatShooter(s => [s.Approach(0.5f), s.Wander(2500, 3000)])
{
    /// <summary>
    /// Each angle is drawn afresh, so shots may bunch up or leave gaps.
    /// </summary>
    protected override void Volley()
    {
        for (var shot = 0; shot < 10; shot++)
            Shoot((m_Entity.m_Body?.LeftBullet ?? m_Entity.Transform).Position, GameLogic.Random(0f, 360f));
    }
}

public sealed class AI3105 : AI3064;

/// <summary>A cross of shots, askew.</summary>
public sealed class AI3067() : BeatShooter(s => [s.Wander(GameLogic.Random(400, 800))])
{
    protected override void Volley()
    {
        // Gives 45, 135, 225 and 315 degrees, whatever way the monster faces.
        for (var shot = 0; shot < 4; shot++)
            Shoot(m_Entity.position + Vector3.UnitY, 45 + 90 * shot);
    }
}

/// <summary>Shots that stay with it on its way.</summary>
public sealed class AI3088() : Script(s => [.. s.Times(GameLogic.Random(2, 5), () => s.Wander(800, 1500)), s.Do(Surround)], again: true)
{
    /// <summary>
    /// Shots leave at 0, 90, 180 and 270 degrees. The callback hangs each one on the monster's
    /// transform, which is why they move along with it.
    /// </summary>
    private static void Surround(EntityBase monster)
    {
        for (var shot = 0; shot < 4; shot++)
            GameLogic.Release.Bullet.CreateBullet(monster, monster.m_Data?.WeaponID ?? 0,
                (monster.m_Body?.EffectMask ?? monster.Transform).Position, 90 * shot,
                bullet => bullet.Transform.SetParent(monster.Transform));
    }
}

/// <summary>Stands on a base that is part of the room's floor, in a colour that says what it does.</summary>
public abstract class Turret([IdOf("Fx_fx")] int effect, string texture, Func<WordedScript.Words, ActionBase[]> steps) : Script(steps)
{
    /// <summary>
    /// The base is coloured in the callback, because there is nothing to put the texture on until
    /// it has been made. A body without a parent for its effect mask gets no base.
    /// </summary>
    protected override void OnInitOnce()
    {
        Wear(effect, useMap: false, shown => GameTools.SetParentNormal(shown, m_Entity.m_Body?.Body));
        if (m_Entity.m_Body?.EffectMask?.Parent is { } parent)
            BattleResourceCreator.Instance.Get3097Base(parent.SceneObject,
                made => BattleResourceCreator.Instance.GetEntity3097BaseCtrl(made)?.SetTexture(texture));
    }

    protected Vector3 Muzzle => (m_Entity.m_Body?.LeftBullet ?? m_Entity.Transform).Position;
}

/// <summary>A stream of shots that turns.</summary>
public sealed class AI3098() : Turret(10007026, "3097_blue", _ => [])
{
    private const float Pause = 0.5f, Turn = 45, Ahead = 0.5f;

    /// <summary>
    /// Seconds towards the next shot; below zero while the first one is still held back.
    /// </summary>
    private float waited, angle;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        // Starts in one of eight directions, 45 degrees apart.
        angle = Turn * GameLogic.Random(0, 8);
        waited = -GameLogic.Random(1.5f, 2f);
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (!GetIsAlive())
            return;
        waited += Updater.delta;
        if (waited < 0)
            return;
        // Takes off one pause instead of resetting to zero, so time left over counts towards the
        // next shot and the rhythm doesn't drift. Eight shots, about four seconds, make a full
        // turn.
        waited -= Pause;
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Say.Weapon(), Muzzle + Utils.GetDirection(angle) * Ahead, angle);
        angle += Turn;
    }
}

/// <summary>A ring of nine, each time turned otherwise.</summary>
public sealed class AI3099() : Turret(10007027, "3097_red", s => [s.Wait(1500), s.Warn(500), s.Ring(9, turns: true), s.Wait(1000)]);

/// <summary>Calls thunder all over the room.</summary>
public sealed class AI3102 : Turret
{
    private const int Round = 4000;

    private ThunderContinueMgr.ThunderContinueReceive? thunder;

    /// <summary>
    /// Draws the wait once and passes it on, so both pauses in the steps use the same number and a
    /// round stays at 4000: a wait of 1200 leaves 2800 after the thunder.
    /// </summary>
    public AI3102() : this(GameLogic.Random(500, 1500))
    {
    }

    private AI3102(int wait) : base(10007028, "3097_yellow", s => [s.Wait(wait), s.Do(Thunder), s.Wait(Round - wait)])
    {
    }

    protected override void OnAIDeInit()
    {
        base.OnAIDeInit();
        thunder?.Deinit();
    }

    private static void Thunder(EntityBase monster)
    {
        // The steps are built before the instance can be used, so the script is found through its
        // entity to keep the thunder for OnAIDeInit.
        if ((monster as EntityCallBase)?.GetAI() is AI3102 ai)
            ai.thunder = ThunderContinueMgr.GetThunderContinue(new()
            {
                entity = monster,
                bulletid = monster.m_Data?.WeaponID ?? 0,
                count = 8,
                delay = 0.15f,
            });
    }
}

/// <summary>Red lines show where the next four shots will go: straight or askew.</summary>
public sealed class AI3041 : WordedScript
{
    private readonly AimLines lines;

    /// <summary>
    /// Set here because a field initializer cannot refer to this.
    /// </summary>
    public AI3041() => lines = new(this);

    /// <summary>
    /// The lines come one second before the shots, and both steps use the same AimLines; keep them
    /// in this order.
    /// </summary>
    protected override void OnInit() =>
        Add(Say.Wait(2000), Say.Do(_ => lines.ShowLines()), Say.Wait(1000), Say.Do(_ => lines.CreateBullets(Say.Weapon())), Say.Wait(2000));

    protected override void OnAIDeInit() => lines.ClearLines();
}
