/*
 * Turns the hero's blood attributes into effects around a recovery buff. OnInitData gives the
 * shield, slows the living entities and calls the sprite once; OnBuffData sets the amount
 * recovered, and OnExcuteBuffs answers a positive amount with explosions.
 */
using Qel.Util;

namespace Game.Battle;

/// <summary>The hero recovers by blood, and what skills make of that: a shield, slower enemies, a sprite, an explosion.</summary>
public sealed class BuffAlone1002011 : BuffAloneBase
{
    private const int Slow = 9048, Sprite = 1833, Explosion = 3500177, ShieldEvent = 0, ShieldKind = 1;

    private static SelfAttributeData Sheet => GameLogic.SelfAttribute;

    protected override void OnInitData()
    {
        GiveShield();
        if (Sheet.BloodSlow.ValuePercent >= 1)
            ForAll(entity => GameLogic.SendBuff(entity, GameLogic.Self, Slow, 1, 0));
        CallSprite();
    }

    protected override void OnBuffData(BuffData? buffData)
    {
        // An attribute of 0 leaves the buff's own value in place.
        if (buffData is not null && Sheet.HpRecoverNum.Value != 0)
            buffData.value = Sheet.HpRecoverNum.Value;
    }

    protected override void OnExcuteBuffs(EntityBase? target, string attribute, float value, int skillType)
    {
        var times = Sheet.BloodExplode.ValueCount;
        if (value <= 0 || times <= 0)
            return;
        ForAll(entity =>
        {
            entity.PlayEffect(Explosion);
            // The damage grows with the recovery: 2 times and a value of 150 take 300 from each.
            GameLogic.SendHit_Skill(entity, GameLogic.Self, -(long)(times * value), 0);
        });
    }

    /// <summary>A part of all that it will recover also protects.</summary>
    private void GiveShield()
    {
        var part = Sheet.BloodShield.ValuePercent / 10000f;
        // The interval is the number before the slash in the third word of the first effect, so "a
        // b 2/5" gives 2. If that can't be read, DoInterval serves.
        var every = buff_data.AllEffect is [{ StrValue: { } steps }, ..] && steps.Split(' ') is [_, _, var amount, ..]
            && ValueHelper.ConvertFloat(amount.Split('/')[0].Trim(), out var ownInterval) ? ownInterval : buff_data.DoInterval;
        if (part <= 0 || every <= 0)
            return;
        // Only whole steps count: a time of 10 at every 3 makes 3 steps, which at 40 each give
        // 120. A part of 2500, that is 0.25, then shields 30.
        var total = Sheet.HpRecoverNum.Value * (int)(buff_data.Time / every);
        if (total > 0)
            GameLogic.SendComponentEvent(m_Entity, ShieldEvent, ShieldKind, Updater.AliveTime, (int)(total * part));
    }

    private void CallSprite()
    {
        var part = Sheet.BloodSprite.ValuePercent / 10000f;
        var seconds = GameLogic.GetEntityDataArgs<float>("SkillAlone1002020", "bloodSpriteHoldTime");
        if (part <= 0 || seconds <= 0)
            return;
        GameLogic.Release.MapCreatorCtrl.RandomItemSide(m_Entity, 1, out var x, out var z);
        m_Entity.CreatePartBody(Sprite, m_Entity.position with { X = x, Z = z }, seconds, GameLogic.GetHeroAttackBase(part), 1);
    }

    private static void ForAll(Action<EntityBase> act)
    {
        var entities = GameLogic.Release.Entity.GetEntities();
        // Backwards and with a second check of the index, since act may remove entities from the
        // list.
        for (var i = entities.Count - 1; i >= 0; i--)
            if (i < entities.Count && !entities[i].GetIsDead())
                act(entities[i]);
    }
}
