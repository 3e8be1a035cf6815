using System.Numerics;

namespace Game.Battle;

/// <summary>Creates bullets for a shooter and a weapon.</summary>
public sealed partial class BulletManager
{
    /// <param name="shooter">The fighter that fires; null for bullets that fall from the sky.</param>
    /// <param name="angle">The direction in degrees.</param>
    public BulletBase? CreateBullet(EntityBase? shooter, [IdOf("Weapon_weapon")] int weaponID,
        Vector3 position, float angle, Action<BulletBase>? callback = null, bool isMainPlayer = false) =>
        CreateBulletInternal(shooter, weaponID, position, angle, onlyAttack: true, callback, isMainPlayer);

    /// <param name="onlyAttack">Whether the bullet has only the shooter's attack, and none of its abilities.</param>
    public BulletBase? CreateBulletInternal(EntityBase? shooter, [IdOf("Weapon_weapon")] int weaponID,
        Vector3 position, float angle, bool onlyAttack, Action<BulletBase>? callback = null, bool isMainPlayer = false)
    {
        if (shooter is not null && !shooter.Exists())
            return null;
        if (TakeFromPool(weaponID, isMainPlayer) is not { } model)
            return null;
        var transform = model.Transform;
        transform.SetParent(GameNode.m_PoolParent, keepWorldPlace: false);
        transform.LocalScale = Vector3.One;
        transform.LocalRotation = Angles.ToRotation(new(0, angle, 0));
        transform.Position = position;
        model.SetActive(true);
        if (model.GetComponent<BulletBase>() is not { } bullet)
            return null;
        StartBullet(bullet, shooter, weaponID);
        bullet.SetBulletAttribute(bullet.GetNewTransmit(shooter, weaponID, onlyAttack));
        callback?.Invoke(bullet);
        return bullet;
    }

    /// <summary>Creates a bullet that comes down at a position.</summary>
    public BulletBase? CreateSlopeBullet(EntityBase? shooter, [IdOf("Weapon_weapon")] int weaponID,
        Vector3 startPosition, Vector3 endPosition, Action<BulletBase>? callback = null) =>
        CreateBullet(shooter, weaponID, startPosition, angle: 0, bullet =>
        {
            (bullet as BulletSlopeBase)?.SetEndPos(endPosition);
            callback?.Invoke(bullet);
        });

    /// <summary>Takes a bullet from its pool; null when the weapon has no row, which holds the bullet's speed and damage.</summary>
    private static SceneObject? TakeFromPool([IdOf("Weapon_weapon")] int weaponID, bool isMainPlayer)
    {
        if (LocalModelManager.Instance.Weapon_weapon.GetBeanById(weaponID) is not null)
            return GameLogic.TakeBullet(weaponID, isMainPlayer);
        Debug.LogErrorOnce($"There is no weapon {weaponID}, so nobody can fire its bullet.");
        return null;
    }

    private static void StartBullet(BulletBase bullet, EntityBase? shooter, [IdOf("Weapon_weapon")] int weaponID) =>
        bullet.Init(shooter, weaponID, LocalModelManager.Instance.Weapon_weapon.GetBeanById(weaponID)!.BulletID);
}
