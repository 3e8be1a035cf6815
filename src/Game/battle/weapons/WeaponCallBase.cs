namespace Game.Battle;

/// <summary>Throws a bullet to a position of the fighter's choice, where a creature comes out of it.</summary>
public abstract class WeaponCallBase : WeaponBase
{
    protected override void OnStartAttack()
    {
        if (CreateBulletOverride() is BulletCallBase call)
            call.SetEndPos(m_Entity.CallEndPos);
    }
}
