using Engine;
using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>Changes by name: the one way in which skills, buffs, goods and rooms change a fighter.</summary>
public sealed partial class EntityData
{
    /// <summary>Applies a change by name; one in per cent is in ten-thousandths.</summary>
    public void ExcuteAttributes(string name, long value)
    {
        if (name.Length > 5 && name.StartsWith(ConstString.BabyAttribute, StringComparison.Ordinal))
        {
            ExcuteBabyAttributes(name[5..], name.Contains('%') ? value / 100 : value);
            return;
        }

        if (name.Length > 10 && name.StartsWith(ConstString.EquipBabyAttribute, StringComparison.Ordinal))
            return;
        if (m_Entity is EntityHero hero && name.Length > 8 && name.StartsWith(ConstString.LevelUpAttribute, StringComparison.Ordinal))
        {
            hero.ExcuteLevelUpAttributes(name[8..], value);
            return;
        }

        var handled = attribute.Excute(name, value);
        if (value > 0 && !handled)
            handled = GameLogic.SelfAttribute.Excute(name, value);
        Follow(name, value);
        if (!handled)
            Act(name, value);
    }

    public void ExcuteAttributes(Goods_goods.GoodData data) => ExcuteAttributes(data.goodType, (long)data.value);

    /// <summary>Applies an attribute text such as "Attack% + 20".</summary>
    public void ExcuteAttributes(string str)
    {
        if (Goods_goods.GetGoodData(str) is { } data)
            ExcuteAttributes(data);
    }

    /// <summary>Every pet gets it, now and later.</summary>
    public void ExcuteBabyAttributes(string name, long value) => AddBabyAttribute($"{name} + {value}");

    public void Modify_AllSpeed(long value)
    {
        m_Entity.mAniCtrlBase?.SetAllSpeed(value / 10000f);
        attribute.MoveSpeed.UpdateValuePercent(value);
    }

    public void Modify_BulletSpeed(long value) => BulletSpeed += value;

    public void UpdateBodyScale() => m_Entity.SetBodyScale(attribute.BodyScale.Value);

    public void UpdateAttackAnimatorSpeed()
    {
        if (m_Entity.mAniCtrlBase is not { } clips)
            return;
        var speed = attribute.AttackSpeed.ValueLong / 10000f;
        clips.UpdateAnimationSpeedAttr(AnimationCtrlBase.AttackPrev, speed);
        clips.UpdateAnimationSpeedAttr(AnimationCtrlBase.AttackEnd, speed);
    }

    /// <summary>What a changed attribute brings with it.</summary>
    private void Follow(string name, long value)
    {
        switch (name)
        {
            case "BodyScale%":
                UpdateBodyScale();
                break;
            case "AttackSpeed%":
                UpdateAttackAnimatorSpeed();
                break;
            case "AttackSpeed%_Buff":
                m_Entity.mAniCtrlBase?.UpdateWeaponSpeed(value / 10000f);
                break;
            case "BabyCountAttack%" when mBabies.Count > 0:
                ExcuteAttributes("Attack%", value * mBabies.Count);
                break;
            case "BabyCountAttackSpeed%" when mBabies.Count > 0:
                ExcuteAttributes("AttackSpeed%", value * mBabies.Count);
                break;
        }
    }

    /// <summary>Names that are deeds, and no attributes.</summary>
    private void Act(string name, long value)
    {
        switch (name)
        {
            case "HPRecover": Attribute_HP(value); break;
            case "HPRecover%": Attribute_HPPercent(value); break;
            case "HPRecoverBase%": Attribute_HPBasePercent(value); break;
            case "HPRecoverFixed": Heal(value); break;
            case "HPRecoverFixed%": Heal(MathQel.CeilToInt(value * attribute.GetHPBase() / 10000f)); break;
            case "MaxHPRecoverFixed%": Heal(MathQel.CeilToInt(value * attribute.GetCurMaxHP() / 10000f)); break;
            case "CollectMoney": GameLogic.Release.MapCreatorCtrl?.ShowDropMoneyChange(32); break;
            case "HideGodDoor": IsHideGodDoor += (int)value; break;
            case "MaxLevel": MaxLevel += (int)value; break;
            case "GodSpear": GodSpearCount = (int)value; break;
            case "Infirmity": InfirmityCount = (int)value; break;
            case "Disorder": IsDisorder = value > 0; break;
            case "Invincible": Modify_Invincible(value > 0); break;
            case "AllSpeed%": Modify_AllSpeed(value); break;
            case "BulletSpeed%": Modify_BulletSpeed(value); break;
            case "BabyArgs": m_Entity.SetBabyArgs(value); break;
            case "NotGainOblation":
                NotGainOblation += (int)value;
                LocalSave.Instance.base_lg.Game_IsAllowGetOblation(NotGainOblation == 0);
                break;
            case "AttackParentAttack%" when Owner is { } owner:
                attribute.AttackValue.InitValueCount(value * owner.attribute.AttackValue.Value / 10000);
                break;
            case "BodyHitParentAttack%" when Owner is { } owner:
                attribute.BodyHit.InitValueCount(value * owner.attribute.AttackValue.ValueCount / 10000);
                break;
            default:
                PickUp(name, value);
                break;
        }
    }

    /// <summary>Currencies grow on the screen towards what the player really has.</summary>
    private void PickUp(string name, long value)
    {
        var save = LocalSave.Instance;
        switch (name)
        {
            case "Gold" when save.CanAddShowGold(3):
                save.Modify_ShowGold(value);
                m_Entity.OnStoneMoneyAdd?.Invoke(value);
                break;
            case "ForgeKey" when save.CanAddShowGold(8):
                save.Modify_ShowForgeKey(value);
                m_Entity.OnSmithStoneAdd?.Invoke(value);
                break;
            case "TalentKey" when save.CanAddShowGold(9):
                save.Modify_ShowTalentKey(value, add: true);
                m_Entity.OnTalentAdd?.Invoke(value);
                break;
            case "PetFood" when save.CanAddShowGold(10):
                save.Modify_ShowPetFood(value);
                m_Entity.OnPetFoodAdd?.Invoke(value);
                break;
            case "StoneKey" when save.CanAddShowGold(7):
                save.Modify_ShowStoneKey(value);
                break;
            case "WoodKey" when save.CanAddShowGold(6):
                save.Modify_ShowWoodKey(value);
                break;
            case "Exp":
                save.UserInfo_UpdateOblationGold((int)value, add: true);
                break;
        }
    }

    private EntityData? Owner => m_Entity is EntityCallBase { m_Parent: { } parent } && parent.Exists() ? parent.m_EntityData : null;
}
