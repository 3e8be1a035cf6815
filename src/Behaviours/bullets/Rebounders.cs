using System.Numerics;

namespace Game.Battle;

/// <summary>Bounces off walls more often than its shooter's other bullets.</summary>
/// <param name="extraBounces">How many bounces it has more.</param>
/// <param name="extraLimit">By how much the limits for its bounces are raised.</param>
public abstract class ReboundBullet(int extraBounces, int extraLimit) : BulletBase
{
    protected override void OnSetBulletAttribute()
    {
        if (mBulletTransmit is not { } shot)
            return;
        var reboundsBefore = shot.ReboundWall;
        shot.ReboundWall = new(reboundsBefore.Count + extraBounces, reboundsBefore.Min + extraLimit, reboundsBefore.Max + extraLimit);
        UpdateBulletAttribute();
    }
}

public class Bullet1065() : ReboundBullet(extraBounces: 1, extraLimit: 20);

public class Bullet5115() : ReboundBullet(extraBounces: 1, extraLimit: 2);

public class Bullet5116() : ReboundBullet(extraBounces: 1, extraLimit: 2);

public class Bullet7006() : ReboundBullet(extraBounces: 1, extraLimit: 3);

/// <summary>Bounces about for long. The areas of its model hurt, too.</summary>
public class Bullet7005() : ReboundBullet(extraBounces: 100, extraLimit: 100)
{
    private readonly List<SkillAloneAttrGoodBase> areas = [];

    protected override void OnInit()
    {
        base.OnInit();
        SceneObject.GetComponentsInChildren(areas, alsoInactive: true);
        foreach (var area in areas)
            area.Init(m_Entity, skillLevel: 1, skillType: 0);
        areas.Clear();
    }
}

/// <summary>Slides over the ground until it has used up its bounces.</summary>
public abstract class SlidingBullet() : ReboundBullet(extraBounces: 20, extraLimit: 20)
{
    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        if (bInit)
            Transform.Position = Transform.Position with { Y = 0 };
    }

    protected override void OnInit()
    {
        base.OnInit();
        Distance = -1;
    }
}

public class Bullet1255 : SlidingBullet;

public class Bullet3039 : SlidingBullet;

/// <summary>Bounces for ever, and does not turn with its flight.</summary>
public class Bullet5082() : ReboundBullet(extraBounces: 1, extraLimit: 1000000)
{
    protected override void OnInit()
    {
        base.OnInit();
        bFlyRotate = false;
        Distance = -1;
        Transform.LocalRotation = Quaternion.Identity;
    }
}

/// <summary>
/// Bounces for ever. With each bounce it gets larger and hurts more; from its full size on it gets smaller again. At its smallest it hurts
/// nobody.
/// </summary>
public class Bullet6306 : BulletBase
{
    private const int MaxGrowth = 5;
    private const float SizeStep = 0.2f, HealthStep = 0.2f, GrowSeconds = 0.2f;

    private int growth;
    private bool isGrowing;
    private SceneObject? danger;
    private Sequence? resizing;
    private float sizeBefore;

    private float Size => 1 + SizeStep * growth;

    /// <param name="reboundWallInitValue">How large it begins, 0 to 5.</param>
    /// <param name="isAdd">Whether it gets larger first.</param>
    public void SetInitValue(int reboundWallInitValue, bool isAdd)
    {
        growth = Math.Clamp(reboundWallInitValue, 0, MaxGrowth);
        isGrowing = isAdd;
        Transform.LocalScale = new(Size);
        UpdateDamageEffect();
    }

    protected override void OnInit()
    {
        base.OnInit();
        growth = 0;
        isGrowing = false;
        sizeBefore = 0;
        danger = mBulletModel?.FindDeep("danger");
        if (danger is null)
            Debug.LogWarning($"丢失了特效节点:{SceneObject.Name}");
        UpdateDamageEffect();
    }

    protected override void OnSetBulletAttribute() => this.Rebound(MaxGrowth);

    protected override void OnExcuteReboundWall()
    {
        base.OnExcuteReboundWall();
        UpdateBulletAttribute();
        if (isGrowing && growth < MaxGrowth)
        {
            growth++;
            isGrowing = growth < MaxGrowth;
        }
        else if (!isGrowing && growth > 0)
        {
            growth--;
            isGrowing = growth == 0;
        }

        sizeBefore = Transform.LocalScale.X;
        if (!mSeqPool.TryRestart(resizing))
            resizing = mSeqPool.Get().Change(GrowSeconds, progress => Transform.LocalScale = new(float.Lerp(sizeBefore, Size, progress)));
        UpdateDamageEffect();
    }

    protected override long OnDamageValue(EntityBase? entity, long value)
    {
        if (entity is null)
            return base.OnDamageValue(entity, value);
        if (growth > 0)
            return value - (long)(HealthStep * growth * entity.m_EntityData.MaxHP);
        ShowHitEffect(Transform.Position);
        return 0;
    }

    private void UpdateDamageEffect() => danger?.SetActive(growth > 0);
}
