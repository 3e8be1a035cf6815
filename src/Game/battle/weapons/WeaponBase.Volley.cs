using System.Numerics;

namespace Game.Battle;

/// <summary>The usual attack: rows and fans of bullets, as many as the fighter's attributes say.</summary>
public partial class WeaponBase
{
    private const float SecondsBetweenVolleys = 0.1f;
    private const float BulletGap = 0.7f;

    private Action? createBullets;

    /// <summary>The number of volleys so far. Each bullet gets the number of its volley.</summary>
    protected int CreateBulletNum { get; private set; }

    /// <summary>How far from the target a bullet that is lobbed may land, in cells.</summary>
    protected int ParabolaSize { get; set; } = 1;

    protected virtual void OnStartAttack()
    {
        if (TryTakeBullets())
            CreateBullets();
        for (var i = 1; i < m_Entity.m_EntityData.attribute.Bullet_Continue.Value; i++)
            action.AddActionWaitDelegate(SecondsBetweenVolleys, createBullets ??= CreateBullets);
    }

    protected void CreateBullets()
    {
        CreateBulletNum++;
        var attribute = m_Entity.m_EntityData.attribute;
        CreateBullets_(attribute.Bullet_Forward.Value, angleOffset: 0);
        CreateBullets_(attribute.Bullet_Backward.Value, angleOffset: 180);
        CreateBullets_Side(attribute.Bullet_ForSide.Value);
        CreateBullets_LeftRight(attribute.Bullet_Side.Value);
    }

    /// <summary>Fires bullets side by side.</summary>
    protected void CreateBullets_(long count, float angleOffset)
    {
        var angle = RandomSpread() + angleOffset;
        for (var i = 0; i < count; i++)
            FireVolleyBullet(new(SideOffset(i, count), 0, 0), angle);
    }

    /// <summary>Fires a fan of bullets on each side, between straight ahead and sideways.</summary>
    protected void CreateBullets_Side(long count)
    {
        var spread = RandomSpread();
        for (var side = 1; side >= -1; side -= 2)
            for (var i = 1; i <= count; i++)
                FireVolleyBullet(Vector3.Zero, side * (spread - i * 90f / (count + 1)));
    }

    /// <summary>Fires bullets to the right and to the left, side by side.</summary>
    protected void CreateBullets_LeftRight(long count)
    {
        var spread = RandomSpread();
        for (var side = 90; side >= -90; side -= 180)
            for (var i = 0; i < count; i++)
                FireVolleyBullet(new(0, 0, SideOffset(i, count)), spread + side);
    }

    /// <summary>Fires bullets in random directions ahead.</summary>
    protected void CreateBullets_Scatter(long count)
    {
        for (var i = 0; i < count; i++)
            FireVolleyBullet(Vector3.Zero, RandomSpread(), isNumbered: false);
    }

    private static float SideOffset(int i, long count) => BulletGap * (i - (count - 1) * 0.5f);

    /// <summary>
    /// Takes the bullets for an attack out of the magazine; false when there are too few. Further volleys of the attack are free.
    /// </summary>
    private bool TryTakeBullets()
    {
        var cost = m_Data!.ConsumeBulletNum;
        var data = m_Entity.m_EntityData;
        // A fighter that only borrows the weapon has no magazine, and needs none.
        if (cost < 1 || data is { MaxBulletNum: 0, CurrentBulletNum: 0 })
            return true;
        if (data.CurrentBulletNum < cost)
            return false;
        m_Entity.ChangeBulletNum(m_Entity, -cost);
        return true;
    }

    private void FireVolleyBullet(Vector3 offset, float angle, bool isNumbered = true)
    {
        if (CreateBullet(offset, angle) is not { } bullet)
            return;
        if (isNumbered)
            bullet.SetCreateBulletIndex(CreateBulletNum);
        var shot = NewTransmit(bullet);
        shot.AddAttackRatio(1 + m_Entity.m_EntityData.attribute.MainBulletDmgPercent.Value);
        bullet.SetBulletAttribute(shot);
        bullet.SetTarget(Target, ParabolaSize);
    }
}
