using ClientLogic.GameCommon;
using static ClientLogic.GameCommon.BABY_OPTION;
using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>The pets.</summary>
public sealed partial class BaseLogic
{
    public void Pet_BabyUnLock(int baby_id) => Request(CMD_BABY_LEVEL_UN_LOCK, baby_id);

    public void Pet_BabyLevelUp(int baby_id) => Request(CMD_BABY_LEVEL_UP, baby_id);

    public void Pet_BabyUpStar(int baby_id) => Request(CMD_BABY_LEVEL_STAR, baby_id);

    /// <summary>Takes a pet into a place of the fight.</summary>
    public void Pet_BabyCombatUpdate(int combat_id, int baby_id) => Request(CMD_BABY_COMBAT_UPDATE, combat_id, baby_id);

    public void Baby_BabyOption(BABY_OPTION option, long arg1 = Unused, long arg2 = Unused, long arg3 = Unused, long arg4 = Unused, long arg5 = Unused) =>
        Request(CMD_BABY_OPTION, (int)option, arg1, arg2, arg3, arg4, arg5);

    public void Baby_OpenSlot(int slot) => Baby_BabyOption(BABY_OPTION_LOCK_SLOT, slot);

    public void Baby_BuyTalentTimes() => Baby_BabyOption(BABY_OPTION_BUY_TALENT_TIMES);

    public void Baby_BuyGMSetStar(int baby_id, int star) => Baby_BabyOption(BABY_OPTION_GM_SET_STAR_LV, baby_id, star);

    /// <summary>Asks how often talents can still be raised.</summary>
    public void Baby_GMStarCount() => Baby_BabyOption(BABY_OPTION_GM_SET_STAR_COUNT);

    public void Baby_OptionTalentUpLevel(int baby_id) => Baby_BabyOption(BABY_OPTION_TALENT_UP_LEVEL, baby_id);

    public void Baby_OptionTalentUp2Level(int baby_id) => Baby_BabyOption(BABY_OPTION_TALENT_UP2_LEVEL, baby_id);

    public void Baby_OptionWakeUpLevel(int baby_id) => Baby_BabyOption(BABY_OPTION_WAKE_UP_LEVEL, baby_id);

    public void Baby_OptionWakeUp2Level(int baby_id) => Baby_BabyOption(BABY_OPTION_WAKE_UP2_LEVEL, baby_id);

    public void Baby_OptionShopExcharge(int baby_shop_id, int num) => Baby_BabyOption(BABY_OPTION_SHOP_EXCHARGE, baby_shop_id, num);

    public void Baby_OptionSoulSkillLock(int soul_id) => Baby_BabyOption(BABY_OPTION_BABY_SOUL_SKILL_LOCK, soul_id);

    public void Baby_OptionSoulSkillLevel(int soul_id) => Baby_BabyOption(BABY_OPTION_BABY_LEVEL_SKILL, soul_id);

    public void Baby_OptionSoulSkillReset(int soul_id) => Baby_BabyOption(BABY_OPTION_BABY_RESET_SKILL, soul_id);
}
