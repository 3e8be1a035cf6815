namespace Game.Battle;

/// <summary>Fires several salvos one after the other, each along the same angles.</summary>
public abstract class BurstWeapon(int salvos, float pause, params float[] angles) : WeaponBase
{
    private readonly Action?[] steps = new Action?[salvos];

    protected int Salvos => steps.Length;

    protected float Pause => pause;

    /// <param name="sound">Made with each salvo.</param>
    protected BurstWeapon(int salvos, float pause, [IdOf("Sound_sound")] int sound, float[] angles)
        : this(salvos, pause, angles) => Sound = sound;

    [IdOf("Sound_sound")] protected int Sound { get; }

    /// <summary>Whether the next attack waits after the last salvo, too.</summary>
    protected virtual bool RestsAtEnd => true;

    protected override void OnStartAttack()
    {
        for (var i = 0; i < steps.Length; i++)
        {
            action.AddActionDelegate(Step(i));
            if (pause > 0 && (RestsAtEnd || i < steps.Length - 1))
                action.AddActionWait(pause);
        }
    }

    /// <summary>One of the salvos, to be called in its turn.</summary>
    protected Action Step(int number) => steps[number] ??= () => Salvo(number);

    protected virtual void Salvo(int number)
    {
        PlaySound(Sound);
        foreach (var angle in angles)
            CreateBulletOverride(angle);
    }
}

/// <summary>Keeps exact time: the first salvo comes at once, and a second attack fires beside the first.</summary>
public abstract class TimedBurst(int salvos, float pause, params float[] angles) : BurstWeapon(salvos, pause, angles)
{
    protected override void OnStartAttack()
    {
        var burst = mSeqPool.Get();
        for (var i = 0; i < Salvos; i++)
            burst.Call(Step(i)).Wait(Pause);
    }
}
