using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Single bullets. Angles are in degrees, to the right of where the fighter looks.</summary>
public partial class WeaponBase
{
    /// <summary>The bullets take over only the fighter's attack, and no ability.</summary>
    protected bool bClear { get; set; }

    /// <summary>Fires a bullet with all that the fighter can do.</summary>
    /// <param name="offsetpos">Where it begins, seen from the muzzle: x to the right, z ahead.</param>
    protected BulletBase? CreateBulletOverride(Vector3 offsetpos, float rota = 0)
    {
        var bullet = CreateBullet(offsetpos, Spread() + rota);
        if (bullet is null)
            return null;
        bullet.SetBulletAttribute(NewTransmit(bullet));
        bullet.SetTarget(Target);
        return bullet;
    }

    protected BulletBase? CreateBulletOverride(float rota = 0) => CreateBulletOverride(Vector3.Zero, rota);

    /// <summary>Fires a bullet that has no strength yet: its user gives it some with <see cref="BulletBase.SetBulletAttribute"/>.</summary>
    protected BulletBase? CreateBullet(Vector3 offsetpos, float rota)
    {
        if (m_Data is null || !m_Entity.Exists() || m_Entity.GetBulletCreateNode(m_Data.CreateNode) is not { } node)
            return null;
        var isHeros = m_Entity.IsSelf;
        if (GameLogic.TakeBullet(BulletID, isHeros) is not { } model)
            return null;
        // The hero's bullets begin at a place that its clips do not move, and at the same distance however large it is.
        var position = isHeros && m_Entity.m_Body is { } body
            ? body.GetWeaponNode(m_Data.CreateNode, node).TransformPoint(offsetpos / body.GetBodyScale())
            : node.TransformPoint(offsetpos);
        var transform = model.Transform;
        transform.SetParent(GameNode.m_PoolParent, keepWorldPlace: false);
        transform.LocalScale = Vector3.One;
        transform.Rotation = Angles.ToRotation(new(0, m_Entity.eulerAngles.Y + rota, 0));
        transform.Position = position;
        model.SetActive(true);
        return model.GetComponent<BulletBase>() is { } bullet ? Send(bullet) : null;
    }

    /// <summary>Fires a bullet that is as strong as the weapon with the bullet's own number: neither astray nor aimed.</summary>
    protected BulletBase? CreateOwnBullet(float rota)
    {
        var bullet = CreateBullet(Vector3.Zero, rota);
        bullet?.SetBulletAttribute(bullet.NewTransmit(m_Entity, BulletID, clear: false));
        return bullet;
    }

    /// <summary>Such a bullet that begins somewhere in the room, in place of the fighter's hand.</summary>
    protected BulletBase? PlaceBullet(Vector3 position)
    {
        if (CreateBullet(Vector3.Zero, 0) is not { } bullet)
            return null;
        bullet.Transform.Position = position;
        bullet.SetBulletAttribute(bullet.NewTransmit(m_Entity, BulletID, clear: false));
        bullet.SetTarget(Target, ParabolaSize);
        return bullet;
    }

    /// <summary>Called for each bullet that is placed, before it flies.</summary>
    protected virtual void OnBulletCreate(BulletBase bullet)
    {
    }

    /// <summary>What the bullet remembers of the fighter.</summary>
    protected BulletTransmit NewTransmit(BulletBase bullet) => bullet.NewTransmit(m_Entity, m_Data?.WeaponID ?? 0, bClear);

    /// <summary>Makes one of the hero's bullets beforehand.</summary>
    protected void CacheBullet()
    {
        if (m_Entity.IsSelf && GameLogic.TakeBullet(BulletID, true) is { } bullet)
            GameLogic.BulletCache(BulletID, bullet);
    }

    /// <summary>How far one shot is beside where it was aimed.</summary>
    protected float Spread() => m_Data is { RandomAngle: not 0 and var most } ? GameLogic.Random(-most, most) : 0;

    /// <summary>The angles of a fan of that width, with its middle ahead.</summary>
    protected static float[] Fan(float width, int count)
    {
        var angles = new float[count];
        for (var i = 0; i < count; i++)
            angles[i] = count == 1 ? 0 : Utils.GetBulletAngle(i, count, width);
        return angles;
    }

    /// <summary>The angles of a ring, the first one ahead.</summary>
    protected static float[] Ring(int count)
    {
        var angles = new float[count];
        for (var i = 0; i < count; i++)
            angles[i] = 360f / count * i;
        return angles;
    }

    private BulletBase Send(BulletBase bullet)
    {
        OnBulletCreate(bullet);
        bullet.Init(m_Entity, m_Data!.WeaponID, BulletID);
        bullet.SetLastBullet(m_Entity.m_EntityData.mLastBullet);
        m_Entity.m_EntityData.mLastBullet = bullet;
        return bullet;
    }
}
