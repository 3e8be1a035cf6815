// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
// The name ends on the character's id. Whether a fighter counts as a boss is said by its row.
public class EntityBossBase : EntityMonsterBase;
public class EntityBoss5004() : SplittingBoss((3008, 2), (3009, 4), (3010, 8))
{
    public override void OnInit() => throw new System.NotImplementedException();
}

public class EntityBoss5014() : SplittingBoss((3058, 2), (3059, 4), (3060, 8))
{
    public override void OnInit() => throw new System.NotImplementedException();
}

public class EntityBoss5018() : SplittingBoss((3061, 2), (3062, 6));
public class EntityBoss5027() : SplittingBoss((3073, 6), (3074, 12))
{
    public override void OnInit() => throw new System.NotImplementedException();
}

/// <summary>A boss that falls into pieces, again and again. Its bar at the top shows the health of all of them.</summary>
/// <param name = "pieces">Characters that it turns into, and how many of each.</param>
public abstract class SplittingBoss(params (int Character, int Count)[] pieces) : EntityBossBase
{
    public override long GetBossHP() => throw new System.NotImplementedException();
    /// <summary>Looks along one of the diagonals.</summary>
    protected void LookAside() => throw new System.NotImplementedException();
}

public class EntityBoss5008 : EntityBossBase
{
    public override void StartInit() => throw new System.NotImplementedException();
}

/// <summary>Hits do not stop it.</summary>
public class EntityBoss5021 : EntityBossBase
{
    public override void StartInit() => throw new System.NotImplementedException();
    public override bool GetCanPositionBy() => throw new System.NotImplementedException();
}

/// <summary>So large that its body stands behind its place.</summary>
public class EntityBoss5023 : EntityBossBase
{
    public override void OnInit() => throw new System.NotImplementedException();
}
