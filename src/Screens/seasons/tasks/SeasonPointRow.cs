using Screens.Home;
using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A task of a season. When it is claimed, its points fly to their sum.</summary>
public abstract partial class SeasonPointRow : SaiJiQuestItem
{
    [View] private ProgressTextCtrl mBoxProgress = null!;

    public Transform? PointTarget { get; set; }

    protected override void ShowButton(int state, GoTo link)
    {
        base.ShowButton(state, link);
        mBoxProgress.max = Math.Max(1, QuestSource.GetQuestNeedNum(Quest));
        mBoxProgress.current = Source.GetQuestNowNum(Save.RunData, Quest);
    }

    protected override void Press(GoTo link, WindowID hostWindow)
    {
        if (Source.StateOf(Save.RunData, Quest.ID) == QuestSource.Done && Quest.HotSpotCount > 0 && PointTarget is not null)
            CurrencyFlyCtrl.PlayGet(CurrencyType.SaiJiPoint, Quest.HotSpotCount, isReward: false, Transform.Position, PointTarget.Position);
        base.Press(link, hostWindow);
    }
}
