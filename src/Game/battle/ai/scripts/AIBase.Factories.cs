using System.Numerics;

namespace Game.Battle;

// The steps of which scripts are made. Times are in milliseconds.
public abstract partial class AIBase
{
    protected ActionWait GetActionWait(string name, int waitTime) =>
        new() { name = name, m_Entity = m_Entity, waitTime = waitTime / 1000f };

    /// <summary>Waits only the first time, and not when the script begins again.</summary>
    protected ActionWaitNew GetActionWaitNew(string name, int waitTime) =>
        new() { name = name, m_Entity = m_Entity, waitTime = waitTime / 1000f };

    protected ActionWaitRandom GetActionWaitRandom(string name, int min, int max) =>
        new() { name = name, m_Entity = m_Entity, min = min, max = max };

    protected static ActionDelegate GetActionDelegate(Action action) => new() { action = action };

    protected ActionSequence GetActionWaitDelegate(int time, Action action) => new(GetActionWait("", time), GetActionDelegate(action));

    protected ActionRotate GetActionRotate(float angle) => new() { m_Entity = m_Entity, angle = angle };

    protected ActionRotateToEntity GetActionRotateToEntity(EntityBase? target) => new() { m_Entity = m_Entity, target = target };

    protected ActionRotateToPos GetActionRotateToPos(Vector3 position) => new() { m_Entity = m_Entity, pos = position };

    protected ActionDelegate GetActionRemoveMove() => GetActionDelegate(RemoveMove);

    protected bool GetIsAlive() => m_Entity.IsAlive();

    protected bool GetHaveHatred() => m_Entity.m_HatredTarget is not null;

    /// <summary>Draws a number, and returns whether it is below the given one.</summary>
    protected static bool GetRatioIntResult(int compareValue, int min = 0, int max = 100) => GameRandom.Range(min, max) < compareValue;

    protected void ClearLastBullet()
    {
        if (m_Entity.Exists())
            m_Entity.m_EntityData?.ClearLastBullet();
    }
}
