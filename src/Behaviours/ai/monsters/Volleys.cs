using System.Numerics;
using Qel.Util;
using ActionBase = Game.Battle.ActionBasic.ActionBase;

namespace Game.Battle;

// Monsters whose scripts create their shots one by one

/// <summary>Fires two shots, one to each side of the nearest enemy.</summary>
public sealed class AI3063() : PeriodicShooter(shotCount: 2, s => [s.Wander(2000)])
{
    private const float SideDegrees = 15, SpreadDegrees = 7;

    protected override bool CanShoot => m_Entity.m_HatredTarget is not null;

    protected override float GetHeading(int shot, float draw) =>
        Utils.getAngle(m_Entity.m_HatredTarget!.position - m_Entity.position)
            + (shot == 0 ? -SideDegrees : SideDegrees) + float.Lerp(-SpreadDegrees, SpreadDegrees, draw);
}

/// <summary>Fires ten shots in random directions.</summary>
public class AI3064() : PeriodicShooter(shotCount: 10, s => [s.Approach(0.5f), s.Wander(2500, 3000)])
{
    protected override Vector3 Muzzle => (m_Entity.m_Body?.LeftBullet ?? m_Entity.Transform).Position;

    protected override float GetHeading(int shot, float draw) => 360 * draw;
}

public sealed class AI3105 : AI3064;

/// <summary>Fires four shots along the diagonals.</summary>
public sealed class AI3067() : PeriodicShooter(shotCount: 4, s => [s.Wander(GameLogic.Random(400, 800))])
{
    protected override float GetHeading(int shot, float draw) => 45 + 90 * shot;
}

/// <summary>Surrounds itself with shots, which move along with it.</summary>
public sealed class AI3088()
    : Script(s => [.. s.Times(GameLogic.Random(2, 5), () => s.Wander(800, 1500)), s.Aim(400, () => [0, 90, 180, 270], SurroundWithShots)],
        rerolls: true)
{
    private static void SurroundWithShots(EntityBase monster, float[] headings)
    {
        foreach (var heading in headings)
            GameLogic.Release.Bullet.CreateBullet(monster, monster.m_Data?.WeaponID ?? 0,
                (monster.m_Body?.EffectMask ?? monster.Transform).Position, heading,
                bullet => bullet.Transform.SetParent(monster.Transform));
    }
}

/// <summary>Stands on a base that is part of the room's floor, in a colour that says what it does.</summary>
public abstract class Turret([IdOf("Fx_fx")] int effect, string texture, Func<WordedScript.Words, ActionBase[]> steps) : Script(steps)
{
    protected Vector3 Muzzle => (m_Entity.m_Body?.LeftBullet ?? m_Entity.Transform).Position;

    protected override void OnInitOnce()
    {
        Wear(effect, useMap: false, loaded => GameTools.SetParentNormal(loaded, m_Entity.m_Body?.Body));
        if (m_Entity.m_Body?.EffectMask?.Parent is { } parent)
            BattleResourceCreator.Instance.Get3097Base(parent.SceneObject,
                turretBase => BattleResourceCreator.Instance.GetEntity3097BaseCtrl(turretBase)?.SetTexture(texture));
    }
}

/// <summary>A stream of shots that turns.</summary>
public sealed class AI3098() : Turret(10007026, "3097_blue", _ => [])
{
    private const float ShotPauseSeconds = 0.5f, TurnDegrees = 45, MuzzleDistance = 0.5f;

    /// <summary>Seconds since the last shot; below 0 until the first one is due.</summary>
    private float secondsSinceShot;
    private float angle;

    protected override void OnInitOnce()
    {
        base.OnInitOnce();
        angle = TurnDegrees * GameLogic.Random(0, 8);
        secondsSinceShot = -GameLogic.Random(1.5f, 2f);
    }

    protected override void OnUpdate(float delta)
    {
        base.OnUpdate(delta);
        if (!GetIsAlive())
            return;
        secondsSinceShot += delta;
        if (secondsSinceShot < 0)
            return;
        secondsSinceShot -= ShotPauseSeconds;
        GameLogic.Release.Bullet.CreateBullet(m_Entity, Say.Weapon(), Muzzle + Utils.GetDirection(angle) * MuzzleDistance, angle);
        angle += TurnDegrees;
    }
}

/// <summary>Fires rings of nine shots, each turned by a random angle.</summary>
public sealed class AI3099()
    : Turret(10007027, "3097_red", s => [s.Wait(1500), s.AimRing(9, isTurned: true), s.Wait(1000)]);

/// <summary>Calls thunder all over the room.</summary>
public sealed class AI3102() : Turret(10007028, "3097_yellow", _ => [])
{
    private const int RoundMs = 4000;

    private readonly int firstWaitMs = GameLogic.Random(500, 1500);
    private ThunderContinueMgr.ThunderContinueReceive? thunder;

    protected override void OnInit() => Add(Say.Wait(firstWaitMs), Say.Do(_ => CallThunder()), Say.Wait(RoundMs - firstWaitMs));

    protected override void OnAIDeInit()
    {
        base.OnAIDeInit();
        thunder?.Deinit();
    }

    private void CallThunder() => thunder = ThunderContinueMgr.GetThunderContinue(new()
    {
        entity = m_Entity,
        bulletid = Say.Weapon(),
        count = 8,
        delay = 0.15f,
    });
}

/// <summary>Red lines show where its next four shots will go.</summary>
public sealed class AI3041 : WordedScript
{
    private readonly AimLines lines;

    public AI3041() => lines = new(this);

    protected override void OnInit() =>
        Add(Say.Wait(2000), Say.Do(_ => lines.ShowLines()), Say.Wait(1000), Say.Do(_ => lines.CreateBullets(Say.Weapon())), Say.Wait(2000));

    protected override void OnAIDeInit() => lines.ClearLines();
}
