using Screens.Shared;

namespace Screens.Seasons;

/// <summary>A task of a season. When the season has been played, what is not done stays undone.</summary>
public class SaiJiQuestItem : TaskRow
{
    protected override void ShowButton(int state, GoTo way)
    {
        if (state == QuestSource.Running && way.IsThere && Array.Exists(SeasonEdition.All, season => season.IsOff && season.Quests == Source))
            ShowButton("已结束", isOn: false, hasBadge: false);
        else
            base.ShowButton(state, way);
    }
}

public sealed class SaiJiQuest2Item : SaiJiQuestItem;

public class SaiJiQuestInfinity : InfinityBase<SaiJiQuestItem>;

public sealed class SaiJiQuest2Infinity : SaiJiQuestInfinity;
