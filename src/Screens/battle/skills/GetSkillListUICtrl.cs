using Game.Battle;
using Mvc.Patterns;
using static Game.Ui.WindowID;
using static Game.App.NotifyConst;

namespace Screens.Battle;

/// <summary>A god offers some skills, and the hero learns one of them.</summary>
[Window(WindowID.WindowID_GetSkillList, "GetSkillListUIPanel", Layer = eInGame,
    IsPop = false, State = WindowState.InBattle, Name = "GetSkillListModuleMediator")]
[Listens(BATTLE_CHOOSESKILL_ACTION_END, BATTLE_CHOOSESKILL_SKILL_CHOOSE, BATTLE_LEARN_WIZARD_SKILL, On_ViewVideo_RefrshSkill_OnCall)]
public partial class GetSkillListUICtrl(WindowID window) : MediatorCtrlBase
{
    private const int ArrivalEffect = 10008096, OpeningEffect = 10008008, LearnedEffect = 10008027;

    private const float ArrivalSeconds = 1.3f, OpeningSeconds = 0.3f, ReadSeconds = 0.4f, SecondsUntilClose = 10;

    /// <summary>What the guide says in the tutorial: when a god offers skills, and when the window closes.</summary>
    private const int OfferTalk = 5, FarewellTalk = 4;

    [View]
    private Label Text_Title = null!, Text_Continue = null!, TextChoose = null!,
        NoneSkillText = null!, tipstitle = null!, tipsDesc = null!;
    [View] private SceneObject mpanelObj = null!, mEffectTran = null!, tipsparent = null!, SaiJiExtraParent = null!;
    [View] private Label SaiJiExtraNumText = null!;
    [View] private ButtonCtrl Button_Continue = null!, tipsCloseBtn = null!;

    private readonly EffectLoader arrivalEffect = new(), openingEffect = new();
    private TryCreateEventsProxy.Transfer? transfer;
    private SaiJiExtraSkillProxy.Transfer? seasonOffer;
    private Sequence? closeButtonDelay;
    private int giver = -1;

    public GetSkillListUICtrl() : this(WindowID_GetSkillList)
    {
    }

    private static LanguageManager Texts => LanguageManager.Instance;

    private static EntityHero? Hero => GameLogic.Self;

    private static bool IsGodWish => WindowUI.IsWindowOpened(WindowID_EventGodWish);

    public override void OnLanguageChange()
    {
        Text_Continue.Text = Text("确定");
        NoneSkillText.Text = Text("这位神现在没有别的东西给你。");
        TextChoose.Text = Text("选择一个：");
        AdvBtnText.Text = Text("再换一批");
    }

    public override void OnHandleNotification(INotification notification)
    {
        switch (notification.Name, notification.Body)
        {
            case (BATTLE_CHOOSESKILL_SKILL_CHOOSE, _):
                Save.BattleIn?.SetSkillOffer(0, []);
                if (TryNextGod())
                    ReplaceOffers();
                else
                    CloseWindow();
                break;
            case (BATTLE_LEARN_WIZARD_SKILL, (int skill, int secondSkill)):
                Save.BattleIn?.SetSkillOffer(0, []);
                Hero?.AddSkill(skill, level: 1, secondSkill);
                TipsManager.Instance.ShowSkill(skill, atOnce: false);
                CloseWindow();
                break;
            case (On_ViewVideo_RefrshSkill_OnCall, _):
                OnVideo();
                break;
        }
    }

    protected override void OnInit()
    {
        Button_Continue.onClick = CloseWindow;
        tipsCloseBtn.onClick = CloseTips;
        GodLevelBtn.onClick = TakeOfferings;
        RefrshAdvBtn.onClick = OnClickVideo;
    }

    protected override void OnOpen()
    {
        WindowUI.CloseWindow(WindowID_SeasonModel); // its words would lie on the cards
        WindowUI.CloseWindow(WindowID_GuideChat); // and the chief before the god who arrives
        ShowContinue(false);
        transfer = TryCreateEventsProxy.Arguments;
        transfer?.EventGodWishBack?.Invoke(false);
        // From a wish for a skill, which is not paid yet, the back key leads to the other wishes.
        ClosePanelAction = IsGodWish ? CloseWindow : null;
        seasonOffer = SaiJiExtraSkillProxy.Arguments;
        if (!TryNextGod())
        {
            if (window == WindowID_SaiJiExtraSkill)
            {
                CloseWindow();
                return;
            }

            giver = Hero?.NowSkillType ?? -1;
        }

        CloseTips();
        ReportThunderGod();
        InitUI(isRefresh: false);
        Save.base_lg.LoadRewardVideoAD(VideoFor.Skills, -1);
        PlayArrival();
    }

    /// <summary>Plays the arrival of the god, if there is one, and then shows the panel.</summary>
    private void PlayArrival()
    {
        mpanelObj.SetActive(false);
        var arrivalSeconds = 0f;
        if (!IsGodWish && giver is not (SkillGiver.SkillUpgrade or SkillGiver.Wizard))
        {
            arrivalEffect.PlayUIEffect(ArrivalEffect, mEffectTran.Transform);
            arrivalSeconds = ArrivalSeconds;
        }

        mSequencePool.Get().HurriedBy(new() { CountsReleases = true })
            .Wait(arrivalSeconds).Call(() => openingEffect.PlayUIEffect(OpeningEffect, mEffectTran.Transform))
            .Wait(OpeningSeconds).Call(() =>
            {
                GameLogic.Release.Game.JoyEnable(true);
                mpanelObj.SetActive(true);
                mpanelObj.GetComponent<MotionPlayer>()?.Play("OfferIn");
                IgnoreTapsOfBefore();
                ShowGuideTalk(OfferTalk, canClose: true, GuideManager.ShootingText, GuideManager.BookText);
            });
    }

    protected override void OnClose()
    {
        ShowGuideTalk(FarewellTalk, canClose: false, OfferTalk);
        var hasChosen = !Save.IsCanLearnSkill;
        if (LocalSave.IsInBattle && !IsGodWish)
        {
            Save.OfferedSkills.ForgetSkills();
            Save.OfferedSkills.ForgetGods();
        }
        else if (hasChosen)
        {
            // The cards of the other wishes wait until one of them is paid.
            Save.OfferedSkills.Forget(giver);
        }

        foreach (var cell in SkillItemList)
            cell.OnClose();
        // However the window was closed, the player can move the hero again.
        GameLogic.Release.Game.JoyEnable(true);
        if (hasOffers && hasChosen)
            PlayJoy();
        closeButtonDelay?.Kill();
        closeButtonDelay = null;
        StopEffects();
        hasOffers = false;
        Save.IsCanLearnSkill = false;
        Facade.Instance.RemoveProxy(GodWishLearnSkillProxy.NAME);
        Facade.Instance.RemoveProxy(SaiJiExtraSkillProxy.NAME);
        if (LocalSave.IsInBattle)
            GameLogic.Release.MapCreatorCtrl.TryShowSeasonModelByDelegeate();
        ReportClosed();
    }

    /// <summary>Who still taps while the cards come in must not learn what lies in the middle.</summary>
    private void IgnoreTapsOfBefore() => CanvasGroup.IgnorePresses(mpanelObj, ReadSeconds);

    private void StopEffects()
    {
        foreach (var effect in (EffectLoader[])[arrivalEffect, openingEffect, godEffect])
            effect.StopLoad();
        otherGodLights.StopAll();
        arrivalLights.StopAll();
    }

    /// <summary>Calls back the screen that has opened the window.</summary>
    private void ReportClosed()
    {
        if (seasonOffer is { } season)
        {
            season.Callback?.Invoke();
            return;
        }

        if (Hero is not { } hero)
            return;
        hero.NowSkillType = -1;
        transfer?.Callback?.Invoke();
        transfer?.EventGodWishBack?.Invoke(true);
    }

    /// <summary>Lets the hero stand still and celebrate the new skill.</summary>
    private static void PlayJoy()
    {
        Hero?.PlayEffect(LearnedEffect);
        if (Hero?.m_AniCtrl is not { } body || !body.HaveAnimation(AnimationCtrlBase.jinengjieshou))
            return;
        GameLogic.Release.Game.JoyEnable(false);
        body.SendEvent(AnimationCtrlBase.jinengjieshou, force: true, playSound: true);
        // A timer ends the pause, and not the end of the clip, because a blow can interrupt the clip.
        Tweens.After(body.GetAnimationTime(AnimationCtrlBase.jinengjieshou), static () => GameLogic.Release.Game.JoyEnable(true));
    }

    /// <summary>
    /// Lets the guide explain something in the tutorial, if his last talk was one of those in <paramref name="earlierTalks"/>.
    /// </summary>
    private static void ShowGuideTalk(int index, bool canClose, params ReadOnlySpan<int> earlierTalks)
    {
        const float ReadSeconds = 5;
        var guide = GameLogic.Hold.Guide;
        if (GameLogic.Release.MapCreatorCtrl.StagetID == GuideManager.FirstStageID && earlierTalks.Contains(guide.TipsIndex))
            guide.ShowGuideChat(index, canClose, openDelaySeconds: 0, ReadSeconds);
    }

    /// <summary>Turns to the next god. In a season, several gods offer skills, one after the other.</summary>
    /// <returns>False when no other god is left.</returns>
    private bool TryNextGod()
    {
        var gods = seasonOffer?.SkillGodTypeList ?? [];
        SaiJiExtraParent.SetActive(gods.Count > 0);
        SaiJiExtraNumText.Text = gods.Count > 0 ? Text("赛季技能剩余：%s1次", gods.Count) : "";
        if (gods.Count == 0)
            return false;
        giver = gods[0];
        gods.RemoveAt(0);
        return true;
    }

    /// <summary>Reports when the first god, that of thunder, offers skills.</summary>
    private void ReportThunderGod()
    {
        const int ThunderGod = 1;
        if (giver == ThunderGod)
            Hero?.OnSkillAction?.Invoke(ThunderGod);
    }

    private void CloseWindow() => WindowUI.CloseWindow(window);

    private void ShowContinue(bool isShown) => Button_Continue.Transform.Parent!.SceneObject.SetActive(isShown);

    /// <summary>
    /// Some seconds after the player has pressed a skill, shows a button that closes the window, in case the skill never comes.
    /// </summary>
    private void ShowContinueLater() => closeButtonDelay ??= Tweens.After(SecondsUntilClose, () =>
    {
        closeButtonDelay = null;
        Text_Continue.Text = Text("关闭");
        ShowContinue(true);
        ShowVideo(0);
    });

    private void OpenTips(int skillId, int level, int index)
    {
        tipsparent.Transform.Parent!.SceneObject.SetActive(true);
        tipstitle.Text = Texts.GetSkillName(skillId);
        tipsDesc.Text = Texts.GetSkillTipsText(skillId,
            Tables.Skill_skill.GetBeanById(skillId)?.ArgsTipsText.GetValueOrDefault(level) ?? []);
        tipsparent.Transform.LocalPosition = new(45, 60 - 193.4f * index, 0);
    }

    private void CloseTips() => tipsparent.Transform.Parent!.SceneObject.SetActive(false);
}

/// <summary>The window for the extra skills at the start of a season's battle: several gods offer some, one after the other.</summary>
[Window(WindowID.WindowID_SaiJiExtraSkill, "SaiJiExtraSkilluipanel", Layer = eInGame,
    IsPop = false, State = WindowState.InBattle, Name = "SaiJiExtraSkillModuleMediator")]
public sealed class SaiJiExtraSkillUICtrl() : GetSkillListUICtrl(WindowID_SaiJiExtraSkill);
