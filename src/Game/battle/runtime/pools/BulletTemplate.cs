namespace Game.Battle;

/// <summary>What the bullets of one weapon are made from.</summary>
internal sealed class BulletTemplate
{
    private const string Folder = "Game/Bullet/";

    private readonly string path;
    private readonly string className = nameof(BulletBase);
    private readonly string? ownClass;

    public BulletTemplate(int weapon)
    {
        var tables = LocalModelManager.Instance;
        path = $"{Folder}Bullet{weapon}";
        var bullet = tables.Weapon_weapon.GetBeanById(weapon)?.BulletID ?? weapon;
        // Weapons that fire the same bullet share its row, unless they have their own. A class of their own flies in the shared look.
        var ownRow = tables.Bullet.GetBeanById(weapon);
        ownClass = ownRow is null ? $"Bullet{weapon}" : null;
        if ((ownRow ?? tables.Bullet.GetBeanById(bullet)) is not { } row)
            return;
        Args = row.Args;
        path = string.IsNullOrEmpty(row.ResName) ? $"{Folder}Bullet{row.ID}" : Folder + row.ResName;
        className = row.ScriptName ?? className;
    }

    public string[]? Args { get; }

    /// <summary>
    /// A bullet without a recipe is an upright capsule, so high that it hits whom it flies over: seen from above it meets him.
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
