using System.Numerics;
using Qel.Util;
using static Game.Battle.WeaponSounds;

namespace Game.Battle;

/// <summary>Each bullet begins two units out on its way.</summary>
public class Weapon1099 : WeaponBase
{
    protected override void OnStartAttack()
    {
        for (var i = 0; i < 4; i++)
            if (Utils.GetBulletAngle(i, 4, 120) is var angle)
                CreateBulletOverride(Utils.GetDirection(angle) * 2, angle);
    }
}

/// <summary>Four bullets along the sides of the screen, without the fighter's abilities.</summary>
public class Weapon1100 : WeaponBase
{
    protected override void OnStartAttack()
    {
        for (var angle = 0; angle < 360; angle += 90)
            GameLogic.Release.Bullet.CreateBullet(m_Entity, 1100, m_Entity.position + Utils.GetDirection(angle) * 0.5f + new Vector3(0, 0.5f, 0), angle);
    }
}

/// <summary>A swarm of bullets from around the muzzle, ahead and sideways.</summary>
public class Weapon5005 : WeaponBase
{
    protected float posoffset { get; set; } = 1;

    protected int bulletcount { get; set; } = 20;

    protected override void OnStartAttack()
    {
        PlaySound(Roar);
        for (var i = 0; i < bulletcount; i++)
        {
            var (x, z) = (GameLogic.Random(-posoffset, posoffset), GameLogic.Random(-posoffset, posoffset));
            CreateBulletOverride(new Vector3(x, 0, z), GameLogic.Random(-90f, 90f));
        }
    }
}

public class Weapon5025 : Weapon5005;
