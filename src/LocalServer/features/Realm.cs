using ClientLogic.Data;
using static ClientLogic.GameCommon.GAME_BEHAVIOR_TYPE;
using Result = ClientLogic.NetPacket.PDWorldClientToClientSC.CMD_DEFINE;

namespace LocalServer;

/// <summary>
/// The realm of the gods. Before a battle the player chooses how much mischief each god does in it. A battle with more mischief brings a
/// further reward, if it is won.
/// </summary>
internal static class Realm
{
    public const int Mode = Station.Realm;

    /// <summary>How many rewards the player's records can hold.</summary>
    public const int MaxRewards = 256;

    public static void Register(HandlerTable on)
    {
        on.Command(GAME_BEHAVIOR_SKILL_GODS, ChangeMischief);
        on.Command(GAME_BEHAVIOR_SKILL_GODS_START, request =>
        {
            request.Player.Run.SkillGodsList.CleanUp();
            request.Player.Run.GodPunishValue = 0;
            request.Answer(GAME_BEHAVIOR_SKILL_GODS_START);
        });
        on.Command(GAME_BEHAVIOR_SKILL_GODS_GET_REWARD, TakeReward);
    }

    /// <summary>
    /// Ends a battle in the realm that was won. The player earns the next reward if there was enough mischief. He can do so before he has
    /// claimed the last one.
    /// </summary>
    public static void Win(Request request)
    {
        var run = request.Player.Run;
        var stepCount = Math.Min(request.Server.Rules.Gods_PunishReward.GetAllBeans().Count, MaxRewards);
        var nextStep = Enumerable.Range(0, stepCount).FirstOrDefault(step => !run.SkillCanGodsRewardList[step], -1);
        if (nextStep < 0 || run.GodPunishValue <= nextStep)
            return;
        run.SkillCanGodsRewardList[nextStep] = true;
        request.Player.Memory.DreamSeconds = Math.Max(1, RunClock.Read(request.Server, request.Player.Journey));
        request.Answer(Result.CMD_REPORT_STAGE_SUCCESS, run.RunStage, Mode, nextStep);
    }

    /// <summary>Lets a god do more or less mischief in the next battle.</summary>
    private static void ChangeMischief(Request request)
    {
        var run = request.Player.Run;
        var god = request.Argument(1);
        var isAdded = request.FlagArgument(2);
        var row = request.Server.Rules.Skill_gods.GetBeanById(god) ?? throw new Refusal(RefusalCode.Argument, $"there is no god {god}");
        var godEntry = run.SkillGodsList.FirstOrNull(entry => entry.Key == god);
        var oldMischief = godEntry?.Value ?? 0;
        var newMischief = row.Next(oldMischief, isAdded);
        if (newMischief == oldMischief)
            throw new Refusal(isAdded ? RefusalCode.Highest : RefusalCode.Argument, $"the mischief of god {god} stays at {oldMischief}");
        if (godEntry is null)
            run.SkillGodsList.Add(new DGameKeyValue { Key = god, Value = newMischief });
        else if (newMischief > 0)
            godEntry.Value = newMischief;
        else
        {
            run.SkillGodsList.Remove(run.SkillGodsList.Find(godEntry));
            run.SkillGodsList.Shrink();
        }

        run.GodPunishValue += newMischief - oldMischief;
        request.Answer(GAME_BEHAVIOR_SKILL_GODS, god, isAdded ? 1 : 0, 0, 0, 0, 0, 0, newMischief, run.GodPunishValue);
    }

    private static void TakeReward(Request request)
    {
        var run = request.Player.Run;
        var rows = request.Server.Rules.Gods_PunishReward.GetAllBeans();
        var index = request.Argument(1, max: Math.Min(rows.Count, MaxRewards) - 1);
        if (!run.SkillCanGodsRewardList[index] || run.SkillGodsRewardList[index])
            throw new Refusal(RefusalCode.NotDone, $"reward {index} of the realm cannot be taken");
        run.SkillGodsRewardList[index] = true;
        request.GiveWithMessage(Rewards.Read(rows[index].Reward));
        request.Answer(GAME_BEHAVIOR_SKILL_GODS_GET_REWARD, index);
    }
}
