using Game.Battle;

namespace Screens.Battle;

/// <summary>The skill Holy Dew: it heals and strengthens the hero when he leaves a spring, once in each room.</summary>
internal static class HolyWater
{
    private const int HolyDewID = 1000311;
    private const string HolyDewSkill = "SkillAlone1000311";

    /// <summary>Skills that change how much the hero recovers: the first takes a part away, the second adds one.</summary>
    private const string BitterMedicineSkill = "SkillAlone9002001", LickedCleanSkill = "SkillAlone9000310";

    /// <summary>The argument of the skill that says whether it can still act in this room.</summary>
    private const string IsReadyKey = "holywater";

    /// <summary>The note of the room in which the hero has drunk last: a run that is taken up there does not fill the spring again.</summary>
    private const string RoomNote = "HolyWaterRoom";

    private static readonly Color green = new(0x7E, 0xCB, 0x22);

    public static void Drink(EntityHero hero)
    {
        var data = hero.m_EntityData;
        if (!data.GetArgs<bool>(HolyDewSkill, IsReadyKey))
            return;
        data.SetArgs(HolyDewSkill, IsReadyKey, false, replace: true);
        var room = GameLogic.Release.MapCreatorCtrl.RoomID;
        if (Save.Notes.Get(RoomNote, defaultValue: -1) == room)
            return;
        Save.Notes[RoomNote] = room;
        var recoveryLoss = Math.Abs(RecoveryOf(BitterMedicineSkill));
        var recoveryBonus = RecoveryOf(LickedCleanSkill);
        var healRatio = RecoveryOf(HolyDewSkill) * (1 - recoveryLoss) * (recoveryBonus + 1);
        var heal = (long)(healRatio * data.MaxHP);
        hero.OnReduceHP(hero, heal);
        if (heal > 0)
            ShowTip("恢复血量", heal);
        if (data.GetArgs<string>(HolyDewSkill, "att") is not { } bonusText || Goods_goods.GetGoodData(bonusText) is not { } attackGain)
            return;
        data.ExcuteAttributes(bonusText);
        Save.BattleIn?.KeepBonus(bonusText);
        Tweens.After(2, () => ShowTip("伤害增加", attackGain.value / 100));

        float RecoveryOf(string skill) => data.GetArgs<float>(skill, "recover");
    }

    private static void ShowTip(string id, object amount)
    {
        var texts = LanguageManager.Instance;
        GameLogic.ShowTextChange($"{texts.GetSkillName(HolyDewID)}: {texts.GetLanguageByTID(id, amount)}", green, HitType.SkillTips);
    }
}
