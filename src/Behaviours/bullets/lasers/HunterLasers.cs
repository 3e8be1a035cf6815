using System.Numerics;

namespace Game.Battle;

/// <summary>Turns to the hero, through stones and bodies.</summary>
/// <param name="buff">The buff that it gives; 0 for a beam that only burns.</param>
/// <param name="isBesideShooter">Whether it is one of a pair, half a unit to either side of their shooter.</param>
public abstract class HunterLaser([IdOf("Buff_alone")] int buff = 0, bool isBesideShooter = false)
    : Laser(length: 30, degreesPerFrame: 0.17f, warnSeconds: 0.5f, followsHero: true, startNode: body => body.LeftWeapon)
{
    private const float SideDistance = 0.5f;

    protected override Vector3 StartPos => isBesideShooter ? BesidePosition : base.StartPos;

    /// <summary>Beside the shooter. The two of a pair have numbers that follow each other, so one is odd and one is even.</summary>
    private Vector3 BesidePosition
    {
        get
        {
            var aside = new Vector3(bulletids % 2 == 0 ? SideDistance : -SideDistance, 0, 0);
            return m_Entity!.position with { Y = 1 } + Vector3.Transform(aside, m_Entity.Child?.Transform.Rotation ?? Quaternion.Identity);
        }
    }

    protected override bool IsStoppedBy(int layer, EntityBase? body) => layer == LayerManager.MapOutWall;

    protected override void ContinueHitBody(EntityBase body)
    {
        var target = m_Entity!.m_HatredTarget;
        GameLogic.SendHit_Buff(target, m_Entity, -Attack, EElementType.eNone, buff == 0 ? BurnBuff : buff);
        if (buff != 0)
            GameLogic.SendBuff(target, m_Entity, buff);
    }
}

public class Bullet3261 : HunterLaser;

public class Bullet3262() : HunterLaser(isBesideShooter: true);

public class Bullet3264() : HunterLaser(3007);

public class Bullet3265() : HunterLaser(3007, isBesideShooter: true);
