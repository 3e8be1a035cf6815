// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
// Members of the summoned bodies, by the name that their rows give.
public class EntityPartBody1801 : EntityPartBodyBase;
/// <summary>Goes with its master from room to room.</summary>
public abstract class FollowingPartBody : EntityPartBodyBase
{
    public override void OnGotoNextRooms(int room) => throw new System.NotImplementedException();
    public override void OnDeInitLogic() => throw new System.NotImplementedException();
}

public class EntityPartBody1000310 : FollowingPartBody
{
    public override void OnInit() => throw new System.NotImplementedException();
}

/// <summary>Hits the first enemy that it touches, and is gone.</summary>
public class EntityPartBody1802 : FollowingPartBody
{
    public override void OnTriggerEnterExtra(Collider other) => throw new System.NotImplementedException();
}

/// <inheritdoc cref = "EntityPartBody1802"/>
public class EntityPartBody1803 : EntityPartBodyBase
{
    public override void OnTriggerEnterExtra(Collider other) => throw new System.NotImplementedException();
}

public class EntityPartBody1804 : EntityPartBodyBase
{
    public override void StartInit() => throw new System.NotImplementedException();
}

internal static class PartBodyTouch
{
    public static void Enter(EntityPartBodyBase body, Collider other) => throw new System.NotImplementedException();
}
