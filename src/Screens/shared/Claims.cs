namespace Screens.Shared;

/// <summary>Lets one press on "Claim" take all that is ready in a list.</summary>
public static class Claims
{
    /// <summary>
    /// Claims all that is ready, and then what has become ready by that, such as the next step of a series. What the same press takes of
    /// other lists follows when nothing of this one is left, and joins the same sum.
    /// </summary>
    /// <param name="findReady">What can be claimed now.</param>
    /// <param name="claim">Asks the server for one of them.</param>
    /// <param name="giftsOf">What has to fit into the bag before one of them is claimed; null where the server keeps what does not fit.</param>
    /// <param name="areBoxes">Whether they are boxes, which burst before their contents are listed.</param>
    public static void TakeAll<T>(Func<IEnumerable<T>> findReady, Action<T> claim,
        Func<T, IEnumerable<LocalSave.RewardData>>? giftsOf = null, bool areBoxes = false)
    {
        var asked = new HashSet<T>();
        var line = Singletons.Get<Line>();
        line.Add(TryTakeReady);

        bool TryTakeReady()
        {
            List<T> ready = [.. findReady().Except(asked)];
            var fitting = giftsOf is null ? ready : BagRoom.Fitting(ready, giftsOf);
            if (fitting.Count == 0)
                return false;
            asked.UnionWith(ready);
            line.HasBoxes |= areBoxes;
            Save.Purse.ListGains(Ask, ShowSum);
            return true;

            void Ask()
            {
                fitting.ForEach(claim);
                line.AwaitAnswer();
            }
        }
    }

    /// <summary>
    /// Lists in one window what has come, the finest first. Money alone needs none: it flies to the bar, or a message tells of it. Only what
    /// comes without a press on it is always listed.
    /// </summary>
    public static void ShowSum(List<LocalSave.RewardData> gains)
    {
        if (gains.Count == 0)
            return; // a later sum holds them
        var line = Singletons.Get<Line>();
        var areFromBoxes = line.HasBoxes;
        line.HasBoxes = false;
        if (gains.Exists(static gain => gain.type == 0) || Save.Purse.IsListingAll)
            WindowUI.ShowWindow(WindowID.WindowID_ShowGetReward, new ShowLieRewardProxy(new()
            {
                RewardDataList = [.. gains.OrderByDescending(Loot.Quality)],
                IsFromBox = areFromBoxes && !Save.Purse.IsListingAll,
                Title = Save.Purse.IsListingAll ? Text("等你的奖励") : null,
            }));
        else
            foreach (var points in gains.Where(static gain => gain.id > Currency.PetFood))
                GainTips.ShowCurrency(points.id, points.count);
    }

    /// <summary>The lists from which the player takes all. Only the answer to one claim shows what is left for the next.</summary>
    private sealed class Line
    {
        private readonly Queue<Func<bool>> lists = [];
        private bool isBusy;

        /// <summary>Whether boxes are among what was claimed since a sum was last shown.</summary>
        public bool HasBoxes { get; set; }

        /// <param name="tryTakeReady">Claims what is ready in the list; false when nothing is left.</param>
        public void Add(Func<bool> tryTakeReady)
        {
            lists.Enqueue(tryTakeReady);
            if (!isBusy)
                GoOn();
        }

        public void AwaitAnswer()
        {
            isBusy = true;
            Save.base_lg.AfterAnswer(GoOn, onLost: Stop);
        }

        private void GoOn()
        {
            isBusy = false;
            while (lists.TryPeek(out var tryTakeReady) && !tryTakeReady())
                lists.Dequeue();
        }

        private void Stop()
        {
            isBusy = false;
            lists.Clear();
        }
    }
}
