using Game.App;
using Game.Battle;
using Screens.Shared;

namespace Screens.Home;

/// <summary>Celebrates a chapter that the player has reached: its island, and what can be found there.</summary>
[Window(WindowID.WindowID_UnlockStage, "UnlockStageUIPanel", Layer = eFront2, IsPop = false)]
public sealed partial class UnlockStageUICtrl : MediatorCtrlBase
{
    private const int UnlockEffect = 10008067;
    private const float SkillDelaySeconds = 0.5f;

    [View] private ButtonCtrl Button_Close = null!;
    [View] private Label Text_Title = null!, Text_Close = null!, Text_Info = null!;
    [View] private Transform StageItemParent = null!;
    [View] private DropPreviewCtrl mDropRulePart = null!;
    [View] private UnlockStageSkillCtrl mSkillCtrl = null!;

    private readonly EffectLoader effect = new();
    private StageItemCtrl? stageitem;

    public override void OnLanguageChange()
    {
        Text_Title.Text = Text("UnlockNewStage");
        Text_Close.Text = Text("TapToClose");
    }

    protected override void OnInit()
    {
        ClosePanelAction = Button_Close.onClick = Leave;
        mDropRulePart.CloseRequested = mDropRulePart.Close;
        mDropRulePart.Init();
    }

    protected override void OnOpen()
    {
        mDropRulePart.Close();
        var given = UnlockStageProxy.ArgumentsOf(nameof(UnlockStageUICtrl), "OnOpen proxy is null.", "OnOpen proxy.Data is null.",
            "OnOpen proxy.Data is not UnlockStageProxy.Transfer.");
        if (given is not { StageID: var stage })
        {
            Leave();
            return;
        }

        InitStageItemInfo(stage);
        Text_Info.Text = Text($"ChapterInfo_{stage}");
        SoundManager.Instance?.PlayUI(Sounds.UnlockChapter);
        mSkillCtrl.SceneObject.SetActive(UnlockStageSkillCtrl.GetUnlockSkillCount(stage) > 0);
        mSkillCtrl.Init(mSequencePool.Get().InRealTime().Wait(SkillDelaySeconds), stage);
    }

    protected override void OnClose()
    {
        mDropRulePart.Close();
        effect.StopLoad();
        mSkillCtrl.DeInit();
    }

    /// <summary>Shows the island of the chapter as the home screen does.</summary>
    private void InitStageItemInfo(int stage)
    {
        if (stageitem is null)
        {
            var itemObject = Singletons.Get<Templates>().Make("UIPanel/MainUI/Battle/stageitem");
            GameTools.SetParentNormal(itemObject, StageItemParent);
            stageitem = itemObject.GetOrAddComponent<StageItemCtrl>();
            stageitem.OnRuleCall = chapter => mDropRulePart.Open(showType: 0, chapter);
        }

        stageitem.Init(Save.RunData.GetCurWeeks(Station.Story), stage, parentCtrl: null);
        effect.PlayUIEffect(UnlockEffect, stageitem.Transform);
    }

    /// <summary>Closes the window, and lets the home screen go on with what the player has to learn next.</summary>
    private static void Leave()
    {
        WindowUI.CloseWindow(WindowID.WindowID_UnlockStage);
        Notice.Send(NotifyConst.MainUI.MainUI_StartGuideCard);
    }
}
