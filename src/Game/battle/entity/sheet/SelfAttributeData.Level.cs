using Game.Services;
using Qel.Util;

namespace Game.Battle;

/// <summary>The player's level in the numbers, and the words that tell the player what has changed.</summary>
public sealed partial class SelfAttributeData
{
    private bool isRise;

    /// <summary>Takes the numbers of the old level out and those of the new one in; in a battle the hero feels it at once.</summary>
    public void InitHeroLevelAttr()
    {
        // A sheet that is only built anew changes nobody.
        isRise = CurLevel > 0;
        HeroLevelAttrUpdate(false);
        CurLevel = IsOtherPlayer ? OtherPlayerInfo.Level : Save.GetLevel();
        HeroLevelAttrUpdate(true);
    }

    public void HeroLevelAttrUpdate(bool isAdd)
    {
        foreach (var entry in Tables.Character_Level.GetBeanById(CurLevel)?.BaseAttributes ?? [])
        {
            var texts = string.IsNullOrEmpty(entry.StrValue) ? null : Utils.ParseStringToString(entry.StrValue);
            foreach (var good in Goods_goods.GetGoodDatas(texts))
            {
                var change = Goods_goods.CopyGoodData(good, inverse: !isAdd);
                Excute(change, "");
                if (!IsUIProp && isRise)
                    ChangeHero(change);
            }
        }
    }

    /// <summary>The hero's health bar says nothing about it.</summary>
    private static void ChangeHero(Goods_goods.GoodData change)
    {
        if (GameLogic.Self is not { m_HPSlider: { } bar, m_EntityData: { } data })
            return;
        bar.IsHPShowTip = false;
        data.ExcuteAttributes(change);
        bar.IsHPShowTip = true;
    }

    /// <summary>Tells the player what is more and what is less than in an older sheet.</summary>
    public void CompareAttribute(SelfAttributeData other)
    {
        foreach (var name in Tables.RoleInfo_Attr.GetAttrList())
        {
            var change = attribute.GetAttrValueInt(name) - other.attribute.GetAttrValueInt(name);
            if (change != 0)
                OnAttributeTips(name, change);
        }
    }

    public static void OnAttributeTips(string attr, long value)
    {
        var text = LanguageManager.Instance.GetLanguageByTID("Attr_" + attr) + (value >= 1 ? "+" : "") + value;
        TipsUIManager.Instance.Show($"<color={(value >= 1 ? "#5BC63A" : "#FE2160")}>{text}</color>");
    }
}
