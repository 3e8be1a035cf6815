using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>What skills make of the fighter's bullets, and where it may walk.</summary>
public sealed partial class EntityData
{
    private bool mEquipBullet = true;
    private int mFlyStone, mFlyWater, mBulletLine, mBulletScale, mHitCreate2, mThroughEnemy, mBabyResistBullet;
    private int mBulletSpeedHittedCount;
    private float mBulletSpeedHitted = 1, mBulletSpeedHittedTime;
    private float mBulletSpeed1Ratio = 1, mBulletSpeed1Range;
    private float mDistanceFarDamageHighRange, mDistanceFarDamageRatio;

    public float BulletSpeed { get; private set; } = 1;

    public int HitCreate2 => mHitCreate2;

    /// <summary>How likely a second bullet comes out of a hit.</summary>
    public float HitCreate2Percent { get; private set; }

    public bool ThroughEnemy => mThroughEnemy > 0;

    /// <summary>The part of the damage that is left behind each enemy.</summary>
    public float ThroughRatio { get; private set; } = 1;

    /// <summary>So many fighters each bullet flies through with all its force.</summary>
    public int BulletThroughCount { get; private set; }

    public float BulletSputter { get; private set; }

    /// <summary>The newest bullet of a line of them.</summary>
    public BulletBase? mLastBullet { get; set; }

    public void Modify_HitCreate2(int count, float percent) => (mHitCreate2, HitCreate2Percent) = (mHitCreate2 + count, percent);

    /// <summary>The first skill that lets bullets through says how much they lose; the last one takes that back.</summary>
    public void Modify_ThroughEnemy(int count, float ratio)
    {
        mThroughEnemy += count;
        if (count < 0 && mThroughEnemy == 0)
            ThroughRatio = 1;
        else if (count > 0 && mThroughEnemy == 1)
            ThroughRatio = ratio;
    }

    public void Modify_BulletThroughCount(int count) => BulletThroughCount += count;

    public void Modify_BulletLineCount(int count) => mBulletLine += count;

    public bool GetBulletLine() => mBulletLine > 0;

    public void Modify_BulletScale(int count) => mBulletScale += count;

    public bool GetBulletScale() => mBulletScale > 0;

    public void Modify_ButtetSputter(float count) => BulletSputter += count;

    public void Modify_EquipBullet(bool bullet) => mEquipBullet = bullet;

    public bool GetCanEquipBullet() => mEquipBullet;

    public void Modify_BulletSpeedHitted(int value, float ratio, float time)
    {
        mBulletSpeedHittedCount += value;
        mBulletSpeedHitted += ratio;
        mBulletSpeedHittedTime += time;
    }

    public void Modify_BulletSpeedRatio(float value, float range) => (mBulletSpeed1Ratio, mBulletSpeed1Range) = (value, range);

    public void Modify_DistanceFarDamageHigh(float value, float range) => (mDistanceFarDamageHighRange, mDistanceFarDamageRatio) = (value, range);

    public float GetDistanceFarDamageHighRange() => mDistanceFarDamageHighRange;

    public float GetmDistanceFarDamageRatio() => mDistanceFarDamageRatio;

    /// <summary>Bullets are faster near their shooter, or after it was hit.</summary>
    public float GetBulletSpeedRatio(BulletBase bullet)
    {
        var ratio = 1f;
        if (mBulletSpeed1Range > 0 && Vector3.Distance(bullet.Transform.Position, m_Entity.position) < mBulletSpeed1Range)
            ratio *= mBulletSpeed1Ratio;
        if (mBulletSpeedHittedCount > 0 && Updater.AliveTime - m_Entity.HittedLastTime < mBulletSpeedHittedTime)
            ratio *= mBulletSpeedHitted;
        return ratio;
    }

    public void ClearLastBullet()
    {
        if (!mLastBullet.Exists())
            return;
        mLastBullet.ClearDeadEffect();
        mLastBullet.DeInit();
    }

    public void Modify_FlyStone(int count)
    {
        mFlyStone += count;
        m_Entity.SetFlyStone(IsFlyStone());
    }

    public bool IsFlyStone() => mFlyStone > 0;

    public void Modify_FlyWater(int count)
    {
        mFlyWater += count;
        m_Entity.SetFlyWater(IsFlyWater());
    }

    public bool IsFlyWater() => mFlyWater > 0;

    /// <summary>While above 0, the fighter's pets stop bullets with their bodies.</summary>
    public void Modify_BabyResistBullet(int count)
    {
        var before = GetBabyResistBullet();
        mBabyResistBullet += count;
        if (before != GetBabyResistBullet())
            BabyResistBullet(!before);
    }

    public bool GetBabyResistBullet() => mBabyResistBullet > 0;

    private void BabyResistBullet(bool value)
    {
        foreach (var baby in mBabies)
            baby.SetCollider(value);
    }

    public int GetBodyHit() => (int)attribute.BodyHit.Value;
}
