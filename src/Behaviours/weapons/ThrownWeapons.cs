namespace Game.Battle;

/// <summary>Leaves the hand with its attack, and is back after a while.</summary>
public abstract class ThrownWeapon(float away, int size = 1) : WeaponBase
{
    protected override void OnInstall()
    {
        ParabolaSize = size;
        OnAttackStartEndAction = LeaveHand;
    }

    private void LeaveHand()
    {
        m_Entity.WeaponHandShow(false);
        action.AddActionWaitDelegate(away, () => m_Entity.WeaponHandShow(true));
    }
}

public class Weapon1003() : ThrownWeapon(1, size: 2);

public class Weapon1009() : ThrownWeapon(0.5f);

public class Weapon1057() : ThrownWeapon(1);

public class Weapon1072 : Weapon1009;

public class Weapon5057 : Weapon1003;

/// <summary>The weapon itself flies, through one fighter, and the attack lasts until it is back.</summary>
public class Weapon1020 : WeaponBase
{
    private int installs;

    protected override void OnInstall()
    {
        SetDizzyCantRemove();
        bAttackEndActionEnd = false;
        OnAttackStartEndAction = () => m_Entity.WeaponHandShow(false);
        var install = ++installs;
        OnBulletCache = () => OnBulletCaches(install);
    }

    protected override void OnStartAttack() => CreateBullet1020(0);

    protected void CreateBullet1020(float angle)
    {
        if (Throw(angle)?.mBulletTransmit is { } shot)
        {
            shot.mThroughEnemy = 1;
            shot.mThroughRatio = 1;
        }
    }

    protected BulletBase? Throw(float angle)
    {
        if (CreateBulletOverride(angle) is not { } bullet)
            return null;
        bullet.SetTarget(Target, ParabolaSize);
        bullet.OnBulletCache = OnBulletCache;
        return bullet;
    }

    /// <summary>One that was thrown before the weapon was taken up again ends no later attack.</summary>
    private void OnBulletCaches(int install)
    {
        if (install != installs)
            return;
        m_Entity.WeaponHandShow(true);
        bAttackEndActionEnd = true;
    }
}

public class Weapon1043 : Weapon1020;

public class Weapon1104 : Weapon1020;

/// <summary>Three at once or one after the other, as chance wills.</summary>
public class Weapon1096 : Weapon1020
{
    protected override void OnStartAttack()
    {
        if (Qel.Util.MathQel.RandomBool())
        {
            for (var angle = -45; angle <= 45; angle += 45)
                CreateBullet1020(angle);
            return;
        }

        for (var i = 0; i < 3; i++)
        {
            action.AddActionDelegate(() => CreateBullet1020(0));
            action.AddActionWait(0.15f);
        }
    }
}

/// <summary>Three at once, each of which flies through as many as its fighter's skills allow.</summary>
public class Weapon5016 : Weapon1020
{
    protected override void OnStartAttack()
    {
        for (var angle = 60; angle >= -60; angle -= 60)
            Throw(angle);
    }
}

public class Weapon5017 : Weapon1020
{
    protected override void OnInstall()
    {
        base.OnInstall();
        LendSkill(LentSkills.Rebound);
    }
}
