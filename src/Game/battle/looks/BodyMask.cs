using Engine.Models;
using Game.Services;

namespace Game.Battle;

/// <summary>
/// The body of a fighter's model: its nodes for hands, muzzle, feet and head, and how it looks. Nodes that a recipe does not set
/// are found by the name of their property.
/// </summary>
public partial class BodyMask : PauseObject, IUpdate
{
    private readonly Dictionary<int, Transform> weaponNodes = [];
    private float extraScale;

    public Transform? LeftWeapon { get; set; }

    public Transform? RightWeapon { get; set; }

    /// <summary>What the fighter holds and throws, if it is a part of its body.</summary>
    public Transform? Thrown { get; set; }

    /// <summary>The node from which bullets usually start.</summary>
    public Transform? LeftBullet { get; set; }

    public Transform? Body { get; set; }

    public Transform? EffectMask { get; set; }

    public Transform? HPMask { get; set; }

    public Transform? FootMask { get; set; }

    public Transform? HeadMask { get; set; }

    /// <summary>The part that turns, hops and falls.</summary>
    public Transform? RotateMask { get; set; }

    public Transform? BulletHitMask { get; set; }

    public Transform? HeadTopEffect { get; set; }

    public Transform? SpecialHitMask { get; set; }

    public Transform? BodyCenter { get; set; }

    /// <summary>Further nodes from which bullets start.</summary>
    public List<Transform> BulletList { get; set; } = [];

    /// <summary>Further figures that show every look of the body too.</summary>
    public List<Figure> Body_Extra { get; set; } = [];

    public SceneObject? AnimatorBodyObj { get; set; }

    public Transform ZeroMask { get; private set; } = null!;

    public ClipPlayer? ani { get; private set; }

    public EntityBase? m_Entity { get; private set; }

    public BodyShaderBase? mShaderBase { get; private set; }

    public BodyMaskCamera? mCamera { get; private set; }

    /// <summary>The node at which the death of the fighter shows.</summary>
    public Transform DeadNode => BodyCenter ?? Transform;

    /// <summary>Binds the body to the fighter that wears it now.</summary>
    public void SetEntity(EntityBase entity)
    {
        mCamera?.DeInit();
        ForgetElements();
        m_Entity = entity;
        isVisible = false;
        isFlying = entity.GetFlying();
        mShaderBase = entity.IsSelf || GameLogic.Hold.BattleData.GetMode() != GameMode.eGold1
            ? new BodyShaderDefault()
            : new BodyShaderGold();
        mShaderBase.Init(entity);
        mCamera = new(entity);
        mShaderBase.ReturnToDefault();
        ShowEffects(true);
        AddScale(0); // applies the scale that it has
        SceneObject.GetOrAddComponent<HeroScriptedControl>().Init(entity);
        if (entity.IsElite)
            OnElite();
        mShaderBase.SetBorder(BorderOf(entity));
    }

    public void DeInit()
    {
        mCamera?.DeInit();
        mShaderBase?.ReturnToDefault();
        Aims.Hide();
        EndElite();
        grownScales.Clear();
        SetBodyScale(1);
    }

    /// <summary>Shows or hides what hangs about the body: it would float over one that lies on the ground.</summary>
    public void ShowEffects(bool show) => EffectMask?.SceneObject.SetActive(show);

    /// <summary>The node from which a bullet starts: a further one by its index, or else the usual one.</summary>
    public Transform? GetBullet(int index)
    {
        var hasOwnNode = index >= 0 && index < BulletList.Count;
        return hasOwnNode ? BulletList[index] : LeftBullet ?? EffectMask;
    }

    /// <summary>The node on which bullets of a weapon hang. It keeps the place at which it was made.</summary>
    public Transform GetWeaponNode(int index, Transform muzzle)
    {
        if (weaponNodes.TryGetValue(index, out var cached))
            return cached;
        var parent = (m_Entity?.m_Body ?? this).EffectMask?.Parent?.SceneObject ?? SceneObject;
        var node = new SceneObject($"WeaponNode_{index}", parent).Transform;
        node.Position = muzzle.Position;
        weaponNodes[index] = node;
        return node;
    }

    public void SetLocalPosition(float x, float z) => Transform.LocalPosition = new(x, 0, z);

    protected override void Awake()
    {
        FindNodes();
        ani = AnimatorBodyObj?.GetOrAddComponent<ClipPlayer>();
        ZeroMask = new SceneObject("Zero", SceneObject).Transform;
        AwakeInit();
    }

    protected virtual void AwakeInit()
    {
    }

    protected override void OnEnable() => EnableClips(true);

    protected override void OnDisable() => EnableClips(false);

    private void EnableClips(bool enable)
    {
        if (ani is not null)
            ani.Enabled = enable;
    }

    private void FindNodes()
    {
        Transform? Find(string name) => SceneObject.FindDeep(name)?.Transform;
        LeftWeapon ??= Find(nameof(LeftWeapon));
        RightWeapon ??= Find(nameof(RightWeapon));
        Thrown ??= Find(nameof(Thrown));
        LeftBullet ??= Find(nameof(LeftBullet));
        Body ??= Find(nameof(Body));
        EffectMask ??= Find(nameof(EffectMask));
        HPMask ??= Find(nameof(HPMask));
        FootMask ??= Find(nameof(FootMask));
        HeadMask ??= Find(nameof(HeadMask));
        RotateMask ??= Find(nameof(RotateMask));
        BulletHitMask ??= Find(nameof(BulletHitMask));
        HeadTopEffect ??= Find(nameof(HeadTopEffect)) ?? HeadMask;
        SpecialHitMask ??= Find(nameof(SpecialHitMask));
        BodyCenter ??= Find(nameof(BodyCenter));
        AnimatorBodyObj ??= SceneObject.FindDeep(nameof(AnimatorBodyObj));
        ReportMissing(BulletHitMask, nameof(BulletHitMask));
        ReportMissing(Body, nameof(Body));
        ReportMissing(EffectMask, nameof(EffectMask));
        ReportMissing(HPMask, nameof(HPMask));
        ReportMissing(HeadMask, nameof(HeadMask));
    }

    private static void ReportMissing(Transform? node, string name)
    {
        if (node is null)
            SdkManager.CrashReport(nameof(BodyMask), $" {name} == null");
    }
}

public sealed class BodyMask5001 : BodyMask;

public sealed class BodyMaskPartBody : BodyMask;
