// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Game.App;
using Qel.Util;

namespace Game.Battle;
/// <summary>The guide of a hunt: it counts what it kills, and when the hunt is over it waits for the hero with the reward.</summary>
public class EntityPartBody1828 : EntityPartBodyBase, IUpdate
{
    /// <summary>Points the player to it.</summary>
    public SceneObject? guideArrow { get; set; } = default !;

    public override void OnInit() => throw new System.NotImplementedException();
    public override void StartInit() => throw new System.NotImplementedException();
    public override void OnDeInit() => throw new System.NotImplementedException();
    public override void PlayRemoveEffect() => throw new System.NotImplementedException();
    /// <summary>The hunt is over.</summary>
    public void SetDrop(bool success) => throw new System.NotImplementedException();
    public void Update() => throw new System.NotImplementedException();
}
