namespace Game.App;

/// <summary>Notifications of single modes and screens.</summary>
public static partial class NotifyConst
{
    public static class Mode_Greedy
    {
        public const string CurrentWaveOver = "Mode_Greedy_CurrentWaveOver";
        public const string UpdateCurrentWave = "Mode_Greedy_UpdateCurrentWave";
    }

    public static class Mode_DefenceOne
    {
        public const string CurrentWaveOver = nameof(CurrentWaveOver);
        public const string UpdateCurrentWave = nameof(UpdateCurrentWave);
    }

    public static class Mode_DodgeBullets
    {
        public const string UpdateWave = nameof(UpdateWave);
    }

    public static class Mode_Level
    {
        public const string Currency_BattleKey = nameof(Currency_BattleKey);
    }

    public static class Mode_Adventure
    {
        public const string CurrentWaveOver = "Mode_Adventure_CurrentWaveOver";
        public const string UpdateCurrentWave = "Mode_Adventure_UpdateCurrentWave";
        public const string CreateNextWave = "Mode_Adventure_CreateNextWave";
    }

    public static class UI_Currency
    {
        public const string UseCurrency = nameof(UseCurrency);
        public const string UseCurrencyKey = nameof(UseCurrencyKey);
        public const string CurrencyKeyRotate = nameof(CurrencyKeyRotate);
        public const string GetCurrency = nameof(GetCurrency);
        public const string GetEvent_GetGoldPosition = nameof(GetEvent_GetGoldPosition);
        public const string GetEvent_GetDiamondPosition = nameof(GetEvent_GetDiamondPosition);
        public const string GetEvent_GetKeyPosition = nameof(GetEvent_GetKeyPosition);
        public const string GetEvent_GetForgeKeyPosition = nameof(GetEvent_GetForgeKeyPosition);
        public const string GetEvent_GetTalentKeyPosition = nameof(GetEvent_GetTalentKeyPosition);
        public const string GetEvent_GetPetFoodPosition = nameof(GetEvent_GetPetFoodPosition);
        public const string GetEvent_GetWoodKeyPosition = nameof(GetEvent_GetWoodKeyPosition);
        public const string GetEvent_GetStoneKeyPosition = nameof(GetEvent_GetStoneKeyPosition);
        public const string GetEvent_GetEXPPosition = nameof(GetEvent_GetEXPPosition);
        public const string GetEvent_GetScrollPosition = nameof(GetEvent_GetScrollPosition);
    }

    public static class Guide
    {
        public const string MainPage_CardGuide = nameof(MainPage_CardGuide);
    }

    public static class MainUI
    {
        public const string MainUI_UpdatePage = nameof(MainUI_UpdatePage);
        public const string MainUI_UpdateExp = nameof(MainUI_UpdateExp);
        public const string MainUI_GetGold = nameof(MainUI_GetGold);
        public const string MainUI_GotoShop = nameof(MainUI_GotoShop);
        public const string MainUI_MailUpdate = nameof(MainUI_MailUpdate);
        public const string MainUI_LayerUpdate = nameof(MainUI_LayerUpdate);
        public const string MainUI_TimeBoxUpdate = nameof(MainUI_TimeBoxUpdate);
        public const string MainUI_TribeRedCountUpdate = nameof(MainUI_TribeRedCountUpdate);
        public const string MainUI_ShopRedCountUpdate = nameof(MainUI_ShopRedCountUpdate);
        public const string MainUI_BabyRedCountUpdate = nameof(MainUI_BabyRedCountUpdate);
        public const string MainUI_EquipRedCountUpdate = nameof(MainUI_EquipRedCountUpdate);
        public const string MainUI_CardRedCountUpdate = nameof(MainUI_CardRedCountUpdate);
        public const string MainUI_HarvestUpdate = nameof(MainUI_HarvestUpdate);
        public const string MainUI_ShowDown_True = nameof(MainUI_ShowDown_True);
        public const string MainUI_FullScreen = nameof(MainUI_FullScreen);
        public const string MainUI_StartGuideCard = nameof(MainUI_StartGuideCard);
        public const string MainUI_StartGuideBaby = nameof(MainUI_StartGuideBaby);
        public const string MainUI_InitStageItem = nameof(MainUI_InitStageItem);
        public const string MainUI_Update_Guide = nameof(MainUI_Update_Guide);
        public const string MainUI_TouchPage = nameof(MainUI_TouchPage);
        public const string MainUI_SetOff = nameof(MainUI_SetOff);
        public const string MainUI_SetDown_Canvas = nameof(MainUI_SetDown_Canvas);
    }

    public static class MailUI
    {
        public const string MailUI_MailUpdate = nameof(MailUI_MailUpdate);
        public const string MailUI_GetReward = nameof(MailUI_GetReward);
    }

    public static class ShopUI
    {
        public const string ShopUI_Update = nameof(ShopUI_Update);
    }

    public static class CreateNameUI
    {
        public const string Update_CharName_Exist_Same = nameof(Update_CharName_Exist_Same);
        public const string Update_CharName_INVALID2 = nameof(Update_CharName_INVALID2);
        public const string Update_CharName_Change_Success = nameof(Update_CharName_Change_Success);
    }

    public static class MatchDefenceTime
    {
        public const string MatchDefenceTime_get_random_roomid_row = nameof(MatchDefenceTime_get_random_roomid_row);
        public const string MatchDefenceTime_set_random_seed = nameof(MatchDefenceTime_set_random_seed);
        public const string MatchDefenceTime_get_random_int = nameof(MatchDefenceTime_get_random_int);
        public const string MatchDefenceTime_get_xrandom = nameof(MatchDefenceTime_get_xrandom);
        public const string MatchDefenceTime_me_updatescore = nameof(MatchDefenceTime_me_updatescore);
        public const string MatchDefenceTime_me_dead = nameof(MatchDefenceTime_me_dead);
        public const string MatchDefenceTime_me_updatename = nameof(MatchDefenceTime_me_updatename);
        public const string MatchDefenceTime_other_updatescore = nameof(MatchDefenceTime_other_updatescore);
        public const string MatchDefenceTime_other_updatename = nameof(MatchDefenceTime_other_updatename);
        public const string MatchDefenceTime_other_dead = nameof(MatchDefenceTime_other_dead);
        public const string MatchDefenceTime_other_reborn = nameof(MatchDefenceTime_other_reborn);
        public const string MatchDefenceTime_other_learn_skill = nameof(MatchDefenceTime_other_learn_skill);
        public const string MatchDefenceTime_end = nameof(MatchDefenceTime_end);
    }

    public static class BattleUI
    {
        public const string BattleUI_level_wave_update = nameof(BattleUI_level_wave_update);
    }
}
