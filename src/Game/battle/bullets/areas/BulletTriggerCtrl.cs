using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Whom an area attacks, and when.</summary>
public enum BulletTriggerType
{
    BulletTriggerType_0 = 0, // attacks who comes in
    BulletTriggerType_1 = 1, // attacks all inside, again and again
}

/// <summary>
/// An area that stays for a while: fire, poison, a mark that warns before it strikes, a shield. Templates and makers say whom it
/// attacks, when, and with what.
/// </summary>
public partial class BulletTriggerCtrl : SkillAloneAttrGoodBase, IUpdate
{
    private readonly List<EntityBase> targetList = [];
    private readonly List<EntityBase> babiesInside = [];
    private readonly List<EntityBase> filterEntityList = [];
    private readonly SequencePool sequences = new();
    private AutoDestroy autoDestroy = null!;

    /// <summary>The template's settings, with which each new use begins.</summary>
    private AreaSettings firstSettings;
    private bool hasBeenEntered;
    private float lastHitTime;
    private float hitInterval;

    // What shows: while it waits, from the first entry on, and as a warning
    public SceneObject? child { get; set; }
    public SceneObject? effect { get; set; }
    public SceneObject? warning { get; set; }

    // Whom it hits
    public bool checkPlayer { get; set; } = true; // only the hero
    public bool checkBaby { get; set; } // only pets
    public List<int> checkBabyList { get; set; } = [];

    // What it does
    public BulletTriggerType TriggerType { get; set; }
    [IdOf("Buff_alone")] public int buffid { get; set; }
    public List<int> buffList { get; set; } = [];
    public bool forceHit { get; set; } // an attack hurts even when it gives a buff
    public bool autoRemoveBuff { get; set; } = true; // whoever leaves loses the buff
    [IdOf("Fx_fx")] public int bombEffectID { get; set; }

    // Seconds from an entry to the attack, from the attack to the end of the area, and of its whole life
    public float delayTime { get; set; } = 1.6f;
    public float bombTime { get; set; } = 1;
    public float alltime { get; set; } = 10;
    public bool enterDestroy { get; set; } = true; // each entry sets anew when the area ends

    /// <summary>Whether an attack with a warning hits the hero, even if another fighter has set it off.</summary>
    protected bool mCheckSelf { get; private set; } = true;

    protected float[] buffargs { get; private set; } = [1];

    private AreaSettings Settings
    {
        get => new(checkPlayer, checkBaby, TriggerType, buffid, forceHit,
            autoRemoveBuff, bombEffectID, delayTime, bombTime, alltime, enterDestroy);
        set => (checkPlayer, checkBaby, TriggerType, buffid, forceHit, autoRemoveBuff,
            bombEffectID, delayTime, bombTime, alltime, enterDestroy) = value;
    }

    /// <summary>Does something after some seconds of game time, if the area is still there by then.</summary>
    public Sequence After(float seconds, Action call) => sequences.After(seconds, call);

    public void Update()
    {
        if (TriggerType == BulletTriggerType.BulletTriggerType_1 && TryTakeHitTurn())
            for (var i = targetList.Count - 1; i >= 0 && i < targetList.Count; i--)
                AttackOne(targetList[i]);
        CheckBabies();
        TurnToTarget();
        CallUpdateAction();
    }

    protected override void Awake()
    {
        base.Awake();
        firstSettings = Settings;
        autoDestroy = SceneObject.GetOrAddComponent<AutoDestroy>();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        autoDestroy.SetDestroyTime(alltime);
        child?.SetActive(true);
        effect?.SetActive(false);
        warning?.SetActive(true);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        ClearArea();
    }

    protected override void ResetForReuse()
    {
        base.ResetForReuse();
        Settings = firstSettings;
        hitInterval = 0;
        mCheckSelf = true;
        autoDestroy.Enabled = true;
        autoDestroy.SetDestroyAction(null);
    }

    protected override void OnInit()
    {
        autoDestroy.SetDestroyTime(alltime);
        targetList.Clear();
        hasBeenEntered = false;
    }

    /// <summary>Reads the arguments: the part of the attack, a buff, a size, and the seconds in which the area grows to it.</summary>
    protected override void OnArgs()
    {
        var ratio = GetArgs<float>(0);
        var size = GetArgs<float>(2);
        var growSeconds = GetArgs<float>(3);
        if (buffid == 0)
            buffid = GetArgs<int>(1);
        buffargs = [ratio == 0 ? 1 : ratio];
        if (size == 0)
            return;
        var startSize = Transform.LocalScale.X;
        sequences.Get().Change(growSeconds, progress => SetSize(float.Lerp(startSize, size, progress)));
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if ((checkPlayer && entity != GameLogic.Self) || (checkBaby && !entity.IsBaby))
            return;
        onEntityEnterTrigger?.Invoke(entity);
        if (filterEntityList.Contains(entity))
            return;
        if (!targetList.Contains(entity))
            targetList.Add(entity);
        effect?.SetActive(true);
        if (bombEffectID != 0)
            GameLogic.PlayEffect(bombEffectID, Transform.Position);
        if (enterDestroy)
            autoDestroy.SetDestroyTime(bombTime + delayTime);
        if (TriggerType != BulletTriggerType.BulletTriggerType_0)
            return;
        if (delayTime <= 0)
        {
            AttackOne(entity);
            return;
        }

        // The first entry starts the warning for all who come in later, too.
        if (!hasBeenEntered)
            sequences.Get().Wait(delayTime).Call(AttackAfterWarning);
        hasBeenEntered = true;
    }

    protected override void TriggerExit(EntityBase entity)
    {
        onEntityExitTrigger?.Invoke(entity);
        targetList.Remove(entity);
        RemoveBuffs(entity);
    }

    /// <summary>Begins a new pause between two attacks, if the last one is over. Returns whether it is.</summary>
    private bool TryTakeHitTurn()
    {
        if (hitInterval <= 0 || Updater.AliveTime - lastHitTime <= hitInterval)
            return false;
        lastHitTime = Updater.AliveTime;
        return true;
    }

    /// <summary>Attacks all who are still inside when the warning is over.</summary>
    private void AttackAfterWarning()
    {
        warning?.SetActive(false);
        child?.SetActive(false);
        for (var i = targetList.Count - 1; i >= 0 && i < targetList.Count; i--)
        {
            var target = mCheckSelf ? GameLogic.Self : targetList[i];
            if (target.Exists() && IsInside(target))
                AttackOne(target);
        }
    }

    private bool IsInside(EntityBase entity) => Reaches(entity.position);

    /// <summary>Whether a place lies inside the area, in the size in which it is seen.</summary>
    private bool Reaches(Vector3 position) =>
        GetCollider() is { } area && Vector3.Distance(position, Transform.Position) <= area.Radius * Transform.WorldScale.X;

    private void AttackOne(EntityBase entity)
    {
        warning?.SetActive(false);
        child?.SetActive(false);
        if (buffid == 0 || forceHit)
            AttackByArg(entity);
        if (buffid > 0)
            SendBuff(entity, buffid);
        foreach (var buff in buffList)
            SendBuff(entity, buff);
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
                baby.EnterBuffArea(this, buffid);
                GameLogic.SendBuff(baby, m_Entity, buffid, mSkillLevel, mSkillType, buffargs);
            }
            else
            {
                babiesInside.Remove(baby);
                RemoveBuffs(baby);
            }
        }
    }

    private void SendBuff(EntityBase entity, [IdOf("Buff_alone")] int buff)
    {
        if (autoRemoveBuff || buff != buffid)
            entity.EnterBuffArea(this, buff);
        GameLogic.SendBuff(entity, m_Entity, buff, mSkillLevel, mSkillType, buffargs);
        OnAttackAction?.Invoke(entity);
    }

    private void RemoveBuffs(EntityBase entity)
    {
        if (buffid != 0 && autoRemoveBuff)
            entity.LeaveBuffArea(this, buffid);
        foreach (var buff in buffList)
            entity.LeaveBuffArea(this, buff);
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

/// <summary>What templates say of an area, and what makers change for one use of it.</summary>
internal readonly record struct AreaSettings(
    bool checkPlayer, bool checkBaby, BulletTriggerType type, int buffid, bool forceHit, bool autoRemoveBuff, int bombEffectID,
    float delayTime, float bombTime, float alltime, bool enterDestroy);

/// <summary>A plain area under the name that templates know.</summary>
public sealed class Bullet1203_01Ctrl : BulletTriggerCtrl;
