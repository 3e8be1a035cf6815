/*
 * Turns actions in the artisan's workshop into build-list commands. Most methods go through
 * Player_BuildListOption, which sends the option and five arguments, filling those not given with
 * UnusedArgument. FormulaUse calls Request itself, since its list of items varies in length; a
 * null list sends the formula alone, and the sending is handed to Items.RequestForPage.
 */
using ClientLogic.NetPacket;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>The workshop of the artisan.</summary>
public sealed partial class BaseLogic
{
    public void Artizan_ArtizanLevelUp(int slot, int level) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_UP, slot, level);

    public void Artizan_ArtizanLevelUpBreak(int slot) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_BREAK, slot);

    /// <summary>
    /// The flag travels as 1 or 0 in the fourth argument, and the fifth stays UnusedArgument.
    /// </summary>
    public void Artizan_GetEquipSkill(int boxType, int boxIndex, int artifactID, bool keepsOld) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_EQUIP_SKILL, boxType, boxIndex, artifactID, Flag(keepsOld));

    public void Artizan_ArtizanUseGodSkill(int artifactID) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_USE_GOD_EQUIP_SKILL, artifactID);

    public void Artizan_ArtizanUninstallGodSkill(int slot) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_UNINSTALL_GOD_EQUIP_SKILL, slot);

    public void Artizan_GetArtizanHandBookReward(int artizanHandBookID) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_GET_REWARD, artizanHandBookID);

    /// <summary>
    /// Takes up all five arguments, so a further value would need a wider Player_BuildListOption.
    /// </summary>
    public void ArtizanGodSkil_Transfer(int ruleID, int boxType, int boxIndex, int targetBoxType, int targetIndex) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ANTIZAN_GOD_SKILL,
            ruleID, boxType, boxIndex, targetBoxType, targetIndex);

    /// <summary>Makes something from pieces of equipment, at most fourteen.</summary>
    public void FormulaUse(int formulaID, long[]? itemGUIDs) => Items.RequestForPage(() =>
        Request(PDClientToWorldClientCS.CMD_DEFINE.CMD_BUILD_LIST_OPTION,
            [(int)GAME_BUILD_LIST_OPTION_FORMULA_USE, formulaID, .. itemGUIDs ?? []]));
}
