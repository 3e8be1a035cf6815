using Game.Save;

namespace Game.Battle;

// What the box holds once it is won.
public sealed partial class HellBoxData
{
    private const int TakeEffect = 6000002, Scatter = 5;
    private const float FirstShown = 1, Between = 0.5f, Lying = 1;

    private static RoomGenerateBase? Room => GameLogic.Release.Mode.RoomGenerate;

    /// <summary>Asks the server to pay; the box opens with its answer.</summary>
    public void GetReward() => LocalSave.Instance.base_lg.HellTreasure_GetReward(progressIndex, !IsHellBoxGetHit);

    /// <summary>Shows the rewards when the server has paid.</summary>
    public void Clearing() => CreateTreasureGoods1();

    /// <summary>The reward of the time that is left.</summary>
    public LocalSave.RewardData? GetProgressRewardData() =>
        HellBoxProgressRewardList.Length == 0
            ? null
            : HellBoxProgressRewardList[ProgressSlot(progressIndex, HellBoxProgressRewardList.Length)];

    /// <summary>Where the reward of that many per cent stands in a list: the bar, the box and the server go by it.</summary>
    public static int ProgressSlot(int percent, int count) => Math.Clamp(percent - 1, 0, Math.Max(0, count - 1));

    /// <summary>Scatters the rewards around the box. Then it is gone, and the room goes on.</summary>
    public void CreateTreasureGoods1()
    {
        if (!canGetReward || HellBoxItem is not { } box)
            return;
        canGetReward = false;
        var drops = new List<BattleDropData>();
        var shown = FirstShown;
        foreach (var reward in Rewards())
        {
            LocalSave.Instance.BattleIn?.AddReward(reward);
            if (reward.type == 0)
            {
                Drops.AddEquip(drops, reward.id, reward.count);
                continue;
            }

            GameLogic.Release.MapCreatorCtrl.AddDropGrod(drops, reward.id, reward.count);
            Later(shown, () => GameLogic.ShowGoldNumChange(reward.id, reward.count));
            shown += Between;
        }

        if (drops.Count > 0)
        {
            PlayGetEffect();
            GameLogic.Release.Mode.CreateGoods(box.Transform.Position, drops, Scatter);
        }

        Later(Lying, () =>
        {
            HellBoxType = None;
            GameLogic.Self?.SetAbsorb(true);
        })?.Wait(Lying).Call(() =>
        {
            HellBoxItem = null;
            if (GameLogic.Self?.IsLastMonster() == true)
                Room?.OnCreateEventOnCall?.Invoke();
        });
        box.DestroySelf();
    }

    public void PlayGetEffect() => GameLogic.Self?.PlayEffect(TakeEffect);

    /// <summary>
    /// Waits by the clock of the run. That of the map stops with the last kill, and somebody who came out of a guard may still fall.
    /// </summary>
    private static Sequence? Later(float seconds, Action call) => Room?.After(seconds, call);

    private IEnumerable<LocalSave.RewardData> Rewards()
    {
        if (HellBoxType == Unhurt)
            return HellBoxRewardList.Take(1);
        var rewards = new List<LocalSave.RewardData>();
        if (GetProgressRewardData() is { } byTime)
            rewards.Add(byTime);
        if (IsPassChallenge())
            rewards.AddRange(HellBoxRewardList.Skip(1).Take(1));
        return rewards;
    }
}
