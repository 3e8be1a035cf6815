using System.Numerics;

namespace Game.Battle;

/// <summary>
/// The colliders of a fighter: the body that bullets and touches hit, and three copies that stop at the outer wall, at stones and at
/// water, unless the fighter flies over them.
/// </summary>
public sealed partial class EntityHitCtrl
{
    private static readonly string[] obstacleLayers = ["Entity2MapOutWall", "Entity2Stone", "Entity2Water"];

    private readonly Dictionary<string, Collider> obstacleColliders = [];
    private EntityBase entity = null!;
    private Collider[] ownColliders = [];
    private BoxCollider? boxCollider;
    private SphereCollider? sphereCollider;
    private CapsuleCollider? capsuleCollider;
    private Vector3 templateBoxSize;
    private float templateSphereRadius;
    private float templateCapsuleRadius;
    private float bodyScale = 1;
    private int triggerCount;
    private bool isEnabled = true;

    public event Action<Collider>? Event_TriggerEnter;

    public event Action<Collider>? Event_TriggerExit;

    public event Action<Collider>? Event_CollisionEnter;

    public void Init(EntityBase entity)
    {
        this.entity = entity;
        boxCollider = entity.SceneObject.GetComponent<BoxCollider>();
        sphereCollider = entity.SceneObject.GetComponent<SphereCollider>();
        capsuleCollider = entity.SceneObject.GetComponent<CapsuleCollider>();
        ownColliders = [.. entity.SceneObject.Components.OfType<Collider>()];
        templateBoxSize = boxCollider?.Size ?? default;
        templateSphereRadius = sphereCollider?.Radius ?? 0;
        templateCapsuleRadius = capsuleCollider?.Radius ?? 0;
        InitCollider();
    }

    public void InitCollider()
    {
        foreach (var name in obstacleLayers)
            CreateCollider(name, LayerManager.NameToLayer(name));
    }

    public void CreateCollider(string name, int layer)
    {
        var child = new SceneObject(name, entity.SceneObject) { Layer = layer };
        if (CopyCollider() is { } copy)
            obstacleColliders[name] = child.AddComponent(copy);
    }

    public void SetCollider(bool enable)
    {
        isEnabled = enable;
        foreach (var body in ownColliders)
            body.Enabled = enable;
        foreach (var child in obstacleColliders.Values)
            child.Enabled = enable;
    }

    public void SetFlyOne(string layer, bool fly)
    {
        if (obstacleColliders.TryGetValue(layer, out var child) && child.Exists())
            child.Enabled = !fly;
    }

    /// <summary>Makes the body a trigger, or solid again. Calls are counted: each one with true needs one with false.</summary>
    public void SetTrigger(bool value)
    {
        triggerCount += value ? 1 : -1;
        foreach (var body in ownColliders)
            body.IsTrigger = triggerCount > 0;
    }

    public bool GetColliderTrigger() => capsuleCollider?.IsTrigger == true;

    public bool GetColliderEnable() => isEnabled;

    public float GetColliderHeight() => capsuleCollider?.Height ?? 0;

    public float GetCollidersSize() => capsuleCollider?.Radius ?? sphereCollider?.Radius ?? templateBoxSize.X / 2 * bodyScale;

    /// <summary>Multiplies the body's size. A scale of 1.2 is undone by one of 1/1.2.</summary>
    public void SetBodyScale(float scale)
    {
        bodyScale *= scale;
        if (boxCollider is not null)
            boxCollider.Size = templateBoxSize * bodyScale;
        if (sphereCollider is not null)
            sphereCollider.Radius = templateSphereRadius * bodyScale;
        if (capsuleCollider is not null)
            capsuleCollider.Radius = templateCapsuleRadius * bodyScale;
    }

    public void SetCollidersScale(float scale)
    {
        SetBodyScale(scale);
        foreach (var child in obstacleColliders.Values)
            child.Transform.LocalScale = new(scale);
    }

    /// <summary>Sets how much farther out shots meet the body than others touch it.</summary>
    public void SetShotMargin(float margin)
    {
        foreach (var body in ownColliders)
            body.CastMargin = margin;
    }

    public void RemoveColliders()
    {
        foreach (var child in obstacleColliders.Values)
            child.SceneObject.Destroy();
        obstacleColliders.Clear();
        if (entity.IsInit)
            return;
        // The pool makes another fighter of this object, which must begin with the solid body of its template, and its size.
        SetBodyScale(1 / bodyScale);
        foreach (var body in ownColliders)
            body.IsTrigger = false;
    }

    public List<Collider> GetAllColders() => [.. obstacleColliders.Values.Where(child => child.Exists())];

    private Collider? CopyCollider()
    {
        if (boxCollider is not null)
            return new BoxCollider { Center = CentreOnGround(boxCollider), Size = boxCollider.Size };
        if (sphereCollider is not null)
            return new SphereCollider { Center = CentreOnGround(sphereCollider), Radius = sphereCollider.Radius };
        if (capsuleCollider is not null)
            return new CapsuleCollider
            {
                Center = CentreOnGround(capsuleCollider),
                Radius = capsuleCollider.Radius,
                Height = capsuleCollider.Height,
            };
        return null;
    }

    private static Vector3 CentreOnGround(Collider collider) => collider.Center with { Y = 0 };
}
