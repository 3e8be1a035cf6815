namespace Screens.Shared;

/// <summary>Lets one press on "Claim" take all that is ready in a list.</summary>
public static class Claims
{
    /// <summary>
    /// Claims all that is ready, and then what has become ready by that, such as the next step of a series.
    /// </summary>
    /// <param name="findReady">What can be claimed now.</param>
    /// <param name="claim">Asks the server for one of them.</param>
    /// <param name="giftsOf">What has to fit into the bag before one of them is claimed; null where the server keeps what does not fit.</param>
    /// <param name="areBoxes">Whether each holds enough for a window that lists it, also when only one is ready.</param>
    /// <param name="then">Claims what the same press takes besides, once nothing of this list is left.</param>
    public static void TakeAll<T>(Func<IEnumerable<T>> findReady, Action<T> claim,
        Func<T, IEnumerable<LocalSave.RewardData>>? giftsOf = null, bool areBoxes = false, Action? then = null)
    {
        var asked = new HashSet<T>();
        var line = Singletons.Get<Line>();
        TakeReady();

        void TakeReady()
        {
            // The player may have pressed another row just before. Only the answer to that shows what is left.
            if (line.IsBusy)
            {
                Save.base_lg.AfterAnswer(TakeReady);
                return;
            }

            List<T> ready = [.. findReady().Except(asked)];
            var fitting = giftsOf is null ? ready : BagRoom.Fitting(ready, giftsOf);
            if (fitting.Count == 0)
            {
                then?.Invoke();
                return;
            }

            asked.UnionWith(ready);
            if (fitting.Count > 1 || areBoxes)
                Save.Purse.ListGains(Ask, ShowSum);
            else
                Ask();

            void Ask()
            {
                fitting.ForEach(claim);
                line.IsBusy = true;
                Save.base_lg.AfterAnswerOrLoss(() => line.IsBusy = false);
                Save.base_lg.AfterAnswer(TakeReady);
            }
        }
    }

    /// <summary>Lists all things that have come in one window. Money needs none: it flies to the bar, or a message tells of it.</summary>
    private static void ShowSum(List<LocalSave.RewardData> gains)
    {
        if (gains.Exists(static gain => gain.type == 0))
            WindowUI.ShowWindow(WindowID.WindowID_ShowGetReward, new ShowLieRewardProxy(new() { RewardDataList = gains }));
        else
            foreach (var points in gains.Where(static gain => gain.id > Currency.PetFood))
                GainTips.ShowCurrency(points.id, points.count);
    }

    private sealed class Line
    {
        /// <summary>Whether the server has not yet answered to what was claimed last.</summary>
        public bool IsBusy { get; set; }
    }
}
