namespace Game.Battle;

/// <summary>
/// A pickup whose name floats above it: equipment or a skill. It flies slower than others, so that the player can see it.
/// </summary>
public abstract class NamedPickup : FoodBase
{
    private const string NamePath = "Game/UI/EquipName";

    /// <summary>The parents of the effect and of the model; templates set them.</summary>
    public SceneObject? effectparent { get; set; }

    /// <inheritdoc cref="effectparent"/>
    public SceneObject? meshparent { get; set; }

    protected SceneObject? effect { get; set; }

    protected EquipNameCtrl? mNameCtrl { get; private set; }

    /// <summary>Makes the label with the name.</summary>
    public void CreateName() => GameLogic.EffectGet(NamePath, label =>
    {
        if (label is null)
            return;
        GameTools.SetParentNormal(label.Transform, GameNode.m_HP);
        mNameCtrl = label.GetOrAddComponent<EquipNameCtrl>();
        ShowName(mNameCtrl);
    });

    public void SetNameShow(bool show)
    {
        mNameCtrl?.SceneObject.SetActive(show);
        EffectShow(show);
    }

    public void EffectShow(bool show)
    {
        effectparent?.SetActive(show);
        if (show)
            StartEffect();
    }

    public SceneObject getparent() => meshparent ?? SceneObject;

    protected abstract void ShowName(EquipNameCtrl label);

    protected abstract void StartEffect();

    protected override void OnAwakeInit()
    {
        flyTime = 0.4f;
        flyDelayTime = 0.7f;
        flySpeed = 0.3f;
        bFlyRotate = false;
    }

    protected override void OnInit()
    {
        // Objects of the last use may still be there.
        GameTools.DestroyChildren(meshparent?.Transform);
        GameTools.DestroyChildren(effectparent?.Transform);
        effect = null;
    }

    protected override void OnDropEnd() => SetNameShow(true);

    protected override void OnAbsorbStart() => EffectShow(false);

    protected override void OnGetGoodsEnd()
    {
        base.OnGetGoodsEnd();
        OnDeInit();
    }

    protected override void OnDeInit()
    {
        if (mNameCtrl.Exists())
            GameLogic.EffectCache(mNameCtrl.SceneObject);
        mNameCtrl = null;
    }
}
