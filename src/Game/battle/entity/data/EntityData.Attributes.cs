namespace Game.Battle;

/// <summary>Changes attributes by their names. Skills, buffs, goods and rooms change a fighter in this way.</summary>
public sealed partial class EntityData
{
    /// <summary>The data of the fighter that has summoned this one.</summary>
    private EntityData? Owner => m_Entity is EntityCallBase { m_Parent: { } parent } && parent.Exists() ? parent.m_EntityData : null;

    /// <summary>Changes an attribute by its name. Names with a % take the value in ten-thousandths.</summary>
    public void ExcuteAttributes(string name, long value)
    {
        if (HasPrefix(name, ConstString.BabyAttribute))
        {
            // Pets get a text, in which a percentage is not written in ten-thousandths.
            ExcuteBabyAttributes(name[ConstString.BabyAttribute.Length..], name.Contains('%') ? value / 100 : value);
            return;
        }

        if (HasPrefix(name, ConstString.EquipBabyAttribute))
            return;
        if (m_Entity is EntityHero hero && HasPrefix(name, ConstString.LevelUpAttribute))
        {
            hero.ExcuteLevelUpAttributes(name[ConstString.LevelUpAttribute.Length..], value);
            return;
        }

        var handled = attribute.Excute(name, value);
        if (value > 0 && !handled)
            handled = GameLogic.SelfAttribute.Excute(name, value);
        UpdateDependents(name, value);
        if (!handled && effects.TryGetValue(name, out var effect))
            effect(this, value);
    }

    public void ExcuteAttributes(Goods_goods.GoodData data) => ExcuteAttributes(data.goodType, (long)data.value);

    /// <summary>Applies an attribute text such as "Attack% + 20".</summary>
    public void ExcuteAttributes(string text)
    {
        if (Goods_goods.GetGoodData(text) is { } data)
            ExcuteAttributes(data);
    }

    /// <summary>Changes an attribute of every pet that the fighter has or will have.</summary>
    public void ExcuteBabyAttributes(string name, long value) => AddBabyAttribute($"{name} + {value}");

    public void Modify_AllSpeed(long value)
    {
        m_Entity.mAniCtrlBase?.SetAllSpeed((float)value / HundredPercent);
        attribute.Excute("MoveSpeed%", value);
    }

    public void Modify_BulletSpeed(long value) => BulletSpeed += value;

    public void UpdateBodyScale() => m_Entity.SetBodyScale(attribute.BodyScale.Value);

    public void UpdateAttackAnimatorSpeed()
    {
        if (m_Entity.mAniCtrlBase is not { } clips)
        {
            Debug.Log(m_Entity.m_AniCtrl is null ? "m_Entity.m_AniCtrl is null" : "m_Entity.m_AniCtrl。mAniCtrlBase is null");
            return;
        }

        var speed = (float)attribute.AttackSpeed.ValueLong / HundredPercent;
        clips.UpdateAnimationSpeedAttr(AnimationCtrlBase.AttackPrev, speed);
        clips.UpdateAnimationSpeedAttr(AnimationCtrlBase.AttackEnd, speed);
    }

    private static bool HasPrefix(string name, string prefix) =>
        name.Length > prefix.Length && name.StartsWith(prefix, StringComparison.Ordinal);

    /// <summary>Updates what depends on an attribute that has changed.</summary>
    private void UpdateDependents(string name, long value)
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
                m_Entity.mAniCtrlBase?.UpdateWeaponSpeed((float)value / HundredPercent);
                break;
            case "BabyCountAttack%" when mBabies.Count > 0:
                ExcuteAttributes("Attack%", value * mBabies.Count);
                break;
            case "BabyCountAttackSpeed%" when mBabies.Count > 0:
                ExcuteAttributes("AttackSpeed%", value * mBabies.Count);
                break;
        }
    }
}
