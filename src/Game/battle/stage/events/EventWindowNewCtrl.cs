using Engine.Models;
using Game.Save;
using Game.Services;
using Game.Ui;
using Mvc.Interfaces;
using static Game.Ui.WindowID;

namespace Game.Battle;

/// <summary>
/// Opens its window whenever the hero touches it. The exit of a stage is such an object: it ends the run. Figures that give talents or
/// season skills arrive with a clip of their own, and leave when their window closes.
/// </summary>
public sealed class EventWindowNewCtrl : EventWindowBase
{
    private const int ExitEffect = 10008030;
    private const int GiverLeavesEffect = 6000004;
    private const float SecondsToGameOver = 2;
    private const float ArrivalSeconds = 2;
    private const float TurnSeconds = 0.5f;
    private const float LeaveSeconds = 1.533f;
    private const float ClipBlendSeconds = 0.2f;
    private const string ArriveClip = "chuchang";
    private const string LeaveClip = "lichang";

    private static readonly Giver talentGiver = new(ArrivalEffect: 6000003, "child/Body");
    private static readonly Giver seasonGiver = new(ArrivalEffect: 10009099, "child/9028");

    private SceneObject? giverEffect;
    private ClipPlayer? clips;

    /// <param name="BodyPath">Where the giver's body is in the template.</param>
    private sealed record Giver([IdOf("Fx_fx")] int ArrivalEffect, string BodyPath);

    protected override void SelfAwake()
    {
        if (windowID == WindowID_BabyTalent)
            Arrive(talentGiver);
        else if (windowID == WindowID_SaiJiExtraSkill)
            Arrive(seasonGiver);
        else
            base.SelfAwake();
        // A trader can be touched at once.
        if (windowID == WindowID_EventBlackShop)
            SetTouchable(true);
    }

    protected override void OpenWindow()
    {
        switch (windowID)
        {
            case WindowID_SaiJiExtraSkill:
                if (LocalSave.Instance.BattleIn?.SaiJiExtraGodList is not { Count: > 0 } gods)
                    return;
                ShowGiver(new SaiJiExtraSkillProxy(new() { SkillGodTypeList = [.. gods], Callback = SendGiverAway }));
                break;
            case WindowID_BabyTalent:
                ShowGiver(new BabyTalentModuleProxy(new() { closecallback = SendGiverAway }));
                break;
            case WindowID_GameOver:
                GameLogic.PlayUIEffect(ExitEffect, Map.GetBattleTrans()?.Transform, effectGo: null, isShow: true, playSound: true);
                SoundManager.Instance?.PlayUI(Sounds.TakeOfferings);
                GameLogic.Release.Mode.RoomGenerate?.ShowGameOver(SecondsToGameOver);
                break;
            default:
                ShowOwnWindow();
                break;
        }
    }

    private void Arrive(Giver giver)
    {
        SetTouchable(true);
        giverEffect = GameLogic.PlayEffect(giver.ArrivalEffect, Transform.Position);
        var body = SceneObject.Find(giver.BodyPath)?.GetComponent<BodyMask>();
        clips = (body?.AnimatorBodyObj ?? SceneObject).GetComponent<ClipPlayer>();
        clips?.Play(ArriveClip);
        sequences.Get().Wait(ArrivalSeconds).Call(() => clips?.CrossFade("Idle", ClipBlendSeconds));
    }

    private void ShowGiver(IProxy arguments)
    {
        if (!WindowUI.ShowWindow(windowID, arguments))
            SendGiverAway();
    }

    private void SendGiverAway()
    {
        bEvent = true;
        GameLogic.EffectCache(giverEffect);
        giverEffect = null;
        GameLogic.PlayEffect(GiverLeavesEffect, Transform.Position);
        sequences.Get().Wait(TurnSeconds).Call(TurnAway).Wait(LeaveSeconds).Call(Miss);
    }

    private void TurnAway()
    {
        clips?.CrossFade(LeaveClip, ClipBlendSeconds);
        if (windowID == WindowID_SaiJiExtraSkill)
            GameLogic.Release.Mode.RoomGenerate?.OnCheckCreateEvents();
        else
            DropExit();
    }

    private static void DropExit()
    {
        if (GameLogic.Self is not { IsNeedDropDoorItem: true } hero)
            return;
        Map.CreateDropGood(LocalModelManager.Instance.Config_config.GetValue<int>(Tuning.ExitGoods));
        hero.IsNeedDropDoorItem = false;
    }
}
