using Game.App;
using Game.Ui;

namespace Game.Battle;

/// <summary>Opens its window once and disappears, as the book of skills does.</summary>
public class EventWindowCtrl : EventWindowBase
{
    private const int TakeEffect = 6000002;
    private const int WizardEffect = 10008034;

    /// <summary>The clip that plays when the object disappears.</summary>
    protected virtual string MissAction => "";

    protected override void SelfAwake()
    {
        base.SelfAwake();
        if (windowID == WindowID.WindowID_GetSkillList)
            GameLogic.Hold.Guide.ExplainBook();
    }

    protected override void OnEnter()
    {
        bEvent = true;
        base.OnEnter();
    }

    protected override void OpenWindow()
    {
        if (GameLogic.Self is { } hero)
            hero.PlayEffect(TakeEffect);
        if (windowID == WindowID.WindowID_GetSkillList)
            OpenSkills();
        else
            ShowOwnWindow();
        shadow?.SetActive(false);
        Miss();
    }

    /// <summary>Lets the window of the battle open the list of skills.</summary>
    private static void OpenSkills()
    {
        GameLogic.Release.Game.JoyEnable(false);
        if (GameLogic.Self is { NowSkillType: SkillGiver.Wizard } hero)
            hero.PlayEffect(WizardEffect);
        Notice.Send(NotifyConst.OnPlay_OpenSkillPanel_Effect);
    }
}

public sealed class EventAngelGoodCtrl : EventWindowCtrl
{
    protected override string MissAction => "Event_Angel_Miss";
}

public sealed class EventTurnTableCtrl : EventWindowCtrl
{
    protected override string MissAction => "Event_GameTurnTable_Miss";
}

public sealed class GoodsGreedyShopCtrl : EventWindowCtrl
{
    protected override string MissAction => "GreedyShop_Miss";
}
