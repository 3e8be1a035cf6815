using System.Numerics;

namespace Game.Battle;

/// <summary>The model of a bullet. It is made at the first use and stays with the bullet.</summary>
public partial class BulletBase
{
    private const string Models = "Game/BulletModels/", EmptyModel = Models + "Empty";
    private const float ShadowHeight = 0.1f;

    private string? modelID;
    private Transform? shadow;
    private Vector3 shadowScale;

    protected SceneObject? mBulletModel { get; private set; }

    /// <summary>The part that moves up and down; a model without one has none.</summary>
    protected Transform? childMesh { get; private set; }

    /// <summary>The part that spins.</summary>
    protected Transform? rotateTran { get; private set; }

    /// <summary>Where the model has that part.</summary>
    protected Vector3 childMesh_initpos { get; private set; }

    protected bool bShowBullet { get; private set; } = true;

    public string GetModelID() => m_BulletConf is { ModelID: { Length: > 0 } own } ? own : m_Data?.ModelID ?? "";

    public void BulletModelShow(bool value) => mBulletModel?.SetActive(value);

    /// <summary>The model is there.</summary>
    protected virtual void OnSetBulletModels()
    {
    }

    protected void ShadowShow(bool show) => shadow?.SceneObject.SetActive(show);

    /// <summary>A factor on the size that the model gives it.</summary>
    protected void ScaleShadow(float scale)
    {
        if (shadow is not null)
            shadow.LocalScale = shadowScale * scale;
    }

    private void Init_Model()
    {
        bShowDeadEffect = false;
        if (GetModelID() is { Length: > 0 } id && (id != modelID || !mBulletModel.Exists()))
            LoadBulletModels(id);
        BulletModelShow(true);
        if (childMesh is not null)
        {
            childMesh.SceneObject.SetActive(true);
            childMesh.LocalPosition = childMesh_initpos;
        }

        ShadowShow(true);
        if (mBulletModel is not null)
            OnSetBulletModels();
    }

    private void LoadBulletModels(string id)
    {
        mBulletModel?.Destroy();
        modelID = id;
        var templates = Singletons.Get<Templates>();
        var model = templates.TryMake(Models + id);
        if (model is null)
        {
            Debug.LogErrorOnce($"Bullet {BulletID} has no model {Models}{id}.");
            model = templates.Make(EmptyModel);
        }

        model.Name = id;
        SetBulletModels(model);
    }

    private void SetBulletModels(SceneObject model)
    {
        mBulletModel = model;
        var size = m_Data is { ModelScale: > 0 and var scale } ? scale : 1;
        model.Transform.SetParent(Transform, keepWorldPlace: false);
        model.Transform.LocalScale = new(size);
        shadow = model.Find("shadow")?.Transform;
        shadowScale = shadow?.LocalScale ?? Vector3.One;
        childMesh = model.Find("child")?.Transform;
        rotateTran = model.Find("child/rotate")?.Transform;
        childMesh_initpos = childMesh?.LocalPosition ?? Vector3.Zero;
        // Models hover above a floor; a bullet is where it hits.
        model.Transform.LocalPosition = new(0, -childMesh_initpos.Y * size, 0);
        mTrailCtrl = OnTrailCtrl(model.Find("trail") ?? model.Find("child/trail"));
        mTrailCtrl.UpdateTrailWidthScale(size);
    }

    /// <summary>The shadow lies on the ground, however high the bullet flies.</summary>
    private void ShadowDeal()
    {
        if (shadow is null || !bInit)
            return;
        shadow.LocalPosition = Vector3.Zero;
        shadow.Position = shadow.Position with { Y = ShadowHeight };
    }

    private void RotateDeal()
    {
        const float CameraTilt = -35;
        if (!bMoveEnable || m_Data is null)
            return;
        if (m_Data.LookCamera > 0 && childMesh is not null)
            childMesh.EulerAngles = new(CameraTilt, 0, 0);
        if (m_Data.RotateSpeed > 0 && (rotateTran ?? childMesh) is { } part)
            part.LocalEulerAngles += new Vector3(0, m_Data.RotateSpeed * Frames, 0);
    }

    /// <summary>In some challenges the hero sees only what is near.</summary>
    private void HideFarFromHero()
    {
        if (GameLogic.Hold.BattleData is not { } battle || !battle.Challenge_MonsterHide() || m_Entity is not { IsSelf: false } || GameLogic.Self is not { } hero)
            return;
        var near = Vector3.Distance(Transform.Position with { Y = 0 }, hero.position) <= battle.Challenge_MonsterHideRange();
        if (near == bShowBullet)
            return;
        bShowBullet = near;
        GameUtility.ChangeChildLayer(SceneObject, near ? LayerManager.Bullet : LayerManager.Hide);
    }
}
