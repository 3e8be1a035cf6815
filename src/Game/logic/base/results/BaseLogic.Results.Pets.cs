using ClientLogic.Data;
using ClientLogic.GameCommon;
using ClientLogic.NetPacket;
using Com.Define;
using Game.App;
using Game.Battle;
using Game.Save;
using Qel.Util;
using static ClientLogic.GameCommon.BABY_OPTION;

namespace ClientLogic.Logic;

/// <summary>Pets and talents.</summary>
public sealed partial class BaseLogic
{
    private DPlayerBabyInfo? PetOf(int id) => Run.BabyList.FirstOrNull(pet => pet.BabyID == id);

    private void OnPetUnlocked(PDWorldClientToClientSC result)
    {
        var id = result.GetArg(0);
        var pet = PetOf(id);
        if (pet is null)
        {
            var index = Run.BabyList.Add(new DPlayerBabyInfo { BabyID = id });
            pet = Run.BabyList[index];
        }

        pet.Level = result.GetArg(2);
        pet.Star = result.GetArg(3);
        Notice.Send(NotifyConst.Baby_Level_OnCall, pet, PetNews.Arrived);
        GameLogic.KeepAttributes();
        Notice.Send(NotifyConst.Windows.NewPet, id);
    }

    private void OnPetLevel(PDWorldClientToClientSC result)
    {
        if (PetOf(result.GetArg(0)) is { } pet)
        {
            pet.Level = result.GetArg(1);
            Notice.Send(NotifyConst.Baby_Level_OnCall, pet, PetNews.Level);
        }

        Notice.TellScripts(UI_EVENT_TYPE.UI_EVENT_PET_LEVELUP);
    }

    private void OnPetSkill(PDWorldClientToClientSC result)
    {
        if (PetOf(result.GetArg(0)) is { } pet)
            pet.SkillList[result.GetArg(1)] = true;
        Notice.Send(NotifyConst.Update_BabyInfo_List, result.GetArg(0));
    }

    private void OnPetStar(PDWorldClientToClientSC result)
    {
        Run.BabyLevelUpTalentTimes = result.GetArg(4);
        if (PetOf(result.GetArg(0)) is not { } pet)
            return;
        pet.Level = result.GetArg(1);
        pet.Star = result.GetArg(2);
        Notice.Send(NotifyConst.Baby_Level_OnCall, pet, PetNews.Star, result.GetArg(3));
        // A pet that has learned strengthens its master. Its window keeps the player in suspense, so nothing else may tell him.
        GameLogic.KeepAttributes();
    }

    private void OnPetPlace(PDWorldClientToClientSC result)
    {
        Run.BabyCombatList.Set(result.GetArg_BYTE(0), result.GetArg(1));
        Notice.Send(NotifyConst.Baby_Combat_OnCall, result.GetArg(1));
        petAttributeRefresh.Schedule();
    }

    private void OnBabyOption(PDWorldClientToClientSC result)
    {
        var id = result.GetArg(1);
        var value = result.GetArg(6);
        var secondValue = result.GetArg(7);
        var pet = PetOf(id);
        switch ((BABY_OPTION)result.GetArg(0))
        {
            case BABY_OPTION_LOCK_SLOT:
                Run.BabyOpenFlag[id] = true;
                Notice.Send(NotifyConst.Baby_UnLockSolt_OnCall, id);
                break;
            case BABY_OPTION_BUY_TALENT_TIMES:
                Run.BabyLevelUpTalentTimes = value;
                Run.BuyBabyLevelUpTalentTimes = (byte)secondValue;
                Notice.Send(NotifyConst.Baby_TalentUpCount_Update);
                break;
            case BABY_OPTION_GM_SET_STAR_COUNT:
                Run.BabyLevelUpTalentTimes = value;
                Notice.Send(NotifyConst.Baby_TalentUpCount_Update);
                break;
            case BABY_OPTION_TALENT_UP_LEVEL when pet is not null:
                pet.UpLevel = value;
                Notice.Send(NotifyConst.Baby_TalentUnLock_Update, pet);
                break;
            case BABY_OPTION_TALENT_UP2_LEVEL when pet is not null:
                pet.Up2Level = (byte)value;
                Notice.Send(NotifyConst.Baby_TalentUnLock_Update, pet);
                break;
            case BABY_OPTION_WAKE_UP_LEVEL:
                if (pet is not null)
                    pet.WakeLevel = (byte)value;
                Notice.Send(NotifyConst.On_BabyWakeLevelUpdate_OnCall, (int)(byte)value);
                break;
            case BABY_OPTION_WAKE_UP2_LEVEL:
                if (pet is not null)
                    pet.Wake2Level = (byte)value;
                Notice.Send(NotifyConst.On_BabyWakeStageUpdate_OnCall);
                break;
            case BABY_OPTION_SHOP_EXCHARGE: Notice.Send(NotifyConst.On_BabyDuiHuan_OnCall); break;
            case BABY_OPTION_BABY_SOUL_SKILL_LOCK: OnSoulSkill(id, value, exp: 0, SoulChange.Unlocked); break;
            case BABY_OPTION_BABY_LEVEL_SKILL: OnSoulSkill(id, value, secondValue, SoulChange.Experience); break;
            case BABY_OPTION_BABY_RESET_SKILL: OnSoulSkill(id, value, secondValue, SoulChange.Reset); break;
        }
    }

    /// <summary>What has happened to a soul skill, as its window is told.</summary>
    private enum SoulChange
    {
        Unlocked,
        Experience,
        Reset,
        Level,
    }

    private void OnSoulSkill(int id, int level, int exp, SoulChange change)
    {
        var souls = Run.BabyData.BabySoulSkillList;
        var index = souls.Find(new BabySoulSkillInfo { SkillID = (ushort)id });
        if (index < 0 && change == SoulChange.Unlocked)
            index = souls.Add(new BabySoulSkillInfo { SkillID = (ushort)id });
        if (index >= 0)
        {
            if (change == SoulChange.Experience && souls[index].Level < level)
                change = SoulChange.Level;
            souls[index].Level = (ushort)level;
            souls[index].Exp = exp;
        }

        Notice.Send(NotifyConst.On_Baby_SoulSkill_Update_OnCall, id, (int)change);
        if (change is SoulChange.Level or SoulChange.Reset && IsForHero(id, level))
            GameLogic.AttributeChangeTips();
    }

    /// <summary>Whether a soul skill strengthens the hero, not only the pets.</summary>
    private bool IsForHero(int soulID, int level)
    {
        var attributes = GetClientConfig().GetRow("BabySoul", soulID)?.GetSubDBC("Attributes", Math.Max(level, 1))?.StrValue;
        if (attributes is null)
            return false;
        return Array.Exists(Utils.ParseStringToString(attributes) ?? [], text => !text.Contains("allpet"));
    }

    private DPlayerTalentInfo? TalentOf(int id) => Run.TalentData.FirstOrNull(talent => talent.TalentID == id);

    private void OnTalentsReset()
    {
        Run.UseTalentPoint = 0;
        Run.UseTalentPoint2 = 0;
        foreach (var talent in Run.TalentData.AsSpan())
            talent.Point = 0;
        Save.mHarvest.Clear();
        Save.InitTalentData(Run);
        Notice.Send(NotifyConst.Reset_Talent_OnCall);
        // Another plan gives back much of what is lost here, so the player is told when it is there.
        if (!IsLearning)
            GameLogic.AttributeChangeTips();
    }

    private void OnTalentPoint(PDWorldClientToClientSC result)
    {
        Run.UseTalentPoint = result.GetArg(2);
        Run.UseTalentPoint2 = result.GetArg(4);
        if (TalentOf(result.GetArg(3)) is not { } talent)
            return;
        var points = result.GetArg(1);
        // The basket begins anew with the first point, and when the server has paid for one that was taken back.
        if (talent.GroupID == HarvestRules.Talent && (talent.Point == 0 || points < talent.Point))
            Save.mHarvest.Clear();
        talent.Point = points;
        CountTalent(talent.TalentID, talent.Point);
    }

    private void OnTalentUnlocked(PDWorldClientToClientSC result)
    {
        if (TalentOf(result.GetArg(1)) is null)
            Run.TalentData.Add(new DPlayerTalentInfo { TalentID = result.GetArg(1), GroupID = result.GetArg(0) });
        CountTalent(result.GetArg(1), points: 0);
    }

    /// <summary>Tells of a talent that has changed. A plan of talents is told of as a whole, with its last answer.</summary>
    private void CountTalent(int talentID, int points)
    {
        if (unansweredTalents > 1)
            unansweredTalents--;
        else if (IsLearning)
            StopLearning();
        else
            AnnounceTalents(talentID, points);
    }

    /// <summary>Ends a plan of talents. If the server has refused some of them, the others stay.</summary>
    private void StopLearning()
    {
        if (!IsLearning)
            return;
        unansweredTalents = 0;
        AnnounceTalents(talentID: -1, points: 0);
    }

    /// <param name="talentID">The talent that has changed; -1 for many.</param>
    private void AnnounceTalents(int talentID, int points)
    {
        Save.InitTalentData(Run);
        Save.Badges.Refresh();
        Notice.Send(NotifyConst.Add_Talent_Point_OnCall, talentID, points);
        GameLogic.AttributeChangeTips();
    }
}
