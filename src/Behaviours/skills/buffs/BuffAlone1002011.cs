/*
 * Heals the hero in steps and turns that healing into extra effects. OnInitData gives the shield,
 * the slowness and the sprite; OnBuffData sets what a step heals, and OnExcuteBuffs turns a step's
 * positive result into explosions. The shield and the steps both read HpRecoverNum, so a change to
 * one calculation must be carried over to the other.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>
/// Heals the hero in steps. His skills may add a shield, slow his enemies down, call a sprite, or let enemies explode.
/// </summary>
public sealed class BuffAlone1002011 : BuffAloneBase
{
    private const int SlowBuff = 9048, SpriteBody = 1833, ExplosionEffect = 3500177;
    private const int ShieldEvent = 0, ShieldKind = 1;
    private const string BerryJamSkill = "SkillAlone1002020";

    private static SelfAttributeData PlayerAttributes => GameLogic.SelfAttribute;

    protected override void OnInitData()
    {
        GiveShield();
        // No amount is sent along, because BuffAlone9048 reads BloodSlow itself.
        if (PlayerAttributes.BloodSlow.ValuePercent >= 1)
            ForEachLiving(entity => GameLogic.SendBuff(entity, GameLogic.Self, SlowBuff));
        CallSprite();
    }

    protected override void OnBuffData(BuffData? buffData)
    {
        // When HpRecoverNum is 0, the value already in the data stays.
        if (buffData is not null && PlayerAttributes.HpRecoverNum.Value != 0)
            buffData.value = PlayerAttributes.HpRecoverNum.Value;
    }

    protected override void OnExcuteBuffs(EntityBase? target, string attribute, float value, int skillType)
    {
        var damageFactor = PlayerAttributes.BloodExplode.ValueCount;
        if (value <= 0 || damageFactor <= 0)
            return;
        // A factor of 0.5 and a step of 45 give 22.5, cut to 22 and sent as -22, since hits below
        // 0 do damage.
        ForEachLiving(entity =>
        {
            entity.PlayEffect(ExplosionEffect);
            GameLogic.SendHit_Skill(entity, GameLogic.Self, -(long)(damageFactor * value));
        });
    }

    /// <summary>Gives a shield that is worth a part of all that the hero will recover.</summary>
    private void GiveShield()
    {
        var ratio = PlayerAttributes.BloodShield.ValuePercent / 10000f;
        var interval = ReadInterval();
        if (ratio <= 0 || interval <= 0)
            return;
        // The cast drops an unfinished step: a time of 5500 and an interval of 1000 count as 5
        // steps. At 40 health each and a ratio of 0.25, the shield is worth 50.
        var totalRecovery = PlayerAttributes.HpRecoverNum.Value * (int)(buff_data.Time / interval);
        if (totalRecovery > 0)
            GameLogic.SendComponentEvent(m_Entity, ShieldEvent, ShieldKind, Updater.AliveTime, (int)(totalRecovery * ratio));
    }

    /// <summary>
    /// Milliseconds between two steps: the 1000 in a first step like "HPRecover + 1000/10"; without one, the interval of the row.
    /// </summary>
    private float ReadInterval()
    {
        // The example splits at its spaces into three parts, the third being "1000/10". An empty
        // list, a null text or fewer parts lead to the row's interval.
        if (buff_data.AllEffect is not [{ StrValue: { } step }, ..] || step.Split(' ') is not [_, _, var quotient, ..])
            return buff_data.DoInterval;
        var dividend = quotient.Split('/')[0].Trim();
        return ValueHelper.ConvertFloat(dividend, out var interval) ? interval : buff_data.DoInterval;
    }

    private void CallSprite()
    {
        var ratio = PlayerAttributes.BloodSprite.ValuePercent / 10000f;
        var seconds = GetHeroValue(BerryJamSkill, "bloodSpriteHoldTime");
        if (ratio <= 0 || seconds <= 0)
            return;
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(m_Entity, range: 1, out var x, out var z);
        m_Entity.CreatePartBody(SpriteBody, m_Entity.position with { X = x, Z = z },
            seconds, GameLogic.GetHeroAttackBase(ratio), skillLevel: 1);
    }

    private static void ForEachLiving(Action<EntityBase> action)
    {
        // Walks backwards and checks the index again, because an action may kill entities and so
        // shorten the list during the walk.
        var entities = GameLogic.Release.Entity.GetEntities();
        for (var i = entities.Count - 1; i >= 0; i--)
            if (i < entities.Count && !entities[i].GetIsDead())
                action(entities[i]);
    }
}
