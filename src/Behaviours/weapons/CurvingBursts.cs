namespace Game.Battle;

/// <summary>Salvos of bullets that swing out to one side or the other on their way.</summary>
public abstract class CurvingBurst(int count, params float[] angles) : BurstWeapon(count, pause: 0.15f, angles)
{
    [IdOf("Curve_curve", Use = "aside")] private const int FirstCurve = 100011, SecondCurve = 100012;

    private static readonly object[] firstArgs = [FirstCurve], secondArgs = [SecondCurve];

    protected override bool HasPauseAtEnd => false;

    /// <param name="isSecond">Whether the bullet follows the second curve, which swings to the other side.</param>
    protected void Shoot(float angle, bool isSecond) => CreateBulletOverride(angle)?.SetArgs(isSecond ? secondArgs : firstArgs);
}

/// <summary>Fires pairs that part and meet again. Its fighter needs long to recover.</summary>
public class Weapon5047() : CurvingBurst(count: 4, 0, 60, -60)
{
    private const float EndSlowdown = 0.5f;

    protected override void OnInstall() => m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.AttackEnd, -EndSlowdown);

    protected override void OnUnInstall() => m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.AttackEnd, EndSlowdown);

    protected override void FireSalvo(int number)
    {
        foreach (var angle in Aims)
        {
            Shoot(angle, isSecond: false);
            Shoot(angle, isSecond: true);
        }
    }
}

/// <summary>Fires two fans, which swing to opposite sides.</summary>
public class Weapon5049() : CurvingBurst(count: 2, -45, -15, 15, 45)
{
    protected override void FireSalvo(int number)
    {
        foreach (var angle in Aims)
            Shoot(angle, number % 2 == 1);
    }
}
