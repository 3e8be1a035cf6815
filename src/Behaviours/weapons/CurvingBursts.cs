namespace Game.Battle;

/// <summary>Salvos of bullets that swing out to one side or the other on their way.</summary>
public abstract class CurvingBurst(int count) : BurstWeapon(count, 0.15f)
{
    [IdOf("Curve_curve", Use = "aside")] private const int ToOneSide = 100011, ToTheOther = 100012;

    private static readonly object[] first = [ToOneSide], second = [ToTheOther];

    protected override bool RestsAtEnd => false;

    /// <param name="isSecond">Which of the two curves it follows.</param>
    protected void Shoot(float angle, bool isSecond) => CreateBulletOverride(angle)?.SetArgs(isSecond ? second : first);
}

/// <summary>Pairs that part and meet again; its fighter needs long to recover.</summary>
public class Weapon5047() : CurvingBurst(4)
{
    private const float Slower = 0.5f;

    protected override void OnInstall() => m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.AttackEnd, -Slower);

    protected override void OnUnInstall() => m_Entity.mAniCtrlBase?.UpdateAnimationSpeed(AnimationCtrlBase.AttackEnd, Slower);

    protected override void Salvo(int number)
    {
        foreach (var angle in (ReadOnlySpan<float>)[0, 60, -60])
        {
            Shoot(angle, false);
            Shoot(angle, true);
        }
    }
}

/// <summary>Fans that swing to the sides by turns.</summary>
public class Weapon5049() : CurvingBurst(2)
{
    protected override void Salvo(int number)
    {
        foreach (var angle in (ReadOnlySpan<float>)[-45, -15, 15, 45])
            Shoot(angle, number % 2 == 1);
    }
}
