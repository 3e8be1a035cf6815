// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
using Engine;
using Engine.Models;

namespace Game.Battle;
/// <summary>The way from a fighter to its <see cref = "AnimationCtrlBase"/>, which changes with its body. Without one, everything answers something harmless.</summary>
public class AnimatorBase
{
    public EntityBase m_Entity { get; private set; } = default !;

    /// <summary>Takes over the body that the fighter has now, and goes on with what it was at.</summary>
    public virtual void Init(EntityBase entity) => throw new System.NotImplementedException();
    public void DeInit(bool is_ign_sound) => throw new System.NotImplementedException();
    public void SendEvent(string eventName, bool force, bool playSound) => throw new System.NotImplementedException();
    public void ServerSendEvent(string eventName, bool force) => throw new System.NotImplementedException();
    public void SendEventSound(string eventName) => throw new System.NotImplementedException();
    public void Reborn() => throw new System.NotImplementedException();
    public bool HaveAnimation(string eventName) => throw new System.NotImplementedException();
    public float GetAnimationTime(string eventName) => throw new System.NotImplementedException();
    public string GetAnimationValue(string eventName) => throw new System.NotImplementedException();
    public string GetString(string name) => throw new System.NotImplementedException();
    public void SetString(string name, string? value) => throw new System.NotImplementedException();
    public void ClearString(string name) => throw new System.NotImplementedException();
    public void SetBool(string name, bool value) => throw new System.NotImplementedException();
    public void SetTouchMoveJoy(bool value) => throw new System.NotImplementedException();
    public string GetCurStateName() => throw new System.NotImplementedException();
    public string GetCurStateAnimationName() => throw new System.NotImplementedException();
    public string GetCurRealPlayAnimationName() => throw new System.NotImplementedException();
    public bool GetAnimatorIsPlaying(string name) => throw new System.NotImplementedException();
    public void DeadDown() => throw new System.NotImplementedException();
    public void StopAnimator() => throw new System.NotImplementedException();
}
