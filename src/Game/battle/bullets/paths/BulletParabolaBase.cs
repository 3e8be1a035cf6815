namespace Game.Battle;

/// <summary>A lob that comes down somewhat short of its target, or beyond it.</summary>
public class BulletParabolaBase : BulletBase
{
    public float PosOffsetMin { get; set; }

    public float PosOffsetMax { get; set; }

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, size);
        PosFromStart2Target += GameLogic.Random(PosOffsetMin, Math.Max(PosOffsetMin, PosOffsetMax));
    }
}
