using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>An object on the floor that flies to the hero when he comes near.</summary>
public abstract partial class PickupBase : PauseObject, IContacts
{
    private bool isTurning;

    public int ClassID { get; protected set; }

    public Goods_food? m_Data { get; protected set; }

    public GoodsDrop? m_GoodsDrop { get; private set; }

    /// <summary>Whether the pickup waits until the hero nearly touches it.</summary>
    public bool bAbsorbImme { get; set; }

    protected ClipPlayer? Ani_Rotate { get; private set; }

    /// <summary>Lets the pickup hop to where it will lie.</summary>
    public virtual void SetEndPosition(Vector3 start, Vector3 end)
    {
        EndPosition = end;
        m_GoodsDrop?.DropInitLast(start, end);
    }

    /// <summary>Lets the pickup turn, or lie still. It finishes its hop first, because that moves the same body.</summary>
    public void RotateEnable(bool on)
    {
        if (on == isTurning)
            return;
        isTurning = on;
        if (m_GoodsDrop?.IsFlying != true)
            UpdateTurning();
    }

    /// <summary>Begins the flight to the hero.</summary>
    public abstract void BeAbsorb(EntityHero? hero);

    /// <summary>Removes the pickup from the room.</summary>
    public abstract void AbsorbEnd();

    public override void OnForceDeInit() => AbsorbEnd();

    protected void InitDrop()
    {
        m_GoodsDrop = SceneObject.GetComponent<GoodsDrop>() ?? SceneObject.AddComponent<GoodsDrop>();
        m_GoodsDrop.SetDropEnd(OnDropEnd);
        m_GoodsDrop.Landed = UpdateTurning;
        Ani_Rotate = SceneObject.GetComponentInChildren<ClipPlayer>(alsoInactive: true);
    }

    protected virtual void StartInit()
    {
    }

    protected virtual void OnDeInit()
    {
    }

    /// <summary>Called when the pickup is about to land.</summary>
    protected virtual void OnDropEnd()
    {
    }

    protected virtual void OnAbsorb()
    {
    }

    protected virtual void ChildTriggerEnter(SceneObject other)
    {
    }

    protected virtual void ChildTriggetExit(SceneObject other)
    {
    }

    protected override void OnEnable() => RotateEnable(true);

    protected override void Start() => StartInit();

    protected override void OnDisable() => RotateEnable(false);

    protected override void OnDestroy() => OnDeInit();

    void IContacts.OnContactEnter(Collider ownBody, Collider other)
    {
        var absorbingLayer = bAbsorbImme ? LayerManager.PlayerAbsorbImme : LayerManager.PlayerAbsorb;
        if (other.SceneObject.Layer == absorbingLayer)
        {
            OnAbsorb();
            BeAbsorb(GameLogic.Self);
        }

        ChildTriggerEnter(other.SceneObject);
    }

    void IContacts.OnContactExit(Collider ownBody, Collider other) => ChildTriggetExit(other.SceneObject);

    private void UpdateTurning()
    {
        if (isTurning)
            Ani_Rotate?.PlayAuto();
        else
            Ani_Rotate?.Stop(rewind: true);
    }
}
