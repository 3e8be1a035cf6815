using Game.Battle;

namespace Screens.Battle;

/// <summary>A skill that heals and strengthens the hero when he leaves a spring, once in each room.</summary>
internal static class HolyWater
{
    private const int Skill = 1000311;
    private const string OwnerSkill = "SkillAlone1000311", Flag = "holywater";

    private static readonly Color green = new(0x7E, 0xCB, 0x22);

    public static void Drink(EntityHero hero)
    {
        var data = hero.m_EntityData;
        if (!data.GetArgs<bool>(OwnerSkill, Flag))
            return;
        data.SetArgs(OwnerSkill, Flag, false, replace: true);
        var loss = Math.Abs(Recover("SkillAlone9002001"));
        var bonus = Recover("SkillAlone9000310");
        var share = Recover(OwnerSkill) * (1 - loss) * (bonus + 1);
        var heal = (long)(share * data.MaxHP);
        hero.OnReduceHP(hero, heal);
        if (heal > 0)
            ShowTip("恢复血量", heal);
        if (data.GetArgs<string>(OwnerSkill, "att") is not { } text || Goods_goods.GetGoodData(text) is not { } gain)
            return;
        data.ExcuteAttributes(text);
        Save.BattleIn?.KeepBonus(text);
        Tweens.After(2, () => ShowTip("伤害增加", gain.value / 100));

        float Recover(string skill) => data.GetArgs<float>(skill, "recover");
    }

    private static void ShowTip(string id, object amount)
    {
        var texts = LanguageManager.Instance;
        GameLogic.ShowTextChange($"{texts.GetSkillName(Skill)}:{texts.GetLanguageByTID(id, amount)}", green, HitType.SkillTips);
    }
}
