using Game.Battle;

namespace Game.Save;

public sealed partial class LocalSave
{
    /// <summary>Gives the new hero of a run that goes on what the old one had. Skills come before goods, and hit points last.</summary>
    public void BattleIn_Restore()
    {
        if (mBattleIn is not { } run || !BattleIn_GetIn(false) || GameLogic.Self is not { } hero)
            return;
        if (BattleIn_Mode == ChapterMode)
            foreach (var potion in run.potions ?? [])
                foreach (var text in LocalModelManager.Instance.Shop_item.GetBeanById(potion)?.EffectArgs ?? [])
                    hero.m_EntityData.ExcuteAttributes(text);

        // Each of these changes the record that is read here.
        foreach (var (skill, level) in run.skillids.ToArray())
            if (skill != GetCardSkill("cid_201") && skill != GetCardSkill("cid_206") && IsRestored(skill))
                hero.BattleInInitSkill(skill, level);
        foreach (var (skill, level) in run.learnskills.ToArray())
            if (IsRestored(skill))
                hero.LearnSkill(skill, level, true);
        foreach (var goods in run.goodids.ToArray())
            hero.BattleInGetGoods(goods);
        hero.m_EntityData.attribute.Reborn_Refresh_Count(BattleIn_GetRebornSkill());
        hero.m_EntityData.SetCurrentExpLevel(run.exp, run.level);
        hero.m_EntityData.RestoreHP();
    }

    private bool IsRestored(int skill) => GetTableRowData("Skill_skill", skill)?.GetBool("IgnRestore", false) != true;
}
