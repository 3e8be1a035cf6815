// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Engine.Models;

namespace Game.Battle;
/// <summary>
/// Everything that changes how a fighter looks. There is one look over the body at a time: warnings come first, then the one that
/// was put on last.
/// </summary>
public abstract class BodyShaderBase
{
    protected EntityBase m_Entity { get; private set; } = default !;
    protected BodyMask? m_Body { get; private set; } = default !;
    /// <summary>The colour of the whole body while nothing is wrong with it.</summary>
    protected virtual Color Rest => throw new System.NotImplementedException();

    public void Init(EntityBase entity) => throw new System.NotImplementedException();
    /// <summary>Takes the tint and the flash away; what lies over the body stays until its owner removes it.</summary>
    public void ReturnToDefault() => throw new System.NotImplementedException();
    public void SetHitted() => throw new System.NotImplementedException();
    /// <summary>How white the body is at this moment.</summary>
    public void OnUpdateHitted(float value) => throw new System.NotImplementedException();
    public void SetElement(Color color) => throw new System.NotImplementedException();
    /// <summary>The body blinks: an attack is coming.</summary>
    public void SetWarningMaterial(float duration) => throw new System.NotImplementedException();
    public void SetRedFadeMaterial(float duration) => throw new System.NotImplementedException();
    public void SetIceMaterial(bool isAdd) => throw new System.NotImplementedException();
    public void ShowShieldShader(bool isShow) => throw new System.NotImplementedException();
    public void SetShengDunHuTiMaterial(bool isAdd) => throw new System.NotImplementedException();
    /// <summary>Puts a look over the body until it is taken off.</summary>
    public void AddMaterial(bool isAdd, string matName) => throw new System.NotImplementedException();
    public void ShowTransparentShader() => throw new System.NotImplementedException();
    /// <summary>Strengthened monsters are darker for good.</summary>
    public void SetStrengh() => throw new System.NotImplementedException();
    /// <summary>Another skin: a recipe that names its colour. Answers in any case.</summary>
    public void SetTexture(string? textureid, Action? onLoaded) => throw new System.NotImplementedException();
    public void SetOrder(int order) => throw new System.NotImplementedException();
    /// <summary>A light along the edges.</summary>
    public void SetLightShader() => throw new System.NotImplementedException();
    /// <summary>Called in each frame of the battle: warnings end by themselves.</summary>
    public void Update() => throw new System.NotImplementedException();
    /// <summary>Gives a model that nobody wears another skin.</summary>
    internal static void PutTexture(Figure? figure, string textureid) => throw new System.NotImplementedException();
    protected virtual void OnInit() => throw new System.NotImplementedException();
    protected virtual void OnReturnToDefault() => throw new System.NotImplementedException();
}

public sealed class BodyShaderDefault : BodyShaderBase;
/// <summary>In the gold caves all monsters are of gold.</summary>
public sealed class BodyShaderGold : BodyShaderBase
{
    protected override void OnInit() => throw new System.NotImplementedException();
}
