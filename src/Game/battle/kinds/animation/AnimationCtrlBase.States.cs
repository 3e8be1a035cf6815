// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using System.Numerics;
using Engine;
using Game.Services;

namespace Game.Battle;
/// <summary>What entering a state does, before its own hook runs.</summary>
public abstract partial class AnimationCtrlBase
{
    protected virtual void Event_WarningI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_AttackPrevI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_AttackEndI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_CallI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_SkillI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_jinengjieshouI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_ContinuousI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_SkillEndI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void AttackInterrupt() => throw new System.NotImplementedException();
    protected virtual void Event_DizzyI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_DeadI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_IdleI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_RunI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_ReloadI(AniClass state) => throw new System.NotImplementedException();
    protected virtual void Event_HittedZI(AniClass state) => throw new System.NotImplementedException();
    public void SendEventSound(string aniName) => throw new System.NotImplementedException();
    public void StopEventSound(string aniName) => throw new System.NotImplementedException();
}
