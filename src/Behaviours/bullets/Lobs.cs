namespace Game.Battle;

/// <summary>Thrown bullets that fly at least so far, and come down so far beside their target.</summary>
public abstract class LobBullet(float least, float beside = 0, float height = 2) : BulletBase
{
    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, size);
        PosFromStart2Target = Math.Max(least, PosFromStart2Target + GameRandom.Range(-beside, beside));
    }

    protected override void AwakeInit() => Parabola_MaxHeight = height;
}

public class Bullet1002() : LobBullet(8, height: 3);

/// <summary>Spins, gets faster, and hits only where it comes down.</summary>
public class Bullet1003() : LobBullet(3, height: 4)
{
    private const float Spin = 20, Gain = 0.1f;

    protected override bool bFlyCantHit => true;

    public override void UpdateProcess(float m_fInterpolation)
    {
        base.UpdateProcess(m_fInterpolation);
        if (childMesh is not null)
            childMesh.LocalEulerAngles = new(0, 0, childMesh.LocalEulerAngles.Z + Spin * Frames);
    }

    protected override void OnUpdate(float m_fInterpolation)
    {
        base.OnUpdate(m_fInterpolation);
        if (Speed > 0)
            mSpeedRatio += Gain * Frames / Speed;
    }

    protected override void OnOverDistance()
    {
        base.OnOverDistance();
        Transform.Position = Transform.Position with { Y = 0 };
    }
}

public class Bullet1008() : LobBullet(8, beside: 3);

public class Bullet1009 : Bullet1003;

public class Bullet5005() : LobBullet(0.01f, beside: 5);

public class Bullet5006 : Bullet5005;

public class Bullet5007 : Bullet5005;

public class Bullet5025 : Bullet5005;

public class Bullet5027 : Bullet5005;
