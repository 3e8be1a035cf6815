using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>How a stick is held: what moves a hero, and what an AI makes up to move a monster.</summary>
public struct JoyData
{
    public string? name; // "MoveJoy" or "AttackJoy"
    public Vector3 direction;
    public Vector3 _moveDirection; // where it differs from the direction
    public float angle;
    public float length; // from the middle of the stick
    public int type;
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
