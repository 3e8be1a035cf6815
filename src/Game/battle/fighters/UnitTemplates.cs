namespace Game.Battle;

/// <summary>
/// Makes the objects of monsters, pets and summoned bodies. All of a kind share one recipe, unless a number has its own.
/// Each object gets the class of its number, or else that of its kind.
/// </summary>
internal static class UnitTemplates
{
    private static readonly (string Path, string Class, string Base)[] kinds =
    [
        ("Game/Soldier/SoldierNode", "EntitySoldier", nameof(EntityMonsterBase)),
        ("Game/Boss/BossNode", "EntityBoss", nameof(EntityBossBase)),
        ("Game/Tower/TowerNode", "EntityTower", nameof(EntityTowerBase)),
        ("Game/Baby/BabyNode", "EntityBaby", nameof(EntityBabyBase)),
        ("Game/PartBody/PartBody", "EntityPartBody", nameof(EntityPartBodyBase)),
    ];

    /// <summary>A new object, or null when the path names none of these.</summary>
    public static SceneObject? TryMake(string path)
    {
        if (FindKind(path) is not { } kind)
            return null;
        var templates = Singletons.Get<Templates>();
        var model = templates.TryMake(path) ?? templates.Make(kind.Path);
        AddFighter(path, model);
        return model;
    }

    /// <summary>Adds the component of the fighter to an object that has none.</summary>
    public static void AddFighter(string path, SceneObject model)
    {
        if (FindKind(path) is not { } kind || model.GetComponent<EntityBase>() is not null)
            return;
        var number = path[kind.Path.Length..];
        model.AddComponent(Component.Create(kind.Class + number) ?? Component.Create(kind.Base)!);
    }

    private static (string Path, string Class, string Base)? FindKind(string path)
    {
        foreach (var kind in kinds)
            if (path.StartsWith(kind.Path, StringComparison.Ordinal) && int.TryParse(path.AsSpan(kind.Path.Length), out _))
                return kind;
        return null;
    }
}
