// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Engine.Models;

namespace Game.Battle;
/// <summary>One door of a room. Its model opens and glows; a style can add an effect of its own.</summary>
public sealed class RoomGateCtrl : Component
{
    /// <param name = "value">True for open.</param>
    public void OpenDoor(bool value, bool isUp, bool isLeft, bool isRight) => throw new System.NotImplementedException();
    public void UpdateSprite(bool value, bool isUp) => throw new System.NotImplementedException();
}
