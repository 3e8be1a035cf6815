using System.Numerics;

namespace Game.Battle;

/// <summary>A bullet that is thrown in an arc.</summary>
/// <param name="minDistance">How far that of an enemy flies at least.</param>
/// <param name="maxOffset">How far before or behind its target that of an enemy may come down.</param>
/// <param name="height">How high it rises.</param>
public abstract class LobBullet(float minDistance, float maxOffset = 0, float height = 2) : BulletBase
{
    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, size);
        if (!IsOfHeroSide)
            PosFromStart2Target = Math.Max(minDistance, PosFromStart2Target + GameRandom.Range(-maxOffset, maxOffset));
    }

    protected override void AwakeInit() => Parabola_MaxHeight = height;
}

public class Bullet1002() : LobBullet(minDistance: 8, height: 3);

/// <summary>Spins, gets faster, and hits only where it comes down.</summary>
public class Bullet1003() : LobBullet(minDistance: 3, height: 4)
{
    private const float DegreesPerFrame = 20, SpeedGain = 0.1f;

    protected override bool bFlyCantHit => true;

    public override void UpdateProcess(float interpolation)
    {
        base.UpdateProcess(interpolation);
        if (childMesh is null)
            return;
        childMesh.LocalEulerAngles = new(0, 0, childMesh.LocalEulerAngles.Z + DegreesPerFrame * PassedFrames);
        SpinPicture(DegreesPerFrame * PassedFrames);
    }

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        if (Speed > 0)
            mSpeedRatio += SpeedGain * PassedFrames / Speed;
    }

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        Transform.Position = Transform.Position with { Y = 0 };
    }
}

public class Bullet1008() : LobBullet(minDistance: 8, maxOffset: 3);

public class Bullet1009 : Bullet1003;

public class Bullet5005() : LobBullet(minDistance: 0.01f, maxOffset: 5);

public class Bullet5006 : Bullet5005;

public class Bullet5007 : Bullet5005;

public class Bullet5025 : Bullet5005;

public class Bullet5027 : Bullet5005;

/// <summary>Is thrown with random speed, height, distance and size.</summary>
public class Bullet1046 : BulletBase
{
    protected override void OnInit()
    {
        base.OnInit();
        Speed *= GameLogic.Random(0.5f, 1.2f);
        Parabola_MaxHeight = GameLogic.Random(3f, 8f);
        PosFromStart2Target = GameLogic.Random(3f, 7f);
        var size = GameLogic.Random(0.6f, 1f);
        Transform.LocalScale = new(size);
        mTrailCtrl?.UpdateTrailWidthScale(size);
    }
}

/// <summary>Comes down somewhere near the nearest enemy.</summary>
public class Bullet1047 : BulletBase
{
    private const float SpreadDistance = 3;

    protected override void OnInit()
    {
        base.OnInit();
        Speed *= GameLogic.Random(1, 1.5f);
        Parabola_MaxHeight = GameLogic.Random(2f, 5f);
        var distance = GameLogic.Random(-SpreadDistance, SpreadDistance);
        if (m_Entity.Exists() && GameLogic.FindTarget(m_Entity, sameTeam: false) is { } enemy)
            distance += Vector3.Distance(enemy.position, m_Entity.position);
        PosFromStart2Target = Math.Max(0.01f, distance);
    }
}

/// <summary>While it flies, a mark on the ground shows where it will land.</summary>
public class Bullet1224 : BulletBase
{
    private const int MarkEffect = 3500014;
    private const float MarkSize = 4, MarkFadeSeconds = 0.1f;

    private SceneObject? shownMark;

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, size: 0);
        if (entity.Exists())
            shownMark = WarningMark.Show(shownMark, TargetPosition, MarkSize, playSound: true, MarkEffect, growSeconds: 0, onLoaded: null);
    }

    protected override void AwakeInit() => bFlyRotate = false;

    protected override void OnDeInit()
    {
        base.OnDeInit();
        GameLogic.EffectAutoDestroy(shownMark, MarkFadeSeconds);
        shownMark = null;
    }
}

/// <summary>Draws some free places, and flies as far as the farthest of them is.</summary>
public class Bullet9003006 : BulletBase
{
    private const int DrawCount = 20;

    private Vector3 startPosition;

    [ForScripts]
    public void SetStartPos(Vector3 position) => startPosition = position;

    protected override void OnInit()
    {
        base.OnInit();
        var farthestDistance = 0f;
        for (var i = 0; i < DrawCount; i++)
            farthestDistance = Math.Max(farthestDistance,
                Vector3.Distance(startPosition, GameLogic.Release.MapCreatorCtrl.RandomPosition()));
        SetPosFromTarget(farthestDistance);
    }
}

/// <summary>Tumbles while it falls.</summary>
public class Bullet1007700() : LobBullet(minDistance: 0.01f, height: 5)
{
    private const float MinDegreesPerFrame = 10, MaxDegreesPerFrame = 30;

    protected override void OnUpdate(float interpolation)
    {
        base.OnUpdate(interpolation);
        if (childMesh is null)
            return;
        var axis = new Vector3(GameRandom.Range(0, 2), GameRandom.Range(0, 2), 0);
        childMesh.LocalEulerAngles += axis * (GameRandom.Range(MinDegreesPerFrame, MaxDegreesPerFrame) * PassedFrames);
    }
}

/// <summary>Hits only where it comes down.</summary>
public class Bullet6404 : Bullet1224
{
    protected override bool bFlyCantHit => true;
}
