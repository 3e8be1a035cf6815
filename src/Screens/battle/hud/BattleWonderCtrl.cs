using System.Numerics;
using Game.Battle;
using Mvc.Interfaces;
using Mvc.Patterns;

namespace Screens.Battle;

/// <summary>Shows the gauge of wonder, and the skills that the hero got from it. The gauge moves down while the doors are open.</summary>
public sealed partial class BattleWonderCtrl : HudPart
{
    private const int ChangeEffect = 10009130, PointEffect = 10009127, SlotEffect = 10009129,
        LastEffect = 10009132, FullEffect = 10009128, FrameEffect = 10009131;
    private const float AsideDistance = 150;
    private const float TipSeconds = 2;

    [View] private Image[] wonderfulItems = null!;
    [View] private Transform wonderfulProgressBar = null!, progressFXParent = null!;
    [View] private Label txt_wonderfulProgress = null!, txt_wonderfulTip = null!;
    [View] private SceneObject wonderfulTip = null!;
    [View] private Image img_wonderfulTipIcon = null!;

    private readonly EffectLoader changeEffect = new(), pointEffect = new(), fullEffect = new(), frameEffect = new();
    private readonly Proxy doors = new("WonderfulInfoUpdate");
    private Vector3? home; // known once the gauge has been shown
    private EffectLoader[] lights = [];
    private int lastWonderfulValue = -1;
    private bool isPlayEndSkillFX;

    public override void Open()
    {
        lastWonderfulValue = -1;
        isPlayEndSkillFX = false;
        foreach (var slot in wonderfulItems)
            slot.SceneObject.SetActive(false);
        SceneObject.SetActive(Map.IsWonderfulFight());
        wonderfulTip.SetActive(false);
        if (!Map.IsWonderfulFight())
            return;
        doors.Event_Para1 = open => Transform.LocalPosition = home!.Value - new Vector3(0, open is true ? AsideDistance : 0, 0);
        Facade.Instance.RegisterProxy(doors);
        InitWonderfulInfo();
    }

    public override void Close()
    {
        foreach (var effect in (EffectLoader[])[changeEffect, pointEffect, fullEffect, frameEffect, .. lights])
            effect.StopLoad();
        if (home is { } position)
            Transform.LocalPosition = position;
    }

    public override void OnNotification(INotification news)
    {
        if (!Map.IsWonderfulFight())
            return;
        if (news.Name == NotifyConst.On_UpdateWonderfulInfo)
        {
            if (news.Body is int gone)
                WonderfulSkillTip(gone);
            InitWonderfulInfo();
        }
        else if (news.Name == NotifyConst.PUB_UI_UPDATE_CURRENCY && Map.IsLastOfStage)
            ClearnEndSkillFX();
        else if (news.Name == NotifyConst.On_GuardTribe_ProcessType_Change_OnCall)
            EndGuardBattle();
    }

    protected override void Awake()
    {
        home = Transform.LocalPosition;
        lights = [.. wonderfulItems.Select(static _ => new EffectLoader())];
    }

    /// <summary>Ends the battle because the defence of the tribe goes on without the hero. The player has to confirm that first.</summary>
    private static void EndGuardBattle()
    {
        Pause(true);
        WindowUI.Ask(new()
        {
            content = Text("保卫部落哨站结束提示"),
            isShowCanel = false,
            callback = static () =>
            {
                Pause(false);
                HomeWay.ReturnHome();
            },
        });

        static void Pause(bool isPaused)
        {
            GameLogic.SetPause(isPaused);
            Save.base_lg.Game_GamePause(isPaused);
        }
    }

    private void ClearnEndSkillFX()
    {
        fullEffect.StopLoad();
        frameEffect.StopLoad();
    }

    private void InitWonderfulInfo()
    {
        SceneObject.SetActive(true);
        var value = Save.Notes["WonderfulValue"];
        InitWonderfulProgress(value);
        InitWonderfulSkillItems();
        lastWonderfulValue = value;
    }

    private void InitWonderfulProgress(int value)
    {
        txt_wonderfulProgress.Text = $"{value}/100";
        wonderfulProgressBar.LocalScale = new(1, Math.Clamp(value / 100f, 0, 1), 1);
        // The gauge usually changes by one of these steps. Only other changes get an effect.
        var isUsualStep = Math.Abs(value - lastWonderfulValue) is 0 or 1 or 3 or 100;
        if (lastWonderfulValue != -1 && !isUsualStep)
            changeEffect.PlayUIEffect(ChangeEffect, progressFXParent);
    }

    private void InitWonderfulSkillItems()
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
                lights[i].StopLoad();
                continue;
            }

            lights[i].PlayUIEffect(i == wonderfulItems.Length - 1 ? LastEffect : SlotEffect, slot.Transform);
            if (i == skills.Count - 1 && lastWonderfulValue != -1)
                pointEffect.PlayUIEffect(PointEffect, slot.Transform);
        }

        if (skills.Count < wonderfulItems.Length || isPlayEndSkillFX)
            return;
        isPlayEndSkillFX = true;
        fullEffect.PlayUIEffect(FullEffect, progressFXParent);
        frameEffect.PlayUIEffect(FrameEffect, Transform);
    }

    private void WonderfulSkillTip(int skillID)
    {
        txt_wonderfulTip.Text = Text("奇遇已移除", LanguageManager.Instance.GetSkillName(skillID));
        SpriteManager.GetSkillIconByID(skillID, img_wonderfulTipIcon);
        wonderfulTip.SetActive(true);
        isPlayEndSkillFX = false;
        ClearnEndSkillFX();
        SoundManager.Instance?.PlayUI(Sounds.WonderGoes);
        Tweens.New().Change(0.3f, progress => wonderfulTip.Transform.LocalScale = new(progress))
            .Wait(TipSeconds).Call(() => wonderfulTip.SetActive(false)).EndWith(this);
    }
}
