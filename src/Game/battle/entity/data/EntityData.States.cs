using Qel.Util;

namespace Game.Battle;

/// <summary>What a fighter suffers or enjoys for a while: stunned, afraid, confused, out of reach.</summary>
public sealed partial class EntityData
{
    private const float SecondsBetweenTraps = 0.5f;

    private float dizzyTime, trapHitTime, hittedSoundTime;
    private int disorderCount;

    public int InvincibleCount { get; private set; }

    public int DizzyCount { get; private set; }

    public int FearCount { get; private set; }

    public int InfirmityCount { get; private set; }

    public int GodSpearCount { get; private set; }

    public bool IsDisorder { get; private set; }

    public int NotGainOblation { get; private set; }

    public int IsHideGodDoor { get; private set; }

    public int MissHP_Count { get; private set; }

    public int IceCount { get; private set; }

    public void Modify_Invincible(bool value) => InvincibleCount += value ? 1 : -1;

    public bool GetInvincible() => InvincibleCount > 0;

    public void Modify_FearCount(int count) => FearCount += count;

    public bool GetIsFear() => FearCount > 0;

    public bool GetIsInfirmity() => InfirmityCount > 0;

    public bool GetIsGodSpear() => GodSpearCount > 0;

    public void Modify_DisorderCount(int count) => disorderCount += count;

    public bool GetIsDisorder() => (IsDisorder || disorderCount > 0) && !m_Entity.GetImmuneDisorder();

    public bool GetIsNotGainOblation() => NotGainOblation > 0;

    public bool GetIsHideGodDoor() => IsHideGodDoor > 0;

    public void Modify_MissHP(bool value)
    {
        MissHP_Count += value ? 1 : -1;
        m_Entity.ShowHP(MissHP_Count < 1);
    }

    public void AddIceCount() => IceCount++;

    public void ReduceIceCount() => IceCount = Math.Max(0, IceCount - 1);

    public int GetIceCount() => IceCount;

    public bool IsDizzy() => DizzyCount > 0;

    /// <summary>Whether the fighter may be stunned now. Ask only to stun it: a yes begins the pause until the next stun.</summary>
    public bool GetCanDizzy() => TryTakeTurn(ref dizzyTime, attribute.Monster_DizzyDelay.Value, includesEnd: true);

    /// <summary>Called for each stun that begins (1) and ends (-1); the first and the last of them show.</summary>
    public void UpdateDizzy(int count)
    {
        var countBefore = DizzyCount;
        DizzyCount += count;
        if (countBefore == 0 && count == 1 && m_Entity.Exists() && m_Entity.m_AniCtrl is { } clips)
        {
            clips.SendEvent(m_Entity.IsSelf ? AnimationCtrlBase.Idle : AnimationCtrlBase.Dizzy, force: true, playSound: true);
            m_Entity.OnDizzy?.Invoke(true);
        }
        else if (countBefore == 1 && count == -1 && m_Entity.Exists() && m_Entity.mAniCtrlBase is { } control)
        {
            if (m_Entity.IsSelf)
                GameLogic.Self?.m_MoveCtrl?.OnMoveEnd();
            control.DizzyEnd();
            m_Entity.OnDizzy?.Invoke(false);
        }
    }

    /// <summary>Whether a trap may hurt the fighter now; a yes begins the pause until the next hit.</summary>
    public bool GetCanTrapHit() => TryTakeTurn(ref trapHitTime, SecondsBetweenTraps);

    /// <summary>Whether the pause since the last time is over. If it is, a new pause begins now.</summary>
    /// <param name="includesEnd">Whether a pause that ends at this very moment counts as over.</param>
    private static bool TryTakeTurn(ref float lastTime, float pause, bool includesEnd = false)
    {
        var passed = Updater.AliveTime - lastTime;
        if (passed < pause || (passed == pause && !includesEnd))
            return false;
        lastTime = Updater.AliveTime;
        return true;
    }
}
