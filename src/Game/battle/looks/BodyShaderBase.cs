using Engine.Models;

namespace Game.Battle;

/// <summary>
/// Everything that changes how a fighter looks. There is one look over the body at a time: warnings come first, then the one that
/// was put on last.
/// </summary>
public abstract class BodyShaderBase
{
    private const string Materials = "Effect/Material/";
    private const string Warning = Materials + "Warning";
    private const string Red = Materials + "Hong_01";
    private const string Ice = "Ice";
    private const string Gold = "Gold";
    private const string HolyShield = "ShengDunHuTi_06";

    private static readonly Color strong = new(0.62f, 0.62f, 0.62f);

    /// <summary>Paths of the looks that lie over the body, the last one on top.</summary>
    private readonly List<string> overlays = [];
    private readonly List<Figure> figures = [];

    /// <summary>Seconds that the warnings still last.</summary>
    private float warning, red;
    private Color ownSkin = Color.White;
    private Color skin = Color.White;
    private Color element = Color.White;
    private Color edge = Color.Clear;
    private bool isStrong;

    protected EntityBase m_Entity { get; private set; } = null!;

    protected BodyMask? m_Body { get; private set; }

    /// <summary>The colour of the whole body while nothing is wrong with it.</summary>
    protected virtual Color Rest => Color.White;

    public void Init(EntityBase entity)
    {
        m_Entity = entity;
        m_Body = entity.m_Body;
        figures.Clear();
        if (m_Body?.SceneObject.GetComponent<Figure>() is { } figure)
            figures.Add(figure);
        figures.AddRange(m_Body?.Body_Extra ?? []);
        OnInit();
        SetTexture(entity.m_Data?.TextureID, null);
        ownSkin = skin;
        // What lay over the body in another life is gone.
        ShowOverlay();
    }

    /// <summary>Takes tint, flash and other skins away; what lies over the body stays until its owner removes it.</summary>
    public void ReturnToDefault()
    {
        element = Color.White;
        if (m_Entity.Type != EntityType.PartBody)
            skin = ownSkin;
        OnReturnToDefault();
        Show();
    }

    public void SetHitted() => OnUpdateHitted(1);

    /// <summary>How white the body is at this moment.</summary>
    public void OnUpdateHitted(float value)
    {
        foreach (var figure in figures)
            figure.Flash = value > 0 ? new(1, 1, 1, Math.Min(1, value)) : Color.Clear;
    }

    public void SetElement(Color color)
    {
        // Faces and colours stay: whoever is frozen all the time is still himself.
        element = Color.Lerp(Color.White, color, 0.3f);
        Show();
    }

    /// <summary>The body blinks: an attack is coming.</summary>
    public void SetWarningMaterial(float duration)
    {
        warning = duration;
        ShowOverlay();
    }

    [ForScripts]
    public void SetWarning(float duration) => SetWarningMaterial(duration);

    public void SetRedFadeMaterial(float duration)
    {
        red = duration;
        ShowOverlay();
    }

    public void SetIceMaterial(bool isAdd) => AddMaterial(isAdd, Ice);

    public void ShowShieldShader(bool isShow) => AddMaterial(isShow, Gold);

    public void SetShengDunHuTiMaterial(bool isAdd) => AddMaterial(isAdd, HolyShield);

    /// <summary>Puts a look over the body until it is taken off.</summary>
    public void AddMaterial(bool isAdd, [IdOf("Material")] string matName)
    {
        overlays.Remove(Materials + matName);
        if (isAdd)
            overlays.Add(Materials + matName);
        ShowOverlay();
    }

    /// <summary>Shows what lies over another body of the same fighter.</summary>
    public void TakeLooks(BodyShaderBase other)
    {
        overlays.AddRange(other.overlays);
        isStrong |= other.isStrong;
        ShowOverlay();
    }

    public void ShowTransparentShader()
    {
        foreach (var figure in figures)
            figure.Alpha = 0.5f;
    }

    /// <summary>Strengthened monsters are darker for good.</summary>
    public void SetStrengh()
    {
        isStrong = true;
        Show();
    }

    /// <summary>Puts another skin on: a recipe that names its colour. Answers in any case.</summary>
    public void SetTexture(string? textureid, Action? onLoaded)
    {
        skin = string.IsNullOrEmpty(textureid) ? Color.White : ColorOf(textureid);
        Show();
        onLoaded?.Invoke();
    }

    /// <summary>Colours the body's outline for good.</summary>
    public void SetEdge(Color colour)
    {
        edge = colour;
        foreach (var figure in figures)
            figure.Outline = edge;
    }

    public void SetOrder(int order)
    {
        foreach (var figure in figures)
            figure.Order = order;
    }

    /// <summary>A light along the edges.</summary>
    [ForScripts]
    public void SetLightShader()
    {
        foreach (var figure in figures)
            figure.Outline = new(0, 66 / 255f, 1);
    }

    /// <summary>Called in each frame of the battle: warnings end by themselves.</summary>
    public void Update()
    {
        if (warning <= 0 && red <= 0)
            return;
        warning -= Qel.Util.Updater.delta;
        red -= Qel.Util.Updater.delta;
        if (warning <= 0 || red <= 0)
            ShowOverlay();
    }

    /// <summary>Gives a model that nobody wears another skin.</summary>
    internal static void PutTexture(Figure? figure, string textureid)
    {
        if (figure is not null && textureid != "")
            figure.Tint = ColorOf(textureid);
    }

    protected virtual void OnInit()
    {
    }

    protected virtual void OnReturnToDefault()
    {
        foreach (var figure in figures)
        {
            figure.Flash = Color.Clear;
            figure.Outline = edge;
            figure.Alpha = 1;
        }
    }

    private static Color ColorOf(string textureid)
    {
        var recipe = Singletons.Get<ModelLibrary>().Find($"Game/ModelsTexture/{textureid}")?.Recipe;
        if (recipe?.Palette.Find("skin") is not { } rgb)
            return Color.White;
        return new((rgb >> 16 & 0xFF) / 255f, (rgb >> 8 & 0xFF) / 255f, (rgb & 0xFF) / 255f);
    }

    private void Show()
    {
        foreach (var figure in figures)
            figure.Tint = Rest * skin * element * (isStrong ? strong : Color.White);
    }

    private void ShowOverlay()
    {
        var overlay = TopOverlay();
        foreach (var figure in figures)
            figure.Overlay = overlay;
    }

    private string? TopOverlay()
    {
        if (warning > 0)
            return Warning;
        if (red > 0)
            return Red;
        return overlays.Count > 0 ? overlays[^1] : null;
    }
}

public sealed class BodyShaderDefault : BodyShaderBase;

/// <summary>In the gold caves all monsters are of gold.</summary>
public sealed class BodyShaderGold : BodyShaderBase
{
    private const int Glitter = 3300001;

    protected override Color Rest { get; } = new(253 / 255f, 148 / 255f, 0);

    protected override void OnInit() => m_Entity.PlayEffect(Glitter, true, null, true, null);
}
