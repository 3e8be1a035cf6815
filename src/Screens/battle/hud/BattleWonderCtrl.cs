using System.Numerics;
using Game.Battle;
using Mvc.Patterns;

namespace Screens.Battle;

/// <summary>Shows the gauge of wonder, and the skills that the hero got from it. The gauge moves down while the doors are open.</summary>
public sealed partial class BattleWonderCtrl : HudPart
{
    private const int ChangeEffect = 10009130, PointEffect = 10009127, SlotEffect = 10009129,
        LastEffect = 10009132, FullEffect = 10009128, FrameEffect = 10009131;
    private const float AsideDistance = 150;
    private const float TipSeconds = 2;
    private const string ExplainedSetting = "wonder_explained";

    [View] private Button About = null!;
    [View] private Image[] wonderfulItems = null!;
    [View] private Transform[] wonderfulLights = null!;
    [View] private Transform wonderfulProgressBar = null!, progressFXParent = null!;
    [View] private Label txt_wonderfulProgress = null!, txt_wonderfulTip = null!;
    [View] private SceneObject wonderfulTip = null!;
    [View] private Image img_wonderfulTipIcon = null!;

    private readonly EffectLoader changeEffect = new(), pointEffect = new(), fullEffect = new(), frameEffect = new();
    private readonly Proxy doors = new("WonderfulInfoUpdate");
    private Vector3? usualPosition; // known once the gauge has been shown
    private EffectLoader[] slotEffects = [];
    private Sequence? tip;
    private int shownValue = -1;
    private bool isFullEffectPlayed;

    public override void Open()
    {
        shownValue = -1;
        isFullEffectPlayed = false;
        foreach (var slot in wonderfulItems)
            slot.SceneObject.SetActive(false);
        SceneObject.SetActive(Map.IsWonderfulFight);
        wonderfulTip.SetActive(false);
        if (!Map.IsWonderfulFight)
            return;
        doors.Event_Para1 = open =>
        {
            var distance = open is true ? AsideDistance : 0;
            Transform.LocalPosition = usualPosition!.Value - new Vector3(0, distance, 0);
        };
        Facade.Instance.RegisterProxy(doors);
        ShowGauge();
    }

    public override void Close()
    {
        foreach (var effect in (EffectLoader[])[changeEffect, pointEffect, fullEffect, frameEffect, .. slotEffects])
            effect.StopLoad();
        if (usualPosition is { } position)
            Transform.LocalPosition = position;
    }

    public override void OnNotification(INotification notification)
    {
        if (!Map.IsWonderfulFight)
            return;
        if (notification.Name == NotifyConst.On_UpdateWonderfulInfo)
        {
            if (notification.Body is int removedSkillID)
                ShowRemovedSkill(removedSkillID);
            ShowGauge();
        }
        else if (notification.Name == NotifyConst.PUB_UI_UPDATE_CURRENCY && Map.IsLastOfStage)
            StopFullEffects();
        else if (notification.Name == NotifyConst.On_GuardTribe_ProcessType_Change_OnCall)
            EndGuardBattle();
    }

    protected override void Awake()
    {
        usualPosition = Transform.LocalPosition;
        About.Click = Explain;
        slotEffects = [.. wonderfulItems.Select(static _ => new EffectLoader())];
    }

    /// <summary>Tells what the gauge is for when it rises for the first time. Later a press on it tells that.</summary>
    private static void ExplainOnce()
    {
        if (Save.GetPlayerPrefsBool(ExplainedSetting, subKey: ""))
            return;
        Save.SetPlayerPrefsBool(ExplainedSetting, subKey: "", value: true);
        Explain();
    }

    private static void Explain() => TipsUIManager.Instance.ShowByTID("奇遇槽用途");

    /// <summary>Ends the battle because the defence of the tribe goes on without the hero. The player has to confirm that first.</summary>
    private static void EndGuardBattle()
    {
        Pause(isPaused: true);
        WindowUI.Ask(new()
        {
            content = Text("保卫部落哨站结束提示"),
            isShowCanel = false,
            callback = GoHome,
            canelcallback = GoHome, // by the back key
        });

        static void GoHome()
        {
            Pause(isPaused: false);
            HomeWay.ReturnHome();
        }

        static void Pause(bool isPaused)
        {
            GameLogic.SetPause(isPaused);
            Save.base_lg.Game_GamePause(isPaused);
        }
    }

    private void StopFullEffects()
    {
        fullEffect.StopLoad();
        frameEffect.StopLoad();
    }

    private void ShowGauge()
    {
        SceneObject.SetActive(true);
        var value = Save.Notes["WonderfulValue"];
        ShowProgress(value);
        ShowSkills();
        shownValue = value;
    }

    private void ShowProgress(int value)
    {
        if (shownValue != -1 && value > shownValue)
            ExplainOnce();
        txt_wonderfulProgress.Text = $"{value}/100";
        wonderfulProgressBar.LocalScale = new(1, Math.Clamp(value / 100f, 0, 1), 1);
        // The gauge usually changes by one of these steps. Only other changes get an effect.
        var isUsualStep = Math.Abs(value - shownValue) is 0 or 1 or 3 or 100;
        if (shownValue != -1 && !isUsualStep)
            changeEffect.PlayUIEffect(ChangeEffect, progressFXParent);
    }

    private void ShowSkills()
    {
        var skills = GameLogic.Self?.GetWonderfulSkills() ?? [];
        for (var i = 0; i < wonderfulItems.Length; i++)
        {
            var slot = wonderfulItems[i];
            var isLit = i < skills.Count;
            if (isLit)
                SpriteManager.GetSkillIconByID(skills[i], slot);
            if (isLit == slot.SceneObject.ActiveSelf)
                continue;
            slot.SceneObject.SetActive(isLit);
            if (!isLit)
            {
                slotEffects[i].StopLoad();
                continue;
            }

            slotEffects[i].PlayUIEffect(i == wonderfulItems.Length - 1 ? LastEffect : SlotEffect, wonderfulLights[i]);
            if (i == skills.Count - 1 && shownValue != -1)
                pointEffect.PlayUIEffect(PointEffect, slot.Transform);
        }

        if (skills.Count < wonderfulItems.Length || isFullEffectPlayed)
            return;
        isFullEffectPlayed = true;
        fullEffect.PlayUIEffect(FullEffect, progressFXParent);
        frameEffect.PlayUIEffect(FrameEffect, Transform);
    }

    private void ShowRemovedSkill(int skillID)
    {
        txt_wonderfulTip.Text = Text("奇遇已移除", LanguageManager.Instance.GetSkillName(skillID));
        SpriteManager.GetSkillIconByID(skillID, img_wonderfulTipIcon);
        wonderfulTip.SetActive(true);
        isFullEffectPlayed = false;
        StopFullEffects();
        SoundManager.Instance?.PlayUI(Sounds.WonderGoes);
        tip?.Kill();
        tip = Tweens.New().Change(0.3f, progress => wonderfulTip.Transform.LocalScale = new(progress))
            .Wait(TipSeconds).Call(() => wonderfulTip.SetActive(false)).EndWith(this);
    }
}
