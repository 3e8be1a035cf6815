using Game.Save;
using Qel.Util;

namespace Game.Battle;

/// <summary>What makes monsters stronger: the hero's bargains with the gods, the stage, the season.</summary>
public partial class EntityMonsterBase
{
    private const int PlainStageType = 3;

    private const string WellFedMonstersSkill = "SkillAlone9002005";
    private const string BadDaySkill = "SkillAlone9002015";
    private const string StrongCoffeeSkill = "SkillAlone9002009";
    private const string BorrowedArmourSkill = "SkillAlone9002012";

    /// <summary>The skills of the hero that change monsters, with the key of each attribute text.</summary>
    private static readonly (string Skill, string Key)[] monsterSkills =
    [
        (WellFedMonstersSkill, "HPMax"), (BadDaySkill, "HPMax"), (StrongCoffeeSkill, "AttackSpeed"),
        (StrongCoffeeSkill, "MoveSpeed"),
    ];

    /// <summary>Whether the monsters of this stage do not grow with it.</summary>
    private static bool IsPlainStage => Save.BattleIn?.StageType == PlainStageType;

    public void AddAttribute(string? text)
    {
        if (string.IsNullOrEmpty(text) || Goods_goods.GetGoodData(text) is not { } data)
            return;
        m_EntityData.ExcuteAttributes(data);
        Debug.LogFormat("Add gods Attribute:{0}", data);
    }

    public void AddBuff([IdOf("Buff_alone")] int buffID)
    {
        if (buffID != 0)
            GameLogic.SendBuff(this, this, buffID);
    }

    /// <summary>Applies the attribute texts that skills of the hero have for each new monster.</summary>
    public void AddAttributes()
    {
        foreach (var (skill, key) in monsterSkills)
            AddAttribute(GameLogic.GetEntityDataArgs<string>(skill, key));
    }

    public void AddBuffs()
    {
        var buffID = GameLogic.GetEntityDataArgs<int>(BorrowedArmourSkill, "buffid");
        var count = GameLogic.GetEntityDataArgs<int>(BorrowedArmourSkill, "count");
        for (var i = 0; i < count; i++)
            AddBuff(buffID);
    }

    /// <summary>Applies the attribute texts of the stage. An elite gets far more health than others.</summary>
    public void ExcuteSoldierUp()
    {
        if (Run.mModeData is not { } mode || IsPlainStage)
            return;
        foreach (var data in Goods_goods.GetGoodDatas(mode.GetMonsterTmxAttributes()))
        {
            // The values are in ten-thousandths: half as much again, and 100 per cent more.
            var growsMore = IsElite && data.goodType == "HPMaxInit%";
            m_EntityData.ExcuteAttributes(data.goodType, (long)(growsMore ? data.value * 1.5f + 10000 : data.value));
        }
    }

    /// <summary>Applies the season's texts of the day, or those of the whole week when the tribe is defended.</summary>
    public void ExcuteSeasonAttributes()
    {
        var mode = Save.IsHeroMode();
        var isDefence = Run.IsDefence;
        if (!isDefence && (!Save.IsSeaSonModel(mode) || IsPlainStage))
            return;
        var week = Save.RunData.GetCurWeeks(mode);
        var day = isDefence ? -1 : Save.RunData.GetSeaonOpenDailyNum(week, TimeAPI.GetTime());
        if (!isDefence && day < 0)
            return;
        foreach (var entry in LocalModelManager.Instance.CarnivalWeeks.GetConf(mode, week)?.SeasonAtt ?? [])
            if (isDefence || entry.KeyInt == day)
                ApplyEntry(entry);
    }

    public void ExcuteSeasonGameStarAttributes()
    {
        if (SeasonEdition.Of((int)Run.Station) is not { } season || IsPlainStage)
            return;
        var changes = LocalModelManager.Instance.Season.GetBeanById(season.Row)?.SeasonAttribute;
        if (changes.EntryAt(Save.RunData.SeasonGameStar.SeasonStar) is { } entry)
            ApplyEntry(entry);
    }

    private void ApplyBonuses()
    {
        if (GameLogic.Self.Exists())
        {
            AddAttributes();
            AddBuffs();
        }

        ExcuteSoldierUp();
        ExcuteSeasonAttributes();
        ExcuteSeasonGameStarAttributes();
    }

    private void ApplyEntry(DBCKeyValue entry)
    {
        foreach (var text in Utils.ParseStringToString(entry.StrValue) ?? [])
            GameLogic.ModifyAttributes(this, text, undo: false, force: false);
    }
}
