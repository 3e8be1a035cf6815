// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Qel.Util;

namespace Game.Battle;
/// <summary>What skills make of the fighter's bullets, and where it may walk.</summary>
public sealed partial class EntityData
{
    public float BulletSpeed { get; private set; } = default !;
    public int HitCreate2 => throw new System.NotImplementedException();
    /// <summary>How likely a second bullet comes out of a hit.</summary>
    public float HitCreate2Percent { get; private set; } = default !;
    public bool ThroughEnemy => throw new System.NotImplementedException();
    /// <summary>The part of the damage that is left behind each enemy.</summary>
    public float ThroughRatio { get; private set; } = default !;
    public int BulletThroughCount { get; private set; } = default !;
    public int BulletLineCount => throw new System.NotImplementedException();
    public float BulletSputter { get; private set; } = default !;
    /// <summary>The newest bullet of a line of them.</summary>
    public BulletBase? mLastBullet { get; set; } = default !;

    public void Modify_HitCreate2(int count, float percent) => throw new System.NotImplementedException();
    /// <summary>The first skill that lets bullets through says how much they lose; the last one takes that back.</summary>
    public void Modify_ThroughEnemy(int count, float ratio) => throw new System.NotImplementedException();
    public void Modify_BulletThroughCount(int count) => throw new System.NotImplementedException();
    public void Modify_BulletLineCount(int count) => throw new System.NotImplementedException();
    public bool GetBulletLine() => throw new System.NotImplementedException();
    public void Modify_BulletScale(int count) => throw new System.NotImplementedException();
    public bool GetBulletScale() => throw new System.NotImplementedException();
    public void Modify_ButtetSputter(float count) => throw new System.NotImplementedException();
    public void Modify_EquipBullet(bool bullet) => throw new System.NotImplementedException();
    public bool GetCanEquipBullet() => throw new System.NotImplementedException();
    public void Modify_BulletSpeedHitted(int value, float ratio, float time) => throw new System.NotImplementedException();
    public void Modify_BulletSpeedRatio(float value, float range) => throw new System.NotImplementedException();
    public void Modify_DistanceFarDamageHigh(float value, float range) => throw new System.NotImplementedException();
    public float GetDistanceFarDamageHighRange() => throw new System.NotImplementedException();
    public float GetmDistanceFarDamageRatio() => throw new System.NotImplementedException();
    /// <summary>Bullets are faster near their shooter, or after it was hit.</summary>
    public float GetBulletSpeedRatio(BulletBase bullet) => throw new System.NotImplementedException();
    public void ClearLastBullet() => throw new System.NotImplementedException();
    public void Modify_FlyStone(int count) => throw new System.NotImplementedException();
    public bool IsFlyStone() => throw new System.NotImplementedException();
    public void Modify_FlyWater(int count) => throw new System.NotImplementedException();
    public bool IsFlyWater() => throw new System.NotImplementedException();
    /// <summary>While above 0, the fighter's pets stop bullets with their bodies.</summary>
    public void Modify_BabyResistBullet(int count) => throw new System.NotImplementedException();
    public bool GetBabyResistBullet() => throw new System.NotImplementedException();
    public int GetBodyHit() => throw new System.NotImplementedException();
}
