namespace Game.Battle;

/// <summary>Fires one bullet in each of its directions, all at once.</summary>
public abstract class FanWeapon(params float[] angles) : WeaponBase
{
    /// <param name="sound">The sound of each volley.</param>
    protected FanWeapon([IdOf("Sound_sound")] int sound, float[] angles) : this(angles) => Sound = sound;

    [IdOf("Sound_sound")] protected int Sound { get; }

    public override ReadOnlySpan<float> Aims => angles;

    public override float AimTurn => TurnDegrees();

    protected override void OnStartAttack()
    {
        PlaySound(Sound);
        var turn = TurnDegrees();
        foreach (var angle in angles)
            Shoot(angle + turn);
    }

    /// <summary>By how much the whole fan is turned.</summary>
    protected virtual float TurnDegrees() => 0;

    protected virtual void Shoot(float angle) => CreateBulletOverride(angle);
}
