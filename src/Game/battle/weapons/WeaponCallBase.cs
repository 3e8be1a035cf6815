namespace Game.Battle;

/// <summary>Throws a bullet out of which a creature comes, to where the fighter wants it.</summary>
public abstract class WeaponCallBase : WeaponBase
{
    protected override void OnStartAttack()
    {
        if (CreateBulletOverride() is BulletCallBase call)
            call.SetEndPos(m_Entity.CallEndPos);
    }
}
