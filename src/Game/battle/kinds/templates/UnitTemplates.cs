namespace Game.Battle;

/// <summary>
/// Objects of monsters, pets and summoned bodies: one recipe per kind serves all of them, unless one has a recipe of its own number.
/// Each gets the class of its number, or that of its kind.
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
        foreach (var (start, own, shared) in kinds)
            if (path.StartsWith(start, StringComparison.Ordinal) && int.TryParse(path.AsSpan(start.Length), out _))
                return Make(path, start, $"{own}{path.AsSpan(start.Length)}", shared);
        return null;
    }

    private static SceneObject Make(string path, string start, string own, string shared)
    {
        var templates = Singletons.Get<Templates>();
        var made = templates.TryMake(path) ?? templates.Make(start);
        if (made.GetComponent<EntityBase>() is null)
            made.AddComponent(Component.Create(own) ?? Component.Create(shared)!);
        return made;
    }
}
