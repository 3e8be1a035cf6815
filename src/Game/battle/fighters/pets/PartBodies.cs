namespace Game.Battle;

// Classes of summoned bodies. The rows of PartBody name them.

public class EntityPartBody1801 : EntityPartBodyBase;

/// <summary>A summoned body that follows its master from room to room.</summary>
public abstract class FollowingPartBody : EntityPartBodyBase
{
    private const float FollowDistance = 2;

    public override void OnGotoNextRooms(RoomGenerateBase.Room room)
    {
        var master = GetParent().position;
        SetPosition(new(master.X + GameLogic.Random(-FollowDistance, FollowDistance), 0, master.Z + GameLogic.Random(0f, FollowDistance)));
    }

    public override void OnDeInitLogic()
    {
        GetParent().RemoveRotateFollow(this);
        base.OnDeInitLogic();
    }
}

/// <summary>Follows its master, and can be touched.</summary>
public class EntityPartBody1000310 : FollowingPartBody
{
    public override void OnInit()
    {
        base.OnInit();
        SetCollider(true);
    }
}

/// <summary>Hits the first enemy that it touches, and disappears.</summary>
public class EntityPartBody1802 : FollowingPartBody
{
    public override void OnTriggerEnterExtra(Collider other) => PartBodyTouch.Enter(this, other);

    public override void CollisionEnterExtra(Collider other) => PartBodyTouch.Enter(this, other);
}

/// <inheritdoc cref="EntityPartBody1802"/>
public class EntityPartBody1803 : EntityPartBodyBase
{
    public override void OnTriggerEnterExtra(Collider other) => PartBodyTouch.Enter(this, other);

    public override void CollisionEnterExtra(Collider other) => PartBodyTouch.Enter(this, other);
}

/// <summary>A body with a weapon.</summary>
public class EntityPartBody1804 : EntityPartBodyBase
{
    public override void StartInit()
    {
        base.StartInit();
        InitWeapon(m_Data!.WeaponID);
    }
}

/// <summary>What happens when a body that is used up by a hit touches somebody.</summary>
internal static class PartBodyTouch
{
    private const int HitSound = 4100001;

    public static void Enter(EntityPartBodyBase body, Collider other)
    {
        if (Touch.EnemyOf(body, other.SceneObject) is not { } enemy)
            return;
        var damageKind = body.m_EntityData.GetDamageType(DamageKind.Body);
        GameLogic.SendHit_Damage(damageKind, enemy, body, -body.m_EntityData.GetBodyHit(), soundID: HitSound);
        GameLogic.Release.Entity.RemovePartBody(body, goesToNextRoom: false);
    }
}
