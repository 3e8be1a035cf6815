using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Flies straight ahead until it meets a wall, a stone or the hero.</summary>
public sealed class GoodsCreate1102 : GoodsCreateBase
{
    private const float Speed = 15, MaxDistance = 100;
    private const int EndEffect = 1001004;

    private Vector3 heading;
    private float flownDistance;

    protected override void OnInit()
    {
        heading = Angles.Direction(Transform.EulerAngles.Y);
        flownDistance = 0;
    }

    protected override void OnUpdate()
    {
        var step = Speed * Updater.delta;
        flownDistance += step;
        Transform.Position += heading * step;
        if (flownDistance >= MaxDistance)
            Burst();
    }

    protected override void TriggerEnter(Collider other)
    {
        var layer = other.SceneObject.Layer;
        if (layer == LayerManager.MapOutWall || layer == LayerManager.Stone || other.SceneObject == GameLogic.Self?.SceneObject)
            Burst();
    }

    private void Burst()
    {
        GameLogic.Self?.PlayEffect(EndEffect, Transform.Position);
        Cache();
    }
}
