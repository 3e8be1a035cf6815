// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;

namespace Game.Battle;
/// <summary>Plays the clip of each state and does what comes at its end: the shot, the way back to walking or standing.</summary>
public class AnimationCtrlHero : AnimationCtrlBase
{
    public void OnAttackEnd() => throw new System.NotImplementedException();
    protected override void Event_AttackPrevI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_AttackEndI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_CallI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_SkillI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_SkillEndI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_jinengjieshouI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_WarningI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_ContinuousI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_DizzyI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_DeadI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_IdleI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_RunI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_HittedZI(AniClass state) => throw new System.NotImplementedException();
    protected override void Event_ReloadI(AniClass state) => throw new System.NotImplementedException();
    /// <summary>Who reloads may walk meanwhile.</summary>
    protected override void OnTick() => throw new System.NotImplementedException();
    protected override void AttackInterrupt() => throw new System.NotImplementedException();
}

public sealed class AnimationCtrlMonster : AnimationCtrlHero;
public sealed class AnimationCtrlBoss : AnimationCtrlHero;
