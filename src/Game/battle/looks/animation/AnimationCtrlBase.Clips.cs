namespace Game.Battle;

public abstract partial class AnimationCtrlBase
{
    /// <summary>The clip that was played last.</summary>
    public string CurRealPlayAnimationName { get; private set; } = "";

    public string GetCurRealPlayAnimationName() => CurRealPlayAnimationName;

    /// <summary>Gives a state another clip; an empty name gives it back its own.</summary>
    public void SetAnimationValue(string? name, string? value)
    {
        if (name is not null)
            this[name]?.SetClip(value);
    }

    /// <summary>Takes the clip of a state away, so that it cannot be entered any more.</summary>
    public void SetAnimationClear(string name)
    {
        if (this[name] is { } state)
            state.value = "";
    }

    public string GetAnimationValue(string name) => this[name]?.value ?? "";

    public bool HaveAnimation(string name) => this[name] is { } state && ani?.Has(state.value) == true;

    /// <summary>Seconds that a state lasts; 1 when there is nothing to measure.</summary>
    public float GetAnimationTime(string name) => HaveAnimation(name) ? PlaySeconds(this[name]!) : 1;

    public float GetAnimationSpeed(string name) => ani is not null && this[name] is { } state ? state.Speed : 1;

    public void SetAnimationRevert(string name, bool revert)
    {
        if (this[name] is { } state)
            state.revert = revert;
    }

    [ForScripts]
    public bool GetAnimationRevert(string name) => this[name]?.revert == true;

    public void Animation_Play(string animation) => Animation_CrossFade(animation, fadeLength: 0);

    public void Animation_CrossFade(string animation, float fadeLength)
    {
        if (ani is null)
            return;
        ani.CrossFade(animation, fadeLength);
        CurRealPlayAnimationName = animation;
    }

    public void UpdateAnimationSpeed(string name, float speed) => this[name]?.UpdateSpeedIn(speed);

    public void UpdateAnimationSpeedAttr(string name, float speed) => this[name]?.UpdateSpeedInAttr(speed);

    [ForScripts]
    public void UpdateSpeedOut(float speed)
    {
        this[AttackPrev]!.UpdateSpeedOut(speed);
        this[AttackEnd]!.UpdateSpeedOut(speed);
    }

    public void InitWeaponSpeed(float speed)
    {
        this[AttackPrev]!.UpdateSpeedWeapon(speed);
        this[AttackEnd]!.UpdateSpeedWeapon(speed);
    }

    /// <summary>Changes the speed of attacks by a fraction. The opposite fraction undoes that.</summary>
    public void UpdateWeaponSpeed(float speed) => InitWeaponSpeed(speed < 0 ? 1 + speed : 1 / (1 - speed));

    public void SetAllSpeed(float speed)
    {
        foreach (var state in states)
            state.UpdateSpeedIn(speed);
        UpdateWeaponSpeed(speed);
    }

    /// <summary>Sets the speed of a state's clip.</summary>
    public void UpdateAnimationSpeed(string name)
    {
        if (this[name] is not { } state || ani?[state.value] is not { } clip)
            return;
        if (float.IsFinite(state.Speed))
            clip.Speed = state.revert ? -state.Speed : state.Speed;
        else
            Debug.LogErrorFormat("name:{0},ani:{1},speed:{2}", m_Entity.SceneObject.Name, name, state.Speed);
    }

    /// <summary>
    /// How long a state lasts at its speed. One without a clip is over at once, and one at a standstill is not waited for.
    /// </summary>
    protected float PlaySeconds(AniClass state)
    {
        var length = ani?.Length(state.value) ?? 0;
        return length > 0 && state.Speed > 0 ? length / state.Speed : 0;
    }

    /// <summary>Shows the clip of a state from its start.</summary>
    protected void PlayClip(AniClass state, float fade = 0)
    {
        if (ani?[state.value] is not { } clip)
        {
            Debug.LogErrorOnce($"Character {m_Entity.GetCurCharID()} has no clip '{state.value}'.");
            return;
        }

        UpdateAnimationSpeed(state.name);
        if (ani.IsPlaying(state.value) && clip.Wrap != Engine.Models.Wrap.Loop)
            ani.Stop();
        Animation_CrossFade(state.value, fade);
    }
}
