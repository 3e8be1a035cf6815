using System.Numerics;

namespace Game.Ui;

/// <summary>Keeps a badge upright on an object that turns.</summary>
public sealed class TargetRedCtrl : Component, IUpdate
{
    public void Update() => Transform.Rotation = Quaternion.Identity;
}
