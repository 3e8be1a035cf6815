using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>How a stick is held. The player's stick moves the hero; for other fighters, an AI fills in these values.</summary>
public struct JoyData
{
    public string? name; // "MoveJoy" or "AttackJoy"
    public Vector3 direction;
    public Vector3 _moveDirection; // the direction of the walk, if it differs
    public float angle;
    public float length; // how far the knob is from the middle of the stick
    public int type; // only passed on to the server
    public string? action;

    public readonly Vector3 MoveDirection => _moveDirection.LengthSquared() < 1e-10f ? direction : _moveDirection;

    public void UpdateDirectionByAngle(float angle)
    {
        this.angle = angle;
        direction.X = MathQel.Sin(angle);
        direction.Z = MathQel.Cos(angle);
    }

    [ForScripts]
    public void Revert()
    {
        direction = -direction;
        angle = (angle + 180) % 360;
    }
}
