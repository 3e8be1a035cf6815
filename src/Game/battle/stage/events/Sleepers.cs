using Game.App;
using Game.Save;
using Game.Services;
using Game.Ui;
using Mvc.Patterns;

namespace Game.Battle;

/// <summary>The spring of the gods. Each of its offers has a price.</summary>
public sealed class EventSpringCtrl()
    : Sleeper(new("EventSpringProxy", WakeEffect: 10008031, GuideArrowCtrl.Target.Spring, GlowEffect: 10008035))
{
    protected override void SelfAwake()
    {
        base.SelfAwake();
        if (Map.isContinue2)
            return; // it offers what it has offered before the interruption
        GameLogic.Self?.mGodSpringPrice.Clear();
        GameLogic.Self?.mGodSpringBuy.Clear();
    }

    protected override void OpenWindow() => WindowUI.ShowWindow(WindowID.WindowID_EventGodSpring);
}

/// <summary>The statue that offers the hero further challenges while the tribe is defended.</summary>
public sealed class EventWonderfulStatueCtrl()
    : Sleeper(new("WonderfulStatue", WakeEffect: 10009133, GuideArrowCtrl.Target.Statue, GlowEffect: 10009134))
{
    /// <summary>A hero with this skill cannot use the statue any more.</summary>
    public const int CrownOfTroubleSkill = 9900099;

    /// <summary>Ends the statue's offer, because the player has chosen.</summary>
    public void CloseCollider()
    {
        FallAsleep();
        MapCreator.NoteBargain();
    }

    protected override void OnEnter()
    {
        if (!Map.IsWonderfulFight)
            return;
        if (GameLogic.Self?.IsSkillActive(CrownOfTroubleSkill) == true)
            TipsUIManager.Instance.ShowByTID("末日禁用神像");
        else
            base.OnEnter();
    }

    protected override void OpenWindow()
    {
        LocalSave.Instance.SetUICtrlOpenEvent(new Notification(NotifyConst.On_OpenWonderfulStatue, this));
        WindowUI.ShowWindow(WindowID.WindowID_WonderfulFightInfo);
    }
}

/// <summary>The wizard. He takes the hero to his room for some health, or for a video.</summary>
public sealed class EventWizardCtrl() : Sleeper(new("EventsWizardProxy", WakeEffect: 10008014, GuideArrowCtrl.Target.Wizard))
{
    private const string WizardsPetSkill = "SkillAlone9000431";
    private const int CostPercent = 20;

    private readonly Farewell farewell = new();

    protected override void OnDisable()
    {
        base.OnDisable();
        farewell.End();
    }

    /// <summary>Asks whether the hero wants to go. He pays with health, but with the wizard's pet he gains some instead.</summary>
    protected override void OpenWindow()
    {
        if (GameLogic.Self is not { } hero)
            return;
        var giftPercent = hero.m_EntityData.GetArgs<int>(WizardsPetSkill, "addHP");
        var isGift = giftPercent != 0;
        var amount = (long)Math.Abs(hero.m_EntityData.CurrentHP * (isGift ? giftPercent : CostPercent) / 100f);
        var change = isGift ? amount : -amount;
        WindowUI.Ask(new()
        {
            title = GameTexts.Text("遇见巫师"),
            content = GameTexts.Text(isGift ? "增加生命" : "失去生命", amount),
            canelName = "取消",
            VideoID = isGift ? -1 : VideoFor.Wizard, // a video spares the price, and a gift with it
            isShowCanel = true,
            callback2 = hasSeenVideo => GoToWizardRoom(hasSeenVideo ? 0 : change),
        });
    }

    /// <param name="healthChange">By how much the hero's health changes; 0 after a video.</param>
    private void GoToWizardRoom(long healthChange)
    {
        if (GameLogic.Self is not { } hero)
            return;
        var oldHp = hero.m_EntityData.CurrentHP;
        if (healthChange != 0)
            hero.m_EntityData.ChangeHP(entity: null, healthChange);
        var changedHp = hero.m_EntityData.CurrentHP - oldHp;
        if (changedHp != 0)
            SelfAttributeData.OnAttributeTips("HPRecoverFixed", changedHp);
        // The price is paid. If the game is closed now, the run goes on in the wizard's room, and he does not come again after it.
        if (LocalSave.Instance.BattleIn is { } run)
        {
            run.WizardRoom = Map.WizardChildID;
            run.mWizardRoomID = 0;
            run.Refresh();
        }

        farewell.Begin(static () => GameLogic.Release.Mode.RoomGenerate?.EnterWizArdRoom());
    }
}
