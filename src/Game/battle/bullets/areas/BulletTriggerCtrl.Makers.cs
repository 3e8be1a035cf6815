using Qel.Util;

namespace Game.Battle;

/// <summary>What makers tell an area after its start, and what they want to hear from it. All of it ends with the area.</summary>
public partial class BulletTriggerCtrl
{
    private const float Aimed = 3, FrameRate = 60;

    private readonly List<EntityBase> babyList = [];
    private Action<BulletBase>? mOnBulletEnterTrigger, mOnBulletExitTrigger;
    private Action<EntityBase>? mOnEntityEnterTrigger, mOnEntityExitTrigger;
    private Action<List<EntityBase>>? OnDestroyAction;
    private Action? mOnUpdateAction;
    private float updateLag, updateLeft;
    private EntityBase? mTarget;
    private Transform? mTrackRotationTrans;
    private bool mTrackTarget, mAutoFindNewTarget;
    private float mTrackSpeed = 0.2f;

    public void SetTriggerType(BulletTriggerType type) => TriggerType = type;

    /// <summary>Attacks all inside every so many seconds, the first time at once or after the first of them.</summary>
    public void SetHitTime(float time, bool first_hit) => (mHitTime, mStartTime) = (time, Updater.AliveTime - (first_hit ? time : 0));

    public void SetBuffArgs(params float[] args) => buffargs = args;

    public void SetDestroyTime(float time) => autoDestroy.SetDestroyTime(time);

    /// <summary>Told when its time is over.</summary>
    public void SetDestroyAction(Action? action) => autoDestroy.SetDestroyAction(action);

    /// <summary>Told who is inside when it ends, for whatever reason.</summary>
    public void SetOnDestroyAction(Action<List<EntityBase>>? action) => OnDestroyAction = action;

    /// <summary>Without it the area stays until its maker takes it away.</summary>
    public void EnaleAutoDestroy(bool enable) => autoDestroy.Enabled = enable;

    public void SetCheckSelf(bool check) => mCheckSelf = check;

    public void SetHitOnce(bool cantHit) => forceHit = cantHit;

    public void SetRemoveBuff(bool remove) => autoRemoveBuff = remove;

    /// <summary>Somebody whom it never attacks.</summary>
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

    /// <summary>Turns to somebody, by so many degrees in a frame of a sixtieth of a second.</summary>
    public void TrackTarget(EntityBase? Target, bool TrackTarget, float TrackSpeed, bool AutoFindNewTarget)
    {
        mTarget = Target;
        mTrackTarget = TrackTarget;
        mTrackSpeed = TrackSpeed;
        mAutoFindNewTarget = AutoFindNewTarget;
    }

    [ForScripts]
    public void SetTrackRotationTrans(Transform? trackRotationTrans) => mTrackRotationTrans = trackRotationTrans;

    public void SetTriggerBullet(bool enable, Action<BulletBase>? onBulletEnter, Action<BulletBase>? onBulletExit)
    {
        SetCheckBullet(enable);
        (mOnBulletEnterTrigger, mOnBulletExitTrigger) = (onBulletEnter, onBulletExit);
    }

    public void SetTriggerEntity(Action<EntityBase>? onEntityEnter, Action<EntityBase>? onEntityExit) =>
        (mOnEntityEnterTrigger, mOnEntityExitTrigger) = (onEntityEnter, onEntityExit);

    /// <summary>Calls every so many seconds.</summary>
    public void SetUpdateAction(Action? onUpdateAction, float lag) => (mOnUpdateAction, updateLag, updateLeft) = (onUpdateAction, lag, lag);

    protected override void TriggerBulletEnter(BulletBase? bullet)
    {
        if (bullet is not null)
            mOnBulletEnterTrigger?.Invoke(bullet);
    }

    protected override void TriggerBulletExit(BulletBase? bullet)
    {
        if (bullet is not null)
            mOnBulletExitTrigger?.Invoke(bullet);
    }

    private void CallUpdateAction()
    {
        if (updateLeft <= 0 || (updateLeft -= GameTime.Delta) > 0)
            return;
        updateLeft = updateLag;
        mOnUpdateAction?.Invoke();
    }

    /// <summary>Some of the hero's pets have the buff as long as they are inside.</summary>
    private void CheckBabies()
    {
        if (!checkBaby || buffid <= 0)
            return;
        foreach (var id in checkBabyList)
        {
            if (GameLogic.Self?.m_EntityData.GetBaby(id) is not { } baby || babyList.Contains(baby) == Reaches(baby.position with { Y = Transform.Position.Y }))
                continue;
            if (babyList.Remove(baby))
            {
                RemoveBuffs(baby);
                continue;
            }

            babyList.Add(baby);
            GameLogic.SendBuff(baby, m_Entity, buffid, mSkillLevel, mSkillType, buffargs);
        }
    }

    private void Track()
    {
        if (!mTrackTarget)
            return;
        if (mAutoFindNewTarget && (!mTarget.Exists() || mTarget.GetIsDead()))
            mTarget = Nearest();
        if (!mTarget.Exists())
            return;
        var turning = mTrackRotationTrans ?? Transform;
        var now = Utils.getAngle(turning.Forward);
        var way = Angles.Between(now, Utils.getAngle(mTarget.position - turning.Position));
        if (Math.Abs(way) > Aimed)
            turning.EulerAngles = new(0, now + MathF.CopySign(mTrackSpeed * GameTime.Delta * FrameRate, way), 0);
    }

    private EntityBase? Nearest()
    {
        EntityBase? best = null;
        var least = float.MaxValue;
        foreach (var entity in GameLogic.Release.Entity.m_EntityList)
            if (entity != m_Entity && entity.Exists() && !entity.GetIsDead() && entity.Type != EntityType.PartBody && !entity.IsBaby && !entity.IsTombstone
                && System.Numerics.Vector3.Distance(entity.position, Transform.Position) is var distance && distance < least)
                (best, least) = (entity, distance);
        return best;
    }

    /// <summary>It ends: whoever is inside is let go.</summary>
    private void Leave()
    {
        if (mTrackTarget)
            (mTrackRotationTrans ?? Transform).LocalRotation = System.Numerics.Quaternion.Identity;
        TrackTarget(null, false, mTrackSpeed, false);
        mTrackRotationTrans = null;
        SetTriggerBullet(false, null, null);
        SetTriggerEntity(null, null);
        SetUpdateAction(null, 0);
        mSeqPool.Clear();
        var call = OnDestroyAction;
        OnDestroyAction = null;
        call?.Invoke(targetList);
        for (var i = targetList.Count - 1; i >= 0; i--)
            RemoveBuffs(targetList[i]);
        foreach (var baby in babyList)
            RemoveBuffs(baby);
        targetList.Clear();
        babyList.Clear();
        filterEntityList.Clear();
        buffList.Clear();
    }
}
