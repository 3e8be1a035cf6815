using ClientLogic.GameCommon;
using Game.App;
using Game.Battle;

namespace Screens.Home;

/// <summary>The islands, one for each chapter of the journey.</summary>
public sealed partial class MainUIPageBattleCtrl
{
    /// <summary>The height of an island in the list.</summary>
    private const float mStageOffset = 391;

    private readonly List<StageItemCtrl> mStageItemList = [];
    private int first, MaxStage;

    /// <summary>The player has chosen a chapter.</summary>
    public void ShowSelectStage(StageItemCtrl? chosen)
    {
        OnLanguageChange();
        foreach (var item in mStageItemList)
            item.UpdateStageItem();
    }

    private void InitStageItem()
    {
        var week = LocalSave.Instance.RunData.GetCurWeeks(0);
        first = Tables.CarnivalWeeks.GetConf(0, week)?.BeginStageIndex ?? 1;
        MaxStage = Tables.Stage_Level_stagechapter.GetMaxChapter(0);
        var current = Run.Level_CurrentStage;
        if (Run.Station == STATION_TYPE.NORMAL && (current < first || current > MaxStage))
            Run.Level_CurrentStage = current = LocalSave.Instance.Stage_GetStage();

        foreach (var item in mStageItemList)
            item.SceneObject.SetActive(false);
        for (var stage = first; stage <= MaxStage; stage++)
            Place(stage - first, week, stage);
        ShowSelectStage(null);
        // The list has its height only after this frame, and could not be moved so far before.
        Content.Size = Content.Size with { Y = mStageOffset * (MaxStage - first + 2) };
        Content.AnchoredPosition = new(0, mStageOffset * Math.Max(0, current - first));
    }

    private void Place(int index, int week, int stage)
    {
        if (index == mStageItemList.Count)
        {
            var made = Singletons.Get<Templates>().Make("UIPanel/MainUI/Battle/stageitem");
            GameTools.SetParentNormal(made, Content);
            var item = made.GetOrAddComponent<StageItemCtrl>();
            item.OnRuleCall = chapter => OnOpenDropRule(0, chapter);
            mStageItemList.Add(item);
        }

        mStageItemList[index].SceneObject.SetActive(true);
        mStageItemList[index].Init(week, stage, this);
    }

    private void ShowRange()
    {
        var start = first == 0 ? Text("序章") : first.ToString();
        var isOne = first == MaxStage;
        var (journey, range) = (Text("当前周目"), Text(isOne ? "（%s1章）" : "（%s1-%s2章）", start, MaxStage));
        ZhouMuDescText.Text = Texts.IsNeedRightToLeft ? range + journey : journey + range;
    }

    /// <summary>A chapter has opened since the player was here last.</summary>
    private void CheckUnlockStage()
    {
        if (!LocalSave.Instance.Stage_GetFirstIn())
        {
            Notice.Send(NotifyConst.MainUI.MainUI_StartGuideCard);
            return;
        }

        UpdateLayer();
        Run.Level_CurrentStage = LocalSave.Instance.Stage_GetStage();
        InitStageItem(); // the hero waits there behind the window
        LocalSave.Instance.Stage_SetFirstIn();
        WindowUI.ShowWindow(WindowID.WindowID_UnlockStage, new UnlockStageProxy(new() { StageID = Run.Level_CurrentStage }));
    }
}
