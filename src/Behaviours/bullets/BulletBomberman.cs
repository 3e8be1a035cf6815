using System.Numerics;

namespace Game.Battle;

/// <summary>A bomb that the hero has laid. While it lies there, monsters keep off its row and column.</summary>
public sealed class BulletBomberman : BulletBombBase
{
    private const int BlastCells = 5;

    private Vector3 position;

    protected override bool HitsAll => true;

    private static MapCreator Map => GameLogic.Release.MapCreatorCtrl;

    /// <summary>Lets the blast go through everybody.</summary>
    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, size);
        if (mBulletTransmit is { } shot)
        {
            shot.mThroughEnemy = 1;
            shot.mThroughRatio = 1;
        }
    }

    protected override void OnInit()
    {
        base.OnInit();
        position = Transform.Position;
        Map.Bomberman_Use(position, BlastCells);
        MarkGround(position);
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        Map.Bomberman_Cache(position);
    }
}
