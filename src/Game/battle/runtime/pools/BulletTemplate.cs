namespace Game.Battle;

/// <summary>The recipe and the class from which the bullets of one weapon are made.</summary>
internal sealed class BulletTemplate
{
    private const string Folder = "Game/Bullet/";

    private readonly string path;
    private readonly string className = nameof(BulletBase);
    private readonly string? ownClass;

    public BulletTemplate(int weaponID)
    {
        var tables = LocalModelManager.Instance;
        path = $"{Folder}Bullet{weaponID}";
        var bulletID = tables.Weapon_weapon.GetBeanById(weaponID)?.BulletID ?? weaponID;
        // A weapon without a row in Bullet shares that of its bullet. It can still have a class of its own.
        var ownRow = tables.Bullet.GetBeanById(weaponID);
        ownClass = ownRow is null ? $"Bullet{weaponID}" : null;
        if ((ownRow ?? tables.Bullet.GetBeanById(bulletID)) is not { } row)
            return;
        Args = row.Args;
        path = string.IsNullOrEmpty(row.ResName) ? $"{Folder}Bullet{row.ID}" : Folder + row.ResName;
        className = row.ScriptName ?? className;
    }

    public string[]? Args { get; }

    /// <summary>
    /// Makes a bullet. Without a recipe it is an upright capsule, high enough to hit fighters below it.
    /// </summary>
    public SceneObject Make()
    {
        var bullet = Singletons.Get<Templates>().TryMake(path);
        if (bullet is null)
        {
            bullet = new(path);
            bullet.AddComponent(new CapsuleCollider { IsTrigger = true, Radius = 0.15f, Height = 8 });
        }

        bullet.Name = path;
        bullet.Layer = LayerManager.Bullet;
        if (bullet.GetComponent<PauseObject>() is null)
            bullet.AddComponent(MakeComponent());
        return bullet;
    }

    private BulletBase MakeComponent() =>
        Component.Create(ownClass) as BulletBase ?? Component.Create(className) as BulletBase ?? new BulletBase();
}
