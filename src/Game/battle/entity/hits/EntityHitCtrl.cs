using System.Numerics;

namespace Game.Battle;

/// <summary>
/// The body of a fighter that bullets and touches meet, and three copies of it that stop at the outer wall, at stones and at water,
/// unless it flies over them.
/// </summary>
public sealed partial class EntityHitCtrl
{
    private static readonly string[] obstacles = ["Entity2MapOutWall", "Entity2Stone", "Entity2Water"];

    private readonly Dictionary<string, Collider> children = [];
    private EntityBase m_Entity = null!;
    private Collider[] bodies = [];
    private BoxCollider? m_BoxCollider;
    private SphereCollider? m_SphereCollider;
    private CapsuleCollider? m_CapsuleCollider;
    private Vector3 box_scale;
    private float sphere_scale;
    private float capsule_scale;
    private float size = 1;
    private int triggerCount;
    private bool bEnable = true;

    public event Action<Collider>? Event_TriggerEnter;

    public event Action<Collider>? Event_TriggerExit;

    public event Action<Collider>? Event_CollisionEnter;

    public void Init(EntityBase entity)
    {
        m_Entity = entity;
        m_BoxCollider = entity.SceneObject.GetComponent<BoxCollider>();
        m_SphereCollider = entity.SceneObject.GetComponent<SphereCollider>();
        m_CapsuleCollider = entity.SceneObject.GetComponent<CapsuleCollider>();
        bodies = [.. entity.SceneObject.Components.OfType<Collider>()];
        (box_scale, sphere_scale, capsule_scale) = (m_BoxCollider?.Size ?? default, m_SphereCollider?.Radius ?? 0, m_CapsuleCollider?.Radius ?? 0);
        InitCollider();
    }

    public void InitCollider()
    {
        foreach (var name in obstacles)
            CreateCollider(name, LayerManager.NameToLayer(name));
    }

    public void CreateCollider(string name, int layer)
    {
        var child = new SceneObject(name, m_Entity.SceneObject) { Layer = layer };
        if (Copy() is { } copy)
            children[name] = child.AddComponent(copy);
    }

    public void SetCollider(bool enable)
    {
        bEnable = enable;
        foreach (var body in bodies)
            body.Enabled = enable;
        foreach (var child in children.Values)
            child.Enabled = enable;
    }

    public void SetFlyOne(string layer, bool fly)
    {
        if (children.TryGetValue(layer, out var child) && child.Exists())
            child.Enabled = !fly;
    }

    /// <summary>Counted: it is an area as long as anybody wants it to be.</summary>
    public void SetTrigger(bool value)
    {
        triggerCount += value ? 1 : -1;
        foreach (var body in bodies)
            body.IsTrigger = triggerCount > 0;
    }

    public bool GetColliderTrigger() => m_CapsuleCollider?.IsTrigger == true;

    public bool GetColliderEnable() => bEnable;

    public float GetColliderHeight() => m_CapsuleCollider?.Height ?? 0;

    public float GetCollidersSize() => m_CapsuleCollider?.Radius ?? m_SphereCollider?.Radius ?? box_scale.X / 2 * size;

    /// <summary>Scales multiply: 1.2 and later 1/1.2 give the old size.</summary>
    public void SetBodyScale(float scale)
    {
        size *= scale;
        if (m_BoxCollider is not null)
            m_BoxCollider.Size = box_scale * size;
        if (m_SphereCollider is not null)
            m_SphereCollider.Radius = sphere_scale * size;
        if (m_CapsuleCollider is not null)
            m_CapsuleCollider.Radius = capsule_scale * size;
    }

    public void SetCollidersScale(float scale)
    {
        SetBodyScale(scale);
        foreach (var child in children.Values)
            child.Transform.LocalScale = new(scale);
    }

    public void RemoveColliders()
    {
        foreach (var child in children.Values)
            child.SceneObject.Destroy();
        children.Clear();
        // The same object will be another fighter, of the size that its template says.
        if (!m_Entity.IsInit)
            SetBodyScale(1 / size);
    }

    public List<Collider> GetAllColders() => [.. children.Values.Where(child => child.Exists())];

    private Collider? Copy()
    {
        if (m_BoxCollider is not null)
            return new BoxCollider { Center = Flat(m_BoxCollider), Size = m_BoxCollider.Size };
        if (m_SphereCollider is not null)
            return new SphereCollider { Center = Flat(m_SphereCollider), Radius = m_SphereCollider.Radius };
        return m_CapsuleCollider is null ? null : new CapsuleCollider { Center = Flat(m_CapsuleCollider), Radius = m_CapsuleCollider.Radius, Height = m_CapsuleCollider.Height };
    }

    private static Vector3 Flat(Collider body) => body.Center with { Y = 0 };
}
