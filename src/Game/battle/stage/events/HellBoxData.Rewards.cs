using Game.Save;

namespace Game.Battle;

// The rewards of a won box.
public sealed partial class HellBoxData
{
    private const int TakeEffect = 6000002;
    private const int ScatterCells = 5;
    private const float FirstTextDelay = 1;
    private const float SecondsBetweenTexts = 0.5f;
    private const float SecondsOnGround = 1;

    private static RoomGenerateBase? Room => GameLogic.Release.Mode.RoomGenerate;

    private IEnumerable<LocalSave.RewardData> PerfectFightReward => HellBoxRewardList.Take(1);

    private IEnumerable<LocalSave.RewardData> ExtraReward => HellBoxRewardList.Skip(1).Take(1);

    /// <summary>Asks the server for the reward, once: the hero may touch the box again before it answers.</summary>
    public void GetReward()
    {
        if (wasRewardRequested)
            return;
        wasRewardRequested = true;
        LocalSave.Instance.base_lg.HellTreasure_GetReward(percentLeft, !IsHellBoxGetHit);
    }

    /// <summary>Shows the rewards when the server has paid.</summary>
    public void Clearing() => CreateTreasureGoods1();

    /// <summary>Shows them after a new connection, if the server has paid but its answer was lost.</summary>
    public void Settle()
    {
        if (wasRewardRequested && LocalSave.Instance.RunData.TreasureBox.HellTreasureID == -1)
            Clearing();
    }

    /// <summary>The reward for the time that is left.</summary>
    public LocalSave.RewardData? GetProgressRewardData() =>
        HellBoxProgressRewardList.Length == 0
            ? null
            : HellBoxProgressRewardList[RewardIndex(percentLeft, HellBoxProgressRewardList.Length)];

    /// <summary>The index of the reward for a percentage of the time. The bar, the box and the server all use it.</summary>
    public static int RewardIndex(int percent, int count) => Math.Clamp(percent - 1, 0, Math.Max(0, count - 1));

    /// <summary>Drops the rewards around the box and removes it. Then the room goes on.</summary>
    public void CreateTreasureGoods1()
    {
        if (!canGetReward || HellBoxItem is not { } box)
            return;
        canGetReward = false;
        DropRewards(box.Transform.Position);
        AfterInRun(SecondsOnGround, PickUpRewards)?.Wait(SecondsOnGround).Call(ContinueRoom);
        box.DestroySelf();
    }

    public void PlayGetEffect() => GameLogic.Self?.PlayEffect(TakeEffect);

    private void DropRewards(System.Numerics.Vector3 position)
    {
        var drops = new List<BattleDropData>();
        var textDelay = FirstTextDelay;
        foreach (var reward in RewardsOfFight())
        {
            if (reward is not { type: (int)PropType.eCurrency, id: Currency.Offerings }) // the hero spends them on his way
                LocalSave.Instance.BattleIn?.AddReward(reward);
            if (reward.type == 0)
            {
                Drops.AddEquip(drops, reward.id, reward.count);
                continue;
            }

            GameLogic.Release.MapCreatorCtrl.AddDropGrod(drops, reward.id, reward.count);
            AfterInRun(textDelay, () => GameLogic.ShowGoldNumChange(reward.id, reward.count));
            textDelay += SecondsBetweenTexts;
        }

        if (drops.Count > 0)
        {
            PlayGetEffect();
            GameLogic.Release.Mode.CreateGoods(position, drops, ScatterCells);
        }
    }

    private void PickUpRewards()
    {
        HellBoxType = None;
        GameLogic.Self?.SetAbsorb(true);
    }

    private void ContinueRoom()
    {
        HellBoxItem = null;
        if (GameLogic.Self?.IsLastMonster() == true)
            Room?.OnCreateEventOnCall?.Invoke();
    }

    /// <summary>
    /// Waits by the clock of the run. The clock of the map cannot be used, because it stops with the last kill.
    /// </summary>
    private static Sequence? AfterInRun(float seconds, Action call) => Room?.After(seconds, call);

    private IEnumerable<LocalSave.RewardData> RewardsOfFight()
    {
        if (HellBoxType == Unhurt)
            return PerfectFightReward;
        var rewards = new List<LocalSave.RewardData>();
        if (GetProgressRewardData() is { } byTime)
            rewards.Add(byTime);
        if (IsPassChallenge())
            rewards.AddRange(ExtraReward);
        return rewards;
    }
}
