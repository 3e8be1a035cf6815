/*
 * Holds one pooled line effect: the constructor takes and links it, and it goes back once, through
 * DeInit or when its control ends the link by itself.
 */
namespace Game.Battle;

/// <summary>The link between two bullets of one shooter.</summary>
internal sealed class BulletLine
{
    private const string EffectPath = "Effect/Attributes/BulletLine";

    private BulletLineCtrl? lineCtrl;

    public BulletLine(BulletBase bullet, BulletBase lastBullet)
    {
        var line = GameLogic.Release.Effect.Take(EffectPath, GameNode.m_PoolParent, active: true);
        GameLogic.ShowSide(line, bullet.m_Entity);
        lineCtrl = line.GetOrAddComponent<BulletLineCtrl>();
        lineCtrl.Init(bullet, lastBullet);
        lineCtrl.mOverDistanceEvent = DeInit;
    }

    public void DeInit()
    {
        if (lineCtrl is not { } line)
            return;
        // Cleared first, so that a second DeInit does nothing.
        lineCtrl = null;
        // Without the callback, Cache does not call back into DeInit.
        line.mOverDistanceEvent = null;
        line.Cache();
    }
}
