// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Com.Manager;
using Qel.Util;

namespace Game.Battle;
/// <summary>Looks ten times a second whether a body is on the screen. The hero aims only at what the player sees.</summary>
public class BodyMaskCamera
{
    public BodyMaskCamera(EntityBase entity)
    {
    }

    public virtual float Width => throw new System.NotImplementedException();
    public virtual float Height => throw new System.NotImplementedException();

    public void DeInit() => throw new System.NotImplementedException();
    public void OnUpdate(float delta) => throw new System.NotImplementedException();
}
