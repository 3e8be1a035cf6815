using Engine.Models;
using Qel;

namespace Game.Battle;

/// <summary>
/// An area that a skill, weapon, buff, bullet or monster places. It hits fighters that come into it, unless a subclass does something
/// else. Areas are used again, so the maker has to set special properties after each <see cref="Init"/>.
/// </summary>
public partial class SkillAloneAttrGoodBase : Component, IContacts
{
    private readonly List<Figure> figures = [];
    private object[] args = [];
    private SphereCollider? collider;
    private Sequence? hidingTimer;
    [IdOf("Weapon_weapon")] private int initialWeapon;
    private float initialRadius;

    /// <summary>Whether the area is in use. One that is only seen, because nobody has started it, hurts nobody.</summary>
    private bool isStarted;

    protected EntityBase? m_Entity { get; set; }

    protected int mSkillLevel { get; private set; } = 1;

    protected int mSkillType { get; private set; }

    // Which fighters and bullets are affected
    public bool IsCheckTeam { get; private set; } = true;
    public bool IsCheckBullet { get; private set; }
    public bool IsFilterPlayer { get; private set; }
    public bool IsFilterSelf { get; private set; } = true;

    public event Action<EntityBase>? OnEnter, OnEnterHero, OnExit;

    public void Init(EntityBase? entity, int skillLevel, int skillType, params object[] args)
    {
        isStarted = true;
        OnAttackAction = null;
        m_Entity = entity;
        mSkillLevel = skillLevel;
        mSkillType = skillType;
        SetDefaultWeapon();
        SetArgs(args);
        figures.Clear();
        SceneObject.GetComponentsInChildren(figures, alsoInactive: true);
        GameLogic.ShowSide(SceneObject, entity);
        OnInit();
    }

    /// <summary>Sets what is called when a fighter comes in. The next use of the area begins without it.</summary>
    public void SetEnterAction(Action<EntityBase>? call) => OnEnter = call;

    public void SetArgs(params object[] args)
    {
        this.args = args;
        if (args.Length > 0)
            OnArgs();
    }

    /// <summary>Sets whether the area affects only the other side, and not all fighters.</summary>
    public void SetCheckTeam(bool check) => IsCheckTeam = check;

    public void SetCheckBullet(bool check) => IsCheckBullet = check;

    /// <summary>Spares the hero's side in an area that affects all fighters.</summary>
    public void SetFilterPlayer(bool filter) => IsFilterPlayer = filter;

    /// <summary>Spares the maker's side in an area that affects all fighters.</summary>
    public void SetFilterSelf(bool filter) => IsFilterSelf = filter;

    public SphereCollider? GetCollider() => collider ??= SceneObject.GetComponent<SphereCollider>();

    public void SetCollider(bool enabled)
    {
        if (GetCollider() is { } sphere)
            sphere.Enabled = enabled;
    }

    public void SetColliderRadius(float range)
    {
        if (GetCollider() is { } sphere)
            sphere.Radius = range;
    }

    public void SetSize(float scale) => Transform.LocalScale = new(scale);

    /// <summary>Scales the whole object, so that the area has this radius.</summary>
    public void SetRadius(float range) => SetSize(GetCollider() is { Radius: > 0 } sphere ? range / sphere.Radius : 1);

    /// <summary>Resets the areas of an effect that goes back to its pool, so that the next use finds them as in the template.</summary>
    internal static void ResetForReuse(SceneObject effect)
    {
        var areas = ListPool<SkillAloneAttrGoodBase>.Get();
        effect.GetComponentsInChildren(areas, alsoInactive: true);
        foreach (var area in areas)
            area.ResetForReuse();
        ListPool<SkillAloneAttrGoodBase>.Release(areas);
    }

    public void DeInit()
    {
        KillSequence();
        OnDeInit();
    }

    protected T? GetArgs<T>(int index, T? defaultValue = default) =>
        index < args.Length ? SkillAloneBase.GetArgs<T>(args, index) : defaultValue;

    protected override void Awake()
    {
        initialWeapon = mWeaponID;
        initialRadius = GetCollider()?.Radius ?? 0;
    }

    protected virtual void ResetForReuse()
    {
        isStarted = false;
        m_Entity = null;
        mWeaponID = initialWeapon;
        damage_type = DamageKind.Skill;
        entityBeforeHit = 0;
        forceBeforeHit = false;
        inputDamage = 0;
        IsCheckTeam = true;
        IsCheckBullet = false;
        IsFilterPlayer = false;
        IsFilterSelf = true;
        OnEnter = null;
        OnEnterHero = null;
        OnExit = null;
        SetColliderRadius(initialRadius);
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
        hidingTimer?.Kill();
        hidingTimer = null;
    }
}
