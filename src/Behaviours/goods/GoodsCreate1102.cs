/*
 * Moves a projectile along the direction it faced in OnInit, so later turns do not bend its path.
 * OnUpdate ends it through Caches after 100 units, about 6.7 seconds at a speed of 15, unless
 * TriggerEnter does so earlier.
 */
using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Flies straight ahead until it meets a wall, a stone or the hero.</summary>
public sealed class GoodsCreate1102 : GoodsCreateBase
{
    private const float speed = 15, maxdis = 100;
    private const int EndEffect = 1001004;

    private Vector3 move;
    private float currentdis;

    protected override void OnInit() => (move, currentdis) = (Angles.Direction(Transform.EulerAngles.Y), 0);

    protected override void OnUpdate()
    {
        var step = speed * Updater.delta;
        currentdis += step;
        Transform.Position += move * step;
        if (currentdis >= maxdis)
            Caches();
    }

    protected override void TriggerEnter(Collider o)
    {
        var layer = o.SceneObject.Layer;
        if (layer == LayerManager.MapOutWall || layer == LayerManager.Stone || o.SceneObject == GameLogic.Self?.SceneObject)
            Caches();
    }

    private void Caches()
    {
        // Played before Cache, while the transform still holds the place of the impact.
        GameLogic.Self?.PlayEffect(EndEffect, Transform.Position);
        Cache();
    }
}
