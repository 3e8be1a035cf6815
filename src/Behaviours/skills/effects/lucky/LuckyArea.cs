using System.Numerics;

namespace Game.Battle;

/// <summary>Leaves an area. Whoever comes into it is hit with a part of the fighter's attack, or gets a buff.</summary>
/// <param name="effectId">The effect of the area, unless the skill has an "effectid".</param>
/// <param name="buff">The buff that it gives in place of a hit, unless the skill has a "buffid"; 0 for none.</param>
/// <param name="size">How wide it is, unless the skill has a "size"; 0 for the size of its template.</param>
/// <param name="seconds">How long it stays, unless the skill has a "time"; 0 for the usual time.</param>
public abstract class LuckyArea(When when, [IdOf("Fx_fx")] int effectId, [IdOf("Buff_alone")] int buff = 0,
    float size = 0, int chance = 100, float pause = 0.3f, float seconds = 0)
    : LuckyEffect(when, chance, pause)
{
    private readonly bool isAroundFighter = when == When.Hitted;

    [IdOf("Fx_fx")] protected virtual int Effect => GetInt("effectid", effectId);

    [IdOf("Buff_alone")] protected virtual int Buff => GetBuffID(buff);

    protected virtual float Size => GetFloat("size", size);

    protected virtual float Seconds => GetFloat("time", seconds);

    /// <summary>The damage of a hit; 0 to hit with a part of the fighter's own attack.</summary>
    protected virtual long Damage => 0;

    /// <summary>Where the area lies: under the target, or around the fighter when the fighter was hit; null for no area.</summary>
    protected virtual Vector3? PositionFor(EntityBase? target) => (isAroundFighter || target is null ? m_Entity : target).position;

    /// <summary>Sets what is special about the area.</summary>
    protected virtual void Prepare(BulletTriggerCtrl area)
    {
    }

    protected override void Act(EntityBase? target, in HitStruct hit)
    {
        if (PositionFor(target) is { } position)
            PlaceArea(Effect, position);
    }

    protected void PlaceArea([IdOf("Fx_fx")] int effect, Vector3 position)
    {
        var area = GameLogic.PlaceArea(effect, position, m_Entity, Strength, Buff, Size, Seconds, mSkillLevel, mSkillType);
        if (area is null)
            return;
        Introduce();
        var damage = Damage;
        if (damage != 0)
            area.SetEntityBeforehit(-damage, force: true);
        Prepare(area);
    }

    /// <summary>Lets the area hit all inside again and again, and not each fighter only once when it comes.</summary>
    /// <param name="seconds">Seconds between two hits.</param>
    protected static void HitEvery(BulletTriggerCtrl area, float seconds)
    {
        area.SetTriggerType(BulletTriggerType.BulletTriggerType_1);
        area.SetHitTime(seconds, firstHit: false);
    }
}
