namespace TableTool;

/// <summary>Tells which tables the game servers have too.</summary>
public sealed partial class LocalModelManager
{
    /// <summary>Whether the game servers have a table too, and not only the client.</summary>
    public static bool IsShared(string tableName) => tableName is
        "BuildList" or "Character_Baby" or "Character_Level" or "Currency_Info"
        or "EquipAttr_Fight" or "EquipStarUp" or "Equip_Upgrade" or "Equip_equip"
        or "Fashion" or "God_Music" or "God_Spring" or "God_Wish" or "ItemCompound"
        or "LotteryNormalBox" or "LotterySilverBox" or "NewFunction"
        or "PayGift" or "RoomConfig" or "Scene" or "Shop_Shop" or "Skill_slotout" or "Stage_Level_stagechapter";
}
