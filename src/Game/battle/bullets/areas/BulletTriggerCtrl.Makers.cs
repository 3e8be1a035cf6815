using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>What the maker of an area can set after its start, and the callbacks that it can give. All of them end with it.</summary>
public partial class BulletTriggerCtrl
{
    /// <summary>An area that looks this close to its target, in degrees, does not turn any more.</summary>
    private const float AimedDegrees = 3;

    /// <summary>The speed of turning is given for a frame, at this number of frames a second.</summary>
    private const float FrameRate = 60;

    private readonly List<EntityBase> babiesInside = [];
    private Action<BulletBase>? onBulletEnterTrigger;
    private Action<BulletBase>? onBulletExitTrigger;
    private Action<EntityBase>? onEntityEnterTrigger;
    private Action<EntityBase>? onEntityExitTrigger;
    private Action<List<EntityBase>>? onDestroyAction;
    private Action? onUpdateAction;
    private float updateInterval;
    private float secondsToUpdate;
    private EntityBase? target;
    private Transform? trackRotation;
    private bool tracksTarget;
    private bool autoFindNewTarget;
    private float trackSpeed = 0.2f;

    public void SetTriggerType(BulletTriggerType type) => TriggerType = type;

    /// <summary>Attacks all who are inside again and again.</summary>
    /// <param name="interval">Seconds between two attacks.</param>
    /// <param name="firstHit">Whether the first attack comes at once, and not after that time.</param>
    public void SetHitTime(float interval, bool firstHit)
    {
        hitInterval = interval;
        lastHitTime = Updater.AliveTime - (firstHit ? interval : 0);
    }

    public void SetBuffArgs(params float[] args) => buffargs = args;

    public void SetDestroyTime(float seconds) => autoDestroy.SetDestroyTime(seconds);

    /// <summary>Sets what is called when the time of the area is over.</summary>
    public void SetDestroyAction(Action? action) => autoDestroy.SetDestroyAction(action);

    /// <summary>Sets what is called when the area ends, for whatever reason. It gets all who are inside.</summary>
    public void SetOnDestroyAction(Action<List<EntityBase>>? action) => onDestroyAction = action;

    /// <summary>Sets whether the area ends by itself. Otherwise it stays until its maker removes it.</summary>
    public void EnaleAutoDestroy(bool enable) => autoDestroy.Enabled = enable;

    public void SetCheckSelf(bool check) => mCheckSelf = check;

    public void SetHitOnce(bool force) => forceHit = force;

    public void SetRemoveBuff(bool remove) => autoRemoveBuff = remove;

    /// <summary>Adds a fighter that the area never attacks.</summary>
    public void AddFilter(EntityBase entity)
    {
        if (!filterEntityList.Contains(entity))
            filterEntityList.Add(entity);
    }

    public void AddAttackBuff(int id)
    {
        if (!buffList.Contains(id))
            buffList.Add(id);
    }

    /// <summary>Keeps turning the area to a fighter.</summary>
    /// <param name="trackSpeed">In degrees for each frame.</param>
    /// <param name="autoFindNewTarget">Turns to the nearest fighter when there is no target any more.</param>
    public void TrackTarget(EntityBase? target, bool isTracking, float trackSpeed, bool autoFindNewTarget)
    {
        this.target = target;
        tracksTarget = isTracking;
        this.trackSpeed = trackSpeed;
        this.autoFindNewTarget = autoFindNewTarget;
    }

    [ForScripts]
    public void SetTrackRotationTrans(Transform? trackRotation) => this.trackRotation = trackRotation;

    public void SetTriggerBullet(bool enable, Action<BulletBase>? onBulletEnter, Action<BulletBase>? onBulletExit)
    {
        SetCheckBullet(enable);
        onBulletEnterTrigger = onBulletEnter;
        onBulletExitTrigger = onBulletExit;
    }

    public void SetTriggerEntity(Action<EntityBase>? onEntityEnter, Action<EntityBase>? onEntityExit)
    {
        onEntityEnterTrigger = onEntityEnter;
        onEntityExitTrigger = onEntityExit;
    }

    /// <summary>Sets what is called again and again, with some seconds between two calls.</summary>
    public void SetUpdateAction(Action? onUpdateAction, float interval)
    {
        this.onUpdateAction = onUpdateAction;
        updateInterval = interval;
        secondsToUpdate = interval;
    }

    protected override void TriggerBulletEnter(BulletBase? bullet)
    {
        if (bullet is not null)
            onBulletEnterTrigger?.Invoke(bullet);
    }

    protected override void TriggerBulletExit(BulletBase? bullet)
    {
        if (bullet is not null)
            onBulletExitTrigger?.Invoke(bullet);
    }

    private void CallUpdateAction()
    {
        if (secondsToUpdate <= 0)
            return;
        secondsToUpdate -= GameTime.Delta;
        if (secondsToUpdate > 0)
            return;
        secondsToUpdate = updateInterval;
        onUpdateAction?.Invoke();
    }

    /// <summary>Gives some of the hero's pets the buff for as long as they are inside.</summary>
    private void CheckBabies()
    {
        if (!checkBaby || buffid <= 0)
            return;
        foreach (var id in checkBabyList)
        {
            if (GameLogic.Self?.m_EntityData.GetBaby(id) is not { } baby)
                continue;
            var isInside = Reaches(baby.position with { Y = Transform.Position.Y });
            if (isInside == babiesInside.Contains(baby))
                continue;
            if (isInside)
            {
                babiesInside.Add(baby);
                GameLogic.SendBuff(baby, m_Entity, buffid, mSkillLevel, mSkillType, buffargs);
            }
            else
            {
                babiesInside.Remove(baby);
                RemoveBuffs(baby);
            }
        }
    }

    private void TurnToTarget()
    {
        if (!tracksTarget)
            return;
        if (autoFindNewTarget && !target.IsAlive())
            target = FindNearest();
        if (!target.Exists())
            return;
        var turningPart = trackRotation ?? Transform;
        var currentAngle = Utils.getAngle(turningPart.Forward);
        var angleToTarget = Angles.Between(currentAngle, Utils.getAngle(target.position - turningPart.Position));
        if (Math.Abs(angleToTarget) > AimedDegrees)
            turningPart.EulerAngles = new(0, currentAngle + MathF.CopySign(trackSpeed * GameTime.Delta * FrameRate, angleToTarget), 0);
    }

    private EntityBase? FindNearest()
    {
        EntityBase? nearest = null;
        var nearestDistance = float.MaxValue;
        foreach (var entity in GameLogic.Release.Entity.m_EntityList)
        {
            if (entity == m_Entity || !entity.IsAlive())
                continue;
            if (entity.Type == EntityType.PartBody || entity.IsBaby || entity.IsTombstone)
                continue;
            var distance = Vector3.Distance(entity.position, Transform.Position);
            if (distance < nearestDistance)
            {
                nearest = entity;
                nearestDistance = distance;
            }
        }

        return nearest;
    }

    /// <summary>Takes the buffs from all who are inside, and forgets what makers have set, because the area ends.</summary>
    private void ClearArea()
    {
        if (tracksTarget)
            (trackRotation ?? Transform).LocalRotation = Quaternion.Identity;
        TrackTarget(target: null, isTracking: false, trackSpeed, autoFindNewTarget: false);
        trackRotation = null;
        SetTriggerBullet(enable: false, onBulletEnter: null, onBulletExit: null);
        SetTriggerEntity(onEntityEnter: null, onEntityExit: null);
        SetUpdateAction(onUpdateAction: null, interval: 0);
        sequences.Clear();
        var call = onDestroyAction;
        onDestroyAction = null;
        call?.Invoke(targetList);
        for (var i = targetList.Count - 1; i >= 0; i--)
            RemoveBuffs(targetList[i]);
        foreach (var baby in babiesInside)
            RemoveBuffs(baby);
        targetList.Clear();
        babiesInside.Clear();
        filterEntityList.Clear();
        buffList.Clear();
    }
}
