// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Qel.Util;

namespace Game.Battle;
/// <summary>What a fighter suffers or enjoys for a while: stunned, afraid, confused, out of reach.</summary>
public sealed partial class EntityData
{
    public int InvincibleCount { get; private set; } = default !;
    public int DizzyCount { get; private set; } = default !;
    public int FearCount { get; private set; } = default !;
    public int InfirmityCount { get; private set; } = default !;
    public int GodSpearCount { get; private set; } = default !;
    public bool IsDisorder { get; private set; } = default !;
    public int NotGainOblation { get; private set; } = default !;
    public int IsHideGodDoor { get; private set; } = default !;
    public int MissHP_Count { get; private set; } = default !;
    public int IceCount { get; private set; } = default !;

    public void Modify_Invincible(bool value) => throw new System.NotImplementedException();
    public bool GetInvincible() => throw new System.NotImplementedException();
    public void Modify_FearCount(int count) => throw new System.NotImplementedException();
    public bool GetIsFear() => throw new System.NotImplementedException();
    public bool GetIsInfirmity() => throw new System.NotImplementedException();
    public bool GetIsGodSpear() => throw new System.NotImplementedException();
    public bool GetIsDisorder() => throw new System.NotImplementedException();
    public bool GetIsNotGainOblation() => throw new System.NotImplementedException();
    public bool GetIsHideGodDoor() => throw new System.NotImplementedException();
    public void Modify_MissHP(bool value) => throw new System.NotImplementedException();
    public bool GetMissHP() => throw new System.NotImplementedException();
    public void AddIceCount() => throw new System.NotImplementedException();
    public void ReduceIceCount() => throw new System.NotImplementedException();
    public int GetIceCount() => throw new System.NotImplementedException();
    public bool IsDizzy() => throw new System.NotImplementedException();
    /// <summary>Whether it may be stunned now; yes counts as a stun, so that one does not follow the other without a break.</summary>
    public bool GetCanDizzy() => throw new System.NotImplementedException();
    /// <summary>Told of each stun that begins (1) and ends (-1); the first and the last of them show.</summary>
    public void UpdateDizzy(int count) => throw new System.NotImplementedException();
    /// <summary>Traps hit twice a second at most.</summary>
    public bool GetCanTrapHit() => throw new System.NotImplementedException();
    public bool GetPlayHittedSound() => throw new System.NotImplementedException();
}
