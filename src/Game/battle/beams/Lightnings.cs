/*
 * Holds components that draw beams between fighters, bullets, nodes or fixed places, each through
 * a BeamLine made in Awake and hidden until the first Draw. Except for the fire line, which its
 * owner redraws, they are given their ends once and follow them in Update. The arc, the flash and
 * the life line also have an idle state, which keeps Update from showing a beam again after it was
 * hidden. The arc and the flash leave the scene through AutoDespawn, the life line through the
 * effect cache.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>An arc between a bullet and a fighter. It hurts fighters that stand in it, and breaks when it gets too long.</summary>
public sealed class ElectricArcCtrl : Component, IUpdate
{
    private static readonly Vector3 fromOffset = new(0, 3, 0);
    private static readonly Vector3 toOffset = new(0, 1, 0);

    private BeamLine line = null!;
    private BoxCollider area = null!;
    private EntityBase? from;
    /// <summary>
    /// Null means that the arc is idle, and Update then does nothing.
    /// </summary>
    private EntityBase? to;
    private BulletBase? bullet;
    private float maxLength;

    /// <summary>Draws the arc from a bullet to a fighter, for some seconds.</summary>
    /// <param name="from">The fighter whose attack the arc deals.</param>
    /// <param name="hitRatio">The part of that attack.</param>
    public void UpdateEntity(EntityBase from, EntityBase to, BulletBase bullet, float hitRatio, float maxLength, float seconds)
    {
        this.from = from;
        this.to = to;
        this.bullet = bullet;
        this.maxLength = maxLength;
        // Makes this the fighter's current arc, which End takes back.
        to.SetElectricArc(this);
        SceneObject.GetOrAddComponent<SkillAloneAttrGoodBase>().Init(from, skillLevel: 1, skillType: 0, [hitRatio]);
        SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(seconds, End);
        Update();
    }

    public void Update()
    {
        if (to is null)
            return;
        if (!BeamLine.IsReady(from) || !BeamLine.IsReady(to) || !bullet.Exists())
        {
            Break();
            return;
        }

        var start = bullet.Transform.Position + fromOffset;
        var end = BeamLine.MiddleOf(to) + toOffset;
        var length = Vector3.Distance(start, end);
        // The length is measured between the raised points, so height counts: a bullet 3 away and
        // level with the fighter's middle starts 2 above the end point, which gives about 3.6. A
        // length of exactly maxLength still holds.
        if (length > maxLength)
        {
            Break();
            return;
        }

        line.Draw(start, end);
        // Must follow Draw, which would set the first joint back to the raised point. The object
        // itself stays at that point, so the area below covers the straight way from there to the
        // fighter and not the bend down to the bullet.
        line.BeginAt(bullet.Transform.Position);
        area.Center = new(0, 0, length / 2);
        area.Size = new(1, 1, length);
    }

    protected override void Awake()
    {
        line = new(SceneObject);
        area = SceneObject.GetOrAddComponent<BoxCollider>();
        area.IsTrigger = true;
    }

    /// <summary>
    /// Also covers an object switched off before its time is up, so that the fighter doesn't keep a
    /// dead arc.
    /// </summary>
    protected override void OnDisable() => End();

    private void Break()
    {
        End();
        SceneObject.GetComponent<AutoDespawn>()?.SetDespawnTime(0);
    }

    private void End()
    {
        // The fighter may have got a newer arc meanwhile, and that one must stay. Since to is
        // cleared afterwards, a second call only hides the line again.
        if (to.Exists() && to.GetElectricArc() == this)
            to.SetElectricArc(null);
        to = null;
        line.Hide();
    }
}

/// <summary>A flash between two places.</summary>
public sealed class LightningCtrl : Component, IUpdate
{
    private static readonly Vector3 offset = new(0, 1, 0);

    private BeamLine line = null!;
    private EntityBase? entity;
    private Vector3 start;
    private Vector3 end;
    /// <summary>
    /// True before the first flash and after each one. Without it, Update would draw the line again
    /// right after End has hidden it.
    /// </summary>
    private bool isOver = true;

    /// <summary>Without a fighter nothing is drawn.</summary>
    public void Init(EntityBase entity) => this.entity = entity;

    public void UpdateEntity(Vector3 from, Vector3 to, float seconds)
    {
        start = from + offset;
        end = to + offset;
        // Has to be set before Update, or the first frame would stay empty.
        isOver = false;
        SceneObject.GetOrAddComponent<AutoDespawn>().SetDespawnTime(seconds, End);
        Update();
    }

    public void Update()
    {
        if (entity is not null && !isOver)
            line.Draw(start, end);
    }

    [ForScripts]
    public void OnAutoDestroy()
    {
        End();
        SceneObject.GetComponent<AutoDespawn>()?.SetDespawnTime(0);
    }

    protected override void Awake() => line = new(SceneObject);

    private void End()
    {
        isOver = true;
        line.Hide();
    }
}

/// <summary>A line of fire, which its owner moves.</summary>
public sealed class FireLineCtrl : Component
{
    private BeamLine line = null!;

    /// <summary>
    /// Nothing redraws the line between calls, so the owner has to call this whenever an end moves.
    /// </summary>
    public void UpdateLine(Vector3 startPosition, Vector3 endPosition) => line.Draw(startPosition, endPosition);

    protected override void Awake() => line = new(SceneObject);
}

/// <summary>Draws a line from a node to a fighter.</summary>
public sealed class LightingLineCtrl : Component, IUpdate
{
    private BeamLine line = null!;
    private Transform? startNode;
    private EntityBase? target;

    public void Init(Transform child, EntityBase target)
    {
        startNode = child;
        this.target = target;
        Update();
    }

    public void Update()
    {
        // The line ends at the body's EffectMask. While a node, fighter or mask is missing, the
        // last drawn line stays as it was.
        if (startNode.Exists() && target.Exists() && target.m_Body?.EffectMask is { } end)
            line.Draw(startNode.Position, end.Position);
    }

    protected override void Awake() => line = new(SceneObject);
}

/// <summary>Draws life from one fighter to another, until one of them dies.</summary>
public sealed class LifeLineCtrl : Component, IUpdate
{
    private BeamLine line = null!;
    /// <summary>
    /// Null while the line is idle. UpdateEntity fills it, and drawing begins with the next Update.
    /// </summary>
    private EntityBase? from;
    private EntityBase? to;

    /// <summary>Called when the line ends by itself.</summary>
    public Action? mCacheEvent { get; set; }

    public void UpdateEntity(EntityBase from, EntityBase to)
    {
        this.from = from;
        this.to = to;
    }

    public void Update()
    {
        if (from is null)
            return;
        if (!BeamLine.IsReady(from) || !BeamLine.IsReady(to))
        {
            // The call has to come before Cache, which clears the event. Whoever calls Cache
            // directly gets no event, and a line used again needs a new one.
            mCacheEvent?.Invoke();
            Cache();
            return;
        }

        line.Draw(HeartOf(from), HeartOf(to!));
    }

    public void Cache()
    {
        from = null;
        to = null;
        mCacheEvent = null;
        line.Hide();
        GameLogic.EffectCache(SceneObject);
    }

    protected override void Awake() => line = new(SceneObject);

    /// <summary>
    /// Falls back to the fighter's own position when the body has no EffectMask. The body must
    /// exist, which IsReady has checked before.
    /// </summary>
    private static Vector3 HeartOf(EntityBase entity) => (entity.m_Body!.EffectMask ?? entity.Transform).Position;
}
