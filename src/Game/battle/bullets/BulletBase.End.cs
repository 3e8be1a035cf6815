using Game.Services;

namespace Game.Battle;

/// <summary>
/// How a bullet ends: at the end of its way (<see cref="overDistance"/>), in a wall or in a fighter. It may stay there for a moment
/// before it goes back to where it is kept.
/// </summary>
public partial class BulletBase
{
    /// <summary>Battle time at which a bullet that has stopped is put away.</summary>
    private float endsAt = float.MaxValue;

    /// <summary>The id of the fighter in which the bullet sticks; 0 for none.</summary>
    private uint lastHitEntityObjID;

    /// <summary>Ends the flight where the bullet is.</summary>
    public virtual void overDistance()
    {
        if (!bInit)
            return;
        PlaySound(m_Data?.DeadSoundID);
        OnOverDistance();
        ShowDeadEffect();
        HitHero(entity: null, other: null, isOverDistance: true);
    }

    public void BulletDestroy() => overDistance();

    public override void OnForceDeInit() => DeInit();

    /// <summary>Stops the bullet, and puts it away after some milliseconds.</summary>
    public void DeInitDelay(float delayMs)
    {
        BoxEnable(false);
        bMoveEnable = false;
        TrailShow(false);
        ShadowShow(false);
        if (delayMs <= 0)
        {
            DeInit();
            return;
        }

        FindStuckFighter()?.AddDelayBullet(ObjID, this);
        endsAt = BattleTime.Now + delayMs / 1000;
    }

    /// <summary>Puts the bullet away at once, unless it has been already.</summary>
    public virtual void DeInit()
    {
        if (!bInit)
            return;
        FindStuckFighter()?.RemoveDelayBullet(ObjID);
        lastHitEntityObjID = 0;
        endsAt = float.MaxValue;
        GameLogic.Release.Bullet.RemoveWidget(this);
        bInit = false;
        canHitEnetity = true;
        Cache();
    }

    [ForScripts]
    public void BulletCache() => Cache();

    /// <summary>Gives the bullet back to the pool that it came from, without what it had only for this flight.</summary>
    protected virtual void Cache()
    {
        if (!this.Exists())
            return;
        ShowArrow(false);
        DeInitData();
        CacheTrail();
        GameLogic.BulletCache(BulletID, SceneObject);
    }

    /// <summary>Called at the end of each flight, whatever has ended it: here a class stops what it has started.</summary>
    protected virtual void OnDeInit()
    {
        mSeqPool.Clear();
        ArrowEjectEntityList.Clear();
        OnBulletCache?.Invoke();
        OnBulletCache = null;
    }

    /// <summary>Called when the flight has come to its end, for what the bullet leaves there.</summary>
    protected virtual void OnOverDistance()
    {
    }

    private void DeInitData()
    {
        lifeEndsAt = float.MaxValue;
        EndBulletLine();
        RemoveMark();
        lastWall = null;
        heardWall = null;
        OnDeInit();
        OnHitSelf = null;
        OnTrailShowEvent = null;
        ownAction?.DeInit();
        ownAction = null;
        BoxEnable(false);
        bMoveEnable = false;
        TrailShow(false);
        ShadowShow(false);
        EndCatapult();
        Parabola_Curve = null;
        Horizontal_Curve = null;
    }

    private EntityBase? FindStuckFighter() =>
        lastHitEntityObjID == 0 ? null : GameLogic.Release.Entity.GetTargetEntityBase(lastHitEntityObjID);

    private void PlaySound(int? soundID)
    {
        if (soundID > 0)
            SoundManager.Instance?.PlayAtPos(soundID.Value, Transform.Position);
    }
}
