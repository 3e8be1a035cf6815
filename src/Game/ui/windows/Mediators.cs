using static Game.App.NotifyConst;

namespace Game.Ui;

// A window without rules of its own is one line here: its view, the view's folder, and what it listens to.

public sealed class BattleLoadMediator() : MediatorBase("BattleLoadUIPanel", "", BATTLE_ON_MAPLOADED);

public sealed class KeyBuyMediator() : MediatorBase("KeyBuyUIPanel", "", On_KeyBuy_OnCall);

public sealed class LevelUpMediator() : MediatorBase("LevelUpUIPanel");

public sealed class CheckBattleInMediator() : MediatorBase("CheckBattleInUIPanel");

public sealed class CurrencyLockMediator() : MediatorBase("CurrencyLockPanel", "MainUI/Tribe/", Build_GetReward_OnCall, Build_LevelUp_OnCall,
    Build_Complete_OnCall);

public sealed class CurrencyInfoMediator() : MediatorBase("currencyinfouipanel");

public sealed class NewFunctionMediator() : MediatorBase("NewFunctionPanel", "MainUI/Tribe/", Build_GetReward_OnCall, Build_LevelUp_OnCall,
    Build_Complete_OnCall);

public sealed class LayerBoxMediator() : MediatorBase("LayerBoxUIPanel", "", MainUI.MainUI_LayerUpdate);

public sealed class StageListMediator() : MediatorBase("StageListUIPanel", "", Change_ZhouMu_OnCall);

public sealed class UnlockStageMediator() : MediatorBase("UnlockStageUIPanel");

public sealed class ZhouMuUnLockMediator() : MediatorBase("ZhouMuUnLockPanel", "MainUI/Tribe/", Change_ZhouMu_OnCall);

public sealed class ChangeZhouMuMediator() : MediatorBase("ChangeZhouMuPanel", "MainUI/Tribe/", Change_ZhouMu_OnCall);

public sealed class ChangeZhouMuSuccMediator() : MediatorBase("ChangeZhouMuSuccessPanel", "MainUI/Tribe/");

public sealed class AccountMediator() : MediatorBase("AccountUIPanel", "Account/", AccountLoginOnCall, AccountSdkLoginOnCall,
    Account_GetServerList_OnCall, Account_ShowPanelInfo_OnCall, Account_ZoneList_OnCall, Account_DefineZone_OnCall,
    Account_Login_OnResult, Account_DefineZoneUpdate_OnCall, On_AccountProgessUpdate_OnCall);

public sealed class BindAccountMediator() : MediatorBase("BindAccountPanel", "", Bind_GoogleOrFacebook_OnCall);

public sealed class ChangeAccountMediator() : MediatorBase("ChangeAccountUIPanel");

public sealed class CreateNameMediator() : MediatorBase("CreatNamePanel", "CreatName/", CreateNameUI.Update_CharName_Exist_Same,
    CreateNameUI.Update_CharName_INVALID2, CreateNameUI.Update_CharName_Change_Success);

public sealed class ForceUpdateMediator() : MediatorBase("ForceUpdateUIPanel");

public sealed class LanguageMediator() : MediatorBase("LanguageUIPanel");

public sealed class LoginMediator() : MediatorBase("LoginUIPanel", "", On_Clean_LoginSeq_OnCall);

public sealed class NetDoingMediator() : MediatorBase("NetDoingUIPanel");

public sealed class NoticeUIMediator() : MediatorBase("NoticePanel", "Notice/");

public sealed class PopWindowOneMediator() : MediatorBase("PopWindowOneUIPanel");

public sealed class PopWindow2Mediator() : MediatorBase("popwindowui02panel");

public sealed class PopWindow3Mediator() : MediatorBase("popwindowui03panel");

public sealed class ProducterMediator() : MediatorBase("ProducterUIPanel");

public sealed class SelectplayerMediator() : MediatorBase("SelectPlayerUIPanel", "Account/");

public sealed class ServerAssertMediator() : MediatorBase("ServerAssertUIPanel");

public sealed class TestNoticeMediator() : MediatorBase("TestNoticeUIPanel");

public sealed class SettingMediator() : MediatorBase("SettingUIPanel", "", Bind_GoogleOrFacebook_OnCall);

public sealed class UpdateMediator() : MediatorBase("UpdateUIPanel");

public sealed class UpdateVersionMediator() : MediatorBase("UpdateVersionPanel", "Notice/");

public sealed class EquipInfoModuleMediator() : MediatorBase("EquipInfoUIPanel", "", Update_Equip_Level_Info, Use_ItemBox_OnCall,
    On_EquipLock_Update_OnCall);

public sealed class GemMediator() : MediatorBase("gemuipanel");

public sealed class EquipStarUpNewMediator() : MediatorBase("StarUpPanel", "MainUI/StarUp/", Equip_StarUp_OnCall, Equip_StageUp_OnCall,
    Remove_Gem_OnCall, Equip_Recoin_OnCall, Equip_Recoin_Save_OnCall);

public sealed class EquipDecomposeMediator() : MediatorBase("EquipSelectPanel", "MainUI/StarUp/", Equip_Decompose_OnCall);

public sealed class DaGongJiangMediator() : MediatorBase("dagongjiang", "MainUI/", On_DaGongJiang_SlotUnLock_OnCall, On_DaGongJiang_Wear_OnCall, On_DaGongJiang_LevelUp_OnCall,
    On_DaGongJiang_StageUp_OnCall, On_DaGongJiang_Tiqu_OnCall, On_GetArtizanHandBookReward_OnCall, On_ItemCompound_OnCall, Equip_Recoin_OnCall, Equip_Recoin_Save_OnCall,
    Remove_Gem_OnCall, On_DaGongJiang_SkillShift_OnCall, On_EquipLock_Update_OnCall, On_Use_Formula_OnCall);

public sealed class ElderAttrPrevMediator() : MediatorBase("YuanGuShuXingYuLanPanel", "MainUI/");

public sealed class CangKuMediator() : MediatorBase("CangKuPanel", "MainUI/Tribe/", On_CangKu_Update_OnCall, On_BankUnLockSlot_OnCall);

public sealed class RoleInfoMediator() : MediatorBase("roleinfopanel");

public sealed class RoleInfo2Mediator() : MediatorBase("roleinfo2panel");

public sealed class DecomposeRewardMediator() : MediatorBase("DecomposeRewarduipanel");

public sealed class EquipContrastMediator() : MediatorBase("EquipContrastPanel", "MainUI/EquipNew/");

public sealed class EquipBuyInfoMediator() : MediatorBase("EquipBuyInfoUIPanel");

public sealed class EquipCombineMediator() : MediatorBase("EquipCombineUIPanel");

public sealed class EquipCombineUpMediator() : MediatorBase("EquipCombineUpUIPanel");

public sealed class StarUpNoticeMediator() : MediatorBase("StarUpNoticePanel", "MainUI/StarUp/");

public sealed class GetSkillListModuleMediator() : MediatorBase("GetSkillListUIPanel", "", BATTLE_CHOOSESKILL_ACTION_END, BATTLE_CHOOSESKILL_SKILL_CHOOSE,
    BATTLE_LEARN_WIZARD_SKILL, On_ViewVideo_RefrshSkill_OnCall);

public sealed class SaiJiExtraSkillModuleMediator() : MediatorBase("SaiJiExtraSkilluipanel", "", BATTLE_CHOOSESKILL_ACTION_END, BATTLE_CHOOSESKILL_SKILL_CHOOSE,
    BATTLE_LEARN_WIZARD_SKILL, On_ViewVideo_RefrshSkill_OnCall);

public sealed class BattleRebornMediator() : MediatorBase("BattleRebornUIPanel", "", BattleReborn_Reborn_OnCall, PUB_UI_UPDATE_CURRENCY, On_ViewVideo_Canel_OnCall);

public sealed class RemoveSkillMediator() : MediatorBase("removeskilluipanel");

public sealed class PauseModuleMediator() : MediatorBase("PauseUIPanel");

public sealed class EventGodSpringMediator() : MediatorBase("godspringuipanel", "", GodSpringBuy_OnCall);

public sealed class EventGodWishMediator() : MediatorBase("eventgodwishuipanel", "", God_Wish_Buy_OnCall, BattleRefreshOblationGodWish_OnCall);

public sealed class BoxOpenOneMediator() : MediatorBase("BoxOpenOneUIPanel");

public sealed class RewardShowMediator() : MediatorBase("RewardShowUIPanel");

public sealed class RewardSimpleMediator() : MediatorBase("RewardSimpleUIPanel");

public sealed class ResultMediator() : MediatorBase("ResultUIPanel", "gameoverui/");

public sealed class SeasonModelMediator() : MediatorBase("SeasonModelPanel", "battleui/");

public sealed class HellBoxMediator() : MediatorBase("popboxwindowuipanel");

public sealed class WonderfulFightInfoMediator() : MediatorBase("buluowindowuipanel", "BaoWeiBuLuo/", On_AddWonderfulSkill, On_RemoveWonderfulSkill,
    On_OpenWonderfulStatue, On_OpenPayDoor);

public sealed class TribeInfoModuleMediator() : MediatorBase("TribeInfo", "MainUI/Tribe/", Build_GetReward_OnCall, Build_LevelUp_OnCall,
    Build_Complete_OnCall, Reset_Talent_OnCall, Add_Talent_Point_OnCall, Baby_Combat_OnCall, Baby_UnLock_OnCall, Baby_Level_OnCall,
    Baby_TalentUnLock_Update, Get_Item_OnCall, Money_Add_OnCall, Baby_UnLockSolt_OnCall, Update_Equip_Level_Info, Equip_StarUp_CallBack,
    Update_Equip_Star_Info, Forge_Start_OnCall, Forge_UpdateSlot_OnCall, Forge_UpdatePlan_OnCall, Forge_CollectMyPlan_OnCall, OnLine_RanPlayGet,
    Get_SeasonReward_OnCall, Get_SeasonRefresh_OnCall, Tribe_RedNode_Update_OnCall, Use_ItemBox_OnCall, Change_ZhouMu_OnCall,
    ShouLie_GetReward_OnCall, CurrencyNum_Change_OnCall, Quick_Raid_OnCall, On_BabyWakeLevelUpdate_OnCall, On_BabyWakeStageUpdate_OnCall,
    On_BabyDuiHuan_OnCall, On_Festival_DuiHuan_OnCall, Equip_Decompose_OnCall, On_Baby_SoulSkill_Update_OnCall, On_Baby_Achieve_Update_OnCall,
    On_QuestGoto_OnCall, On_WearEquip_OnCall);

// Pages of other windows, which can also open by themselves.

public sealed class CharModuleMediator() : MediatorBase("CharacterUIPanel2");

public sealed class ShopMediator() : MediatorBase("ShopUIPanel");

public sealed class EquipStarUpMediator() : MediatorBase("equipstarupuipanel", "", Update_Equip_Star_Info);

public sealed class GemComMediator() : MediatorBase("gemcomuipanel");

public sealed class AdventureSeasonMediator() : MediatorBase("AdventureSeason", "MainUI/Tribe/", Build_GetReward_OnCall, Build_LevelUp_OnCall,
    Build_Complete_OnCall);

public sealed class MusicStoryMediator() : MediatorBase("musicuipanel", "Music/");
