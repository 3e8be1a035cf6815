using System.Numerics;

namespace Game.Battle;

/// <summary>Bullets on their way: placed, turned, and told whose they are.</summary>
public sealed partial class BulletManager
{
    /// <param name="shooter">Nobody, for what falls from the sky.</param>
    /// <param name="angle">The heading in degrees.</param>
    public BulletBase? CreateBullet(EntityBase? shooter, [IdOf("Weapon_weapon")] int weaponID,
        Vector3 position, float angle, Action<BulletBase>? callback = null, bool isMainPlayer = false) =>
        CreateBulletInternal(shooter, weaponID, position, angle, true, callback, isMainPlayer);

    public BulletBase? CreateBulletInternal(EntityBase? shooter, [IdOf("Weapon_weapon")] int weaponID,
        Vector3 position, float angle, bool clear, Action<BulletBase>? callback = null, bool isMainPlayer = false)
    {
        if (shooter is not null && !shooter.Exists())
            return null;
        if (Take(weaponID, isMainPlayer) is not { } model)
            return null;
        var transform = model.Transform;
        transform.SetParent(GameNode.m_PoolParent, keepWorldPlace: false);
        transform.LocalScale = Vector3.One;
        transform.LocalRotation = Angles.ToRotation(new(0, angle, 0));
        transform.Position = position;
        model.SetActive(true);
        if (model.GetComponent<BulletBase>() is not { } bullet)
            return null;
        Begin(bullet, shooter, weaponID);
        bullet.SetBulletAttribute(bullet.NewTransmit(shooter, weaponID, clear));
        callback?.Invoke(bullet);
        return bullet;
    }

    /// <summary>A bullet that comes down at a place.</summary>
    public BulletBase? CreateSlopeBullet(EntityBase? shooter, [IdOf("Weapon_weapon")] int weaponID,
        Vector3 startPosition, Vector3 endpos, Action<BulletBase>? callback = null) =>
        CreateBullet(shooter, weaponID, startPosition, 0, bullet =>
        {
            (bullet as BulletSlopeBase)?.SetEndPos(endpos);
            callback?.Invoke(bullet);
        });

    /// <summary>Without a row nobody knows how fast it flies and how hard it hits: there is no such bullet.</summary>
    private static SceneObject? Take([IdOf("Weapon_weapon")] int weapon, bool isMainPlayer)
    {
        if (LocalModelManager.Instance.Weapon_weapon.GetBeanById(weapon) is not null)
            return GameLogic.TakeBullet(weapon, isMainPlayer);
        Debug.LogErrorOnce($"There is no weapon {weapon}, so nobody can fire its bullet.");
        return null;
    }

    private static void Begin(BulletBase bullet, EntityBase? shooter, int weapon) =>
        bullet.Init(shooter, weapon, LocalModelManager.Instance.Weapon_weapon.GetBeanById(weapon)!.BulletID);
}
