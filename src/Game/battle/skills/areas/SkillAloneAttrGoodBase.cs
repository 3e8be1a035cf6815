using Engine.Models;
using Qel;

namespace Game.Battle;

/// <summary>
/// An area that a skill, weapon, buff, bullet or monster leaves: whoever comes into it is hit, unless a kind of area does something
/// else. Areas are used again, so their maker sets what is special about them after each <see cref="Init"/>.
/// </summary>
public partial class SkillAloneAttrGoodBase : Component, IContacts
{
    private readonly List<Figure> figures = [];
    private object[] args = [];
    private SphereCollider? collider;
    private EntityType entityType;
    private Sequence? seq;
    [IdOf("Weapon_weapon")] private int bornWeapon;
    private float bornRadius;

    protected EntityBase? m_Entity { get; set; }

    protected int mSkillLevel { get; private set; } = 1;

    protected int mSkillType { get; private set; }

    // Who counts
    public bool IsCheckTeam { get; private set; } = true;
    public bool IsCheckBullet { get; private set; }
    public bool IsFilterPlayer { get; private set; }
    public bool IsFilterSelf { get; private set; } = true;

    public event Action<EntityBase>? OnEnter, OnEnterHero, OnExit;

    public void Init(EntityBase? entity, int skillLv, int skillType, params object[] args)
    {
        OnAttackAction = null;
        m_Entity = entity;
        mSkillLevel = skillLv;
        mSkillType = skillType;
        SetDefaultWeapon();
        SetArgs(args);
        figures.Clear();
        SceneObject.GetComponentsInChildren(figures, alsoInactive: true);
        if (entity.Exists())
            entityType = entity.Type;
        OnInit();
    }

    /// <summary>The one who is told from now on; an area that is used again has none left.</summary>
    public void SetEnterAction(Action<EntityBase>? call) => OnEnter = call;

    public void SetArgs(params object[] args)
    {
        this.args = args;
        if (args.Length > 0)
            OnArgs();
    }

    /// <summary>Whether only the other side counts, and not everybody.</summary>
    public void SetCheckTeam(bool check) => IsCheckTeam = check;

    public void SetCheckBullet(bool check) => IsCheckBullet = check;

    /// <summary>When everybody counts: but not the hero's side.</summary>
    public void SetFilterPlayer(bool filter) => IsFilterPlayer = filter;

    /// <summary>When everybody counts: but not the maker's side.</summary>
    public void SetFilterSelf(bool filter) => IsFilterSelf = filter;

    public SphereCollider? GetCollider() => collider ??= SceneObject.GetComponent<SphereCollider>();

    public void SetCollider(bool enabled)
    {
        if (GetCollider() is { } collider)
            collider.Enabled = enabled;
    }

    public void SetColliderRadius(float range)
    {
        if (GetCollider() is { } collider)
            collider.Radius = range;
    }

    public void SetSize(float scale) => Transform.LocalScale = new(scale);

    /// <summary>Makes the whole object so large that the area reaches that far.</summary>
    public void SetRadius(float range) => SetSize(GetCollider() is { Radius: > 0 } collider ? range / collider.Radius : 1);

    /// <summary>An effect goes back to its pool: the next maker finds the areas in it as the template has them.</summary>
    internal static void Renew(SceneObject effect)
    {
        var areas = ListPool<SkillAloneAttrGoodBase>.Get();
        effect.GetComponentsInChildren(areas, alsoInactive: true);
        foreach (var area in areas)
            area.Renew();
        ListPool<SkillAloneAttrGoodBase>.Release(areas);
    }

    public void DeInit()
    {
        KillSequence();
        OnDeInit();
    }

    protected T? GetArgs<T>(int index, T? otherwise = default) => index < args.Length ? SkillAloneBase.GetArgs<T>(args, index) : otherwise;

    protected override void Awake()
    {
        bornWeapon = mWeaponID;
        bornRadius = GetCollider()?.Radius ?? 0;
    }

    protected virtual void Renew()
    {
        mWeaponID = bornWeapon;
        entityType = default;
        damage_type = DamageKind.Skill;
        entityBeforehit = 0;
        forceBeforehit = false;
        inputDamage = 0;
        IsCheckTeam = true;
        IsCheckBullet = false;
        IsFilterPlayer = false;
        IsFilterSelf = true;
        OnEnter = null;
        OnEnterHero = null;
        OnExit = null;
        SetColliderRadius(bornRadius);
    }

    protected virtual void OnArgs()
    {
    }

    protected virtual void OnInit()
    {
    }

    protected virtual void OnDeInit()
    {
    }

    protected virtual void OnAutoDestroy()
    {
    }

    protected override void OnDestroy() => OnAutoDestroy();

    private void KillSequence()
    {
        seq?.Kill();
        seq = null;
    }
}
