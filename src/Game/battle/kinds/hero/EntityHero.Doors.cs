// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Com.Manager;
using Engine;
using Game.App;
using Qel.Util;

namespace Game.Battle;
/// <summary>Touching a door leads to the next room.</summary>
public partial class EntityHero
{
    /// <summary>The door that was touched last.</summary>
    public string mEndGuideDoor { get; private set; } = default !;

    public override void OnTriggerEnterExtra(Collider other) => throw new System.NotImplementedException();
    public void TriggerDoor(SceneObject o) => throw new System.NotImplementedException();
}
