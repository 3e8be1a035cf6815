using Qel.Util;

namespace Game.Battle;

/// <summary>What the maker of an area can set after its start, and whom it wants called. All of that ends with the area.</summary>
public partial class BulletTriggerCtrl
{
    private Action<BulletBase>? onBulletEnterTrigger;
    private Action<BulletBase>? onBulletExitTrigger;
    private Action<EntityBase>? onEntityEnterTrigger;
    private Action<EntityBase>? onEntityExitTrigger;
    private Action<List<EntityBase>>? onDestroyAction;
    private Action? onUpdateAction;
    private float updateInterval;
    private float secondsToUpdate;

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
}
