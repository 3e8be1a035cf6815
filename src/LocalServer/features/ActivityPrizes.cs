using Game.Battle;
using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;

namespace LocalServer;

/// <summary>
/// The rewards of battles outside the chapters: treasure stages, which can be played several times a day, and challenges, which must be won
/// one after another. The layers of a treasure stage also bring their rewards in their order, each once.
/// </summary>
internal static class ActivityPrizes
{
    /// <summary>The highest number of finds in a treasure chest.</summary>
    private const int MaxFinds = 2;

    public static void Register(HandlerTable on) => on.Command(GAME_BEHAVIOR_GET_REWARD_PICKUP, Claim);

    /// <summary>
    /// Tells the client at the log-in how many challenges are won. The client also counts them, but may have missed an answer.
    /// </summary>
    public static void PrepareEntry(Character player) => player.Settings.CustomData[PlayerSlot.WonDares] = player.Memory.Challenges;

    private static void Claim(Request request)
    {
        var rules = request.Server.Rules;
        if (rules.Stage_Level_activity.GetBeanById((int)request.RawArgument(1)) is not { } activity)
            throw new Refusal(RefusalCode.Argument, $"there is no activity {request.RawArgument(1)}");
        var layer = request.Argument(2,
            max: activity.IsChallenge ? activity.MaxLayer : rules.Stage_Level_activitylevel.GetMaxLayer(activity.ID));
        if (request.Player.Progress.Level < activity.LevelCondition)
            throw new Refusal(RefusalCode.Closed, $"activity {activity.ID} opens at level {activity.LevelCondition}");
        if (activity.IsChallenge)
            WinChallenge(request.Player.Memory, activity);
        else
        {
            var groupIndex = rules.Stage_Level_activity.GetDifficults().FindIndex(group => group.type == activity.Type);
            WinLayer(request.Player.Memory, activity, layer, groupIndex);
        }

        if (layer == 0)
            request.Count(Deed.TreasureTrail);
        // A video pays half of the gold of a run again. A new run begins here, so the gold of the last one is forgotten.
        if (layer == 0 || activity.IsChallenge)
            request.Player.Memory.RunGold = 0;
        foreach (var reward in Activities.LayerPrizes(rules, activity, layer, request.Argument(3, max: MaxFinds)))
        {
            request.GiveOrMail(reward.type, reward.id, reward.count);
            if ((reward.type, reward.id) == (Rewards.Money, Currency.Gold))
                request.Player.Memory.RunGold += reward.count;
        }
    }

    private static void WinChallenge(Memory memory, Stage_Level_activity challenge)
    {
        if (challenge.ID != Stage_Level_activity.BeforeChallenges + 1 + memory.Challenges)
            throw new Refusal(RefusalCode.Taken, $"{memory.Challenges} challenges are won, {challenge.ID} is not the next one");
        memory.Challenges++;
    }

    /// <summary>Notes that the next layer of a treasure stage is won. The first layer begins another try.</summary>
    private static void WinLayer(Memory memory, Stage_Level_activity activity, int layer, int groupIndex)
    {
        if (layer == 0 && memory.ActivityTries[groupIndex] >= activity.Number)
            throw new Refusal(RefusalCode.SoldOut, $"activity {activity.ID} was played {activity.Number} times today");
        if (layer > 0 && (memory.Activity, memory.ActivityLayer) != (activity.ID, layer - 1))
            throw new Refusal(RefusalCode.Argument,
                $"layer {layer} of {activity.ID} does not follow {memory.ActivityLayer} of {memory.Activity}");
        if (layer == 0)
            memory.ActivityTries[groupIndex]++;
        memory.Activity = activity.ID;
        memory.ActivityLayer = layer;
    }
}
