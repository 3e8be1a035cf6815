using System.Numerics;

namespace Game.Battle;

// The steps of which scripts are made. Times are in milliseconds.
public abstract partial class AIBase
{
    protected ActionWait GetActionWait(string name, int milliseconds) =>
        new() { name = name, m_Entity = m_Entity, waitTime = milliseconds / 1000f };

    /// <summary>Waits only the first time, and not when the script begins again.</summary>
    protected ActionWaitNew GetActionWaitNew(string name, int milliseconds) =>
        new() { name = name, m_Entity = m_Entity, waitTime = milliseconds / 1000f };

    protected ActionWaitRandom GetActionWaitRandom(string name, int minMs, int maxMs) =>
        new() { name = name, m_Entity = m_Entity, min = minMs, max = maxMs };

    protected static ActionDelegate GetActionDelegate(Action action) => new() { action = action };

    protected ActionSequence GetActionWaitDelegate(int milliseconds, Action action) =>
        new(GetActionWait("", milliseconds), GetActionDelegate(action));

    protected ActionRotate GetActionRotate(float angle) => new() { m_Entity = m_Entity, angle = angle };

    protected ActionRotateToEntity GetActionRotateToEntity(EntityBase? target) => new() { m_Entity = m_Entity, target = target };

    protected ActionRotateToPos GetActionRotateToPos(Vector3 position) => new() { m_Entity = m_Entity, pos = position };

    protected ActionDelegate GetActionRemoveMove() => GetActionDelegate(RemoveMove);

    protected bool GetIsAlive() => m_Entity.IsAlive();

    protected bool GetHaveHatred() => m_Entity.m_HatredTarget is not null;

    /// <summary>Draws a number, and returns whether it is below the given one.</summary>
    protected static bool GetRatioIntResult(int threshold, int min = 0, int max = 100) => GameRandom.Range(min, max) < threshold;

    protected void ClearLastBullet()
    {
        if (m_Entity.Exists())
            m_Entity.m_EntityData?.ClearLastBullet();
    }
}
