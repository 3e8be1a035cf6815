namespace Game.Battle;

/// <summary>Fires several salvos one after the other, each in the same directions.</summary>
/// <param name="pause">Seconds between two salvos.</param>
public abstract class BurstWeapon(int salvoCount, float pause, params float[] angles) : WeaponBase
{
    /// <summary>After so many seconds at least, a salvo shows beforehand as the first one does.</summary>
    private const float LongPause = 0.5f;

    private readonly Action?[] steps = new Action?[salvoCount];

    protected int SalvoCount => steps.Length;

    protected float Pause => pause;

    /// <param name="sound">The sound of each salvo.</param>
    protected BurstWeapon(int salvoCount, float pause, [IdOf("Sound_sound")] int sound, float[] angles)
        : this(salvoCount, pause, angles) => Sound = sound;

    [IdOf("Sound_sound")] protected int Sound { get; }

    public override ReadOnlySpan<float> Aims => angles is [] ? base.Aims : angles;

    public override bool ShootsRows => pause < LongPause && SalvoCount > Aims.Length;

    public override bool HasShotsLeft => action.HasCallsLeft;

    /// <summary>Whether there is a pause after the last salvo too.</summary>
    protected virtual bool HasPauseAtEnd => true;

    protected override void OnStartAttack()
    {
        for (var i = 0; i < steps.Length; i++)
        {
            action.AddActionDelegate(Step(i));
            if (pause > 0 && (HasPauseAtEnd || i < steps.Length - 1))
                action.AddActionWait(pause);
        }
    }

    /// <summary>The action that fires one of the salvos.</summary>
    protected Action Step(int number) => steps[number] ??= () => FireAndShowNext(number);

    protected virtual void FireSalvo(int number)
    {
        PlaySound(Sound);
        foreach (var angle in angles)
            CreateBulletOverride(angle);
    }

    private void FireAndShowNext(int number)
    {
        FireSalvo(number);
        if (pause < LongPause)
            return;
        var signs = m_Entity.m_Body?.Aims;
        if (number < SalvoCount - 1)
            signs?.Show(this);
        else
            signs?.Hide();
    }
}

/// <summary>Fires its salvos at exact times. They do not queue, so the salvos of two attacks can overlap.</summary>
public abstract class TimedBurst(int salvoCount, float pause, params float[] angles) : BurstWeapon(salvoCount, pause, angles)
{
    protected override void OnStartAttack()
    {
        var burst = mSeqPool.Get();
        for (var i = 0; i < SalvoCount; i++)
            burst.Call(Step(i)).Wait(Pause);
    }
}
