using Engine.Models;
using Game.Save;
using Game.Services;
using Game.Ui;
using Mvc.Interfaces;
using static Game.Ui.WindowID;

namespace Game.Battle;

/// <summary>
/// Opens its window whenever it is touched. The way out of a stage is one: it ends the run. Those who give talents or the skills of a
/// season come and go by themselves.
/// </summary>
public sealed class EventWindowNewCtrl : EventWindowBase
{
    private const int LeaveEffect = 10008030;
    private const int TalentEffect = 6000003, SeasonEffect = 10009099, GiverLeaves = 6000004;
    private const float UntilGameOver = 2, Coming = 2, Turning = 0.5f, Leaving = 1.533f;

    private SceneObject? giverEffect;
    private ClipPlayer? ani;

    private bool IsGiver => windowID is WindowID_BabyTalent or WindowID_SaiJiExtraSkill;

    protected override void SelfAwake()
    {
        if (!IsGiver)
        {
            base.SelfAwake();
            // A trader is ready at once.
            if (windowID == WindowID_EventBlackShop)
                SetTouchable(true);
            return;
        }

        SetTouchable(true);
        giverEffect = GameLogic.PlayEffect(windowID == WindowID_BabyTalent ? TalentEffect : SeasonEffect, Transform.Position);
        var body = SceneObject.Find(windowID == WindowID_BabyTalent ? "child/Body" : "child/9028")?.GetComponent<BodyMask>();
        ani = (body?.AnimatorBodyObj ?? SceneObject).GetComponent<ClipPlayer>();
        ani?.Play("chuchang");
        sequences.Get().Wait(Coming).Call(() => ani?.CrossFade("Idle", 0.2f));
    }

    protected override void OpenWindow()
    {
        switch (windowID)
        {
            case WindowID_SaiJiExtraSkill:
                if (LocalSave.Instance.BattleIn?.SaiJiExtraGodList is not { Count: > 0 } gods)
                    return;
                ShowGiver(new SaiJiExtraSkillProxy(new() { SkillGodTypeList = [.. gods], Callback = GiverGoes }));
                break;
            case WindowID_BabyTalent:
                ShowGiver(new BabyTalentModuleProxy(new() { closecallback = GiverGoes }));
                break;
            case WindowID_GameOver:
                GameLogic.PlayUIEffect(LeaveEffect, Map.GetBattleTrans()?.Transform, null, isShow: true, playSound: true);
                SoundManager.Instance?.PlayUI(Sounds.TakeOfferings);
                GameLogic.Release.Mode.RoomGenerate?.ShowGameOver(UntilGameOver);
                break;
            default:
                ShowOwnWindow();
                break;
        }
    }

    private void ShowGiver(IProxy arguments)
    {
        if (!WindowUI.ShowWindow(windowID, arguments))
            GiverGoes();
    }

    private void GiverGoes()
    {
        bEvent = true;
        GameLogic.EffectCache(giverEffect);
        giverEffect = null;
        GameLogic.PlayEffect(GiverLeaves, Transform.Position);
        sequences.Get().Wait(Turning).Call(() =>
        {
            ani?.CrossFade("lichang", 0.2f);
            if (windowID == WindowID_SaiJiExtraSkill)
                GameLogic.Release.Mode.RoomGenerate?.OnCheckCreateEvents();
            else if (GameLogic.Self is { IsNeedDropDoorItem: true } hero)
            {
                Map.CreateDropGood(LocalModelManager.Instance.Config_config.GetValue<int>(Tuning.WayOut));
                hero.IsNeedDropDoorItem = false;
            }
        }).Wait(Leaving).Call(Miss);
    }
}
