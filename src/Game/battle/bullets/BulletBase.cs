using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Everything that is shot, thrown or dropped. Tables name the class of a bullet; most classes change how it flies
/// (<see cref="OnUpdate"/>) or what its end does (<see cref="OnOverDistance"/>, <see cref="OnDeInit"/>).
/// Bullets are used again: <see cref="AwakeInit"/> and <see cref="OnInit"/> run at each use and set what a class keeps.
/// </summary>
public partial class BulletBase : PauseObject
{
    /// <summary>From this value on, the special attribute of a weapon's row marks the bullets of skills.</summary>
    private const int FirstSpecialAttribute = 30;

    private IReadOnlyList<object>? classArgs;
    private float[] buffArgs = [];

    /// <summary>Battle time at which the life of the bullet is over, wherever it is.</summary>
    private float lifeEndsAt = float.MaxValue;
    private ActionBasic? ownAction;
    private BulletTransmit? ownTransmit;

    /// <summary>Called when the bullet is put away.</summary>
    public Action? OnBulletCache;

    public int BulletID { get; private set; }

    [ForScripts]
    public int WeaponID { get; private set; }

    /// <summary>The name of its class, for reports.</summary>
    public string ClassName => field ??= GetType().Name;

    /// <summary>The weapon's row, from which come speed, range and damage. One bullet may have a changed copy.</summary>
    public Weapon_weapon? m_Data { get; set; }

    /// <summary>The bullet's own row, if it has one.</summary>
    protected Bullet_bullet? m_BulletConf { get; private set; }

    /// <summary>The shooter; null for bullets that fall from the sky.</summary>
    public EntityBase? m_Entity { get; private set; }

    /// <summary>The fighter to which the shooter belongs, such as the hero for his pet.</summary>
    public EntityBase? m_EntityParent { get; private set; }

    public BulletTransmit? mBulletTransmit { get; private set; }

    /// <summary>The number of the volley to which the bullet belongs.</summary>
    public int CreateBulletIndex { get; private set; }

    /// <summary>The number of this shot: another one at each use.</summary>
    public int bulletids { get; set; }

    /// <summary>Whether the bullet is lightning that a hit has called. Its own hits call no more.</summary>
    public bool bLight45 { get; set; }

    /// <summary>Whether the bullet is on its way, from <see cref="Init"/> to <see cref="DeInit"/>.</summary>
    protected bool bInit { get; private set; }

    /// <summary>Seconds until the life of the bullet is over.</summary>
    protected float SecondsLeft => lifeEndsAt - BattleTime.Now;

    /// <summary>Runs steps one after the other, which end with the bullet.</summary>
    protected ActionBasic action
    {
        get
        {
            if (ownAction is null)
            {
                ownAction = new();
                ownAction.Init(ignoreTimeScale: false);
            }

            return ownAction;
        }
    }

    /// <summary>Runs changes in time, which end with the bullet.</summary>
    protected SequencePool mSeqPool { get; } = new();

    public override void OnAwake()
    {
        FindColliders();
        classArgs = Args;
        if (classArgs is not null)
            OnSetArgs();
        AwakeInit();
    }

    /// <summary>Sends the bullet off from where it is, in the direction in which it looks.</summary>
    public void Init(EntityBase? entity, [IdOf("Weapon_weapon")] int weaponID, int bulletID)
    {
        m_Entity = entity;
        m_EntityParent = entity?.GetParent();
        WeaponID = weaponID;
        BulletID = bulletID;
        m_Data = LocalModelManager.Instance.Weapon_weapon.GetBeanById(weaponID);
        m_BulletConf = FindRow(weaponID, bulletID);
        bInit = true;
        bulletids = GameLogic.GetBulletID();
        GameLogic.Release.Bullet.AddWidget(this);
        // Only bullets that live for a while have a time limit.
        lifeEndsAt = m_Data is { AliveTime: > 0, bCache: true } ? BattleTime.Now + m_Data.AliveTime / 1000f : float.MaxValue;
        ResetHits();
        ResetFlight();
        InitModel();
        BoxEnable(!bFlyCantHit);
        PlayBulletSound();
        CreateBulletEffect();
        OnInit();
        PutShadowOnGround();
    }

    /// <summary>
    /// The strength and the abilities of a new shot, for <see cref="SetBulletAttribute"/>. The next shot of this bullet uses the same
    /// object again.
    /// </summary>
    public BulletTransmit GetNewTransmit(EntityBase? shooter, int weapon, bool onlyAttack)
    {
        if (ownTransmit is null)
            ownTransmit = new(shooter, weapon, onlyAttack);
        else
            ownTransmit.SetForShot(shooter, weapon, onlyAttack);
        return ownTransmit;
    }

    /// <summary>Gives the bullet the strength and the abilities with which it was fired.</summary>
    public virtual void SetBulletAttribute(BulletTransmit bullet)
    {
        mBulletTransmit = bullet;
        bulletScale = 1;
        if (m_Data?.Attributes is { Length: > 0 } furtherAttributes)
            bullet.AddAttributes(furtherAttributes);
        TrailShow(true);
        UpdateBulletAttribute();
        OnSetBulletAttribute();
    }

    /// <summary>Draws how often the bullet bounces and flies on. Skills call it again after they have changed that.</summary>
    public void UpdateBulletAttribute()
    {
        reboundWallMaxCount = mBulletTransmit?.ReboundWall.Value ?? 0;
        reboundWallCount = reboundWallMaxCount;
        arrowEjectMaxCount = mBulletTransmit?.ArrowEject.Value ?? 0;
        arrowEjectCount = arrowEjectMaxCount;
    }

    public override void UpdateProcess(float interpolation)
    {
        if (BattleTime.Now >= endsAt)
            DeInit();
        if (!bInit)
            return;
        HideFarFromHero();
        UpdateSpeedRatio();
        UpdateScale();
        TriggerTest(interpolation);
        if (StartPositionY > HeadHeight)
            LowerModel();
        PutShadowOnGround();
        RotateModel();
        CheckFar();
        if (BattleTime.Now >= lifeEndsAt)
            overDistance();
    }

    /// <summary>Sets arguments for the bullet's class, in place of those of its row.</summary>
    public void SetArgs(params object[]? args)
    {
        classArgs = args;
        if (args is not null)
            OnSetArgs();
    }

    /// <summary>An argument by its index; 0, false or null when there is none.</summary>
    public T? GetArgs<T>(int index) => BulletArgs.Read<T>(classArgs, index);

    public void SetCreateBulletIndex(int index) => CreateBulletIndex = index;

    public int GetCreateBulletIndex() => CreateBulletIndex;

    /// <summary>Sets the arguments of the areas and buffs that the bullet leaves.</summary>
    public void SetBuffArgs(params float[] args) => buffArgs = args;

    public float[] GetBuffArgs() => OnGetBuffArg();

    public bool GetInit() => bInit;

    [ForScripts]
    public EntityBase? GetEntity() => m_Entity;

    public int GetBulletID() => BulletID;

    /// <summary>Whether a skill has fired the bullet. Such bullets are ignored by shields, and by skills that count shots.</summary>
    public bool IsSpecialBullet() => m_Data is { SpecialAttribute: >= FirstSpecialAttribute };

    public bool GetLight45() => bLight45;

    /// <summary>Called when <see cref="mBulletTransmit"/> got arguments.</summary>
    public virtual void OnArgs()
    {
    }

    /// <summary>Does something after some seconds of game time, if the bullet still flies by then.</summary>
    protected Sequence After(float seconds, Action call) => mSeqPool.After(seconds, call);

    /// <summary>Called before the bullet is placed: here a class finds its nodes, and sets what its flight needs.</summary>
    protected virtual void AwakeInit()
    {
    }

    /// <summary>Called when the bullet sets off.</summary>
    protected virtual void OnInit()
    {
    }

    protected virtual void OnSetArgs()
    {
    }

    protected virtual void OnSetBulletAttribute()
    {
    }

    protected virtual float[] OnGetBuffArg() => buffArgs;
}
