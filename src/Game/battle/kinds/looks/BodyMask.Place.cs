// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Engine.Models;
using Game.Services;
using Qel.Util;

namespace Game.Battle;
/// <summary>Size, drawing order, visibility and the icons over the head.</summary>
public partial class BodyMask
{
    /// <summary>Makes the body larger for good, on top of what its row says.</summary>
    public void AddScale(float scale) => throw new System.NotImplementedException();
    /// <summary>The place of the health bar hangs on the body and grows with it.</summary>
    public void SetBodyScale(float value) => throw new System.NotImplementedException();
    public float GetBodyScale() => throw new System.NotImplementedException();
    public void FadeScale(float scale, float duration) => throw new System.NotImplementedException();
    /// <summary>Bodies further down the screen cover those behind them.</summary>
    public void SetOrder() => throw new System.NotImplementedException();
    public void SetFlyStone(bool fly) => throw new System.NotImplementedException();
    public void SetIsVislble(bool value) => throw new System.NotImplementedException();
    public bool GetIsInCamera() => throw new System.NotImplementedException();
    /// <summary>Shows or hides the whole body. A hidden one does not attack.</summary>
    public void SetRender(bool isRender) => throw new System.NotImplementedException();
    public void AddHeadTop(int skillaloneid, SceneObject o) => throw new System.NotImplementedException();
    public void RemoveHeadTop(int skillaloneid) => throw new System.NotImplementedException();
    public Vector3 GetHeadPosition(int skillaloneid) => throw new System.NotImplementedException();
    /// <summary>Spreads the icons evenly about the front.</summary>
    public void UpdateHeadTop() => throw new System.NotImplementedException();
}
