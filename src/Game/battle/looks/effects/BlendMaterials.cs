using System.Numerics;
using Engine.Models;

namespace Game.Battle;

/// <summary>
/// Gives an effect materials of its own with the values that are stored here. At first these are the values of its recipe.
/// </summary>
/// <typeparam name="TRenderer">Holds the values of all materials of one drawn thing.</typeparam>
/// <typeparam name="TValues">Holds the values of one material.</typeparam>
public abstract class BlendMaterialAttribute<TRenderer, TValues> : Component
    where TRenderer : BlendRendererAttribute<TValues>, new()
    where TValues : class
{
    private readonly List<IPainted> renderers = [];

    /// <summary>Whether the pictures of the objects below change, too.</summary>
    public bool FindChildren { get; set; }

    public List<TRenderer> rendererList { get; } = [];

    public void SetAllMaterialsAttribute()
    {
        foreach (var renderer in rendererList)
            renderer.SetAllMaterialsAttribute();
    }

    /// <summary>
    /// Stores the values that all materials have now. If that was done before, it is done again only with <paramref name="update"/>.
    /// </summary>
    public void GetAllMaterials(bool update)
    {
        if (!update && renderers.Count > 0)
            return;
        renderers.Clear();
        if (FindChildren)
            SceneObject.GetComponentsInChildren(renderers, alsoInactive: true);
        else
            renderers.AddRange(SceneObject.Components.OfType<IPainted>());
        rendererList.Clear();
        GetAllMaterialsAttribute();
    }

    public void GetAllMaterialsAttribute()
    {
        foreach (var renderer in renderers)
        {
            var record = new TRenderer { renderer = renderer };
            record.GetAllMaterialsAttribute();
            rendererList.Add(record);
        }
    }

    [ForScripts]
    public void Clear()
    {
        foreach (var renderer in rendererList)
            renderer.Clear();
        rendererList.Clear();
    }

    protected override void Start()
    {
        if (rendererList.Count == 0)
            GetAllMaterials(update: false);
        SetAllMaterialsAttribute();
    }
}

/// <summary>
/// Holds the values of all materials of one drawn thing, in their order; null for a material with another kind of shader.
/// </summary>
public abstract class BlendRendererAttribute<TValues> where TValues : class
{
    public IPainted? renderer { get; set; }

    public List<TValues?> attributesList { get; } = [];

    public void GetAllMaterialsAttribute()
    {
        foreach (var material in renderer?.Materials ?? [])
            attributesList.Add(GetParticleAddAttribute(material));
    }

    /// <summary>Gives the drawn thing its own copies of its materials, with the stored values.</summary>
    public void SetAllMaterialsAttribute()
    {
        if (renderer is null)
            return;
        var materials = Array.ConvertAll(renderer.Materials, shared => new Material(shared));
        for (var i = 0; i < Math.Min(materials.Length, attributesList.Count); i++)
            if (attributesList[i] is { } values && HasMatchingShader(materials[i]))
                WriteValues(materials[i], values);
        renderer.Materials = materials;
    }

    /// <summary>The values of a material; null when it has another kind of shader.</summary>
    public TValues? GetParticleAddAttribute(Material? material) =>
        material is not null && HasMatchingShader(material) ? ReadValues(material) : null;

    [ForScripts]
    public void Clear()
    {
        renderer = null;
        attributesList.Clear();
    }

    protected static Color ToColor(Vector4 value) => new(value.X, value.Y, value.Z, value.W);

    protected static Vector4 ToVector(Color colour) => new(colour.R, colour.G, colour.B, colour.A);

    protected static Vector2 Tiling(Vector4 tilingAndOffset) => new(tilingAndOffset.X, tilingAndOffset.Y);

    protected static Vector2 Offset(Vector4 tilingAndOffset) => new(tilingAndOffset.Z, tilingAndOffset.W);

    protected abstract bool HasMatchingShader(Material material);

    protected abstract TValues ReadValues(Material material);

    protected abstract void WriteValues(Material material, TValues values);
}

/// <summary>The materials of sparks and lights.</summary>
public sealed class ParticleAddBlendMaterialAttribute
    : BlendMaterialAttribute<ParticleAddBlendRendererAttribute, ParticleAddBlendMatAttribute>;

public sealed class ParticleAddBlendRendererAttribute : BlendRendererAttribute<ParticleAddBlendMatAttribute>
{
    public void SetParticleAddBlendAttribute(Material material, ParticleAddBlendMatAttribute values)
    {
        values.AlphaCon = Math.Clamp(values.AlphaCon, 0, 1);
        material["_Alpha"] = ToVector(values.Alpha);
        material["_Color"] = ToVector(values.Color);
        material["_ColorStrength"] = new(values.AlphaStrength);
        material["_AlphaCon"] = new(values.AlphaCon);
        material[Material.MainTexture] = new(values.Tiling, values.Offset.X, values.Offset.Y);
    }

    protected override bool HasMatchingShader(Material material) =>
        material.Shader is "Mobile/Particles/ParticleAdd" or "Mobile/Particles/ParticleBlend";

    protected override ParticleAddBlendMatAttribute ReadValues(Material material) => new()
    {
        Alpha = ToColor(material["_Alpha"]),
        Color = ToColor(material["_Color"]),
        AlphaStrength = material["_ColorStrength"].X,
        AlphaCon = material["_AlphaCon"].X,
        Tiling = Tiling(material[Material.MainTexture]),
        Offset = Offset(material[Material.MainTexture]),
    };

    protected override void WriteValues(Material material, ParticleAddBlendMatAttribute values) =>
        SetParticleAddBlendAttribute(material, values);
}

public sealed class ParticleAddBlendMatAttribute
{
    /// <summary>With 0.5 in all channels, the picture stays as it is.</summary>
    public Color Alpha { get; set; } = new(0.5f, 0.5f, 0.5f, 0.5f);

    public Color Color { get; set; } = Color.White;

    /// <summary>The factor for the brightness of the colours.</summary>
    public float AlphaStrength { get; set; } = 1;

    /// <summary>The factor for the opacity, from 0 to 1.</summary>
    public float AlphaCon { get; set; } = 1;

    public Vector2 Tiling { get; set; } = Vector2.One;

    public Vector2 Offset { get; set; }
}

/// <summary>The materials of streams: two layers of a picture that slide.</summary>
public sealed class SineAddBlendMaterialAttribute : BlendMaterialAttribute<SineAddBlendRendererAttribute, SineAddBlendMatAttribute>;

public sealed class SineAddBlendRendererAttribute : BlendRendererAttribute<SineAddBlendMatAttribute>
{
    public void SetSineAddBlendAttribute(Material material, SineAddBlendMatAttribute values)
    {
        material[Material.MainTexture] = new(values.BaseLayerTiling, values.BaseLayerOffset.X, values.BaseLayerOffset.Y);
        material[Material.DetailTexture] = new(values.Layer2ndTiling, values.Layer2ndOffset.X, values.Layer2ndOffset.Y);
        material["_ScrollX"] = new(values.BaseLayerScrollSpeedX);
        material["_ScrollY"] = new(values.BaseLayerScrollSpeedY);
        material["_Scroll2X"] = new(values.Layer2ndScrollSpeedX);
        material["_Scroll2Y"] = new(values.Layer2ndScrollSpeedY);
        material["_Color"] = ToVector(values.Color);
        material["_MMultiplier"] = new(values.LayerMultiplier);
    }

    protected override bool HasMatchingShader(Material material) => material.Shader is "Mobile/UV/Sine_Add" or "Mobile/UV/Sine_Blend";

    protected override SineAddBlendMatAttribute ReadValues(Material material) => new()
    {
        BaseLayerTiling = Tiling(material[Material.MainTexture]),
        BaseLayerOffset = Offset(material[Material.MainTexture]),
        Layer2ndTiling = Tiling(material[Material.DetailTexture]),
        Layer2ndOffset = Offset(material[Material.DetailTexture]),
        BaseLayerScrollSpeedX = material["_ScrollX"].X,
        BaseLayerScrollSpeedY = material["_ScrollY"].X,
        Layer2ndScrollSpeedX = material["_Scroll2X"].X,
        Layer2ndScrollSpeedY = material["_Scroll2Y"].X,
        Color = ToColor(material["_Color"]),
        LayerMultiplier = material["_MMultiplier"].X,
    };

    protected override void WriteValues(Material material, SineAddBlendMatAttribute values) => SetSineAddBlendAttribute(material, values);
}

public sealed class SineAddBlendMatAttribute
{
    public Vector2 BaseLayerTiling { get; set; } = Vector2.One;

    public Vector2 BaseLayerOffset { get; set; }

    public Vector2 Layer2ndTiling { get; set; } = Vector2.One;

    public Vector2 Layer2ndOffset { get; set; }

    /// <summary>How fast its layers slide, in whole pictures a second.</summary>
    public float BaseLayerScrollSpeedX { get; set; } = 1;

    public float BaseLayerScrollSpeedY { get; set; }

    public float Layer2ndScrollSpeedX { get; set; } = 1;

    public float Layer2ndScrollSpeedY { get; set; }

    public Color Color { get; set; } = Color.White;

    public float LayerMultiplier { get; set; } = 2;
}
