using System.Collections.Frozen;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>Names in attribute texts that do something at once instead of changing an attribute.</summary>
public sealed partial class EntityData
{
    private static readonly FrozenDictionary<string, Action<EntityData, long>> effects = new Dictionary<string, Action<EntityData, long>>
    {
        ["HPRecover"] = static (d, v) => d.Attribute_HP(v),
        ["HPRecover%"] = static (d, v) => d.Attribute_HPPercent(v),
        ["HPRecoverBase%"] = static (d, v) => d.Attribute_HPBasePercent(v),
        ["HPRecoverFixed"] = static (d, v) => d.Heal(v),
        ["HPRecoverFixed%"] = static (d, v) => d.Heal(MathQel.CeilToInt(ShareOf(d.attribute.GetHPBase(), v))),
        ["MaxHPRecoverFixed%"] = static (d, v) => d.Heal(MathQel.CeilToInt(ShareOf(d.attribute.GetCurMaxHP(), v))),
        ["CollectMoney"] = static (_, _) => GameLogic.Release.MapCreatorCtrl?.ShowDropMoneyChange(Currency.Pearls),
        ["HideGodDoor"] = static (d, v) => d.IsHideGodDoor += (int)v,
        ["MaxLevel"] = static (d, v) => d.MaxLevel += (int)v,
        ["GodSpear"] = static (d, v) => d.GodSpearCount = (int)v,
        ["Infirmity"] = static (d, v) => d.InfirmityCount = (int)v,
        ["Disorder"] = static (d, v) => d.IsDisorder = v > 0,
        ["Invincible"] = static (d, v) => d.Modify_Invincible(v > 0),
        ["AllSpeed%"] = static (d, v) => d.Modify_AllSpeed(v),
        ["BulletSpeed%"] = static (d, v) => d.Modify_BulletSpeed(v),
        ["BabyArgs"] = static (d, v) => d.m_Entity.SetBabyArgs(v),
        ["NotGainOblation"] = static (d, v) =>
        {
            d.NotGainOblation += (int)v;
            Save.base_lg.Game_IsAllowGetOblation(d.NotGainOblation == 0);
        },
        ["AttackParentAttack%"] = static (d, v) => d.TakeAttackFromOwner(v),
        ["BodyHitParentAttack%"] = static (d, v) =>
        {
            if (d.Owner is { } owner)
                d.attribute.BodyHit.InitValueCount(v * owner.attribute.AttackValue.ValueCount / HundredPercent);
        },
        ["Gold"] = static (d, v) => GrowShownCurrency(Currency.Gold, v, d.m_Entity.OnStoneMoneyAdd),
        ["ForgeKey"] = static (d, v) => GrowShownCurrency(Currency.ForgeKeys, v, d.m_Entity.OnSmithStoneAdd),
        ["TalentKey"] = static (d, v) => GrowShownCurrency(Currency.TalentKeys, v, d.m_Entity.OnTalentAdd),
        ["PetFood"] = static (d, v) => GrowShownCurrency(Currency.PetFood, v, d.m_Entity.OnPetFoodAdd),
        ["StoneKey"] = static (_, v) => GrowShownCurrency(Currency.StoneKeys, v),
        ["WoodKey"] = static (_, v) => GrowShownCurrency(Currency.WoodKeys, v),
        ["Exp"] = static (_, v) => Save.Purse.SetOfferings((int)v, add: true),
    }.ToFrozenDictionary();

    /// <summary>The attack that the fighter has from its owner; null before it has any.</summary>
    private long? attackFromOwner;

    private static LocalSave Save => LocalSave.Instance;

    /// <summary>
    /// Gives the fighter a part of its owner's attack in place of its own. A pet does that again whenever its owner's attack has
    /// changed; what skills have added to its own stays.
    /// </summary>
    private void TakeAttackFromOwner(long percent)
    {
        if (Owner is not { } owner)
            return;
        var share = percent * owner.attribute.AttackValue.Value / HundredPercent;
        attribute.AttackValue.UpdateValueCount(share - (attackFromOwner ?? attribute.AttackValue.ValueCount));
        attackFromOwner = share;
    }

    /// <summary>Lets the shown amount of a currency grow, but not beyond what the player really has.</summary>
    private static void GrowShownCurrency(int currency, long amount, Action<long>? onPicked = null)
    {
        if (!Save.PreparedRewards.CanShowMore(currency))
            return;
        Save.Purse.Land(currency, amount);
        onPicked?.Invoke(amount);
    }
}
