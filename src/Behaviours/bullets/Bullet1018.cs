/*
 * When the shell is de-initialised it shows a mark and starts a timer, which later creates a
 * second bullet as the dangerous ground.
 */
namespace Game.Battle;

/// <summary>A shell: where it comes down a mark warns, and two seconds later the ground there is dangerous.</summary>
public class Bullet1018 : BulletBase
{
    private const float Beside = 1.5f, Warned = 2;
    private const int Mark = 3500028, Ground = 1019;

    public override void SetTarget(EntityBase? entity, int size = 1)
    {
        base.SetTarget(entity, size);
        // A distance of 8 becomes anything from 6.5 to 9.5.
        PosFromStart2Target += GameRandom.Range(-Beside, Beside);
    }

    protected virtual void CreateWaring()
    {
        // Kept in locals because the timer runs after the shell has ended.
        var (place, shooter) = (Transform.Position with { Y = 0 }, m_Entity);
        GameLogic.PlayEffect(Mark, place);
        Tweens.After(Warned, () =>
        {
            // A shooter that dies during the warning leaves no dangerous ground.
            if (shooter.Exists() && !shooter.GetIsDead())
                CreateGround(shooter, place);
        }).RealTime();
    }

    protected virtual void CreateGround(EntityBase shooter, System.Numerics.Vector3 position) =>
        GameLogic.Release.Bullet.CreateBullet(shooter, shooter.m_Data?.GetWeaponID(0, Ground) ?? Ground, position, 0);

    protected override void OnDeInit()
    {
        if (!GameLogic.IsBulletRecycle)
            CreateWaring();
        base.OnDeInit();
    }
}
