using Game.Battle;
using TableTool;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;

namespace LocalServer;

/// <summary>
/// Battles beside the chapters: treasure stages, so often a day, and a ladder of challenges. Each layer pays once, in its turn.
/// </summary>
internal static class ActivityPrizes
{
    /// <summary>How many finds a treasure chest can hold.</summary>
    private const int Finds = 2;

    public static void Register(HandlerTable on) => on.Command(GAME_BEHAVIOR_GET_REWARD_PICKUP, Claim);

    /// <summary>The client counts the dares that it wins. What it has lost of them it hears at the log-in.</summary>
    public static void Prepare(Character player) => player.Settings.CustomData[PlayerSlot.Dares] = player.Memory.Challenges;

    private static void Claim(Request r)
    {
        var rules = r.Server.Rules;
        if (rules.Stage_Level_activity.GetBeanById((int)r.Raw(1)) is not { } activity)
            throw new Refusal(RefusalCode.Argument, $"there is no activity {r.Raw(1)}");
        var layer = r.Number(2, 0, activity.IsChallenge ? activity.MaxLayer : rules.Stage_Level_activitylevel.GetMaxLayer(activity.ID));
        if (r.Player.Progress.Level < activity.LevelCondition)
            throw new Refusal(RefusalCode.Closed, $"activity {activity.ID} opens at level {activity.LevelCondition}");
        if (activity.IsChallenge)
            Climb(r.Player.Memory, activity);
        else
        {
            var group = rules.Stage_Level_activity.GetDifficults().FindIndex(group => group.type == activity.Type);
            Follow(r.Player.Memory, activity, layer, group);
        }

        if (layer == 0)
            r.Count(Deed.TreasureTrail);
        // A video pays half of the gold again: that of this try, not of a run before.
        if (layer == 0 || activity.IsChallenge)
            r.Player.Memory.RunGold = 0;
        foreach (var reward in Activities.Prize(rules, activity, layer, r.Number(3, 0, Finds)))
        {
            r.Bring(reward.type, reward.id, reward.count);
            if ((reward.type, reward.id) == (Rewards.Money, Currency.Gold))
                r.Player.Memory.RunGold += reward.count;
        }
    }

    private static void Climb(Memory memory, Stage_Level_activity challenge)
    {
        if (challenge.ID != Stage_Level_activity.BeforeChallenges + 1 + memory.Challenges)
            throw new Refusal(RefusalCode.Taken, $"{memory.Challenges} challenges are won, {challenge.ID} is not the next one");
        memory.Challenges++;
    }

    /// <summary>Notes that the next layer of a trail is won. The first one begins another try.</summary>
    private static void Follow(Memory memory, Stage_Level_activity activity, int layer, int group)
    {
        if (layer == 0 && memory.ActivityTries[group] >= activity.Number)
            throw new Refusal(RefusalCode.SoldOut, $"activity {activity.ID} was played {activity.Number} times today");
        if (layer > 0 && (memory.Activity, memory.ActivityLayer) != (activity.ID, layer - 1))
            throw new Refusal(RefusalCode.Argument,
                $"layer {layer} of {activity.ID} does not follow {memory.ActivityLayer} of {memory.Activity}");
        if (layer == 0)
            memory.ActivityTries[group]++;
        memory.Activity = activity.ID;
        memory.ActivityLayer = layer;
    }
}
