using static ClientLogic.NetPacket.PDClientToWorldClientCS.CMD_DEFINE;

namespace ClientLogic.Logic;

/// <summary>The player's name, level, money and talents.</summary>
public sealed partial class BaseLogic
{
    /// <summary>How many places and points of a plan of talents the server has not answered yet.</summary>
    private int unansweredTalents;

    /// <summary>Whether a plan of talents is still being bought.</summary>
    public bool IsLearning => unansweredTalents > 0;

    public void ReCharName_Request(string newCharName, int consumeItem) => Request(CMD_RENAME, newCharName, consumeItem);

    public void GetRankReward_Request(byte rankType) => Request(CMD_GIVE_RANK_REWARD, rankType);

    /// <summary>Asks for the stamina that time has brought back.</summary>
    public void Charge_AddVigor(int stamina, int currentTime)
    {
        Save.Purse.PressedAt = null; // keys grow back by themselves: they don't fly from what was pressed last
        Request(CMD_AUTO_ADD_VIGOR, stamina, currentTime);
    }

    /// <summary>Tells the server how much of a currency the player has gained or, with a negative amount, spent.</summary>
    public void UpdateMoney(int type, int money) => Request(CMD_UPDATE_MONEY, type, money);

    /// <summary>Tells the server that a stage is won.</summary>
    public void Item_ReportStageSuccess(int newStage, int mode) => Request(CMD_REPORT_STAGE_SUCCESS, newStage, mode);

    public void Item_ResetTahent() => Request(CMD_RESET_TALENT);

    public void EquipSlot_UseTalentPoint(int groupID, bool isAdd) => Request(CMD_USE_TALENT_POINT, groupID, Flag(isAdd));

    public void EquipSlot__BuildTalentLock(int groupID) => Request(CMD_BUILD_TALENT_LOCK, groupID);

    /// <summary>Buys the places and points of a plan one by one. They reach the server even if the connection breaks.</summary>
    public void LearnTalents(IReadOnlyDictionary<int, int> plan) => SendReliably(() =>
    {
        foreach (var (talent, points) in plan)
            for (var point = Save.Talents.Has(talent) ? 1 : 0; point <= points; point++)
            {
                unansweredTalents++;
                if (point == 0)
                    EquipSlot__BuildTalentLock(talent);
                else
                    EquipSlot_UseTalentPoint(talent, isAdd: true);
            }

        if (IsLearning)
            AfterAnswer(StopLearning);
    });

    /// <summary>Asks how another player looks.</summary>
    public void FindOtherCharInfo(long charGuid) => Request(CMD_FIND_OTHER_INFO, charGuid);

    /// <summary>Asks for the changes to tables since those that the client has.</summary>
    public void LoadDBC_ConfigData() => Request(CMD_LOAD_DBC_CONFIG_DATA, lastUpdateTime);

    public void Item_GMCreateItem(int itemID, int itemNum, int optType) => Request(CMD_GM_CREATE_ITEM, itemID, itemNum, optType);

    public void Item_GMCreateCurrenty(int id, int money, int currencyType, int realCharge) =>
        Request(CMD_GM_CREATE_CURRENTY, id, money, currencyType, realCharge);

    public void Player_GMLevelUp(int levelUp) => Request(CMD_GM_LEVEL_UP, levelUp);

    public void Player_GMAddExp(int newAdd) => Request(CMD_GM_ADD_EXP, newAdd);
}
