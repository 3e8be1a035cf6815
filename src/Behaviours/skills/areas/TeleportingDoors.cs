using System.Numerics;

namespace Game.Battle;

/// <summary>
/// Two doors that a skill puts into each room: the hero walks in at one and out at the other. The doors may kill monsters that touch them.
/// </summary>
public sealed class TeleportingDoorCtrl : Component
{
    private int maxCount, killCount;

    public EventTeleportingDoorCtrl? door1 { get; set; }

    public EventTeleportingDoorCtrl? door2 { get; set; }

    /// <param name="maxCount">How many monsters they kill in a room.</param>
    /// <param name="goToDoorAction">Called each time when the hero has come through.</param>
    public void Init(int maxCount, Action? goToDoorAction)
    {
        this.maxCount = maxCount;
        killCount = 0;
        door1?.Init(this, door2, goToDoorAction);
        door2?.Init(this, door1, goToDoorAction);
    }

    /// <summary>Opens both doors at their places in another room.</summary>
    public void SetDoorPos(Vector3 first, Vector3 second)
    {
        killCount = 0;
        door1?.Transform.Position = first;
        door2?.Transform.Position = second;
        ForBothDoors(static door => door.UnlockDoors());
        ForBothDoors(static door => door.EnableKillMonster());
    }

    public void OpendDoors() => ForBothDoors(static door => door.OpenDoor());

    public void LockDoors() => ForBothDoors(static door => door.LockDoors());

    /// <summary>Counts a monster that a door has killed. After the last one that is allowed, both doors are harmless.</summary>
    public void KillMonster()
    {
        killCount++;
        if (killCount >= maxCount)
            ForBothDoors(static door => door.DisableKillMonster());
    }

    private void ForBothDoors(Action<EventTeleportingDoorCtrl> call)
    {
        if (door1 is not null)
            call(door1);
        if (door2 is not null)
            call(door2);
    }
}

/// <summary>One of the two doors. The red one kills, the blue one does not.</summary>
public sealed class EventTeleportingDoorCtrl : Component, IContacts
{
    private const int FlashEffect = 9000201, MindYourFingersSkill = 1021046;

    // The monsters that run away with a treasure
    private const int FirstRunner = 4063, LastRunner = 4066;
    private const string TwoCupboardDoorsSkill = "SkillAlone1021044";

    private bool canEnterDoor = true, canKillMonster = true;
    private EventTeleportingDoorCtrl? otherDoor;
    private TeleportingDoorCtrl? doorCtrl;
    private Action? goToDoorAction;

    public SceneObject? LockObj { get; set; }

    public SceneObject? BlueDoor { get; set; }

    public SceneObject? RedDoor { get; set; }

    /// <summary>Counts down until it is open again.</summary>
    public LightArrowCtrl? lightArrow { get; set; }

    public void Init(TeleportingDoorCtrl doorCtrl, EventTeleportingDoorCtrl? otherDoor, Action? goToDoorAction)
    {
        canEnterDoor = true;
        canKillMonster = true;
        this.doorCtrl = doorCtrl;
        this.otherDoor = otherDoor;
        this.goToDoorAction = goToDoorAction;
    }

    public void OpenDoor()
    {
        canEnterDoor = true;
        lightArrow?.Show(show: false, duration: 1);
    }

    public void CloseDoor(bool showTime)
    {
        canEnterDoor = false;
        var closedSeconds = showTime ? MathF.Round(GameLogic.GetEntityDataArgs<float>(TwoCupboardDoorsSkill, "CD")) : 1;
        lightArrow?.Show(showTime, closedSeconds);
    }

    public void LockDoors()
    {
        LockObj?.SetActive(true);
        CloseDoor(showTime: false);
    }

    public void UnlockDoors()
    {
        LockObj?.SetActive(false);
        OpenDoor();
    }

    public void EnableKillMonster() => SetKilling(GameLogic.Self?.IsSkillActive(MindYourFingersSkill) == true);

    public void DisableKillMonster() => SetKilling(false);

    public void OnContactEnter(Collider ownBody, Collider other) => Enter(other.SceneObject);

    public void OnContactExit(Collider ownBody, Collider other)
    {
    }

    public void Enter(SceneObject entering)
    {
        if (GameLogic.Release.Entity.IsSelfObject(entering))
        {
            if (canEnterDoor)
                GotoDoor();
        }
        else if (canKillMonster && GameLogic.Release.Entity.GetEntityByChild(entering) is { } entity && CanKill(entity))
        {
            Kill(entity);
        }
    }

    public void GotoDoor()
    {
        if (otherDoor is null || GameLogic.Self is not { } hero)
        {
            Debug.LogWarningFormat("otherDoor is null:");
            return;
        }

        otherDoor.CloseDoor(showTime: true);
        CloseDoor(showTime: true);
        hero.SetPosition(otherDoor.Transform.Position);
        CameraControlM.Instance?.SetFollowTarget(hero.SceneObject, followTime: 0.5f, delay: 1, force: false);
        GameLogic.PlayEffect(FlashEffect, hero.position);
        goToDoorAction?.Invoke();
    }

    /// <summary>Whether it is a living enemy, but neither a boss nor one that runs away with a treasure.</summary>
    private static bool CanKill(EntityBase entity)
    {
        if (entity.m_EntityData is null || entity.GetIsDead() || entity.IsBoos || GameLogic.IsSameTeam(entity, GameLogic.Self))
            return false;
        return entity.GetCurCharID() is < FirstRunner or > LastRunner;
    }

    private void Kill(EntityBase entity)
    {
        // A shield may take the first blow.
        for (var i = 0; i < 2 && !entity.GetIsDead(); i++)
            GameLogic.SendHit_Kill(entity, GameLogic.Self);
        doorCtrl?.KillMonster();
        GameLogic.PlayEffect(FlashEffect, entity.position);
    }

    private void SetKilling(bool canKill)
    {
        canKillMonster = canKill;
        BlueDoor?.SetActive(!canKill);
        RedDoor?.SetActive(canKill);
    }
}

/// <summary>The vortex around a teleporting door: it draws enemies in, and hurts those inside.</summary>
public sealed class TeleportingDoorHit : BeatingArea
{
    private float hitRatio, pullDistance = 2, beatSeconds = 0.25f;

    /// <summary>Arguments: size, hit ratio, seconds between two hits, how far it draws.</summary>
    protected override void OnArgs()
    {
        SetSize(GetArgs(0, 1f));
        hitRatio = GetArgs(1, hitRatio);
        beatSeconds = GetArgs(2, beatSeconds);
        pullDistance = GetArgs(3, pullDistance);
        SetEntityBeforehit(-GameLogic.GetHeroAttackBase(hitRatio), force: true);
        HitEvery(beatSeconds);
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (entity.IsSelf)
            return;
        base.TriggerEnter(entity);
        entity.DrawTowards(Transform.Position, pullDistance);
    }

    protected override void AttackByArg(EntityBase entity) => Attack(entity, hitRatio);
}
