// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Engine.Models;

namespace Game.Battle;
/// <summary>The shadow of a monster that flies up, follows the hero and comes down: it warns of the place of the landing.</summary>
public sealed class GroundShadowCtrl : Component, IUpdate
{
    public void Init(float duration) => throw new System.NotImplementedException();
    public void FlyUp(float duration) => throw new System.NotImplementedException();
    /// <summary>Once for each flight.</summary>
    public void FlyDownWarning(float duration) => throw new System.NotImplementedException();
    public void FlyDown(float duration) => throw new System.NotImplementedException();
    public void OnEnd() => throw new System.NotImplementedException();
    /// <summary>Stays on the ground below the monster.</summary>
    public void Update() => throw new System.NotImplementedException();
}
