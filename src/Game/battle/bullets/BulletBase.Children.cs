using System.Numerics;
using Qel.Util;

namespace Game.Battle;

/// <summary>Bullets that come out of a bullet.</summary>
public partial class BulletBase
{
    /// <summary>Its arguments, for what it leaves behind.</summary>
    protected object[] ArgList => [.. classArgs ?? []];

    /// <summary>One of its shooter's further weapons, or another when the shooter has none at that place.</summary>
    protected int OtherWeapon(int index, int otherwise) => m_Entity?.m_Data?.GetWeaponID(index, otherwise) ?? otherwise;

    /// <param name="clear">The new one has only the shooter's attack, and none of its abilities.</param>
    protected BulletBase? Fire([IdOf("Weapon_weapon")] int weapon, Vector3 position, float angle, bool clear = true) =>
        GameLogic.Release.Bullet.CreateBulletInternal(m_Entity, weapon, position, angle, clear);

    /// <summary>Fires bullets all around, beginning with a heading.</summary>
    /// <param name="ahead">How far from the middle they begin.</param>
    protected void Ring([IdOf("Weapon_weapon")] int weapon, int count, float first,
        Vector3 center, float ahead = 0, Action<BulletBase>? then = null, bool clear = true)
    {
        for (var i = 0; i < count; i++)
        {
            var angle = first + 360f / count * i;
            if (Fire(weapon, center + Utils.GetDirection(angle) * ahead, angle, clear) is { } bullet)
                then?.Invoke(bullet);
        }
    }

    /// <summary>What a shot has that was turned back is never lucky, and no shield stops it again. So has what comes out of it.</summary>
    protected void PassTurn(BulletBase bullet)
    {
        const int Special = 30;
        if (mBulletTransmit is not { bRebound: true } shot)
            return;
        bullet.m_Data = bullet.m_Data?.Copy();
        if (bullet.m_Data is { } row)
            row.SpecialAttribute = Special;
        if (bullet.mBulletTransmit is not { } transmit)
            return;
        transmit.CritRate = 0;
        transmit.CritSuperRate = 0;
        transmit.bRebound = true;
        transmit.SetAttack(shot.GetAttack());
    }

    /// <summary>What its weapon shows where somebody is hit.</summary>
    protected void ShowHit(Vector3 position)
    {
        if (m_Data is { HittedEffectID: > 0 and var effect })
            GameLogic.PlayEffect(effect, position);
    }
}
