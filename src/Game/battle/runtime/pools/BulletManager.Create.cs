using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>Bullets on their way: placed, turned, and told whose they are.</summary>
public sealed partial class BulletManager
{
    /// <param name="shooter">Nobody, for what falls from the sky.</param>
    /// <param name="rota">The heading in degrees.</param>
    public BulletBase? CreateBullet(EntityBase? shooter, int WeaponID, Vector3 position, float rota, Action<BulletBase>? callback = null, bool is_main_player = false) =>
        CreateBulletInternal(shooter, WeaponID, position, rota, true, callback, is_main_player);

    public BulletBase? CreateBulletInternal(EntityBase? shooter, int WeaponID, Vector3 position, float rota, bool clear, Action<BulletBase>? callback = null, bool is_main_player = false)
    {
        if (shooter is not null && !shooter.Exists())
            return null;
        if (GameLogic.TakeBullet(WeaponID, is_main_player) is not { } thing)
            return null;
        var at = thing.Transform;
        at.SetParent(GameNode.m_PoolParent, keepWorldPlace: false);
        (at.LocalScale, at.LocalRotation, at.Position) = (Vector3.One, Angles.ToRotation(new(0, rota, 0)), position);
        var bullet = thing.GetComponent<BulletBase>();
        if (bullet is not null)
        {
            Begin(bullet, shooter, WeaponID);
            bullet.SetBulletAttribute(new(shooter, WeaponID, clear));
            callback?.Invoke(bullet);
        }

        thing.SetActive(true);
        return bullet;
    }

    /// <summary>A bullet that comes down at a place.</summary>
    public BulletBase? CreateSlopeBullet(EntityBase? shooter, int weapon_id, Vector3 startpos, Vector3 endpos, Action<BulletBase>? callback = null) =>
        CreateBullet(shooter, weapon_id, startpos, 0, bullet =>
        {
            (bullet as BulletSlopeBase)?.SetEndPos(endpos);
            callback?.Invoke(bullet);
        });

    /// <summary>A bullet that its user places and gives its values.</summary>
    public BulletBase? CreateBullet(EntityBase? shooter, int weapon_id, Action<BulletBase>? callback = null)
    {
        if (GameLogic.TakeBullet(weapon_id, is_main_player: false) is not { } thing)
            return null;
        var bullet = thing.GetComponent<BulletBase>();
        if (bullet is not null)
        {
            Begin(bullet, shooter, weapon_id);
            callback?.Invoke(bullet);
        }

        thing.SetActive(true);
        return bullet;
    }

    private static void Begin(BulletBase bullet, EntityBase? shooter, int weapon)
    {
        if (LocalModelManager.Instance.Weapon_weapon.GetBeanById(weapon) is { } row)
            bullet.Init(shooter, weapon, row.BulletID);
    }
}
