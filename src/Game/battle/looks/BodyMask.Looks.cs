using System.Numerics;
using Engine.Models;
using Qel.Util;

namespace Game.Battle;

/// <summary>What the body shows: hits, elements, shields, death.</summary>
public partial class BodyMask
{
    private const float DeathFlashSeconds = 0.2f, FallSeconds = 0.3f;

    /// <summary>How long after a flash began the next one may: under constant fire it must still be seen who this is, and what it prepares.</summary>
    private const float FlashPauseSeconds = 0.3f;

    private const float EliteExtraScale = 0.15f;
    private const string BurrModel = "Game/Models/parts/eliteburr";

    /// <summary>
    /// Lines around fighters: their own outline may be as dark as the floor, their skin as pale as sand, and helpers look much like those who
    /// fight them.
    /// </summary>
    private static readonly Color foeBorder = new(1, 0.96f, 0.86f), eliteBorder = new(1, 0.77f, 0.18f),
        heroBorder = new(0.75f, 0.96f, 1), helperBorder = new(0.16f, 0.42f, 0.85f);

    /// <summary>The tints, the stronger one first, each with the number of effects that ask for it.</summary>
    private readonly BodyElementData[] tints =
    [
        new(EElementType.eFire, new(1, 58 / 255f, 0)),
        new(EElementType.eIce, new(0, 181 / 255f, 1)),
    ];

    /// <summary>The elements that work on the fighter, each as often as something brings it.</summary>
    private readonly List<string> namedElements = [];

    private readonly OwnEffect eliteBurr = new();
    private bool isFlashing;
    private float flashStartTime = float.MinValue;
    private bool isElite;
    private Sequence? fallTween;

    /// <summary>A tint of the body, and how many effects ask for it.</summary>
    public sealed class BodyElementData(EElementType type, Color color)
    {
        public EElementType type { get; } = type;

        public Color color { get; } = color;

        public int count { get; set; }
    }

    private static Color BorderOf(EntityBase fighter)
    {
        if (fighter == GameLogic.Self)
            return heroBorder;
        if (GameLogic.IsHelper(fighter))
            return helperBorder;
        return fighter.IsElite ? eliteBorder : foeBorder;
    }

    /// <summary>Where it will shoot.</summary>
    public AimSigns Aims => field ??= new(this);

    /// <summary>Lets the body flash after a hit. The direction and the type of the hit make no difference.</summary>
    public virtual void Hitted(Vector3 hittedDirection, HitType type)
    {
        if (Updater.AliveTime - flashStartTime < FlashPauseSeconds)
            return;
        isFlashing = true;
        flashStartTime = Updater.AliveTime;
        mShaderBase?.SetHitted();
        OnHittedColorBefore();
    }

    public void Update() => RenderUpdate(interpolation: 1);

    public override void UpdateProcess(float interpolation)
    {
        OnHittedColor();
        mShaderBase?.Update();
    }

    public void ShowTransparentShader() => mShaderBase?.ShowTransparentShader();

    public void ShowShieldShader(bool isShow) => mShaderBase?.ShowShieldShader(isShow);

    public void SetStrengh() => mShaderBase?.SetStrengh();

    public void SetWarning(float duration) => mShaderBase?.SetWarningMaterial(duration);

    public void SetRedFade(float duration) => mShaderBase?.SetRedFadeMaterial(duration);

    public void SetIceMaterial(bool isAdd) => mShaderBase?.SetIceMaterial(isAdd);

    public void SetMaterial(bool isAdd, [IdOf("Material")] string materialName) => mShaderBase?.AddMaterial(isAdd, materialName);

    public void SetShengDunHuTiMaterial(bool isAdd) => mShaderBase?.SetShengDunHuTiMaterial(isAdd);

    /// <summary>Puts a skin on a model that belongs to no fighter.</summary>
    public void SetTextureWithoutInit(string value) => BodyShaderBase.ApplySkin(SceneObject.GetComponent<Figure>(), value);

    public void AddElement(EElementType type) => ChangeElementCount(type, change: 1);

    public void RemoveElement(EElementType type) => ChangeElementCount(type, change: -1);

    /// <summary>Remembers an element by its name, without showing it.</summary>
    public void AddElement(string element) => namedElements.Add(element);

    public void RemoveElement(string element) => namedElements.Remove(element);

    public bool GetElement(string element) => namedElements.Contains(element);

    /// <summary>Shows the strongest tint that is asked for, or none.</summary>
    public void UpdateElement()
    {
        foreach (var element in tints)
            if (element.count > 0)
            {
                mShaderBase?.SetElement(element.color);
                return;
            }

        mShaderBase?.ReturnToDefault();
    }

    /// <summary>Gives the colours of the body to what an effect breaks off it.</summary>
    public void Dye(SceneObject effect)
    {
        if (SceneObject.GetComponent<Figure>() is { } body)
            effect.GetComponent<Figure>()?.Dye = new(body);
    }

    /// <summary>Lets a fighter that died flash once more, brighter than at any hit, and fall to the ground if it was in the air.</summary>
    public void DeadDown()
    {
        isFlashing = false;
        Tweens.New().Change(DeathFlashSeconds, progress => mShaderBase?.OnUpdateHitted(1 - progress)).EndWith(this);
        if (RotateMask is not { } body || body.LocalPosition.Y <= 0)
            return;
        var startHeight = body.LocalPosition.Y;
        fallTween?.Kill();
        fallTween = Tweens.New()
            .Change(FallSeconds, progress => body.LocalPosition = body.LocalPosition with { Y = startHeight * (1 - progress) });
    }

    /// <summary>Gives an elite its size and the burr on its head. Its collider stays as it is.</summary>
    public void OnElite()
    {
        if (isElite)
            return;
        isElite = true;
        AddScale(EliteExtraScale);
        GameLogic.EffectGet(BurrModel, effect =>
        {
            if (!isElite)
            {
                GameLogic.EffectCache(effect);
                return;
            }

            eliteBurr.Shown = effect;
            effect.Transform.SetParent(HeadMask ?? Transform, keepWorldPlace: false);
            effect.Transform.LocalPosition = Vector3.Zero;
        });
    }

    /// <summary>
    /// Takes over the looks and the size that buffs and skills have given an older body. Its burr goes, because this body has its own.
    /// </summary>
    public void CopyLooks(BodyMask other)
    {
        other.eliteBurr.End();
        SetBodyScale(other.bodyScale);
        grownScales.AddRange(other.grownScales);
        SceneObject.Hidden = other.SceneObject.Hidden;
        for (var i = 0; i < tints.Length; i++)
            tints[i].count = other.tints[i].count;
        namedElements.AddRange(other.namedElements);
        if (other.mShaderBase is { } worn)
            mShaderBase?.CopyLooks(worn);
        UpdateElement();
    }

    protected virtual void OnHittedColorBefore()
    {
    }

    protected virtual void OnHittedColor()
    {
        if (!isFlashing || m_Entity?.m_HitEdit is not { } hits)
            return;
        var flashSeconds = Updater.AliveTime - flashStartTime;
        mShaderBase?.OnUpdateHitted(hits.GetHittedWhiteByTime(flashSeconds));
        if (!hits.IsHittedWhiteEnd(flashSeconds))
            return;
        isFlashing = false;
        UpdateElement();
    }

    private void EndElite()
    {
        if (isElite)
            AddScale(-EliteExtraScale);
        isElite = false;
    }

    /// <summary>Forgets all elements that were asked for on this body.</summary>
    private void ForgetElements()
    {
        isFlashing = false;
        flashStartTime = float.MinValue;
        namedElements.Clear();
        foreach (var element in tints)
            element.count = 0;
    }

    private void ChangeElementCount(EElementType type, int change)
    {
        foreach (var element in tints)
            if (element.type == type)
                element.count += change;
        // During a flash nothing changes: it shows the tint itself when it ends.
        if (!isFlashing)
            UpdateElement();
    }
}
