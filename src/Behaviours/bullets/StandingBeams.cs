using Engine.Models;
using Qel.Util;

namespace Game.Battle;

/// <summary>A beam that turns around the place where it was fired. Whoever fires it sets how long and how strong it is.</summary>
public class Bullet1056 : BulletBase
{
    private const float DegreesPerFrame = 5;

    private float range;
    private SceneObject? lineModel;
    private BeamLine? line;

    public void InitData(float range, float hitRatio)
    {
        this.range = range;
        mBulletTransmit?.SetAttack((long)((m_Entity?.m_EntityData.GetAttackBase() ?? 0) * hitRatio));
        CheckBulletLength();
    }

    protected override void OnSetBulletModels()
    {
        if (lineModel != mBulletModel)
        {
            lineModel = mBulletModel;
            line = new(mBulletModel!);
        }
    }

    protected override void OnInit()
    {
        base.OnInit();
        range = 0;
        CheckBulletLength();
        line?.Hide();
    }

    protected override void OnUpdate(float interpolation)
    {
        bulletAngle += DegreesPerFrame * PassedFrames;
        UpdateMoveDirection();
        CheckBulletLength();
    }

    protected override void OnDeInit()
    {
        base.OnDeInit();
        line?.Hide();
    }

    private void CheckBulletLength()
    {
        if (boxList is [var box, ..])
        {
            box.Center = box.Center with { Z = range / 2 };
            box.Size = box.Size with { Z = range };
        }

        if (range > 0)
            line?.Draw(Transform.Position, Transform.Position + moveDirection * range);
    }
}

/// <summary>A line that fades. It begins to hurt a moment after it has appeared.</summary>
public class Bullet1069 : BulletBase
{
    [IdOf("Curve_curve", Use = "opacity")] private const int FadeCurve = 100024;
    private const float HarmlessFraction = 0.2f;

    private float startTime;
    private Figure? figure;

    /// <summary>Seconds until it has faded.</summary>
    public float time { get; set; } = 1;

    protected override void OnInit()
    {
        base.OnInit();
        startTime = Updater.AliveTime;
        figure = mBulletModel?.GetComponentInParent<Figure>();
        BoxEnable(false);
        mSeqPool.Get().Wait(time * HarmlessFraction).Call(() => BoxEnable(true));
    }

    protected override void OnUpdate(float interpolation)
    {
        var progress = (Updater.AliveTime - startTime) / time;
        figure?.Alpha = LocalModelManager.Instance.Curve_curve.GetCurve(FadeCurve)?.Evaluate(progress) ?? 1;
    }
}

/// <summary>A beam that reaches as far as the next wall.</summary>
public class Bullet3035 : BulletBase
{
    /// <summary>The length for which the recipe of its fire is made.</summary>
    private const float ModelLength = 13;

    protected override void OnInit()
    {
        base.OnInit();
        RayCastManager.CastMinDistance(Transform.Position, bulletAngle, m_Data?.bThroughWall == true, out var length);
        if (boxList is [var box, ..])
        {
            box.Center = box.Center with { Z = length / 2 };
            box.Size = box.Size with { Z = length };
        }

        if (childMesh is not null)
            childMesh.LocalScale = new(1, 1, length);
        mBulletModel?.GetOrAddComponent<BulletBombDodge_effect>().SetScale(length / ModelLength);
    }
}
