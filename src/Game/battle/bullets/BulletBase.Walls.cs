using Game.App;
using Qel.Util;

namespace Game.Battle;

/// <summary>Bullets at walls.</summary>
public partial class BulletBase
{
    private Action<Collider>? hitWall;
    private int reboundWallCount, reboundWallMaxCount;

    /// <summary>The wall from which it came last: it does not bounce off the same one twice in a row.</summary>
    private SceneObject? mHitWall;

    /// <summary>It stops at a wall. Lobs and what lives for a while fly on.</summary>
    protected void HitWall(Collider o)
    {
        if (!bMoveEnable || m_Data is not { bCache: false } || BallisiicType == 2)
            return;
        bMoveEnable = false;
        ShowDeadEffect();
        OnHitWall();
        DeInitDelay(m_Data.DeadDelay);
    }

    protected virtual void OnHitWall()
    {
    }

    protected virtual void OnExcuteReboundWall()
    {
    }

    protected void PlayHitWallSound() => PlaySound(m_Data?.HitWallSoundID);

    private void MeetWall(Collider o)
    {
        if (m_Data?.bThroughWall == true)
            return;
        if (mBulletTransmit?.ReboundWall.Enable == true)
            ExecuteReboundWall(o);
        else
            StopAtWall(o);
    }

    private void StopAtWall(Collider o)
    {
        PlayHitWallSound();
        HitWallAction?.Invoke(o);
    }

    private void ExecuteReboundWall(Collider o)
    {
        if (o.SceneObject == mHitWall)
            return;
        if (reboundWallCount <= 0)
        {
            StopAtWall(o);
            return;
        }

        if (m_Entity?.IsSelf == true)
            currentHitRatio *= GameConfig.GetReboundHit();
        if (reboundWallCount == reboundWallMaxCount)
            Speed *= GameConfig.GetReboundSpeed();
        reboundWallCount--;
        mHitList.Clear();
        mHitWall = o.SceneObject;
        bulletAngle = Utils.ExcuteReboundWallSkill(bulletAngle, Transform.Position, sphereList.Count > 0 ? sphereList[0] : null, o);
        if (BallisiicType == 1)
            Transform.Position = raycastPoint;
        executeReboundWall = true;
        UpdateMoveDirection();
        OnExcuteReboundWall();
    }
}
