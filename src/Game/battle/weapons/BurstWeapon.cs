namespace Game.Battle;

/// <summary>Fires several salvos one after the other, each along the same angles.</summary>
public abstract class BurstWeapon(int salvos, float pause, params float[] angles) : WeaponBase
{
    private readonly Action?[] steps = new Action?[salvos];

    /// <param name="sound">Made with each salvo.</param>
    protected BurstWeapon(int salvos, float pause, int sound, float[] angles) : this(salvos, pause, angles) => Sound = sound;

    protected int Sound { get; }

    protected override void OnStartAttack()
    {
        for (var i = 0; i < steps.Length; i++)
        {
            action.AddActionDelegate(steps[i] ??= Step(i));
            action.AddActionWait(pause);
        }
    }

    private Action Step(int number) => () => Salvo(number);

    protected virtual void Salvo(int number)
    {
        PlaySound(Sound);
        foreach (var angle in angles)
            CreateBulletOverride(angle);
    }
}
