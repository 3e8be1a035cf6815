namespace Game.Battle;

/// <summary>Sends buffs, changes of attributes and events to fighters.</summary>
public static partial class GameLogic
{
    public static void SendBuff(EntityBase? target, EntityBase? source,
        [IdOf("Buff_alone")] int buffID, int skillLevel = 1, int skillType = 0, params float[] args) =>
        SendBuffInternal(target, source, buffID, HitSourceType.eInvalid, skillLevel, skillType, args);

    public static void SendBuff(EntityBase? target, EntityBase? source, [IdOf("Buff_alone")] int buffID,
        HitSourceType sourceType, int skillLevel = 1, int skillType = 0, params float[] args) =>
        SendBuffInternal(target, source, buffID, sourceType, skillLevel, skillType, args);

    public static void SendBuff(EntityBase? target, [IdOf("Buff_alone")] int buffID,
        int skillLevel = 1, int skillType = 0, params float[] args) =>
        SendBuffInternal(target, source: null, buffID, HitSourceType.eInvalid, skillLevel, skillType, args);

    public static void SendBuffInternal(EntityBase? target, EntityBase? source, [IdOf("Buff_alone")] int buffID,
        HitSourceType sourceType, int skillLevel, int skillType, float[] args) =>
        SendBuffChange(target, EBattleAction.EBattle_Action_Add_Buff, source, buffID, sourceType, skillLevel, skillType, args);

    public static void SendRemoveBuff(EntityBase? target, EntityBase? source, [IdOf("Buff_alone")] int buffID, params float[] args) =>
        SendBuffChange(target, EBattleAction.EBattle_Action_Remove_Buff, source,
            buffID, HitSourceType.eInvalid, skillLevel: 0, skillType: 0, args);

    public static void SendRemoveBuff(EntityBase? target, [IdOf("Buff_alone")] int buffID, params float[] args) =>
        SendRemoveBuff(target, source: null, buffID, args);

    /// <summary>Gives a fighter an attribute like "Attack% + 20", or takes it back.</summary>
    /// <param name="force">Whether a dead fighter is changed too.</param>
    public static void ModifyAttributes(EntityBase? entity, string? attributeText, bool undo, bool force)
    {
        if (!string.IsNullOrEmpty(attributeText) && Goods_goods.GetGoodData(attributeText) is { } attributeChange)
            ApplyAttribute(entity, attributeChange, undo, force);
    }

    /// <summary>
    /// Gives a fighter an attribute that was read from a text before, or takes it back. The caller's data does not change.
    /// </summary>
    public static void ModifyAttributes(EntityBase? entity, Goods_goods.GoodData? change, bool undo, bool force)
    {
        if (change is not null)
            ApplyAttribute(entity, Goods_goods.CopyGoodData(change, isInverse: false), undo, force);
    }

    public static void SendComponentEvent(EntityBase? target, int eventID, params object[] args)
    {
        if (target.Exists())
            target.OnComponentEventAction?.Invoke(eventID, args);
    }

    private static void ApplyAttribute(EntityBase? entity, Goods_goods.GoodData attributeChange, bool undo, bool force)
    {
        if (undo)
            attributeChange.value = -attributeChange.value;
        if (entity.Exists() && (force || !entity.GetIsDead()))
            entity.m_EntityData.ExcuteAttributes(attributeChange);
        Debug.LogFormat("AddAttributes goodType:{0},delete:{1}", attributeChange, undo);
    }

    private static void SendBuffChange(EntityBase? target, EBattleAction action, EntityBase? source,
        [IdOf("Buff_alone")] int buffID, HitSourceType sourceType, int skillLevel, int skillType, float[] args)
    {
        if (target.Exists())
            target.ExcuteCommend(action, new BattleStruct.BuffStruct
            {
                entity = source,
                buffId = buffID,
                args = args,
                mSkillLevel = skillLevel,
                mSkillType = skillType,
                SourceType = sourceType,
            });
    }
}
