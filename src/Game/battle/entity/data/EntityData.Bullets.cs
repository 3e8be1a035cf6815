using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>What skills make of the fighter's bullets, and where it may walk.</summary>
public sealed partial class EntityData
{
    private bool equipBullet = true;
    private int flyStone, flyWater, bulletLine, bulletScale, hitCreate2, throughEnemy, babyResistBullet;
    private int hurtSpeedCount;
    private float hurtSpeedRatio = 1, hurtSpeedTime;
    private float nearSpeedRatio = 1, nearSpeedRange;
    private float distanceFarDamageHighRange, distanceFarDamageRatio;

    public float BulletSpeed { get; private set; } = 1;

    public int HitCreate2 => hitCreate2;

    /// <summary>How likely a second bullet comes out of a hit.</summary>
    public float HitCreate2Percent { get; private set; }

    public bool ThroughEnemy => throughEnemy > 0;

    /// <summary>The part of the damage that is left behind each enemy.</summary>
    public float ThroughRatio { get; private set; } = 1;

    /// <summary>How many fighters each bullet flies through with all its force.</summary>
    public int BulletThroughCount { get; private set; }

    public float BulletSputter { get; private set; }

    /// <summary>The newest bullet of those that fly in a line.</summary>
    public BulletBase? mLastBullet { get; set; }

    public void Modify_HitCreate2(int count, float percent) => (hitCreate2, HitCreate2Percent) = (hitCreate2 + count, percent);

    /// <summary>The first skill that lets bullets through says how much they lose; the last one takes that back.</summary>
    public void Modify_ThroughEnemy(int count, float ratio)
    {
        throughEnemy += count;
        if (count < 0 && throughEnemy == 0)
            ThroughRatio = 1;
        else if (count > 0 && throughEnemy == 1)
            ThroughRatio = ratio;
    }

    public void Modify_BulletThroughCount(int count) => BulletThroughCount += count;

    public void Modify_BulletLineCount(int count) => bulletLine += count;

    public bool GetBulletLine() => bulletLine > 0;

    public void Modify_BulletScale(int count) => bulletScale += count;

    public bool GetBulletScale() => bulletScale > 0;

    public void Modify_ButtetSputter(float count) => BulletSputter += count;

    public void Modify_EquipBullet(bool bullet) => equipBullet = bullet;

    public bool GetCanEquipBullet() => equipBullet;

    public void Modify_BulletSpeedHitted(int value, float ratio, float time)
    {
        hurtSpeedCount += value;
        hurtSpeedRatio += ratio;
        hurtSpeedTime += time;
    }

    public void Modify_BulletSpeedRatio(float value, float range) => (nearSpeedRatio, nearSpeedRange) = (value, range);

    public void Modify_DistanceFarDamageHigh(float value, float range) =>
        (distanceFarDamageHighRange, distanceFarDamageRatio) = (value, range);

    public float GetDistanceFarDamageHighRange() => distanceFarDamageHighRange;

    public float GetmDistanceFarDamageRatio() => distanceFarDamageRatio;

    /// <summary>Bullets are faster near their shooter, or after it was hit.</summary>
    public float GetBulletSpeedRatio(BulletBase bullet)
    {
        var ratio = 1f;
        if (nearSpeedRange > 0 && Vector3.Distance(bullet.Transform.Position, m_Entity.position) < nearSpeedRange)
            ratio *= nearSpeedRatio;
        if (hurtSpeedCount > 0 && Updater.AliveTime - m_Entity.HittedLastTime < hurtSpeedTime)
            ratio *= hurtSpeedRatio;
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
        flyStone += count;
        m_Entity.SetFlyStone(IsFlyStone());
    }

    public bool IsFlyStone() => flyStone > 0;

    public void Modify_FlyWater(int count)
    {
        flyWater += count;
        m_Entity.SetFlyWater(IsFlyWater());
    }

    public bool IsFlyWater() => flyWater > 0;

    /// <summary>While above 0, the fighter's pets stop bullets with their bodies.</summary>
    public void Modify_BabyResistBullet(int count)
    {
        var didResist = GetBabyResistBullet();
        babyResistBullet += count;
        if (didResist != GetBabyResistBullet())
            SetBabyColliders(!didResist);
    }

    public bool GetBabyResistBullet() => babyResistBullet > 0;

    public int GetBodyHit() => (int)attribute.BodyHit.Value;

    private void SetBabyColliders(bool value)
    {
        foreach (var baby in mBabies)
            baby.SetCollider(value);
    }
}
