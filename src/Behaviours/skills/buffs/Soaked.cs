using Game.Services;
using Qel.Util;

namespace Game.Battle;

// Rain: a fighter who is soaked is weak, and more of the hero's skills work on it.

/// <summary>
/// Soaked. With each step the giver's rain skills give the fighter their buffs. A step may also charm the fighter, who then turns against
/// itself.
/// </summary>
public sealed class BuffAlone1000500 : BuffAloneBase
{
    private const int GutterGushSkill = 1000509, SpareLanceSkill = 1000611;
    private const int GodSkillType = 4;

    private int hitCount;
    private float nextCharmTime;

    protected override void OnStart()
    {
        hitCount = 0;
        // The end of one rain must not dry whom another one still soaks.
        Hold(Data.Modify_SoakedCount);
    }

    protected override void OnGoodData(Goods_goods.GoodData goodData)
    {
        if (goodData.goodType == "Attack%" && GameLogic.Self is { } hero)
            goodData.value -= 10000 * hero.m_EntityData.GetWaterDrop();
    }

    protected override void ExcuteBuff(BuffData data)
    {
        if (!Data.GetIsInfirmity() || m_Target is null || m_Entity.GetIsDead() || m_Entity.Type == EntityType.PartBody)
            return;
        GiveSkillBuff(m_Target.GetSkill(GutterGushSkill));
        GiveSkillBuff(m_Target.GetSkill(SpareLanceSkill));
        if (data.hittype == "Charm" && Updater.AliveTime >= nextCharmTime)
            TryToCharm(m_Target, data);
    }

    private void TryToCharm(EntityBase giver, BuffData data)
    {
        if (giver.GetSkillLevel(data.GetInputParamInt("checkskill", 0), -1) < 1 || data.value <= GameLogic.Random(0, 100))
            return;
        nextCharmTime = Updater.AliveTime + buff_data.GetInputParamInt("charmcd", 25);
        if (m_Entity.IsBoos)
        {
            m_Entity.ShowTipsByHpChnager(LanguageManager.Instance.GetLanguageByTID("免疫"));
            return;
        }

        GameLogic.SendBuff(m_Entity, data.GetInputParamInt("buffid", 0), mSkillLevel);
        m_Entity.m_HatredTarget = m_Entity;
    }

    /// <summary>Gives the fighter the buff of a skill. The first buff of all has its full strength, the later ones a part of it.</summary>
    private void GiveSkillBuff(SkillBase? skill)
    {
        if (skill is null)
            return;
        var row = skill.m_Data;
        var level = skill.mSkillLevel;
        hitCount++;
        var ratio = hitCount == 1 ? 1 : row.GetInputParamFloat(level, "hitratio", 1);
        GameLogic.SendBuff(m_Entity, m_Target, row.GetInputParamInt(level, "buffid", 0),
            mSkillLevel, row.GetInputParamInt(level, "skilltype", GodSkillType), ratio);
    }
}

/// <summary>Each step soaks some who are near, and may help the fighter itself.</summary>
public sealed class BuffAlone1000505 : BuffAloneBase
{
    protected override void ExcuteBuff(BuffData data)
    {
        var count = (int)MathF.Ceiling(data.GetInputParamFloat("count", 0));
        var buff = data.GetInputParamInt("buffid", 0);
        var ownerBuff = data.GetInputParamInt("ownerbuffid", 0);
        if (buff > 0)
        {
            var neighbours = GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, data.GetInputParamFloat("range", 0), sameTeam: false);
            for (var i = 0; i < neighbours.Count && (count == 0 || i < count); i++)
                GameLogic.SendBuff(neighbours[i], m_Entity, buff, mSkillLevel, mSkillType);
        }

        if (ownerBuff > 0)
            GameLogic.SendBuff(m_Entity, ownerBuff, mSkillLevel);
    }
}

/// <summary>Each step gives a buff to all who are near.</summary>
public sealed class BuffAlone10006001 : BuffAloneBase
{
    protected override void ExcuteBuff(BuffData data)
    {
        foreach (var foe in GameLogic.Release.Entity.GetRoundSelfEntities(m_Entity, data.GetInputParamFloat("range", 0), sameTeam: false))
            GameLogic.SendBuff(foe, m_Entity, data.GetInputParamInt("buffid", 0),
                mSkillLevel, mSkillType, data.GetInputParamFloat("hitratio", 0));
    }
}
