using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>A trap that goes to and fro between two cells: a saw. Who flies is above it.</summary>
public sealed class Goods2001 : GoodsBase
{
    private const float speed = 3;

    private Vector3 startpos;
    private Vector3 endpos;
    private Vector3 dir;
    private float dis;
    private bool returns;
    private Transform? child;

    /// <summary>Its way leads from where it is to a place among the room's things.</summary>
    public void SetEndPosition(Vector3 endpos)
    {
        startpos = Transform.LocalPosition;
        this.endpos = endpos;
        returns = false;
        dis = Vector3.Distance(startpos, endpos);
        dir = dis > 0.00001f ? (endpos - startpos) / dis : Vector3.Zero;
        Face();
    }

    protected override void Init() => child = SceneObject.Find("trapEntity")?.Transform;

    protected internal override void ChildTriggerEnter(SceneObject o)
    {
        if (IsHero(o) && !Hero!.GetFlying())
            Traps.Hit(0, EElementType.eFire);
    }

    public override void UpdateProcess(float interpolation)
    {
        var from = returns ? endpos : startpos;
        if (Vector3.Distance(from, Transform.LocalPosition) < dis)
        {
            Transform.LocalPosition += dir * ((returns ? -speed : speed) * Updater.delta);
            return;
        }

        returns = !returns;
        Face();
    }

    private void Face()
    {
        if (child is not null)
            child.LocalEulerAngles = new(0, returns ? 180 : 0, 0);
    }
}
