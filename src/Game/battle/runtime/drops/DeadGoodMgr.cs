/*
 * Runs one DeadGoodCtrl per drop and holds it until it finishes or DeInit stops it.
 */
using System.Numerics;

namespace Game.Battle;

/// <summary>Everything that is flying out of dead monsters at this moment.</summary>
public sealed class DeadGoodMgr
{
    private readonly List<DeadGoodCtrl> drops = [];

    public void Init()
    {
    }

    public void StartDrop(Vector3 center, List<BattleDropData> goods, int radius, SceneObject? mapGoodsDrop)
    {
        var drop = new DeadGoodCtrl();
        drops.Add(drop);
        drop.Init();
        // An empty list runs the callback before this returns, so the drop must already be listed.
        drop.StartDrop(center, goods, radius, mapGoodsDrop, () =>
        {
            drop.DeInit();
            drops.Remove(drop);
        });
    }

    public void DeInit()
    {
        // This skips the callback, which would change the list during the loop.
        foreach (var drop in drops)
            drop.DeInit();
        drops.Clear();
    }
}
