// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Engine.Models;
using Qel.Util;

namespace Game.Battle;
/// <summary>What the body shows: hits, elements, shields, death.</summary>
public partial class BodyMask
{
    public sealed class BodyElementData(EElementType type, Color color)
    {
        public EElementType type => throw new System.NotImplementedException();
        public Color color => throw new System.NotImplementedException();
        public int count { get; set; } = default !;
    }

    /// <summary>Flashes. Where the hit came from and what kind it was makes no difference here.</summary>
    public virtual void Hitted(Vector3 HittedDirection, HitType type) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
    public override void UpdateProcess(float m_fInterpolation) => throw new System.NotImplementedException();
    protected virtual void OnHittedColorBefore() => throw new System.NotImplementedException();
    protected virtual void OnHittedColor() => throw new System.NotImplementedException();
    public void ShowTransparentShader() => throw new System.NotImplementedException();
    public void ShowShieldShader(bool isShow) => throw new System.NotImplementedException();
    public void ReturnToDefaultTexture() => throw new System.NotImplementedException();
    public void SetTexture(string value) => throw new System.NotImplementedException();
    public void SetStrengh() => throw new System.NotImplementedException();
    public void SetWarning(float duration) => throw new System.NotImplementedException();
    public void SetRedFade(float duration) => throw new System.NotImplementedException();
    public void SetIceMaterial(bool isAdd) => throw new System.NotImplementedException();
    public void SetMaterial(bool isAdd, string matName) => throw new System.NotImplementedException();
    public void SetShengDunHuTiMaterial(bool isAdd) => throw new System.NotImplementedException();
    /// <summary>A look on a model that no fighter wears.</summary>
    public void SetTextureWithoutInit(string value) => throw new System.NotImplementedException();
    public void AddElement(EElementType type) => throw new System.NotImplementedException();
    public void RemoveElement(EElementType type) => throw new System.NotImplementedException();
    /// <summary>Marks by name, for those who only want to know.</summary>
    public void AddElement(string element) => throw new System.NotImplementedException();
    public void RemoveElement(string element) => throw new System.NotImplementedException();
    public bool GetElement(string element) => throw new System.NotImplementedException();
    /// <summary>Shows the tint that counts, or none.</summary>
    public void UpdateElement() => throw new System.NotImplementedException();
    /// <summary>The dead lie down, also those that died in the air.</summary>
    public void DeadDown() => throw new System.NotImplementedException();
    public void SetTarget(bool value) => throw new System.NotImplementedException();
    public void OnElite() => throw new System.NotImplementedException();
}
