using Com.Main;
using Game.Battle;
using Mvc.Interfaces;
using static Game.App.NotifyConst;

namespace Game.Ui;

/// <summary>The window of a running battle. The battle begins when its screen has been loaded.</summary>
[Window(WindowID.WindowID_Battle, Layer = WindowMediator.LayerType.eInGame,
    IsPop = false, State = WindowState.InBattle, Place = WindowPlace.Page)]
public sealed class BattleModuleMediator() : ModeMediator("BattleUI")
{
    public const string NAME = nameof(BattleModuleMediator);

    /// <summary>Asks for the position of the gold counter, to which gold flies.</summary>
    public const string Event_GetGoldPosition = nameof(Event_GetGoldPosition);

    private const int SkillEffect = 10008033;
    private const float SkillEffectSeconds = 1.5f;

    private readonly EffectLoader effect = new();
    private Sequence? opening;

    /// <summary>Called with the number of each wave. Rooms can add calls.</summary>
    private Action<int>? onWaveChanged;

    protected override IReadOnlyList<string> OnListNotificationInterests =>
    [
        BATTLE_GAMEOVER, BATTLE_ON_SERVER_PRE_GAMESTART, BATTLE_UI_BOSSHP_UPDATE, BATTLE_LEVEL_UP, BATTLE_EXP_UP,
        BATTLE_CHOOSESKILL_TO_BATTLE_CLOSE, BATTLE_ROOM_TYPE, PUB_UI_UPDATE_CURRENCY, Mode_Greedy.CurrentWaveOver,
        Mode_Greedy.UpdateCurrentWave, Mode_DefenceOne.CurrentWaveOver, Mode_DefenceOne.UpdateCurrentWave, Mode_Adventure.CurrentWaveOver,
        Mode_Adventure.UpdateCurrentWave, Mode_Level.Currency_BattleKey,
        Mode_DodgeBullets.UpdateWave, BATTLE_GET_GOLD, BATTLE_GET_DESTINY_KEY,
        MatchDefenceTime.MatchDefenceTime_me_dead, BattleUI.BattleUI_level_wave_update,
        BATTLE_CHOOSESKILL_SKILL_CHOOSE, BATTLE_LEARN_WIZARD_SKILL,
        Update_Wizard_Skill, BattleRefreshDoor_OnCall, OnPlay_OpenSkillPanel_Effect, BattlePauseBtn_Show_OnCall,
        On_Battle_ShenQi_Update_OnCall, On_Endless_TimeUpdata_OnCall, On_Set_EndlessTime_OnCall, BATTLE_UI_TOWERHP_UPDATE,
        On_Light_TimeUpdata_OnCall, On_Set_EntityHero_OnCall, On_Hunting_KillTarget_OnCall, On_UpdataImmortalBuffCount_OnCall,
        On_UpdateWonderfulInfo, On_GuardTribe_ProcessType_Change_OnCall,
    ];

    protected override string? ViewPathOf(GameMode mode) => mode switch
    {
        GameMode.eNone => null,
        GameMode.eBombDodge => "BattleUI/BattleChallengePanel101",
        GameMode.eMatchDefenceTime => "BattleUI/BattleMatchDefenceTime",
        _ => Enum.IsDefined(mode) ? "BattleUI/BattleLevelPanel" : null,
    };

    protected override void OnShown(MediatorCtrlBase screen)
    {
        // The screen opens first, since the first room sends it news of clocks and waves at once.
        Open(screen);
        GameLogic.Release.Mode.Init();
        CameraControlM.Instance?.ResetCameraSize();
        Run.Challenge_Start();
    }

    protected override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        switch (notification.Name, notification.Body)
        {
            case (OnPlay_OpenSkillPanel_Effect, _):
                OpenSkillEffect();
                break;
            case (Mode_DodgeBullets.UpdateWave, Action<int> showWave):
                onWaveChanged += showWave;
                showWave(GameLogic.Release.MapCreatorCtrl.GetCurrentWave());
                break;
            case (BattleUI.BattleUI_level_wave_update, BattleLevelWaveData waves):
                onWaveChanged?.Invoke(waves.showui && !waves.isTimeMode ? waves.currentwave : 0);
                break;
        }
    }

    protected override void OnRemoveAfter()
    {
        opening?.Kill();
        effect.StopLoad();
        onWaveChanged = null;
        base.OnRemoveAfter();
        // The special rules of this battle end here, however the player has left it.
        Run.ActiveID = 0;
        Run.Challenge_DeInit();
    }

    /// <summary>Plays an effect and then opens the choice of a skill.</summary>
    private void OpenSkillEffect()
    {
        opening?.Kill();
        effect.StopLoad();
        var giver = GameLogic.Self?.NowSkillType ?? 0;
        if (giver == SkillGiver.Wizard)
        {
            effect.PlayUIEffect(SkillEffect, ComponentView?.Transform);
            opening = Tweens.New().Wait(SkillEffectSeconds).Call(() =>
            {
                effect.StopLoad();
                WindowUI.ShowWindow(WindowID.WindowID_GetSkillList);
            });
            return;
        }

        if (giver != SkillGiver.SkillUpgrade)
            AppFacade.getInstance().CameraMgr?.gameCamera.SetCameraShake(strength: 8, seconds: 1, shakesPerSecond: 100);
        WindowUI.ShowWindow(WindowID.WindowID_GetSkillList);
    }
}
