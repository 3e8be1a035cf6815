namespace Game.Battle;

public sealed partial class BulletManager
{
    /// <summary>All of them, bullets and others.</summary>
    public IEnumerable<PauseObject> Running => widgets.Values;

    /// <summary>A bullet that its user places and gives its values.</summary>
    public BulletBase? CreateBullet(EntityBase? shooter, [IdOf("Weapon_weapon")] int weapon_id, Action<BulletBase>? callback = null)
    {
        if (TakeFromPool(weapon_id, isMainPlayer: false) is not { } model)
            return null;
        model.SetActive(true);
        if (model.GetComponent<BulletBase>() is not { } bullet)
            return null;
        StartBullet(bullet, shooter, weapon_id);
        callback?.Invoke(bullet);
        return bullet;
    }

    public int mType { get; }
}
