// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Game.App;
using Qel.Util;

namespace Game.Battle;
/// <summary>Healing, with what the room, skills and wounds add to it.</summary>
public sealed partial class EntityData
{
    /// <summary>Each such heal gives a twentieth of the health that the fighter came with on top.</summary>
    public void Attribute_HP(long value) => throw new System.NotImplementedException();
    public void Attribute_HPPercent(long value) => throw new System.NotImplementedException();
    public void Attribute_HPBasePercent(long value) => throw new System.NotImplementedException();
    public float GetHP2HPAddPercent() => throw new System.NotImplementedException();
    public void ExcuteKillAdd() => throw new System.NotImplementedException();
    public void ExcuteHitAdd() => throw new System.NotImplementedException();
}
