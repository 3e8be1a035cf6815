using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A task of a season with a bar that shows how much of it is done.</summary>
public abstract partial class SeasonBarRow : SaiJiQuestItem
{
    [View] private ProgressTextCtrl mBoxProgress = null!;

    protected override void ShowButton(int state, GoTo link)
    {
        base.ShowButton(state, link);
        mBoxProgress.max = Math.Max(1, QuestSource.GetQuestNeedNum(Quest));
        mBoxProgress.current = Source.GetQuestNowNum(Save.RunData, Quest);
    }
}
