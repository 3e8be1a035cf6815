using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Fires single bullets. Angles are in degrees, clockwise from where the fighter looks.</summary>
public partial class WeaponBase
{
    /// <summary>Whether the bullets have only the fighter's attack, and none of its abilities.</summary>
    protected bool bClear { get; set; }

    /// <summary>Fires a bullet with all abilities of the fighter.</summary>
    /// <param name="offsetPosition">Where the bullet starts, relative to the muzzle: x to the right, z ahead.</param>
    protected BulletBase? CreateBulletOverride(Vector3 offsetPosition, float angle = 0)
    {
        var bullet = CreateBullet(offsetPosition, RandomSpread() + angle);
        if (bullet is null)
            return null;
        bullet.SetBulletAttribute(NewTransmit(bullet));
        bullet.SetTarget(Target);
        return bullet;
    }

    protected BulletBase? CreateBulletOverride(float angle = 0) => CreateBulletOverride(Vector3.Zero, angle);

    /// <summary>Fires a bullet without attributes. The caller has to set them with <see cref="BulletBase.SetBulletAttribute"/>.</summary>
    protected BulletBase? CreateBullet(Vector3 offsetPosition, float angle)
    {
        if (m_Data is null || !m_Entity.Exists() || m_Entity.GetBulletCreateNode(m_Data.CreateNode) is not { } node)
            return null;
        var isHeroBullet = m_Entity.IsSelf;
        if (GameLogic.TakeBullet(BulletID, isHeroBullet) is not { } model)
            return null;
        // The hero's bullets start at a node that no clip moves, and at the same distance for any size of the body.
        var position = isHeroBullet && m_Entity.m_Body is { } body
            ? body.GetWeaponNode(m_Data.CreateNode, node).TransformPoint(offsetPosition / body.GetBodyScale())
            : node.TransformPoint(offsetPosition);
        var transform = model.Transform;
        transform.SetParent(GameNode.m_PoolParent, keepWorldPlace: false);
        transform.LocalScale = Vector3.One;
        transform.Rotation = Angles.ToRotation(new(0, m_Entity.eulerAngles.Y + angle, 0));
        transform.Position = position;
        model.SetActive(true);
        return model.GetComponent<BulletBase>() is { } bullet ? Launch(bullet) : null;
    }

    /// <summary>
    /// Fires a bullet with the damage of the weapon that has the bullet's number. It flies exactly in the direction and has no
    /// target.
    /// </summary>
    protected BulletBase? CreateOwnBullet(float angle)
    {
        var bullet = CreateBullet(Vector3.Zero, angle);
        bullet?.SetBulletAttribute(bullet.GetNewTransmit(m_Entity, BulletID, onlyAttack: false));
        return bullet;
    }

    /// <summary>Places a bullet anywhere in the room, with the damage of the weapon that has the bullet's number.</summary>
    protected BulletBase? PlaceBullet(Vector3 position)
    {
        if (CreateBullet(Vector3.Zero, angle: 0) is not { } bullet)
            return null;
        bullet.Transform.Position = position;
        bullet.SetBulletAttribute(bullet.GetNewTransmit(m_Entity, BulletID, onlyAttack: false));
        bullet.SetTarget(Target, ParabolaSize);
        return bullet;
    }

    /// <summary>Called for each bullet that is placed, before it flies.</summary>
    protected virtual void OnBulletCreate(BulletBase bullet)
    {
    }

    /// <summary>The attributes that a bullet takes over from the fighter.</summary>
    protected BulletTransmit NewTransmit(BulletBase bullet) => bullet.GetNewTransmit(m_Entity, m_Data?.WeaponID ?? 0, bClear);

    /// <summary>Makes one of the hero's bullets in advance, so that the first shot finds it in the pool.</summary>
    protected void CacheBullet()
    {
        if (m_Entity.IsSelf && GameLogic.TakeBullet(BulletID, isMainPlayer: true) is { } bullet)
            GameLogic.BulletCache(BulletID, bullet);
    }

    /// <summary>A random angle by which a shot misses its direction.</summary>
    protected float RandomSpread() => m_Data is { RandomAngle: not 0 and var maxAngle } ? GameLogic.Random(-maxAngle, maxAngle) : 0;

    /// <summary>The angles of a fan, with its middle straight ahead. The width is the angle between its two ends.</summary>
    protected static float[] FanAngles(float width, int count)
    {
        var angles = new float[count];
        for (var i = 0; i < count; i++)
            angles[i] = count == 1 ? 0 : Utils.GetBulletAngle(i, count, width);
        return angles;
    }

    /// <summary>The angles of a full ring, the first one straight ahead.</summary>
    protected static float[] RingAngles(int count)
    {
        var angles = new float[count];
        for (var i = 0; i < count; i++)
            angles[i] = 360f / count * i;
        return angles;
    }

    private BulletBase Launch(BulletBase bullet)
    {
        OnBulletCreate(bullet);
        bullet.Init(m_Entity, m_Data!.WeaponID, BulletID);
        bullet.SetLastBullet(m_Entity.m_EntityData.mLastBullet);
        m_Entity.m_EntityData.mLastBullet = bullet;
        return bullet;
    }
}
