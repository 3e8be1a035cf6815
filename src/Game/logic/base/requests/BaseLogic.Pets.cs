using ClientLogic.GameCommon;
using static ClientLogic.GameCommon.BABY_OPTION;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>The pets.</summary>
public sealed partial class BaseLogic
{
    public void Pet_BabyUnLock(int babyID) => Request(CMD_BABY_LEVEL_UN_LOCK, babyID);

    public void Pet_BabyLevelUp(int babyID) => Request(CMD_BABY_LEVEL_UP, babyID);

    public void Pet_BabyUpStar(int babyID) => Request(CMD_BABY_LEVEL_STAR, babyID);

    /// <summary>Takes a pet into a place of the fight.</summary>
    public void Pet_BabyCombatUpdate(int slot, int babyID) => Request(CMD_BABY_COMBAT_UPDATE, slot, babyID);

    public void Baby_BabyOption(BABY_OPTION option,
        long arg1 = UnusedArgument, long arg2 = UnusedArgument, long arg3 = UnusedArgument,
        long arg4 = UnusedArgument, long arg5 = UnusedArgument) =>
        Request(CMD_BABY_OPTION, (int)option, arg1, arg2, arg3, arg4, arg5);

    public void Baby_OpenSlot(int slot) => Baby_BabyOption(BABY_OPTION_LOCK_SLOT, slot);

    public void Baby_BuyTalentTimes() => Baby_BabyOption(BABY_OPTION_BUY_TALENT_TIMES);

    public void Baby_BuyGMSetStar(int babyID, int star) => Baby_BabyOption(BABY_OPTION_GM_SET_STAR_LV, babyID, star);

    /// <summary>Asks how often talents can still be raised.</summary>
    public void Baby_GMStarCount() => Baby_BabyOption(BABY_OPTION_GM_SET_STAR_COUNT);

    public void Baby_OptionTalentUpLevel(int babyID) => Baby_BabyOption(BABY_OPTION_TALENT_UP_LEVEL, babyID);

    public void Baby_OptionTalentUp2Level(int babyID) => Baby_BabyOption(BABY_OPTION_TALENT_UP2_LEVEL, babyID);

    public void Baby_OptionWakeUpLevel(int babyID) => Baby_BabyOption(BABY_OPTION_WAKE_UP_LEVEL, babyID);

    public void Baby_OptionWakeUp2Level(int babyID) => Baby_BabyOption(BABY_OPTION_WAKE_UP2_LEVEL, babyID);

    public void Baby_OptionShopExcharge(int babyShopID, int count) => Baby_BabyOption(BABY_OPTION_SHOP_EXCHARGE, babyShopID, count);

    public void Baby_OptionSoulSkillLock(int soulID) => Baby_BabyOption(BABY_OPTION_BABY_SOUL_SKILL_LOCK, soulID);

    public void Baby_OptionSoulSkillLevel(int soulID) => Baby_BabyOption(BABY_OPTION_BABY_LEVEL_SKILL, soulID);

    public void Baby_OptionSoulSkillReset(int soulID) => Baby_BabyOption(BABY_OPTION_BABY_RESET_SKILL, soulID);
}
