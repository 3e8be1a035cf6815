using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>What the player's level adds to the attributes, and the texts that tell the player of changes.</summary>
public sealed partial class SelfAttributeData
{
    /// <summary>Whether a new level also changes the hero of the running battle: not while the sheet is built anew.</summary>
    private bool changesHero;

    /// <summary>Replaces the attributes of the old level by those of the new one; in a battle the hero has them at once.</summary>
    public void InitHeroLevelAttr()
    {
        changesHero = CurLevel > 0;
        HeroLevelAttrUpdate(isAdd: false);
        CurLevel = IsOtherPlayer ? OtherPlayerInfo.Level : Save.GetLevel();
        HeroLevelAttrUpdate(isAdd: true);
    }

    /// <summary>Adds the attributes of the current level, or takes them back.</summary>
    public void HeroLevelAttrUpdate(bool isAdd)
    {
        foreach (var entry in Tables.Character_Level.GetBeanById(CurLevel)?.BaseAttributes ?? [])
        {
            var texts = string.IsNullOrEmpty(entry.StrValue) ? null : Utils.ParseStringToString(entry.StrValue);
            foreach (var levelBonus in Goods_goods.GetGoodDatas(texts))
            {
                var change = Goods_goods.CopyGoodData(levelBonus, isInverse: !isAdd);
                Excute(change, attributeText: "");
                if (!IsUIProp && changesHero)
                    ApplyToHero(change);
            }
        }
    }

    /// <summary>Tells the player which attributes are higher or lower than in an older sheet.</summary>
    public void CompareAttribute(SelfAttributeData olderSheet)
    {
        foreach (var name in Tables.RoleInfo_Attr.GetAttrList())
        {
            var change = attribute.GetAttrValueInt(name) - olderSheet.attribute.GetAttrValueInt(name);
            if (change != 0)
                OnAttributeTips(name, change);
        }
    }

    public static void OnAttributeTips(string attribute, long value) =>
        TipsUIManager.Instance.ShowChange(LanguageManager.Instance.GetLanguageByTID("Attr_" + attribute), value);

    /// <summary>Changes the hero of the running battle, without a text over its health bar.</summary>
    private static void ApplyToHero(Goods_goods.GoodData change)
    {
        if (GameLogic.Self is not { m_HPSlider: { } bar, m_EntityData: { } data })
            return;
        bar.IsHPShowTip = false;
        data.ExcuteAttributes(change);
        bar.IsHPShowTip = true;
    }
}
