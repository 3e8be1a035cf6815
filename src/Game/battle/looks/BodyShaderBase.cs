using Engine.Models;

namespace Game.Battle;

/// <summary>
/// Everything that changes the colours of a fighter. Of the materials over its body only one shows: a warning, else the one that
/// was added last.
/// </summary>
public abstract class BodyShaderBase
{
    private const string MaterialFolder = "Effect/Material/";
    private const string WarningPath = MaterialFolder + "Warning";
    private const string RedPath = MaterialFolder + "Hong_01";
    private const string WhitePath = MaterialFolder + "Hong_01_White";
    private const string IceMaterial = "Ice";
    private const string GoldMaterial = "Gold";
    private const string HolyShieldMaterial = "ShengDunHuTi_06";

    private static readonly Color strengthenedTint = new(0.62f, 0.62f, 0.62f);

    /// <summary>Paths of the materials over the body; the last one shows.</summary>
    private readonly List<string> overlays = [];

    private readonly List<Figure> figures = [];

    /// <summary>The warnings of an attack, and of a body that is about to burst.</summary>
    private TimedLook warning, fuse;

    private Color ownSkinTint = Color.White;
    private Color skinTint = Color.White;
    private Color elementTint = Color.White;
    private Color border = Color.Clear;
    private bool isStrengthened;

    /// <summary>A look that ends by itself.</summary>
    private struct TimedLook(float duration)
    {
        public float Seconds { get; set; }

        public readonly bool IsShown => Seconds < duration;

        /// <summary>How much of its time has passed, from 0 to 1.</summary>
        public readonly float Progress => Seconds / duration;
    }

    protected EntityBase m_Entity { get; private set; } = null!;

    protected BodyMask? m_Body { get; private set; }

    /// <summary>The tint that the body has when nothing else changes it.</summary>
    protected virtual Color BaseTint => Color.White;

    public void Init(EntityBase entity)
    {
        m_Entity = entity;
        m_Body = entity.m_Body;
        figures.Clear();
        if (m_Body?.SceneObject.GetComponent<Figure>() is { } figure)
            figures.Add(figure);
        figures.AddRange(m_Body?.Body_Extra ?? []);
        var canStepBack = GameLogic.IsHelper(entity) && entity.Type != EntityType.Baby; // pets are company, and few
        foreach (var part in figures)
            part.IsFriendly = canStepBack;
        OnInit();
        SetTexture(entity.m_Data?.TextureID, onLoaded: null);
        ownSkinTint = skinTint;
        // A body from the pool may still show what its last fighter had.
        ShowOverlay();
    }

    /// <summary>Takes away tints, flashes and other skins. Materials stay until they are removed.</summary>
    public void ReturnToDefault()
    {
        elementTint = Color.White;
        if (m_Entity.Type != EntityType.PartBody)
            skinTint = ownSkinTint;
        OnReturnToDefault();
        ShowTint();
    }

    /// <summary>Makes the whole body white.</summary>
    public void SetHitted() => OnUpdateHitted(1);

    /// <summary>Sets how white the body is, from 0 to 1.</summary>
    public void OnUpdateHitted(float value)
    {
        foreach (var figure in figures)
            figure.Flash = value > 0 ? new(1, 1, 1, Math.Min(1, value)) : Color.Clear;
    }

    public void SetElement(Color color)
    {
        // The tint is weak, so that the fighter's own colours can still be told.
        elementTint = Color.Lerp(Color.White, color, 0.3f);
        ShowTint();
    }

    /// <summary>Lets the body light up, to warn of an attack.</summary>
    public void SetWarningMaterial(float seconds)
    {
        warning = new(seconds);
        ShowOverlay();
    }

    [ForScripts]
    public void SetWarning(float duration) => SetWarningMaterial(duration);

    /// <summary>Lets the body blink faster and faster, because it is about to burst.</summary>
    public void SetRedFadeMaterial(float seconds)
    {
        fuse = new(seconds);
        ShowOverlay();
    }

    public void SetIceMaterial(bool isAdd) => AddMaterial(isAdd, IceMaterial);

    public void ShowShieldShader(bool isShow) => AddMaterial(isShow, GoldMaterial);

    public void SetShengDunHuTiMaterial(bool isAdd) => AddMaterial(isAdd, HolyShieldMaterial);

    /// <summary>Adds a material over the body, or removes it.</summary>
    public void AddMaterial(bool isAdd, [IdOf("Material")] string materialName)
    {
        overlays.Remove(MaterialFolder + materialName);
        if (isAdd)
            overlays.Add(MaterialFolder + materialName);
        ShowOverlay();
    }

    /// <summary>Takes over the materials of another body of the same fighter.</summary>
    public void CopyLooks(BodyShaderBase other)
    {
        overlays.AddRange(other.overlays);
        isStrengthened |= other.isStrengthened;
        ShowOverlay();
    }

    public void ShowTransparentShader()
    {
        foreach (var figure in figures)
            figure.Alpha = 0.5f;
    }

    /// <summary>Makes the body darker for good, as all strengthened monsters are.</summary>
    public void SetStrengh()
    {
        isStrengthened = true;
        ShowTint();
    }

    /// <summary>Gives the body another skin, whose recipe names the colour. <paramref name="onLoaded"/> is always called.</summary>
    public void SetTexture(string? textureID, Action? onLoaded)
    {
        skinTint = string.IsNullOrEmpty(textureID) ? Color.White : GetSkinColour(textureID);
        ShowTint();
        onLoaded?.Invoke();
    }

    /// <summary>Draws a line around the whole body for good, outside of its outline.</summary>
    public void SetBorder(Color colour)
    {
        border = colour;
        foreach (var figure in figures)
            figure.Border = border;
    }

    public void SetOrder(int order)
    {
        foreach (var figure in figures)
            figure.Order = order;
    }

    /// <summary>Shows a blue light along the edges of the body.</summary>
    [ForScripts]
    public void SetLightShader()
    {
        foreach (var figure in figures)
            figure.Outline = new(0, 66 / 255f, 1);
    }

    /// <summary>Called in each frame of the battle. Warnings change all the time, until they are over.</summary>
    public void Update()
    {
        if (!warning.IsShown && !fuse.IsShown)
            return;
        warning.Seconds += Qel.Util.Updater.delta;
        fuse.Seconds += Qel.Util.Updater.delta;
        ShowOverlay();
    }

    /// <summary>Gives another skin to a model that belongs to no fighter.</summary>
    internal static void ApplySkin(Figure? figure, string textureID)
    {
        if (figure is not null && textureID != "")
            figure.Tint = GetSkinColour(textureID);
    }

    protected virtual void OnInit()
    {
    }

    protected virtual void OnReturnToDefault()
    {
        foreach (var figure in figures)
        {
            figure.Flash = Color.Clear;
            figure.Outline = Color.Clear;
            figure.Border = border;
            figure.Alpha = 1;
        }
    }

    private static Color GetSkinColour(string textureID)
    {
        var recipe = Singletons.Get<ModelLibrary>().Get($"Game/ModelsTexture/{textureID}").Recipe;
        if (recipe.Palette.Find("skin") is not { } rgb)
            return Color.White;
        return new(((rgb >> 16) & 0xFF) / 255f, ((rgb >> 8) & 0xFF) / 255f, (rgb & 0xFF) / 255f);
    }

    private void ShowTint()
    {
        foreach (var figure in figures)
            figure.Tint = BaseTint * skinTint * elementTint * (isStrengthened ? strengthenedTint : Color.White);
    }

    private void ShowOverlay()
    {
        var (overlay, strength) = GetTopOverlay();
        foreach (var figure in figures)
        {
            figure.Overlay = overlay;
            figure.OverlayStrength = strength;
        }
    }

    private (string? Path, float Strength) GetTopOverlay()
    {
        // At half of its time a warning is as strong as it gets, also when it is short.
        if (warning.IsShown)
            return (WarningPath, Math.Min(1, 2 * warning.Progress));
        if (fuse.IsShown)
            return GetFuseLook();
        return (overlays.Count > 0 ? overlays[^1] : null, 1);
    }

    /// <summary>The body lights up again and again, white and red by turns. Each time is shorter than the one before.</summary>
    private (string Path, float Strength) GetFuseLook()
    {
        const float FirstBlinkSeconds = 0.65f, Shortening = 0.06f;
        var seconds = fuse.Seconds;
        var blinkSeconds = FirstBlinkSeconds;
        var isWhite = true;
        while (seconds >= blinkSeconds && blinkSeconds > Shortening)
        {
            seconds -= blinkSeconds;
            blinkSeconds -= Shortening;
            isWhite = !isWhite;
        }

        var blinkProgress = Math.Min(1, seconds / blinkSeconds);
        return (isWhite ? WhitePath : RedPath, float.Lerp(fuse.Progress, 1, blinkProgress));
    }
}

public sealed class BodyShaderDefault : BodyShaderBase;

/// <summary>The look of monsters in the gold caves, where all are made of gold.</summary>
public sealed class BodyShaderGold : BodyShaderBase
{
    private const int GlitterEffect = 3300001;

    protected override Color BaseTint { get; } = new(253 / 255f, 148 / 255f, 0);

    protected override void OnInit() => m_Entity.PlayEffect(GlitterEffect);
}
