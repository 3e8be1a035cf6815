/*
 * Counts a fuse down while the base class moves the bomb, then hides the mesh and grows two boxes
 * into a cross. OnInit resets both timers and turns the boxes off, and they stay off until
 * Explode. From then on UpdateProcess widens them each frame, and ends the bullet once BombTime
 * has passed.
 */
namespace Game.Battle;

/// <summary>A thrown bomb with a fuse: it goes off along both axes, unless it comes down before.</summary>
public class BulletBombBase : BulletBase
{
    private const float MaxColliderSize = 11, Nearest = 3;
    private const int Explosion = 1005015;

    private float mDelaytime, mBombTime;
    private bool bColliderUpdate;

    /// <summary>Seconds from the throw to the explosion.</summary>
    public float DelayTime { get; set; } = 1;

    /// <summary>How long the explosion grows.</summary>
    public float BombTime { get; set; } = 0.5f;

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, size);
        // A target closer than 3 units still gets a throw of 3.
        PosFromStart2Target = Math.Max(Nearest, PosFromStart2Target);
    }

    public override void UpdateProcess(float m_fInterpolation)
    {
        base.UpdateProcess(m_fInterpolation);
        if (!bInit)
            return;
        mDelaytime -= BattleTime.Delta;
        if (mDelaytime > 0)
            return;
        // The fuse stays at or below 0 from now on, so this flag keeps Explode to one call per
        // flight.
        if (!bColliderUpdate)
            Explode();
        mBombTime += BattleTime.Delta;
        // With BombTime 0.5 and 0.25 s gone, the length is 0.5 * 11 = 5.5; it never exceeds 11.
        var length = Math.Min(1, mBombTime / BombTime) * MaxColliderSize;
        if (boxList is [var across, var along])
            (across.Size, along.Size) = (new(length, 1, 1), new(1, 1, length));
        if (mBombTime >= BombTime)
            overDistance();
    }

    protected override void AwakeInit() => Parabola_MaxHeight = 4;

    protected override void OnInit()
    {
        base.OnInit();
        (mDelaytime, mBombTime, bColliderUpdate) = (DelayTime, 0, false);
        BoxEnable(false);
    }

    private void Explode()
    {
        bColliderUpdate = true;
        GameLogic.PlayEffect(Explosion, Transform.Position);
        childMesh?.SceneObject.SetActive(false);
        ShadowShow(false);
        BoxEnable(true);
    }
}
