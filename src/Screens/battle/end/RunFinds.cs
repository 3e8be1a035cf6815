using Screens.Shared;

namespace Screens.Battle;

/// <summary>What the player has found in a run that he gives up. It stays his, but no result tells him so.</summary>
internal static class RunFinds
{
    /// <summary>Reads the finds now, before the run is forgotten.</summary>
    /// <returns>Shows them at home.</returns>
    public static Action Keep()
    {
        List<LocalSave.RewardData> finds = [.. Save.BattleIn?.RewardDataDict.Values ?? Enumerable.Empty<LocalSave.RewardData>()];
        return () => Show(finds);
    }

    private static void Show(List<LocalSave.RewardData> finds)
    {
        if (finds.TrueForAll(static find => find.type == (int)PropType.eCurrency))
        {
            if (WindowUI.GetOnlyMain()) // else they would fly over a window that has just opened
                Save.Purse.BringHome(finds);
            return;
        }

        WindowUI.ShowWindow(WindowID.WindowID_ShowGetReward, new ShowLieRewardProxy(new()
        {
            RewardDataList = finds.BestFirst(),
            Title = LanguageManager.Instance.GetLanguageByTID("GameOver_Items"),
        }));
    }
}
