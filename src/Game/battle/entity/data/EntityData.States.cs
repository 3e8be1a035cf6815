using Qel.Util;

namespace Game.Battle;

/// <summary>States that a fighter has for a while, such as being stunned, afraid, confused or invincible.</summary>
public sealed partial class EntityData
{
    private const float SecondsBetweenTraps = 0.5f;

    private float lastDizzyTime, lastTrapHitTime, lastHitSoundTime;
    private int disorderCount, soakedCount;

    /// <summary>Whether an attribute has confused the fighter. Skills that do so are counted in disorderCount.</summary>
    public bool IsDisorder { get; private set; }

    // How many skills and buffs hold each state. A state lasts while its count is above 0.
    public int InvincibleCount { get; private set; }

    public int FearCount { get; private set; }

    public int InfirmityCount { get; private set; }

    public int GodSpearCount { get; private set; }

    public int NotGainOblation { get; private set; }

    public int IsHideGodDoor { get; private set; }

    public int MissHP_Count { get; private set; }

    public int IceCount { get; private set; }

    public int DizzyCount { get; private set; }

    public void Modify_Invincible(bool value) => InvincibleCount += value ? 1 : -1;

    public bool GetInvincible() => InvincibleCount > 0;

    public void Modify_FearCount(int change) => FearCount += change;

    public bool GetIsFear() => FearCount > 0;

    public void Modify_SoakedCount(int change) => soakedCount += change;

    /// <summary>Whether the fighter is weak: by an attribute, or soaked by at least one rain.</summary>
    public bool GetIsInfirmity() => InfirmityCount > 0 || soakedCount > 0;

    public bool GetIsGodSpear() => GodSpearCount > 0;

    public void Modify_DisorderCount(int change) => disorderCount += change;

    public bool GetIsDisorder() => (IsDisorder || disorderCount > 0) && !m_Entity.GetImmuneDisorder();

    public bool GetIsNotGainOblation() => NotGainOblation > 0;

    public bool GetIsHideGodDoor() => IsHideGodDoor > 0;

    public void Modify_MissHP(bool value)
    {
        MissHP_Count += value ? 1 : -1;
        m_Entity.ShowHP(true);
    }

    public void AddIceCount() => IceCount++;

    public void ReduceIceCount() => IceCount = Math.Max(0, IceCount - 1);

    public int GetIceCount() => IceCount;

    public bool IsDizzy() => DizzyCount > 0;

    /// <summary>Begins the pause until the next stun, if the fighter can be stunned now. Returns whether he can.</summary>
    public bool GetCanDizzy() => TryTakeTurn(ref lastDizzyTime, attribute.Monster_DizzyDelay.Value, includesEnd: true);

    /// <summary>Counts a stun that begins (1) or ends (-1). The fighter looks stunned from the first beginning to the last end.</summary>
    public void UpdateDizzy(int change)
    {
        var countBefore = DizzyCount;
        DizzyCount += change;
        if (!m_Entity.Exists())
            return;
        if (countBefore == 0 && change == 1)
            ShowDizzy();
        else if (countBefore == 1 && change == -1)
            EndDizzy();
    }

    /// <summary>Begins the pause until a trap can hurt the fighter again, if one can hurt it now. Returns whether it can.</summary>
    public bool GetCanTrapHit() => TryTakeTurn(ref lastTrapHitTime, SecondsBetweenTraps);

    private void ShowDizzy()
    {
        if (m_Entity.m_AniCtrl is not { } clips)
            return;
        clips.SendEvent(m_Entity.IsSelf ? AnimationCtrlBase.Idle : AnimationCtrlBase.Dizzy, force: true, playSound: true);
        m_Entity.OnDizzy?.Invoke(true);
    }

    private void EndDizzy()
    {
        if (m_Entity.mAniCtrlBase is not { } clips)
            return;
        if (m_Entity.IsSelf)
            GameLogic.Self?.m_MoveCtrl?.OnMoveEnd();
        clips.DizzyEnd();
        m_Entity.OnDizzy?.Invoke(false);
    }

    /// <summary>Begins a new pause, if the one since the last time is over. Returns whether it is.</summary>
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
