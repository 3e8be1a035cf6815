using Game.Battle;
using Game.Net;
using Mvc.Interfaces;

namespace Screens.Battle;

/// <summary>The screen of a match: time, names and scores above, and a count-down for the fallen.</summary>
public sealed partial class BattleMatchDefenceTimeCtrl : BattleLevelUICtrl
{
    private const float Fall = 0.6f;
    private const int Lying = 10, Notch = -55, BossBar = -236;

    private readonly Qel.Util.SequencePool mPool = new();
    private BattleMatchDefenceTime_ConditionCtrl? mCtrl;
    private BattleMatchDefenceTime_DeadCtrl? mDeadCtrl;

    public override void OnHandleNotification(INotification notification)
    {
        base.OnHandleNotification(notification);
        if (notification.Name == NotifyConst.BATTLE_GET_GOLD)
        {
            var score = (int)Save.Purse.Offerings();
            Run.Challenge_SendEvent(NotifyConst.MatchDefenceTime.MatchDefenceTime_me_updatescore, score);
            MatchDefenceTimeSocketCtrl.Instance.Send(MatchMessageType.eScoreUpdate, score);
        }
        else if (notification.Name == NotifyConst.MatchDefenceTime.MatchDefenceTime_me_dead)
        {
            mPool.After(Fall, () =>
            {
                if (WindowUI.IsWindowOpened(WindowID.WindowID_GameOver))
                    return;
                mDeadCtrl?.Show(true);
                mDeadCtrl?.SetTime(Lying, static () => GameLogic.Self?.DoRebornInternal(false));
            });
        }
    }

    public override void OnLanguageChange()
    {
        base.OnLanguageChange();
        mDeadCtrl?.OnLanguageChange();
    }

    protected override void OnInit()
    {
        base.OnInit();
        var panel = Singletons.Get<Templates>().Make("UIPanel/BattleUI/BattleMatchDefenceTime_Condition");
        GameTools.SetParentNormal(panel.Transform, GameNode.m_InGame2);
        ((RectTransform)panel.Transform).AnchoredPosition = new(0, WindowUI.HasNotchInScreen ? Notch : 0);
        mCtrl = panel.GetComponent<BattleMatchDefenceTime_ConditionCtrl>();
        mDeadCtrl = panel.GetComponentInChildren<BattleMatchDefenceTime_DeadCtrl>(alsoInactive: true);
        mDeadCtrl?.Show(false);
        if (SceneObject.Find("mHPCtrl")?.Transform is RectTransform boss)
            boss.AnchoredPosition = boss.AnchoredPosition with { Y = BossBar };
    }

    protected override void OnOpen()
    {
        mPool.Clear();
        // Each match is played for what it brings, from nothing.
        Save.Purse.SetOfferings(0, add: false);
        mCtrl?.SceneObject.SetActive(true);
        mDeadCtrl?.Show(false);
        base.OnOpen();
        if (mCtrl is not null)
            Run.Challenge_SetUIParent(mCtrl.SceneObject);
    }

    protected override void OnClose()
    {
        mPool.Clear();
        mDeadCtrl?.Deinit();
        mCtrl?.SceneObject.SetActive(false);
        base.OnClose();
        MatchDefenceTimeSocketCtrl.Instance.Close();
        Save.Purse.SetOfferings((int)Save.CurrencyData[Currency.Offerings], add: false);
    }
}
