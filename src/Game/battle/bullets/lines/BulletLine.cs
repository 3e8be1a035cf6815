namespace Game.Battle;

/// <summary>The link between two bullets of one shooter.</summary>
internal sealed class BulletLine
{
    private const string Effect = "Effect/Attributes/BulletLine";

    private BulletLineCtrl? mLineCtrl;

    public BulletLine(BulletBase bullet, BulletBase lastbullet)
    {
        var line = GameLogic.Release.Effect.Take(Effect, GameNode.m_PoolParent, active: true);
        mLineCtrl = line.GetOrAddComponent<BulletLineCtrl>();
        mLineCtrl.Init(bullet, lastbullet);
        mLineCtrl.mOverDistanceEvent = DeInit;
    }

    public void DeInit()
    {
        if (mLineCtrl is not { } line)
            return;
        mLineCtrl = null;
        line.mOverDistanceEvent = null;
        line.Cache();
    }
}
