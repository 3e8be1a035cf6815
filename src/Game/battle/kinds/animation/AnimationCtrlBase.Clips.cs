// SOON: the bodies
#pragma warning disable CS9113, CS0067, CS8618
namespace Game.Battle;
public abstract partial class AnimationCtrlBase
{
    /// <summary>The clip that was played last.</summary>
    public string CurRealPlayAnimationName { get; private set; } = default !;

    public string GetCurRealPlayAnimationName() => throw new System.NotImplementedException();
    /// <summary>Gives a state another clip; an empty name gives it back its own.</summary>
    public void SetAnimationValue(string? name, string? value) => throw new System.NotImplementedException();
    /// <summary>Takes the clip away: the state cannot be entered any more.</summary>
    public void SetAnimationClear(string name) => throw new System.NotImplementedException();
    public string GetAnimationValue(string name) => throw new System.NotImplementedException();
    public bool HaveAnimation(string name) => throw new System.NotImplementedException();
    /// <summary>Seconds that a state lasts; 1 when there is nothing to measure.</summary>
    public float GetAnimationTime(string name) => throw new System.NotImplementedException();
    public float GetAnimationSpeed(string name) => throw new System.NotImplementedException();
    public void SetAnimationRevert(string name, bool revert) => throw new System.NotImplementedException();
    public bool GetAnimationRevert(string name) => throw new System.NotImplementedException();
    public void Animation_Play(string animation) => throw new System.NotImplementedException();
    public void Animation_CrossFade(string animation, float fadeLength) => throw new System.NotImplementedException();
    public void UpdateAnimationSpeed(string name, float speed) => throw new System.NotImplementedException();
    public void UpdateAnimationSpeedAttr(string name, float speed) => throw new System.NotImplementedException();
    public void UpdateSpeedOut(float speed) => throw new System.NotImplementedException();
    public void InitWeaponSpeed(float speed) => throw new System.NotImplementedException();
    /// <summary>Changes the speed of attacks by a part of it; the opposite change takes it back.</summary>
    public void UpdateWeaponSpeed(float speed) => throw new System.NotImplementedException();
    public void SetAllSpeed(float speed) => throw new System.NotImplementedException();
    /// <summary>Hands the speed of a state to its clip; it counts from the next entry on.</summary>
    public void UpdateAnimationSpeed(string name) => throw new System.NotImplementedException();
    /// <summary>How long a state lasts at its speed. One without a clip is over at once, and one at a standstill is not waited for.</summary>
    protected float PlayTime(AniClass state) => throw new System.NotImplementedException();
    /// <summary>Shows the clip of a state from its start.</summary>
    protected void PlayClip(AniClass state, float fade = 0) => throw new System.NotImplementedException();
}
