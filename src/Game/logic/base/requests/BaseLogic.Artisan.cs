using ClientLogic.NetPacket;
using static ClientLogic.GameCommon.GAME_BUILD_LIST_OPTION_TYPE;

namespace ClientLogic.Logic;

/// <summary>The workshop of the artisan.</summary>
public sealed partial class BaseLogic
{
    public void Artizan_ArtizanLevelUp(int artizan_find_index, int artizan_level) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_UP, artizan_find_index, artizan_level);

    public void Artizan_ArtizanLevelUpBreak(int artizan_find_index) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_LEVEL_BREAK, artizan_find_index);

    public void Artizan_GetEquipSkill(int box_type, int box_index, int artizan_index, bool is_not_update) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_EQUIP_SKILL, box_type, box_index, artizan_index, Flag(is_not_update));

    public void Artizan_ArtizanUseGodSkill(int artizan_index) => Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_USE_GOD_EQUIP_SKILL, artizan_index);

    public void Artizan_ArtizanUninstallGodSkill(int artizan_slot) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_UNINSTALL_GOD_EQUIP_SKILL, artizan_slot);

    public void Artizan_GetArtizanHandBookReward(int artizan_hand_book_id) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ARTIZAN_GET_REWARD, artizan_hand_book_id);

    public void ArtizanGodSkil_Transfer(int artizan_god_skill_index, int box_type, int box_index, int tar_box_type, int tar_box_index) =>
        Player_BuildListOption(GAME_BUILD_LIST_OPTION_ANTIZAN_GOD_SKILL, artizan_god_skill_index, box_type, box_index, tar_box_type, tar_box_index);

    /// <summary>Makes something from pieces of equipment, at most fourteen.</summary>
    public void FormulaUse(int formula_id, long[]? itemguidargs) =>
        Request(PDClientToWorldClientCS.CMD_DEFINE.CMD_BUILD_LIST_OPTION, [(int)GAME_BUILD_LIST_OPTION_FORMULA_USE, formula_id, .. itemguidargs ?? []]);
}
