// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Qel.Util;

namespace Game.Battle;
/// <summary>Time slows down for a moment when somebody comes back to life.</summary>
public sealed partial class EntityData
{
    public void RebornUpdate() => throw new System.NotImplementedException();
}
