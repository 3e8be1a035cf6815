namespace Game.Battle;

/// <summary>What a hit does to a fighter.</summary>
public enum EHittedType
{
    eInvincible = 0, // the hit does not count
    eNormal = 1,
    eDefence = 2, // it hurts, but does not move
}

/// <summary>How a fighter reacts to one hit.</summary>
public struct HittedData()
{
    private float defaultAngle;

    public EHittedType type = EHittedType.eNormal;

    /// <summary>A factor on the damage.</summary>
    public float hitratio = 1;

    /// <summary>A factor on how far the hit pushes.</summary>
    public float backtatio = 1;

    public BulletBase? bullet;

    public HitType hittype;

    /// <summary>Where the hit pushes, in degrees.</summary>
    public readonly float angle => bullet?.Transform.EulerAngles.Y ?? defaultAngle;

    public void AddBackRatio(float ratio) => backtatio *= ratio;

    public void SetBullet(BulletBase? bullet) => this.bullet = bullet;

    /// <summary>For hits without a bullet.</summary>
    public void SetDefaultAngle(float angle) => defaultAngle = angle;

    public readonly bool GetCanHitted() => type != EHittedType.eInvincible;

    public readonly bool GetPlayHitted() => type != EHittedType.eDefence;
}
