using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A saw that moves to and fro between two cells. It does not hurt a flying hero.</summary>
public sealed class Goods2001 : GoodsBase
{
    private const float Speed = 3;

    private Vector3 start;
    private Vector3 end;
    private Vector3 direction;
    private float distance;
    private bool isReturning;
    private Transform? child;

    /// <summary>Lets the saw move between its position and another one, both relative to the room.</summary>
    public void SetEndPosition(Vector3 endPosition)
    {
        start = Transform.LocalPosition;
        end = endPosition;
        isReturning = false;
        distance = Vector3.Distance(start, endPosition);
        direction = distance > 0.00001f ? (endPosition - start) / distance : Vector3.Zero;
        TurnToDirection();
    }

    public override void UpdateProcess(float interpolation)
    {
        var from = isReturning ? end : start;
        if (Vector3.Distance(from, Transform.LocalPosition) < distance)
        {
            Transform.LocalPosition += direction * ((isReturning ? -Speed : Speed) * Updater.delta);
            return;
        }

        isReturning = !isReturning;
        TurnToDirection();
    }

    protected override void Init() => child = SceneObject.Find("trapEntity")?.Transform;

    protected internal override void ChildTriggerEnter(SceneObject other)
    {
        if (IsHero(other) && !Hero!.GetFlying())
            Traps.HitHero(extraDamage: 0, EElementType.eFire);
    }

    private void TurnToDirection() => child?.LocalEulerAngles = new(0, isReturning ? 180 : 0, 0);
}
