using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Bullets that come out of a bullet.</summary>
public partial class BulletBase
{
    /// <summary>The bullet's arguments, to be handed on to what it leaves behind.</summary>
    protected object[] ArgList => [.. classArgs ?? []];

    /// <summary>A further weapon of the shooter, by its index; the default one when the shooter has none there.</summary>
    protected int OtherWeapon(int index, int defaultWeaponID) => m_Entity?.m_Data?.GetWeaponID(index, defaultWeaponID) ?? defaultWeaponID;

    /// <summary>Fires a bullet from this one.</summary>
    /// <param name="onlyAttack">Gives the bullet only the attack of its shooter, and none of the abilities.</param>
    protected BulletBase? Fire([IdOf("Weapon_weapon")] int weaponID, Vector3 position, float angle, bool onlyAttack = true) =>
        GameLogic.Release.Bullet.CreateBulletInternal(m_Entity, weaponID, position, angle, onlyAttack);

    /// <summary>Fires bullets in all directions.</summary>
    /// <param name="firstAngle">The heading of the first one.</param>
    /// <param name="distance">How far from the middle they begin.</param>
    protected void FireRing([IdOf("Weapon_weapon")] int weaponID, int count, float firstAngle,
        Vector3 center, float distance = 0, Action<BulletBase>? onFired = null, bool onlyAttack = true)
    {
        for (var i = 0; i < count; i++)
        {
            var angle = firstAngle + 360f / count * i;
            if (Fire(weaponID, center + Utils.GetDirection(angle) * distance, angle, onlyAttack) is { } bullet)
                onFired?.Invoke(bullet);
        }
    }

    /// <summary>
    /// When this shot was turned back, gives a bullet that comes out of it the same strength. Such a bullet never hits critically, and
    /// no shield turns it back again.
    /// </summary>
    protected void PassOnRebound(BulletBase bullet)
    {
        if (mBulletTransmit is not { bRebound: true } shot)
            return;
        bullet.m_Data = bullet.m_Data?.Copy();
        if (bullet.m_Data is { } row)
            row.SpecialAttribute = FirstSpecialAttribute;
        if (bullet.mBulletTransmit is not { } transmit)
            return;
        transmit.CritRate = 0;
        transmit.CritSuperRate = 0;
        transmit.bRebound = true;
        transmit.SetAttack(shot.GetAttack());
    }

    /// <summary>Plays the effect that its weapon has for a hit.</summary>
    protected void ShowHitEffect(Vector3 position)
    {
        if (m_Data is { HittedEffectID: > 0 and var effectID })
            GameLogic.PlayEffectOf(m_Entity, effectID, position);
    }
}
