/*
 * Draws a beam between two ends, each a fighter or a bullet, and acts on fighters through a
 * trigger box as long as the beam. An UpdateEntity overload hands the ends to Connect, which draws
 * at once; later Update calls follow the ends, and end the beam when one is not ready or the beam
 * gets too long. SetPassTime has to come before UpdateEntity, because that first drawing already
 * counts a beam without grow time as complete. TriggerEnter and TriggerExit keep touchedFighters,
 * from which OnDisable takes back the buffs that are left.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>A beam between fighters or bullets. It hurts fighters that cross it, or gives them a buff while they stand in it.</summary>
public sealed class LineRendererCtrl : SkillAloneAttrGoodBase, IUpdate
{
    private readonly List<EntityBase> touchedFighters = [];
    private BeamLine line = null!;
    private BoxCollider? hitArea;
    private Component? from;
    private Component? to;
    private Action<Component, Component>? connectCompleteCallBack;

    /// <summary>Seconds since the beam was connected.</summary>
    private float shownSeconds;

    /// <summary>Seconds in which the beam grows to its end; 0 when it is there at once.</summary>
    private float growSeconds;
    private bool isComplete;
    private bool ignoreBaseEntity;
    private Vector3 fromPositionOffset;
    private Vector3 toPositionOffset;

    /// <summary>The buff for fighters who stand in the beam, which is the second argument; 0 to hurt them instead.</summary>
    [IdOf("Buff_alone")] private int buffid;

    public float maxDis { get; set; } = 20;

    /// <summary>
    /// Awake reads this, so a later change neither adds nor removes the box.
    /// </summary>
    public bool isAutoCreateBoxCollider { get; set; } = true;

    public bool isAutoDestroy { get; set; } = true;

    public bool isAutoRemoveBuff { get; set; } = true;

    /// <summary>
    /// Both fighters store each other's id here; OnDisable removes the two entries again.
    /// </summary>
    public void UpdateEntity(EntityBase from, EntityBase to, float seconds)
    {
        from.AddConnect(to.ObjID);
        to.AddConnect(from.ObjID);
        Connect(from, to, seconds);
    }

    [ForScripts]
    public void UpdateEntity(EntityBase from, BulletBase to, float seconds) => Connect(from, to, seconds);

    public void UpdateEntity(BulletBase from, EntityBase to, float seconds) => Connect(from, to, seconds);

    [ForScripts]
    public void UpdateEntity(BulletBase from, BulletBase to, float seconds) => Connect(from, to, seconds);

    /// <summary>Lets the beam grow to its end over some seconds.</summary>
    /// <param name="onConnected">Called with both ends when it has got there.</param>
    public void SetPassTime(float seconds, Action<Component, Component>? onConnected)
    {
        growSeconds = seconds;
        connectCompleteCallBack = onConnected;
    }

    public void SetIngoreBaseEntity(bool ignore) => ignoreBaseEntity = ignore;

    public void SetPosOffset(Vector3 fromPositionOffset, Vector3 toPositionOffset)
    {
        this.fromPositionOffset = fromPositionOffset;
        this.toPositionOffset = toPositionOffset;
    }

    public void Update()
    {
        if (from is null || to is null || !IsReady(from) || !IsReady(to))
        {
            DestroyIn(0);
            return;
        }

        // Half a second into a grow time of 2, the beam covers 0.25 of the way. A grow time of 0
        // skips the division.
        var progress = growSeconds > 0 ? Math.Clamp(shownSeconds / growSeconds, 0, 1) : 1;
        var start = PositionOf(from) + fromPositionOffset;
        var end = Vector3.Lerp(start, PositionOf(to) + toPositionOffset, progress);
        var length = Vector3.Distance(start, end);
        // This measures the drawn part, not the gap between the ends: with ends 30 apart, a limit
        // of 20 and 2 seconds to grow, the beam ends after about 1.33 seconds.
        if (length > maxDis)
        {
            DestroyIn(0);
            return;
        }

        line.Draw(start, end);
        if (hitArea is not null)
        {
            // Centring the box on half the length makes it start at the object: a length of 6
            // gives centre 3 and covers local z from 0 to 6.
            hitArea.Center = new(0, 0, length / 2);
            hitArea.Size = new(0.2f, 0.2f, length);
        }

        if (progress >= 1 && !isComplete)
        {
            // Set before the call, so that an Update run from inside the callback does not report
            // the same connection twice.
            isComplete = true;
            connectCompleteCallBack?.Invoke(from, to);
        }

        shownSeconds += GameTime.Delta;
    }

    protected override void Awake()
    {
        base.Awake();
        line = new(SceneObject);
        if (!isAutoCreateBoxCollider)
            return;
        hitArea = SceneObject.GetOrAddComponent<BoxCollider>();
        hitArea.IsTrigger = true;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (from is EntityBase source && to is EntityBase target)
        {
            source.RemoveConnect(target.ObjID);
            target.RemoveConnect(source.ObjID);
        }

        // RemoveBuff needs the buffid with which the buffs were given, so this has to run before
        // ResetForReuse sets it to 0.
        for (var i = touchedFighters.Count - 1; i >= 0; i--)
            RemoveBuff(touchedFighters[i]);
        touchedFighters.Clear();
        from = null;
        to = null;
        line.Hide();
    }

    protected override void ResetForReuse()
    {
        base.ResetForReuse();
        SetPassTime(0, onConnected: null);
        SetPosOffset(default, default);
        ignoreBaseEntity = false;
        buffid = 0;
    }

    protected override void OnInit()
    {
        base.OnInit();
        buffid = GetArgs<int>(1);
    }

    protected override void OnArgs()
    {
        base.OnArgs();
        buffid = GetArgs<int>(1);
    }

    protected override void TriggerEnter(EntityBase entity)
    {
        if (ignoreBaseEntity && (entity == from || entity == to))
            return;
        SetDefaultWeapon();
        if (buffid < 1)
            GameLogic.SendHit_Buff(entity, m_Entity, -GetDamage(), EElementType.eNone, buffid);
        else
            GiveBuff(entity);
        // Hurt fighters are listed too, but RemoveBuff passes over them because buffid is below 1.
        if (!touchedFighters.Contains(entity))
            touchedFighters.Add(entity);
    }

    protected override void TriggerExit(EntityBase entity)
    {
        RemoveBuff(entity);
        touchedFighters.Remove(entity);
    }

    private long GetDamage()
    {
        if (m_Entity?.m_EntityData is not { } attackerData)
            return 0;
        var attackRatio = GetArgs<float>(0);
        // The cast drops the fraction, so 35.35 becomes 35. TriggerEnter negates the result, as a
        // hit is sent as a negative change.
        return (long)(attackRatio * attackerData.GetAttack(attackerData.GetWeaponAttack(mWeaponID)));
    }

    private void GiveBuff(EntityBase entity)
    {
        // RemoveBuff checks the same flag, so entering and leaving the area stay paired only while
        // the flag keeps its value.
        if (isAutoRemoveBuff)
            entity.EnterBuffArea(this, buffid);
        GameLogic.SendBuff(entity, m_Entity, buffid);
    }

    private void RemoveBuff(EntityBase entity)
    {
        if (buffid > 0 && isAutoRemoveBuff && entity.Exists())
            entity.LeaveBuffArea(this, buffid);
    }

    private void Connect(Component from, Component to, float seconds)
    {
        this.from = from;
        this.to = to;
        shownSeconds = 0;
        isComplete = false;
        // The countdown has to start before Update: if an end is not ready, Update sets it to 0,
        // which a later call here would overwrite with the full time.
        DestroyIn(seconds);
        Update();
    }

    private static bool IsReady(Component end) => end switch
    {
        EntityBase entity => entity.IsInit && BeamLine.IsReady(entity),
        BulletBase bullet => bullet.Exists() && bullet.GetInit(),
        _ => false,
    };

    private static Vector3 PositionOf(Component end) => end is EntityBase entity ? BeamLine.MiddleOf(entity) : end.Transform.Position;

    /// <summary>
    /// Without isAutoDestroy nothing happens here, and Update merely stops drawing; whoever made
    /// the beam then has to end it.
    /// </summary>
    private void DestroyIn(float seconds)
    {
        if (isAutoDestroy)
            SceneObject.GetOrAddComponent<AutoDestroy>().SetDestroyTime(seconds);
    }
}
