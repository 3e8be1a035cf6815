using Game.App;

namespace Game.Ui;

// A window without rules of its own is one line here: its view, the view's folder, and what it listens to.

public sealed class BattleLoadMediator() : MediatorBase("BattleLoadUIPanel", "", NotifyConst.BATTLE_ON_MAPLOADED);

public sealed class KeyBuyMediator() : MediatorBase("KeyBuyUIPanel", "", NotifyConst.On_KeyBuy_OnCall);

public sealed class LevelUpMediator() : MediatorBase("LevelUpUIPanel");

public sealed class CheckBattleInMediator() : MediatorBase("CheckBattleInUIPanel");

public sealed class CurrencyLockMediator() : MediatorBase("CurrencyLockPanel", "MainUI/Tribe/", NotifyConst.Build_GetReward_OnCall, NotifyConst.Build_LevelUp_OnCall,
    NotifyConst.Build_Complete_OnCall);

public sealed class CurrencyInfoMediator() : MediatorBase("currencyinfouipanel");

public sealed class NewFunctionMediator() : MediatorBase("NewFunctionPanel", "MainUI/Tribe/", NotifyConst.Build_GetReward_OnCall, NotifyConst.Build_LevelUp_OnCall,
    NotifyConst.Build_Complete_OnCall);

public sealed class LayerBoxMediator() : MediatorBase("LayerBoxUIPanel", "", NotifyConst.MainUI.MainUI_LayerUpdate);

public sealed class StageListMediator() : MediatorBase("StageListUIPanel");

public sealed class UnlockStageMediator() : MediatorBase("UnlockStageUIPanel");

public sealed class AccountMediator() : MediatorBase("AccountUIPanel", "Account/", NotifyConst.AccountLoginOnCall, NotifyConst.AccountSdkLoginOnCall,
    NotifyConst.Account_Login_OnResult, NotifyConst.On_AccountProgessUpdate_OnCall, NotifyConst.Account_ShowPanelInfo_OnCall, NotifyConst.Account_GetServerList_OnCall,
    NotifyConst.Account_DefineZone_OnCall, NotifyConst.Account_DefineZoneUpdate_OnCall, NotifyConst.Account_ZoneList_OnCall);

public sealed class BindAccountMediator() : MediatorBase("BindAccountPanel", "", NotifyConst.Bind_GoogleOrFacebook_OnCall);

public sealed class ChangeAccountMediator() : MediatorBase("ChangeAccountUIPanel");

public sealed class CreateNameMediator() : MediatorBase("CreatNamePanel", "CreatName/", NotifyConst.CreateNameUI.Update_CharName_Exist_Same,
    NotifyConst.CreateNameUI.Update_CharName_INVALID2, NotifyConst.CreateNameUI.Update_CharName_Change_Success);

public sealed class ForceUpdateMediator() : MediatorBase("ForceUpdateUIPanel");

public sealed class LanguageMediator() : MediatorBase("LanguageUIPanel");

public sealed class LoginMediator() : MediatorBase("LoginUIPanel", "", NotifyConst.On_Clean_LoginSeq_OnCall);

public sealed class NetDoingMediator() : MediatorBase("NetDoingUIPanel");

public sealed class NoticeUIMediator() : MediatorBase("NoticePanel", "Notice/");

public sealed class PopWindowOneMediator() : MediatorBase("PopWindowOneUIPanel");

public sealed class PopWindow2Mediator() : MediatorBase("popwindowui02panel");

public sealed class ProducterMediator() : MediatorBase("ProducterUIPanel");

public sealed class SelectplayerMediator() : MediatorBase("SelectPlayerUIPanel", "Account/");

public sealed class ServerAssertMediator() : MediatorBase("ServerAssertUIPanel");

public sealed class SettingMediator() : MediatorBase("SettingUIPanel", "", NotifyConst.Bind_GoogleOrFacebook_OnCall);

public sealed class UpdateMediator() : MediatorBase("UpdateUIPanel");

public sealed class UpdateVersionMediator() : MediatorBase("UpdateVersionPanel", "Notice/");

public sealed class EquipInfoModuleMediator() : MediatorBase("EquipInfoUIPanel", "", NotifyConst.Update_Equip_Level_Info, NotifyConst.Use_ItemBox_OnCall,
    NotifyConst.On_EquipLock_Update_OnCall);

public sealed class GemMediator() : MediatorBase("gemuipanel");

public sealed class EquipStarUpNewMediator() : MediatorBase("StarUpPanel", "MainUI/StarUp/", NotifyConst.Equip_StarUp_OnCall, NotifyConst.Equip_StageUp_OnCall,
    NotifyConst.Remove_Gem_OnCall, NotifyConst.Equip_Recoin_OnCall, NotifyConst.Equip_Recoin_Save_OnCall);

public sealed class EquipDecomposeMediator() : MediatorBase("EquipSelectPanel", "MainUI/StarUp/", NotifyConst.Equip_Decompose_OnCall);

public sealed class RoleInfoMediator() : MediatorBase("roleinfopanel");

public sealed class DecomposeRewardMediator() : MediatorBase("DecomposeRewarduipanel");

public sealed class EquipContrastMediator() : MediatorBase("EquipContrastPanel", "MainUI/EquipNew/");

public sealed class StarUpNoticeMediator() : MediatorBase("StarUpNoticePanel", "MainUI/StarUp/");

public sealed class GetSkillListModuleMediator() : MediatorBase("GetSkillListUIPanel", "", NotifyConst.BATTLE_CHOOSESKILL_ACTION_END, NotifyConst.BATTLE_CHOOSESKILL_SKILL_CHOOSE,
    NotifyConst.BATTLE_LEARN_WIZARD_SKILL, "On_ViewVideo_RefrshSkill_OnCall");

public sealed class BattleRebornMediator() : MediatorBase("BattleRebornUIPanel", "", "BattleReborn_Reborn_OnCall", NotifyConst.PUB_UI_UPDATE_CURRENCY, "On_ViewVideo_Canel_OnCall");

public sealed class PauseModuleMediator() : MediatorBase("PauseUIPanel");
