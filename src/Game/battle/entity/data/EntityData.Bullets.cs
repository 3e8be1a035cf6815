using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>What skills make of the fighter's bullets, and where it may walk.</summary>
public sealed partial class EntityData
{
    private bool canEquipBullet = true;

    // How many skills switch each of these on
    private int flyStoneCount, flyWaterCount, bulletLineCount, bulletScaleCount, hitCreate2Count, throughEnemyCount, babyResistBulletCount;

    // The speed of bullets that are shot at the fighter: for some seconds after a hit, and near him
    private int hurtSpeedCount;
    private float hurtSpeedRatio = 1, hurtSpeedTime;
    private float nearSpeedRatio = 1, nearSpeedRange;

    // From which distance on the fighter hits harder, and by which factor
    private float distanceFarDamageHighRange, distanceFarDamageRatio;

    public float BulletSpeed { get; private set; } = 1;

    public int HitCreate2 => hitCreate2Count;

    /// <summary>The part of the attack that the bullets to both sides of a hit have.</summary>
    public float HitCreate2Percent { get; private set; }

    public bool ThroughEnemy => throughEnemyCount > 0;

    /// <summary>The part of the damage that is left after each enemy.</summary>
    public float ThroughRatio { get; private set; } = 1;

    /// <summary>How many fighters each bullet flies through without losing damage.</summary>
    public int BulletThroughCount { get; private set; }

    public float BulletSputter { get; private set; }

    /// <summary>The newest bullet of those that fly in a line.</summary>
    public BulletBase? mLastBullet { get; set; }

    public void Modify_HitCreate2(int count, float ratio) => (hitCreate2Count, HitCreate2Percent) = (hitCreate2Count + count, ratio);

    /// <summary>The first skill that lets bullets fly through enemies sets what they lose; the end of the last one undoes that.</summary>
    public void Modify_ThroughEnemy(int count, float ratio)
    {
        throughEnemyCount += count;
        if (count < 0 && throughEnemyCount == 0)
            ThroughRatio = 1;
        else if (count > 0 && throughEnemyCount == 1)
            ThroughRatio = ratio;
    }

    public void Modify_BulletThroughCount(int count) => BulletThroughCount += count;

    public void Modify_BulletLineCount(int count) => bulletLineCount += count;

    public bool GetBulletLine() => bulletLineCount > 0;

    public void Modify_BulletScale(int count) => bulletScaleCount += count;

    public bool GetBulletScale() => bulletScaleCount > 0;

    public void Modify_ButtetSputter(float count) => BulletSputter += count;

    public void Modify_EquipBullet(bool bullet) => canEquipBullet = bullet;

    public bool GetCanEquipBullet() => canEquipBullet;

    /// <summary>Changes how fast bullets are for some seconds after a hit on the fighter.</summary>
    public void Modify_BulletSpeedHitted(int value, float ratio, float time)
    {
        hurtSpeedCount += value;
        hurtSpeedRatio += ratio;
        hurtSpeedTime += time;
    }

    /// <summary>Sets how fast bullets are within a range around the fighter.</summary>
    public void Modify_BulletSpeedRatio(float value, float range) => (nearSpeedRatio, nearSpeedRange) = (value, range);

    public void Modify_DistanceFarDamageHigh(float farRange, float damageRatio) =>
        (distanceFarDamageHighRange, distanceFarDamageRatio) = (farRange, damageRatio);

    public float GetDistanceFarDamageHighRange() => distanceFarDamageHighRange;

    public float GetmDistanceFarDamageRatio() => distanceFarDamageRatio;

    /// <summary>A factor on the speed of bullets shot at this fighter. Skills change it near him, and after a hit.</summary>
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
        flyStoneCount += count;
        m_Entity.SetFlyStone(IsFlyStone());
    }

    public bool IsFlyStone() => flyStoneCount > 0;

    public void Modify_FlyWater(int count)
    {
        flyWaterCount += count;
        m_Entity.SetFlyWater(IsFlyWater());
    }

    public bool IsFlyWater() => flyWaterCount > 0;

    /// <summary>Counts the skills that let the fighter's pets stop bullets with their bodies.</summary>
    public void Modify_BabyResistBullet(int count)
    {
        var resistedBefore = GetBabyResistBullet();
        babyResistBulletCount += count;
        if (resistedBefore != GetBabyResistBullet())
            SetBabyColliders(!resistedBefore);
    }

    public bool GetBabyResistBullet() => babyResistBulletCount > 0;

    public int GetBodyHit() => (int)attribute.BodyHit.Value;

    private void SetBabyColliders(bool value)
    {
        foreach (var baby in mBabies)
            baby.SetCollider(value);
    }
}
