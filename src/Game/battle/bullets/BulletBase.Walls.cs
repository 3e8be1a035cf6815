using Game.App;
using Qel.Util;

namespace Game.Battle;

/// <summary>What happens to a bullet at a wall.</summary>
public partial class BulletBase
{
    /// <summary>A bullet that could bounce more often than this ends at the next wall when its shooter has fallen.</summary>
    private const int MaxBouncesOfFallen = 3;

    private Action<Collider>? hitWallHandler;
    private int reboundWallCount;
    private int reboundWallMaxCount;

    /// <summary>The last wall that the bullet has bounced off. It does not bounce off the same wall twice in a row.</summary>
    private SceneObject? lastWall;

    /// <summary>The last wall whose sound was played.</summary>
    private SceneObject? heardWall;

    /// <summary>Whether no wall stops the bullet: lobs, and bullets that live for a while, fly on.</summary>
    private bool PassesWalls => BallisiicType == Lob || m_Data is not { bCache: false };

    /// <summary>Stops the bullet at a wall.</summary>
    protected void HitWall(Collider other)
    {
        if (!bMoveEnable || PassesWalls)
            return;
        bMoveEnable = false;
        StepOutOfWall();
        ShowDeadEffect();
        if (m_Entity?.m_AttackCtrl is HeroAttackControl hero)
            hero.ShowBlockedShot(Transform.Position);
        OnHitWall();
        DeInitDelay(m_Data!.DeadDelay);
    }

    protected virtual void OnHitWall()
    {
    }

    protected virtual void OnExcuteReboundWall()
    {
    }

    protected void PlayHitWallSound() => PlaySound(m_Data?.HitWallSoundID);

    /// <summary>
    /// Puts the bullet back in front of the wall. Slow bullets, which are not tested in each frame, can already be inside it, where all
    /// that comes out of them would end at once.
    /// </summary>
    private void StepOutOfWall()
    {
        const float Gap = 0.02f;
        if (hitDepth > -Gap)
            Transform.Position -= moveDirection * (hitDepth + Gap);
    }

    private static bool IsWall(Collider other) => other.SceneObject.Layer is LayerManager.Bullet2Map or LayerManager.MapOutWall;

    private void MeetWall(Collider other)
    {
        // What has landed lies there, whatever it touches.
        if (m_Data?.bThroughWall == true || !bMoveEnable)
            return;
        if (mBulletTransmit?.ReboundWall.Enable == true)
            ExecuteReboundWall(other);
        else
            StopAtWall(other);
    }

    private void StopAtWall(Collider other)
    {
        // Who halts at a wall touches it for a while, but the wall is heard only once.
        if (!PassesWalls && other.SceneObject != heardWall)
            PlayHitWallSound();
        heardWall = other.SceneObject;
        HitWallAction?.Invoke(other);
    }

    private void ExecuteReboundWall(Collider other)
    {
        if (other.SceneObject == lastWall)
            return;
        var mayBounce = m_Entity.IsAlive() ? reboundWallCount > 0 : reboundWallCount is > 0 and <= MaxBouncesOfFallen;
        if (!mayBounce)
        {
            StopAtWall(other);
            return;
        }

        if (m_Entity?.IsSelf == true)
            currentHitRatio *= GameConfig.GetReboundHit();
        if (reboundWallCount == reboundWallMaxCount)
            Speed *= GameConfig.GetReboundSpeed();
        reboundWallCount--;
        mHitList.Clear();
        lastWall = other.SceneObject;
        var sphere = sphereList.Count > 0 ? sphereList[0] : null;
        bulletAngle = Utils.ExcuteReboundWallSkill(bulletAngle, Transform.Position, sphere, other);
        if (BallisiicType == StraightByRay)
            Transform.Position = raycastPoint;
        hasRebounded = true;
        UpdateMoveDirection();
        OnExcuteReboundWall();
    }
}
