using System.Numerics;

namespace Engine.Models;

/// <summary>
/// How pictures are drawn, as values by name. A recipe names a material ("material flow Mobile/UV/Sine_Add _ScrollX=2") and its
/// pictures use it ("mat=flow"). All copies of a thing share the material until one of them gets its own.
/// </summary>
public sealed class Material
{
    /// <summary>Which part of the picture shows: scale, then offset. Past its edge the picture begins anew.</summary>
    public const string MainTexture = "_MainTex";

    /// <summary>Which part shows of a second layer, which slides over the first.</summary>
    public const string DetailTexture = "_DetailTex";

    private static readonly Vector4 wholePicture = new(1, 1, 0, 0);

    /// <summary>The area of the screen outside of which nothing shows; it counts once "_UseAreaMask" is set.</summary>
    private static readonly string[] area = ["_MinX", "_MinY", "_MaxX", "_MaxY", "_UseAreaMask"];

    private static readonly KeyValuePair<string, Vector4>[] particleDefaults =
    [
        new("_Alpha", new(0.5f)),
        new("_Color", Vector4.One),
        new("_ColorStrength", Vector4.One),
        new("_AlphaCon", Vector4.One),
        new(MainTexture, wholePicture),
    ];

    private static readonly KeyValuePair<string, Vector4>[] sineDefaults =
    [
        new(MainTexture, wholePicture),
        new(DetailTexture, wholePicture),
        new("_ScrollX", Vector4.One),
        new("_ScrollY", default),
        new("_Scroll2X", Vector4.One),
        new("_Scroll2Y", default),
        new("_Color", Vector4.One),
        new("_MMultiplier", new(2)),
    ];

    private readonly Dictionary<string, Vector4> values;

    public Material(string name, string shader)
    {
        Name = name;
        Shader = shader;
        values = new(shader switch
        {
            "Mobile/Particles/ParticleAdd" or "Mobile/Particles/ParticleBlend" => particleDefaults,
            "Mobile/UV/Sine_Add" or "Mobile/UV/Sine_Blend" => sineDefaults,
            _ => throw new FormatException($"there is no shader '{shader}'"),
        });
    }

    /// <summary>Makes a copy of another material.</summary>
    public Material(Material other)
    {
        Name = other.Name;
        Shader = other.Shader;
        values = new(other.values);
    }

    public string Name { get; }

    public string Shader { get; }

    /// <summary>Whether the material only adds light to what is behind it, as its shader's name says.</summary>
    internal bool AddsLight => Shader.EndsWith("Add", StringComparison.Ordinal);

    /// <summary>A colour, a number in X, or a part of a picture. What the shader does not have is 0 and stays so.</summary>
    public Vector4 this[string name]
    {
        get => values.GetValueOrDefault(name);
        set
        {
            if (Has(name))
                values[name] = value;
        }
    }

    public bool Has(string name) => values.ContainsKey(name) || area.Contains(name);

    public void SetScale(string texture, Vector2 scale) => this[texture] = this[texture] with { X = scale.X, Y = scale.Y };

    public void SetOffset(string texture, Vector2 offset) => this[texture] = this[texture] with { Z = offset.X, W = offset.Y };
}

/// <summary>Shows pictures that use materials.</summary>
public interface IPainted
{
    /// <summary>The materials of the recipe, until somebody sets others for this object alone.</summary>
    Material[] Materials { get; set; }

    /// <summary>Gives this object a first material of its own, and returns it; null when it has none.</summary>
    Material? MakeOwnMaterial()
    {
        if (Materials is not [var firstMaterial, .. var otherMaterials])
            return null;
        var ownMaterial = new Material(firstMaterial);
        Materials = [ownMaterial, .. otherMaterials];
        return ownMaterial;
    }
}
